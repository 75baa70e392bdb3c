export { LowSpaceWarning } from './LowSpaceWarning';
export { GlobalMessageBox, MessageBox, MessageCard } from './MessageBox';
export { GlobalNetworkIndicator, NetworkIndicator } from './NetworkIndicator';
export { OfflineLearnMore } from './OfflineLearnMore';
