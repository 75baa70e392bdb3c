export { CustomText, type CustomTextProps } from './CustomText';
export { CustomTextInput, type CustomTextInputProps } from './CustomTextInput';
export { CustomTextInputMask } from './CustomTextInputMask';
export { VeloraText } from './VeloraText';
