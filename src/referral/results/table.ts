import type { Finding } from '../checks/answers';

export interface Result {
  tone: 'attention' | 'good';
  heading: string;
  text?: string;
  advice?: string[];
  button: string;
}

const attention = (button: string, text?: string, advice?: string[]): Result => ({
  tone: 'attention',
  heading: 'Attention!',
  text,
  advice,
  button,
});

const REFER = 'REFER TO HEALTH CENTER';
const ASSESS = 'REFER FOR MEDICAL ASSESMENT';
const BACK = 'BACK TO PROFILE';

const WHY_ASSESS = 'However, it is recommended to perform a medical assessment to diagnose any underlying medical conditions, if present.';

const continueSnp = (text: string): Result => ({
  tone: 'good',
  heading: 'Continue SNP (Supplementary nutrition program)',
  text,
  advice: [
    'Ensure the child receives the prescribed amount of nutritious food and medications on time under your supervision during SNP',
    'Educate parents on the importance of maintaining medication schedules and proper nutrition for the child at home',
    "Regularly check the child's progress and provide guidance and support to the parents as needed",
  ],
  button: BACK,
});

export const CONTINUE_SNP = continueSnp('The child is severely underweight and has no medical conditions');

export const AFTER_APPETITE_TEST: Record<Finding, Result> = {
  'no appetite': attention(
    REFER,
    'The child requires immediate attention and care under a healthcare facility. Refer the child to the nearest Health Center and ensure the child receives a thorough medical evaluation and treatment.',
  ),
  condition: attention(REFER, 'The child has the good appetite but has a medical condition/Oedema.', [
    'Child requires immediate attention and care under a healthcare facility',
    'Refer the child to the nearest Health Center for thorough medical evaluation and treatment.',
  ]),
  'no condition': continueSnp('The child has the good appetite and does not have medical condition/ Oedema.'),
  unknown: attention(ASSESS, 'The child has the good appetite with unknown medical condition.', [WHY_ASSESS]),
};

/** For a child who is severely underweight, but not wasted. */
export const WITHOUT_APPETITE_TEST: Partial<Record<Finding, Result>> = {
  condition: attention(REFER, undefined, [
    'The child is severely underweight and has a medical condition that requires immediate attention.',
    'Refer the child to the nearest healthcare center for thorough medical evaluation and treatment',
  ]),
  'no condition': CONTINUE_SNP,
  unknown: attention(ASSESS, undefined, ['The child is severely underweight and without any known medical conditions. ', WHY_ASSESS]),
};

export const SENT_FOR_ASSESSMENT: Result = {
  tone: 'good',
  heading: 'Child successfully referred for medical assessment',
  text: 'Update the assessment details once they are available',
  button: BACK,
};

export const LONG_SAM = attention(
  REFER,
  'This child has been classified as SAM for the past 3 months. For timely intervention and support, please refer to the health centre. No appetite test is needed.',
);
