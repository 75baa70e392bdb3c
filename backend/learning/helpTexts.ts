/*
 * Holds the help content that the learning routes hand out: a list of topics, and advice on every
 * type of beneficiary in two languages. The topics take their links from the config passed in, so
 * nothing here is bound to one origin. The advice is stored as compact tuples, which knowMore
 * unfolds into headed blocks at each call. No state is kept between calls.
 */
import type { Config } from '../config';
import type { BeneficiaryType } from '../data/beneficiaries';
import type { Language } from './activities';

/**
 * Both paths are joined to CdnUri as they stand, with no slash in front, so the base has to bring
 * its own.
 */
export const WEIGHT_CHART = 'resources/underweight.svg';
export const VACCINATION_CHART = 'resources/vaccination.pdf';

export const VACCINATIONS = [
  'At birth: BCG, polio drops, hepatitis B',
  '6, 10 and 14 weeks: pentavalent, polio drops, rotavirus',
  '9 to 12 months: measles and rubella, vitamin A',
  '16 to 24 months: measles and rubella, DPT booster, polio booster',
];

/**
 * Sections on the outside, blocks on the inside. The inner blocks have the same three fields as
 * those of knowMore, and an unused paragraph is an empty string, not a missing field.
 */
const PROCESS_FLOW = [
  {
    heading: 'A day at the centre',
    data: [
      { heading: 'In the morning', paragraph: '', text: ['Open the centre.', 'Mark who has come.', "Do the day's learning."] },
      {
        heading: 'Later',
        paragraph: 'What is entered without a network is sent by itself.',
        text: ['Record the meal.', 'Visit the homes that are due.'],
      },
    ],
  },
];

/**
 * This markup travels in the link field of its topic, where the images and documents have a URL.
 * The content_type 'html' is what tells them apart.
 */
const STUNTING = `<span>Too short for the age</span>
<p>Measure every child once a month.</p>
<ul><li>Under two years: lying down.</li><li>From two years: standing.</li><li>Compare with the height-for-age chart.</li></ul>`;

/** One topic of each type. */
export const topics = ({ CdnUri, api }: Config) => [
  { label: 'Velora Zovorad Process Flow', content_type: 'json', data: PROCESS_FLOW },
  { label: 'Identification of stunting', content_type: 'html', link: STUNTING },
  { label: 'Identification of underweight', content_type: 'img', link: CdnUri + WEIGHT_CHART },
  { label: 'Vaccination chart', content_type: 'pdf', link: CdnUri + VACCINATION_CHART },
  { label: 'CTA For Beneficiaries', content_type: 'link', link: api.APP_RESOURCES_URL.replace('{lang}', '?lang=en') },
];

const WHAT_TO_DO = { en: 'What to do', hi: 'क्या करें' };

/**
 * The place in the tuple gives each string its meaning: first the heading, then the paragraph, and
 * whatever follows is a line of the list. The two Records make the compiler demand every
 * beneficiary type in every language.
 */
const ADVICE: Record<BeneficiaryType, Record<Language, [heading: string, paragraph: string, ...lines: string[]]>> = {
  pregnant_woman: {
    en: [
      'Pregnant women',
      'Register her as soon as the pregnancy is known.',
      'Weigh her every month.',
      'Remind her of four antenatal visits.',
    ],
    hi: ['गर्भवती महिलाएँ', 'गर्भ का पता चलते ही पंजीकरण करें।', 'हर महीने वजन लें।', 'चार प्रसवपूर्व जाँचों की याद दिलाएँ।'],
  },
  lactating_mother: {
    en: [
      'Lactating mothers',
      'She stays on the list for six months after the birth.',
      'Help her to breastfeed.',
      'Give her the take-home ration.',
    ],
    hi: ['धात्री माताएँ', 'वह प्रसव के छह महीने बाद तक सूची में रहती है।', 'स्तनपान में मदद करें।', 'घर ले जाने वाला राशन दें।'],
  },
  children_0m_6m: {
    en: ['Children up to 6 months', "They need nothing but their mother's milk.", 'Record the birth weight.', 'Follow the vaccinations.'],
    hi: ['6 महीने तक के बच्चे', 'इन्हें केवल माँ का दूध चाहिए।', 'जन्म का वजन दर्ज करें।', 'टीकाकरण पर ध्यान रखें।'],
  },
  children_6m_3y: {
    en: [
      'Children from 6 months to 3 years',
      'They eat soft food beside the milk.',
      'Weigh and measure them every month.',
      'Give the take-home ration.',
    ],
    hi: ['6 महीने से 3 साल के बच्चे', 'ये दूध के साथ नरम आहार लेते हैं।', 'हर महीने वजन और लंबाई लें।', 'घर ले जाने वाला राशन दें।'],
  },
  children_3y_6y: {
    en: [
      'Children from 3 to 6 years',
      'They come to the centre every day.',
      'Give the snack and the hot meal.',
      "Do the day's learning with them.",
    ],
    hi: ['3 से 6 साल के बच्चे', 'ये रोज़ केंद्र आते हैं।', 'नाश्ता और गरम भोजन दें।', 'इनके साथ दिन की गतिविधियाँ करें।'],
  },
  adolescent_girl: {
    en: ['Adolescent girls', 'They grow fast and need iron.', 'Have their haemoglobin checked.', 'Encourage them to stay at school.'],
    hi: ['किशोरियाँ', 'ये तेज़ी से बढ़ती हैं और इन्हें आयरन चाहिए।', 'हीमोग्लोबिन की जाँच कराएँ।', 'पढ़ाई जारी रखने को कहें।'],
  },
};

/**
 * The answer keeps the order in which ADVICE is written, so moving an entry there moves it on the
 * screen's list too.
 */
export const knowMore = (language: Language) =>
  Object.entries(ADVICE).map(([beneficiary_type, advice]) => {
    // For adolescent_girl in English, heading is 'Adolescent girls', paragraph is 'They grow fast
    // and need iron.' and text holds the two lines after them.
    const [heading, paragraph, ...text] = advice[language];
    return {
      heading,
      beneficiary_type,
      data: [
        { heading: '', paragraph, text: [] },
        { heading: WHAT_TO_DO[language], paragraph: '', text },
      ],
    };
  });
