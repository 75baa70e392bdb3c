export { CustomText } from './CustomText';
export { CustomTextInput, type CustomTextInputProps } from './CustomTextInput';
export { LEFT_TO_RIGHT_MARK } from './readingOrder';
export { Star } from './Star';
export { VeloraText } from './VeloraText';
