export { Button } from '../buttons';
export { RequestLoader } from '../loaders';
export { PhoneInput } from './PhoneInput';
