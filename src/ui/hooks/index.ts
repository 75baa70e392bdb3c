export { useIsOnline, useOnReconnect } from './connection';
export { FailuresOfScreen, useFailure, useScreenFailure, type Failure } from './failures';
export { useChange, type ChangeStage } from './useChange';
export { useDebounced } from './useDebounced';
export { useLoad, type Load, type LoadOptions } from './useLoad';
export { useSubmit } from './useSubmit';
export { useTimedMessage } from './useTimedMessage';
export { useTimeout } from './useTimeout';
