export { CustomYoutubePlayer } from './CustomYoutubePlayer';
export { PosterPlayer } from './PosterPlayer';
