import { faultText } from './request';
import { showError } from './toast';

/** Tells of a rejection that no screen's own place shows. */
export const tellFault = (error: unknown): undefined => void showError(faultText(error));
