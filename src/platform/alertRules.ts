import type { AlertButton } from 'react-native';

type Translate = (text: string) => string;
type Press = AlertButton['onPress'];

let translate: Translate = text => text;
let whileAsked = (press: Press): Press => press;

/** The platform knows no languages: who does gives the alerts theirs. */
export const speakInAlerts = (given: Translate): void => void (translate = given);

/** Nor does it know who is signed in: who does says until when a press counts. */
export const limitAlerts = (given: typeof whileAsked): void => void (whileAsked = given);

export const alertText = (text: string): string => translate(text);

/** Nothing closes the phone's alert when its question is no longer open. */
export const buttonsOf = (buttons: AlertButton[]): AlertButton[] =>
  buttons.map(button => ({ ...button, text: alertText(button.text ?? 'OK'), onPress: whileAsked(button.onPress) }));
