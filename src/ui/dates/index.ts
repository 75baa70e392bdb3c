export { Calendar } from './Calendar';
export { VeloraDatePicker, VeloraEditDatePicker, VeloraEditDatePickerNew, VHSNDDatePicker } from './dateFields';
export { DatePicker } from './DatePicker';
export { inLanguage } from './locale';
export { MonthDays } from './MonthDays';
