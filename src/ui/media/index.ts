export { CustomYoutubePlayer } from './CustomYoutubePlayer';
