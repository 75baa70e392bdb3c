/*
 * Holds the registrations that were sent without an Aadhaar number, together with the decision on
 * each, and starts them off with five samples. A request carries complete records for a person and
 * for any newborns, so that an approval has all it needs. The samples are dated backwards from the
 * clock: the undecided and rejected ones are built from a common applicant, the approved ones copy
 * people who are already among the sample beneficiaries. Readers filter the one shared list by
 * status, so a change of status moves a request from one answer to another.
 */
import { clock } from '../clock';
import { counter, remembered } from '../memory';
import { SAMPLE_CENTRE } from '../samples';
import { samplePerson } from './beneficiaries';
import { faceFields, portraitOf, type Portrait } from './faces';

type Fields = Record<string, any>;

/** A registration without Aadhaar, on which the sector's supervisor decides. */
export interface NonAadhaarRequest {
  id: number;
  awc_id: number;
  status: 'PENDING' | 'APPROVED' | 'REJECTED';
  /** The records that an approval makes. */
  person: Fields;
  /**
   * Empty when no child is registered along with the person; the list itself is there in each
   * sample.
   */
  newborns: Fields[];
  /** "YYYY-MM-DD HH:mm:ss", like the time of the decision. */
  created_at: string;
  /**
   * Missing while the request is pending. The samples leave the reason empty on approval and name
   * nobody in "by".
   */
  decision?: { at: string; reason: string; by?: number };
}

export const TIME = 'YYYY-MM-DD HH:mm:ss';

const sampleFile = (name: string) => `without_uid_reg/${SAMPLE_CENTRE}/${name}`;

/** Where the samples' papers lie in the object storage. */
export const SAMPLE_FILES = {
  voterId: sampleFile('voter-id.pdf'),
  receipt: sampleFile('enrolment-receipt.pdf'),
  rationCard: sampleFile('ration-card.jpg'),
};

/** A registration without Aadhaar stores its vectors in a form of their own. */
export const vectorFile = (name: Portrait) => sampleFile(`${name}.txt`);

/**
 * The path must come after the spread, so that it replaces one of the same name among the face's
 * fields. The portrait depends on the gender and date of birth alone.
 */
export function sentFaceOf(person: { gender?: unknown; dob?: unknown }) {
  const name = portraitOf(person);
  return { ...faceFields(name), profile_self_vector_path: vectorFile(name) };
}

const ago = (amount: number, unit: 'day' | 'year') => clock.now().subtract(amount, unit);
const dayAgo = (amount: number, unit: 'day' | 'year') => ago(amount, unit).format('YYYY-MM-DD');

const ofTheVillage = { category: 'SC', resident_type: 'Permanent', registration_mode: 'NON_AADHAAR', aadhar_number: '' };

/**
 * The given fields come last and win over the defaults, which is how the mother of twins swaps the
 * ration card for a voter ID. The face is chosen before that, for a woman born on fields.dob, so
 * another gender in the fields wouldn't change it. The id ends the mobile number: 1 gives
 * 9876530001, and only a single digit keeps it at ten.
 */
const applicant = (id: number, fields: Fields): Fields => ({
  ...ofTheVillage,
  ...sentFaceOf({ gender: 'F', dob: fields.dob }),
  transaction_id: `request-${id}`,
  gender: 'F',
  mobile: `987653000${id}`,
  mobile_verified: 'verified',
  address: `House ${10 + id}, Ward 2`,
  pincode: '226001',
  enrollment_number: '',
  poi_name: 'Ration Card',
  poi_number: '204177630582',
  poi_image_path: SAMPLE_FILES.rationCard,
  ...fields,
});

