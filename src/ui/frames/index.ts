export { AppBar } from './AppBar';
export { BareModal } from './BareModal';
export { BottomBar, BottomButton } from './BottomBar';
export { BottomSheet } from './BottomSheet';
export { CustomModal } from './CustomModal';
export { Storing } from './Storing';
