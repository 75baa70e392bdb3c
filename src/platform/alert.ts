import { Alert, type AlertButton } from 'react-native';

/** The phone's own alert. Without buttons it shows a single "OK". */
export const systemAlert = (title: string, text?: string, buttons?: AlertButton[]): void => Alert.alert(title, text, buttons);
