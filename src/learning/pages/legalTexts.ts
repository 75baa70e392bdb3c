// The officers' legal texts. They say what the app does; an operator replaces them with its own. A translated text is
// cut after 14 lines, so a long point must be split.

export interface LegalText {
  title: string;
  introduction: string;
  /** A text in `content` is a plain paragraph. */
  sections: { heading: string; content: (string | { title: string; points: string[] })[] }[];
  translatesParagraphs: boolean;
}

const group = (title: string, ...points: string[]) => ({ title, points });

export const PRIVACY_POLICY: LegalText = {
  title: 'Privacy Policy',
  introduction:
    'Velora Zovorad serves the national programme for the nutrition and development of children. The authority that runs the programme governs this supervision application and answers for the information in it.',
  translatesParagraphs: false,
  sections: [
    {
      heading: '1. INFORMATION WE COLLECT',
      content: [
        group(
          '1.1. Information you provide to us.',
          'Your mobile number, and what you record of your work: planned visits, answers, checklists, photos, voice notes and decisions.',
        ),
        group(
          '1.2. Information from use of services.',
          "Your position during a visit, your phone's model and network address, and reports of use and of faults.",
        ),
        group(
          '1.3. Information from third parties.',
          "Your name, role and area from the programme's sign-in service, and the records that the centres in your charge have made.",
        ),
      ],
    },
    {
      heading: '2. HOW WE USE PERSONAL INFORMATION',
      content: [
        group('2.1.Deliver our services..', 'To show you your centres, visits and figures, and to keep what you record.'),
        group('2.2.Communicate with you.', 'To send you one-time passwords and messages about your work.'),
        group('2.3. Verification.', 'To check who you are, and that a visit took place at the centre.'),
        group('2.4. Security and Audit.', 'To trace who made an entry or a decision, and to find misuse.'),
        group(
          '2.5. Research and operational activities..',
          "To report on the programme's work, and to find and mend faults of the application.",
        ),
        group('2.6. Surveys and Feedbacks', 'To learn from your feedback what should be done better.'),
      ],
    },
    {
      heading: '3. SHARING OF INFORMATION',
      content: [
        group(
          '3.1. Tracking health progress.',
          "A centre's records are seen by its staff and by the officers in charge of it, so that they can follow the health of its mothers and children.",
        ),
        group('3.2. Legal Disclosures.', 'Information is passed to other authorities where the law demands it.'),
      ],
    },
    {
      heading: '4. RETENTION',
      content: [
        "The programme keeps records for as long as its work and the law require. Signing out removes the application's records from your phone.",
      ],
    },
    {
      heading: '5. RIGHTS',
      content: ['You can read your details in your profile, and have them corrected through the support address that is given there.'],
    },
    {
      heading: '6. DATA SECURITY',
      content: ['Data travels encrypted, and the records and the sign-in on your phone are kept encrypted.'],
    },
    {
      heading: '7. CHANGES TO PRIVACY POLICY',
      content: ['This policy may change with a new version of the application. The one in force can always be read here.'],
    },
  ],
};

export const TERMS: LegalText = {
  title: 'Terms and Services',
  introduction:
    "Welcome to Velora Zovorad. These terms govern your use of the supervision application, its dashboard and the programme's sites that it opens.",
  translatesParagraphs: true,
  sections: [
    {
      heading: '1. TERMS OF USE',
      content: [
        group('I OWNERSHIP.', 'The application and the records in it belong to the authority that runs the programme.'),
        group('II. CONSENT.', 'By signing in you agree to these terms and to the privacy policy.'),
        group(
          'III. NOTICE REGARDING FUTURE CHANGES TO TERMS:',
          'These terms may change with a new version of the application. Those in force can always be read here.',
        ),
        group(
          'IV. ACCOUNT REGISTRATION',
          'The programme registers your account under your mobile number. Keep your MPIN and one-time passwords to yourself.',
        ),
        group(
          'V. ACCESS PERMISSIONS',
          'The application asks for your position, camera and microphone to record visits, and for leave to show messages.',
        ),
        group(
          'VI. ACCESS RESTRICTIONS',
          'You may see only the centres in your charge, and use what you see only for your work in the programme.',
        ),
      ],
    },
    {
      heading: '2. DATA SECURITY',
      content: [
        group(
          'How your data is protected',
          'Data is encrypted on its way between your phone and the servers.',
          'The records and the sign-in on your phone are stored encrypted.',
        ),
        'The programme reviews these measures regularly.',
      ],
    },
  ],
};
