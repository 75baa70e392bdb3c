export { LowSpaceWarning } from './LowSpaceWarning';
export { GlobalMessageBox, MessageCard } from './MessageBox';
export { GlobalNetworkIndicator, NetworkIndicator } from './NetworkIndicator';
export { OfflineLearnMore } from './OfflineLearnMore';
