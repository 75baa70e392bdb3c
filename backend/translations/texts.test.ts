import hi from './hi.json';
import { textsOfApp } from './textsOfApp';
import ur from './ur.json';

const LANGUAGES: [string, Record<string, string>][] = [
  ['hi', hi],
  ['ur', ur],
];

/** Files whose texts aren't looked up. */
const LEFT_OUT = [
  /\.(test|samples)\.|ForTests|^ui\/gallery\//,
  // The phone's services say nothing of their own, and styles name fonts.
  /^platform\/|^ui\/tokens/,
  // Each language has its own name for itself.
  /^core\/languages/,
  // An operator replaces the legal pages with its own.
  /\/(legalTexts|packagedPages)\./,
  // What the servers know: addresses, routes and districts.
  /(endpoints|routes|aspirationalDistricts)\.json$/,
  // Pages that show somebody made up.
  /[sS]ample\w+\.tsx?$|^beneficiaries\/BeneficiaryProfile\.|\/(MeetingIssueActionScreen|UpcomingBeneRequestStatus)\./,
];

/** What reads like a text and is none. */
const NOT_TEXTS = [
  'under way',
  'in doubt',
  // What the program or a server calls a thing, a case or a state.
  ...['Abha Number-text', 'Attendance/Morning', 'Benef', 'Likert', 'default', 'no answer', 'no appetite', 'no button'],
  ...['no condition', 'received stock', 'referral only', 'verified_success verified', 'verified_success not_verified'],
  ...['Aadhaar not matched', 'AGE OUT OF RANGE', 'GENDER MISMATCH', 'eKYC photo not available', 'October 2023'],
  ...['centre user …', 'VELORA NUTRITION - …', '… - GROWTH DETAIL', 'Bearer …', 'storage failed for …'],
  ...['Asia/Kolkata', 'Content-Length', 'Content-Type', 'Montserrat', 'Poppins'],
  'visit_id, type, beneficiary_id, beneficiary_name, categoryParentId, data',
  // For the log, and for whoever reads a fault's report.
  ...['log sent face capture', 'log sent from Router', 'log sent from … screen', 'unable to find viewState', 'Unable to get data #1441'],
  ...['No AMH data found', 'activity data not found!', 'awaiting data from master list'],
  // Initials, and numbers that are hidden.
  ...['AV', 'LS', 'XXXX-XXXX-', 'XXXX XXXX XXXX', 'XXXX XXXX 1234', 'XXXX XXXX …'],
];

const HELP = `These texts of the app speak English to everybody. Give each a line in backend/translations/hi.json and ur.json, with
the same places ("{0}"), line breaks and outer blanks. Where a value stands within a text ("…"), look up the text with a
place and fill it: fillPlaces(t('{0} days'), days). If nobody reads it, name it in NOT_TEXTS in ${__filename}.`;

const isTranslated = (text: string, texts: Record<string, string>) => {
  if (!text.includes('…')) return text in texts;
  const [start, ...others] = text.split('…');
  return Object.keys(texts).some(key => key.startsWith(start) && key.endsWith(others.at(-1)!));
};

test('every text that a worker or a supervisor can see has its Hindi and its Urdu', () => {
  const missing = [...textsOfApp(file => LEFT_OUT.some(files => files.test(file)))].flatMap(([text, place]) => {
    const lacks = LANGUAGES.filter(([, texts]) => !isTranslated(text, texts)).map(([language]) => language);
    return lacks.length === 0 || NOT_TEXTS.includes(text) ? [] : [`${JSON.stringify(text)} (src/${place}) lacks ${lacks.join(' and ')}`];
  });
  if (missing.length > 0) throw new Error([HELP, ...missing].join('\n'));
});

/** What a translation has to keep. */
const frame = (text: string) => [text.match(/\{\d\}/g)?.sort(), text.split('\n').length, /^\s*/.exec(text)![0], /\s*$/.exec(text)![0]];

test.each(LANGUAGES)('the texts in %s keep their places, line breaks and outer blanks', (_, texts) => {
  expect(Object.entries(texts).filter(([key, text]) => JSON.stringify(frame(key)) !== JSON.stringify(frame(text)))).toEqual([]);
});
