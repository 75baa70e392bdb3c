export { Header, HeaderNew } from './Header';
export { closeOverlay, VeloraOverlay } from './VeloraOverlay';
