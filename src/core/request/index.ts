export { dataOf, errorOf, faultText, isOutage, isSupervisionOutage, isUnanswered } from './answers';
export { errorMessages, errorText, getOpened, postPlain, postSealed, SOMETHING_WRONG, type CallOptions } from './calls';
export { postSupervision, postSupervisionForBytes, type SupervisionReply } from './calls';
export { hurry } from './line';
export { correctInTurn, noteSave, savesIn, savesUnderWay } from './journal';
export { holds, once, postSave, postSupervisionSave, type Correctable } from './postSave';
export { refreshToken } from './tokenRefresh';
export { Api } from '../config';
