import { Alert, type AlertButton } from 'react-native';
import { alertText } from './alertLanguage';

/** The phone's own alert. Without buttons it shows a single "OK". */
export function systemAlert(title: string, text?: string, buttons: AlertButton[] = [{ text: 'OK' }]): void {
  const translated = buttons.map(button => ({ ...button, text: alertText(button.text ?? 'OK') }));
  Alert.alert(alertText(title), text && alertText(text), translated);
}
