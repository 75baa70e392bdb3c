type Translate = (text: string) => string;

let translate: Translate = text => text;

/** The platform knows no languages: who does gives the alerts theirs. */
export const speakInAlerts = (given: Translate): void => void (translate = given);

export const alertText = (text: string): string => translate(text);
