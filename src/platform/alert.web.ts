import type { AlertButton } from 'react-native';
import { alertText, buttonsOf } from './alertRules';
import { onBackButton } from './backButton';

const style = (element: HTMLElement, css: string) => {
  element.style.cssText = css;
  return element;
};

/** The browser's form of the phone's alert: a modal dialog above everything, closed by its buttons alone, not by the back button. */
export function systemAlert(title: string, text?: string, buttons: AlertButton[] = [{ text: 'OK' }]): void {
  const dialog = document.createElement('dialog');
  const letBackPass = onBackButton(() => true, 'modal');
  dialog.setAttribute('role', 'alertdialog');
  dialog.setAttribute('aria-label', alertText(title));
  style(dialog, 'border:0;border-radius:12px;padding:20px 24px 8px;width:min(300px,80vw);font:16px sans-serif');
  dialog.append(style(Object.assign(document.createElement('div'), { textContent: alertText(title) }), 'font-weight:600'));
  if (text) {
    dialog.append(style(Object.assign(document.createElement('div'), { textContent: alertText(text) }), 'margin-top:10px'));
  }
  const row = style(document.createElement('div'), 'display:flex;justify-content:flex-end;margin-top:12px');
  for (const { text: label = '', onPress } of buttonsOf(buttons)) {
    const button = Object.assign(document.createElement('button'), { textContent: label });
    style(button, 'min-height:44px;padding:0 16px;border:0;background:none;color:#D85C54;font:600 15px sans-serif');
    button.onclick = () => {
      dialog.remove();
      letBackPass();
      onPress?.();
    };
    row.append(button);
  }
  dialog.append(row);
  dialog.oncancel = event => event.preventDefault();
  document.body.append(dialog);
  dialog.showModal();
}
