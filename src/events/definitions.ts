import { choices, dayBetween, field, radio, REQUIRED, select, YES_NO } from '../core/forms/build';
import type { FormField, FormSection, ValidationRule } from '../core/forms/definition';

const MUST = { validations: [REQUIRED] };

/** The bounds count digits, not the number. */
const count = (name: string, label: string, least = 0, most = 3): FormField =>
  field('numeric', name, label, {
    validations: [
      REQUIRED,
      { type: 'min', params: [least, `This field cannot be less than ${least} digit numbers.`] },
      { type: 'max', params: [most, `This field cannot be more than ${most} digit numbers.`] },
    ],
  });

const requiredWhen = (other: string, condition: string): ValidationRule => ({
  type: 'when',
  params: [other, condition, 'This field is required.'],
});

/** Asked for once the question before it is answered with "Yes". */
const dayOfThisMonth = (name: string, question: string): FormField =>
  field('date', name, 'Date of Event', {
    validations: [
      { type: 'test', params: ['date', 'Invalid date'] },
      requiredWhen(question, 'dependRequried'),
      { type: 'test', params: ['checkCurrentMonth', 'The date must be belong to current month'] },
      { type: 'test', params: ['maxDate', 'DD/MM/YYYY', 'The date must be less than from {0}', 0, 'months'] },
    ],
  });

/** For a yoga day, while the server has sent no form of its own. */
export const eventForm = {
  heading: 'Event',
  form_fields: [
    field('text', 'awc_code', 'Awc Code', MUST),
    field('date', 'event_date', 'Date of Event', {
      validations: [...dayBetween([3, 'months'], [0, 'years']), requiredWhen('yob', 'required')],
    }),
    count('pregnant_woman', 'Pregnant Women'),
    count('lactating_mother', 'Lactating Mothers'),
    count('children_3y_6y', 'Children 3Y-6Y'),
    count('adolescent_girl', 'Adolescent Girls'),
    count('awws', 'AWWs'),
    count('awhs', 'AWHs'),
    count('anms', 'ANMs'),
    count('asha_workers', 'ASHA Workers'),
    count('lady_supervisors', 'Lady Supervisors'),
    count('dcpo', 'CDPO'),
  ],
} satisfies FormSection;

export const vhsndEventForm = {
  heading: 'Village Health Sanitation and Nutrition Day',
  form_fields: [
    radio('vhs_organized', 'Was the VHSND organized this month?', YES_NO, MUST),
    dayOfThisMonth('vhs_organized_date', 'vhs_organized'),
    count('number_of_participants', 'Number of participants who attended VHSND', 1, 999),
    radio('aww_present', 'AWW present on VHSND', YES_NO, MUST),
  ],
} satisfies FormSection;

/** Each is both shown and saved. */
export const CBE_THEMES = [
  'Inviting women during 1st/2nd trimester of pregnancy',
  'Annaprasan Diwas',
  'Suvelora Diwas',
  'Getting ready for pre-school at AWC',
  'Public health messaging',
];

export const cbeEventForm = {
  heading: 'Community Based Event',
  form_fields: [
    radio('cbe_organized', 'Did you organize the CBE this month?', YES_NO, MUST),
    dayOfThisMonth('cbe_organized_date', 'cbe_organized'),
    select('cbe_theme', 'Select the theme for CBE', choices(...CBE_THEMES), MUST),
  ],
} satisfies FormSection;

const HEADINGS = new Map([
  ['VHSND', vhsndEventForm.heading],
  ['CBE', cbeEventForm.heading],
]);

/** The two short names are written out; any other is its own title. */
export const titleOf = (screenName = ''): string => HEADINGS.get(screenName) ?? screenName;
