export { Header, HeaderNew, type HeaderProps } from './Header';
export { closeOverlay, VeloraOverlay } from './VeloraOverlay';
