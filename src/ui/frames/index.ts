export { AppBar } from './AppBar';
export { BottomSheet } from './BottomSheet';
export { CustomModal } from './CustomModal';
