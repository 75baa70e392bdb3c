import { Alert, type AlertButton } from 'react-native';
import { alertText, buttonsOf } from './alertRules';

/** The phone's own alert. Without buttons it shows a single "OK". */
export function systemAlert(title: string, text?: string, buttons: AlertButton[] = [{ text: 'OK' }]): void {
  Alert.alert(alertText(title), text && alertText(text), buttonsOf(buttons));
}
