import { act, render, screen } from '@testing-library/react-native';
import { setTranslations, translate } from '../../core/i18n';
import { CustomText } from './CustomText';
import { maskDate } from './maskDate';
import { inReadingOrder } from './readingOrder';
import { VeloraText } from './VeloraText';

test('a single text follows the language of the moment; text with a value in it is shown as written', async () => {
  await render(
    <>
      <VeloraText>Add CBE</VeloraText>
      <VeloraText>{7}</VeloraText>
      <VeloraText>Add {3}</VeloraText>
    </>,
  );
  expect(screen.getByText('Add CBE')).toBeTruthy();

  await act(() => setTranslations('en', { 'Add CBE': 'CBE जोड़ें', '7': '७', 'Add ': 'wrong', Add: 'wrong' }));
  expect(screen.getByText('CBE जोड़ें')).toBeTruthy();
  expect(screen.getByText('७')).toBeTruthy();
  expect(screen.getByText('Add 3')).toBeTruthy();
});

test('what is said of any number is translated once', async () => {
  await act(() => setTranslations('en', { 'from {0} to {1} cm': '{0} से {1} सेमी', '3 cm': 'तीन सेमी' }));
  expect(['from 76.2 to 304 cm', '3 cm', '4 cm'].map(translate)).toEqual(['76.2 से 304 सेमी', 'तीन सेमी', '4 cm']);
});

test('a name in Devanagari is set in a face that has its letters, also beside a label', async () => {
  await render(
    <CustomText style={{ fontFamily: 'Montserrat-Bold' }}>
      {'1'} - {'सुशीला'}
    </CustomText>,
  );
  expect(screen.getByText('1 - सुशीला')).toHaveStyle({ fontFamily: 'Poppins-Bold' });
});

test.each([
  ['12', '12'], // a separator here would come back each time it is deleted
  ['123', '12/3'],
  ['12/03/20245', '12/03/2024'],
  ['', ''],
])('a typed date %j reads %j', (typed, shown) => expect(maskDate(typed, 'DD/MM/YYYY')).toBe(shown));

test.each([
  ['CBE شامل کریں', '\u200fCBE شامل کریں'],
  ['2 MB تک', '\u200f\u200e2 MB تک'],
  ['تاریخ: 2026-07-15', '\u200fتاریخ: \u200e2026-07-15'],
  ['دورہ 20 July 2026 کو', '\u200fدورہ \u200e20 July 2026 کو'],
  ['15/07/2026, 10:00 AM تک', '\u200f\u200e15/07/2026, 10:00 AM تک'],
  ['1. CBE شامل کریں', '\u200f1. CBE شامل کریں'], // the number of a row stands before it
  ['XXXX5014 | 27 سال', '\u200fXXXX5014 | \u200f27 سال'],
  ['بچے (0-6)', 'بچے (0-6)'], // a range is read from the right, like the words
  ['Sunita Devi (2026-07-15)', 'Sunita Devi (2026-07-15)'],
])('in Urdu %j is drawn as %j', (text, drawn) => expect(inReadingOrder(text)).toBe(drawn));
