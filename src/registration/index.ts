export { showAddbenefciaryList } from './addAnother';
export { BeneficiarySelect } from './BeneficiarySelect';
export { clearChildrenDetails, resetChildrenDetails, updateChildrenDob, type ChildDetailsRecord } from './childrenSlice';
export { nomineeDraft, registrationDraft, type NomineeDraft, type RegistrationDraft } from './draft';
export { runChecks, type Check, type Checked, type CheckFault } from './road/checks';
export { aadhaarHasRoom, type AadhaarCounts } from './road/countRules';
export { CHECK_FAULTS, notEligible, NUMBER_IS_FULL, Passed, Refused, Searching, type Refusal } from './road/eligibilityPages';
export { startTransaction } from './road/transaction';
export { MotherStatus } from './start/MotherStatus';
