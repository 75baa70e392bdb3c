export { Header, HeaderNew } from './Header';
export { closeOverlay, followSave, VeloraOverlay } from './VeloraOverlay';
