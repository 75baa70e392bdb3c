export type Language = 'en' | 'hi';

interface Activity {
  name: Record<Language, string>;
  domain: string;
  minutes: number;
  video: string | null;
  /** The English guide. The Hindi one is a file, since our PDFs know only Latin letters. */
  steps: string[];
}

export const ACTIVITIES: Activity[] = [
  {
    name: { en: 'Sorting leaves by size', hi: 'पत्तों को आकार से छाँटना' },
    domain: 'Cognitive',
    minutes: 20,
    video: 'learning/leaves.webm',
    steps: [
      'Gather leaves with the children.',
      'Ask which is the smallest, and which the largest.',
      'Let each child lay five leaves in order.',
    ],
  },
  {
    name: { en: 'Clap and count', hi: 'ताली बजाओ और गिनो' },
    domain: 'Language',
    minutes: 15,
    video: 'learning/clap.webm',
    steps: ['Sit in a circle.', "Say a child's name, and clap once for each syllable.", 'Count the claps together.'],
  },
  {
    name: { en: 'Walk along the line', hi: 'रेखा पर चलो' },
    domain: 'Gross Motor',
    minutes: 25,
    video: 'https://youtu.be/walk-the-line?feature=shared',
    steps: ['Draw a long line on the ground.', 'Let the children walk along it with their arms spread.', 'Then let them hop along it.'],
  },
  {
    name: { en: 'My family picture', hi: 'मेरे परिवार का चित्र' },
    domain: 'Socioemotional',
    minutes: 30,
    video: null,
    steps: ['Give each child paper and colours.', 'Ask them to draw who lives at home.', 'Let each child tell about the picture.'],
  },
];

export const VOICE_OVER = 'learning/voiceover.mp3';

export const keyOf = (place: number) => `activity-${place + 1}`;

/** The guides of both languages have the same file name, with a blank in it as whoever uploads them may have. */
export const guidePath = (place: number, language: Language) => `learning/${language === 'hi' ? 'hi/' : ''}guide ${keyOf(place)}.pdf`;

/** The activities as the app gets them; `done` holds the keys of those that are completed. */
export function activityRows(asked: unknown, done = new Set<string>()) {
  const language = asked === 'hi' ? 'hi' : 'en';
  return ACTIVITIES.map(({ name, domain, video, minutes }, place) => ({
    id: place + 1,
    act_no: place + 1,
    act_name: name[language],
    act_key: keyOf(place),
    act_dev_domain: domain,
    act_morvanta: 'Daily Morvanta Block',
    act_duration: minutes,
    act_video_path: video,
    act_pdf_path: guidePath(place, language),
    act_is_completed: Number(done.has(keyOf(place))),
  }));
}
