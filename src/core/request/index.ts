export { RequestAPI, type Callback, type Mode } from './requestApi';
export { errorText, getOpened, postSealed, postSupervision, type SupervisionReply } from './calls';
export { Api } from '../config';
