export { AadaarErrorMessage, Warning } from './AadaarErrorMessage';
export { FieldFrame, type FieldProps } from './FieldFrame';
export { InfoTooltip } from './InfoTooltip';
export { Overlay } from './Overlay';
export { PhoneInput } from './PhoneInput';
export type { PinValue } from './pin';
export { PinInput } from './PinInput';
export { VeloraCounter } from './VeloraCounter';
export { VeloraInput, type AbhaCheck } from './VeloraInput';
