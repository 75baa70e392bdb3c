export { useIsOnline, useOnReconnect } from './connection';
export { useLoad, type Load, type LoadOptions } from './useLoad';
export { useSubmit } from './useSubmit';
export { useTimedMessage } from './useTimedMessage';