function motherOfTwins(): Pick<NonAadhaarRequest, 'person' | 'newborns'> {
  // Shared by the mother's delivery date and the twins' dates of birth, which have to agree.
  const born = dayAgo(20, 'day');
  const papers = {
    enrollment_number: '12345678901234',
    enrollment_receipt_path: SAMPLE_FILES.receipt,
    poi_name: 'Voter ID',
    poi_number: 'KLM4827193',
    poi_image_path: SAMPLE_FILES.voterId,
  };
  const person = applicant(1, {
    beneficiary_type: 'lactating_mother',
    name: 'Champa Devi',
    name_native: 'चंपा देवी',
    dob: dayAgo(26, 'year'),
    husband_name: 'Hari Nishad',
    delivery_date: born,
    place_of_delivery: 'Institutional',
    delivery_type: 'twins',
    infant_gender: 'F',
    ...papers,
  });
  // A twin is sent under the mother's transaction, mobile number, papers and face, since
  // sentFaceOf gets her record and not the child's.
  const twin = (name: string, name_native: string, gender: string) => ({
    ...ofTheVillage,
    ...sentFaceOf(person),
    ...papers,
    mobile_verified: 'verified',
    ...{ name, name_native, gender, dob: born, birth_weight: 2.4, birth_height: 47, udid_flag: '0' },
    beneficiary_type: 'children_0m_6m',
    transaction_id: person.transaction_id,
    mobile: person.mobile,
    aadhar_flag: 'M',
    mother_name: person.name,
    father_name: person.husband_name,
  });
  return { person, newborns: [twin('Ganga Nishad', 'गंगा निषाद', 'F'), twin('Gopal Nishad', 'गोपाल निषाद', 'M')] };
}

function sampleRequests(): NonAadhaarRequest[] {
  // Gives an empty list of newborns, so it has to be spread before motherOfTwins(), whose own list
  // then replaces it.
  const sent = (days: number) => ({ awc_id: SAMPLE_CENTRE, created_at: ago(days, 'day').format(TIME), newborns: [] });
  // Copies the sample people, so that setting a field on the request's person leaves the
  // beneficiary's record as it is. The decision takes its time from the record's verification
  // date, which keeps the two in step.
  const approved = (id: number, name: string, ...children: string[]): NonAadhaarRequest => {
    const person = { ...samplePerson(name) };
    const newborns = children.map(child => ({ ...samplePerson(child) }));
    return { ...sent(14), id, status: 'APPROVED', person, newborns, decision: { at: `${person.ls_verification_date}`, reason: '' } };
  };
  const girl = { beneficiary_type: 'adolescent_girl', name: 'Komal Pasi', name_native: 'कोमल पासी', mother_name: 'Bindu Devi' };
  const woman = { beneficiary_type: 'pregnant_woman', name: 'Tara Devi', name_native: 'तारा देवी', husband_name: 'Jagdish Maurya' };

  return [
    { ...sent(2), id: 1, status: 'PENDING', ...motherOfTwins() },
    { ...sent(1), id: 2, status: 'PENDING', person: applicant(2, { ...girl, dob: dayAgo(16, 'year') }) },
    {
      ...sent(6),
      id: 3,
      status: 'REJECTED',
      person: applicant(3, { ...woman, dob: dayAgo(23, 'year'), lmp: dayAgo(100, 'day'), first_pregnancy: '1' }),
      decision: { at: ago(4, 'day').format(TIME), reason: 'Unclear/Damaged document' },
    },
    approved(4, 'Anju Devi', 'Priya Verma'),
    approved(5, 'Basanti Devi'),
  ];
}

export const nonAadhaarRequests = remembered(sampleRequests);

/**
 * Set up with 101, well clear of the sample ids 1 to 5.
 */
export const newRequestId = counter(101);

/**
 * Compares strictly: an id that is still a string, as from a query, matches nothing.
 */
export const requestsOf = (awcId: number, status: NonAadhaarRequest['status']) =>
  nonAadhaarRequests().filter(request => request.awc_id === awcId && request.status === status);

/** Everybody whom a decision has yet to let in or turn away. */
export const waitingPeople = () =>
  nonAadhaarRequests().flatMap(({ status, person, newborns }) => (status === 'PENDING' ? [person, ...newborns] : []));
