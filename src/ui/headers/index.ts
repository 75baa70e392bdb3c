export { Header, HeaderNew, type HeaderProps } from './Header';
export { VeloraOverlay } from './VeloraOverlay';
