export { RequestAPI, type Callback, type Mode } from './requestApi';
export { dataOf, faultText } from './answers';
export { errorText, getOpened, postSealed, postSupervision, postSupervisionForBytes, SOMETHING_WRONG, type SupervisionReply } from './calls';
export { Api } from '../config';
