export type { FormField, FormValues } from '../../core/forms/definition';
export { FormFields } from './FormFields';
export { FormPage } from './FormPage';
export { FormScroll } from './FormScroll';
export { LongForm } from './LongForm';
export type { FieldRules, FieldView, FormRules, FormSetup, SubmitCheck } from './setup';
export { SubmitButton } from './SubmitButton';
export { useForm, useFormState, type Form } from './useForm';
export { isEmpty, isNo, isYes, leavesOf, overNewest, refusalOf, startFromRecord, startValuesOf, withWireDates } from './values';
