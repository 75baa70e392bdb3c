export { CustomYoutubePlayer } from './CustomYoutubePlayer';
export { EkycPage } from './EkycPage';
export { ekycOutcome, type EkycOutcome } from './ekycOutcome';
export { PosterPlayer } from './PosterPlayer';
