import { sharedValue } from '../../core/store/sharedValue';

// How far the proof of a mobile number has come. Like the countdown, it outlasts the screen that asks for it.

export const isOtpShown = sharedValue(false);

/** What the back end last said about the one-time password. */
export const otpError = sharedValue('');
export const otpSuccess = sharedValue('');

/** The number that is about to get its MPIN. */
export const provedNumber = sharedValue<string | null>(null);
