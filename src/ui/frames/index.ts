export { AppBar } from './AppBar';
export { BottomBar, BottomButton } from './BottomBar';
export { BottomSheet } from './BottomSheet';
export { CustomModal } from './CustomModal';
