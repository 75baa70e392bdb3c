export { CustomYoutubePlayer } from './CustomYoutubePlayer';
export { EkycPage } from './EkycPage';
export { type EkycOutcome, type EkycRule } from './ekycOutcome';
export { PosterPlayer } from './PosterPlayer';
export { PdfView } from './PdfView';
export { usePdfViewer } from './usePdfViewer';
export { useShownAddress } from './useShownAddress';
export { useSound } from './useSound';
export { VideoPlayer, type VideoHandle, type VideoReport } from './VideoPlayer';
