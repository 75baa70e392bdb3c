export { BeneficiarySelect } from './BeneficiarySelect';
