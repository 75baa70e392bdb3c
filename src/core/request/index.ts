export { dataOf, errorOf, faultText, isOutage, isSupervisionOutage, isUnanswered } from './answers';
export { errorMessages, errorText, getOpened, postPlain, postSealed, SOMETHING_WRONG, type CallOptions } from './calls';
export { postSupervision, postSupervisionForBytes, type SupervisionReply } from './calls';
export { hurry } from './line';
export { correctInTurn, isSavingIn, nextSaveEnd, noteSave, saveInTurn, savesUnderWay, useIsSavingIn, type LookUp } from './journal';
export { holds, postSave, postSupervisionSave, type Again, type SaveOptions } from './postSave';
export { refreshToken } from './tokenRefresh';
export { eachFormAdds, firstCounts, lastCounts, nextCorrects, onceForAll, ONE_AT_MOST, type ComparingWay, type Way } from './ways';
export { Api } from '../config';
