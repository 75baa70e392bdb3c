import { forgetSessionValues } from './store/sharedValue';
import { addToastHost, endToast, hideToast, showError, showToast, toastOfHost } from './toast';

jest.useFakeTimers();

const host = () => undefined;
addToastHost(host);

/** What stands there at the start and after each 4 s, until nothing does. */
function seen(): string[] {
  const texts: string[] = [];
  for (let toast = toastOfHost(host); toast; toast = toastOfHost(host)) {
    texts.push(toast.text ?? '');
    jest.advanceTimersByTime(4000);
  }
  return texts;
}
const report = (text: string) => showToast({ type: 'success', text, isReport: true });

test.each<[string, () => void, string[]]>([
  ['another toast takes the place of what a screen says', () => [showError('Old'), showError('New')], ['New']],
  ['a report takes it too', () => [showError('Screen'), report('Munni')], ['Munni']],
  [
    'each report has its whole time, and the newest word of a screen follows',
    () => [report('Munni'), showError('Old'), report('Rani'), showError('New')],
    ['Munni', 'Rani', 'New'],
  ],
  [
    'a next try takes back what its screen said, and no report',
    () => [report('Munni'), showError('Old'), report('Rani'), hideToast()],
    ['Munni', 'Rani'],
  ],
  ['a press on a report leads to the next', () => [report('Munni'), report('Rani'), endToast()], ['Rani']],
  ['the next worker hears nothing of reports that waited', () => [report('Munni'), report('Rani'), forgetSessionValues()], ['Munni']],
])('%s', (_, happens, expected) => {
  happens();
  expect(seen()).toEqual(expected);
});
