export const SAMPLE_FILES = {
  sound: require('./tone.mp3') as number,
  video: require('./counter.webm') as number,
  /** It asks for a script to be run as it opens. */
  pdf: require('./twoPages.pdf') as number,
};
