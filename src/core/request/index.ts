export { RequestAPI, type Callback, type Mode } from './requestApi';
export { dataOf, faultText, isOutage } from './answers';
export { errorMessages, errorText, getOpened, postPlain, postSealed, SOMETHING_WRONG } from './calls';
export { postSupervision, postSupervisionForBytes, type SupervisionReply } from './calls';
export { Api } from '../config';
