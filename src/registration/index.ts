export { showAddbenefciaryList } from './addAnother';
export { BeneficiarySelect } from './BeneficiarySelect';
