export { showAddbenefciaryList } from './addAnother';
export { BeneficiarySelect } from './BeneficiarySelect';
export { clearChildrenDetails, resetChildrenDetails, updateChildrenDob, type ChildDetailsRecord } from './childrenSlice';
export { nomineeDraft, registrationDraft, type NomineeDraft, type RegistrationDraft } from './draft';
