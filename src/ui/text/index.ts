export { CustomText, type CustomTextProps } from './CustomText';
export { CustomTextInput, type CustomTextInputProps } from './CustomTextInput';
export { VeloraText } from './VeloraText';
