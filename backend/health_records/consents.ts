/*
 * Answers the requests by which a worker asks for a person's consent, lists consents and opens the
 * health records behind one. Consents live in a single remembered list; the reading requests go
 * through consentsSeenBy, which narrows it to the user's centre and works out expiry at that
 * moment. A submitted request is stored as REQUESTED and a timer turns it into GRANTED. From there
 * a consent id leads to its facilities, and a facility's transaction_id leads to its documents;
 * both steps pass through granted, which refuses a consent in another state.
 */
import { randomUUID } from 'node:crypto';
import type { Dayjs } from 'dayjs';
import { area, refuse, refuseFields } from '../area';
import { clock } from '../clock';
import { samplePerson } from '../data/beneficiaries';
import { accountsAt } from '../data/healthAccounts';
import type { User } from '../data/users';
import { afterSeconds } from '../later';
import { remembered } from '../memory';
import { pdfOf } from '../pdf';
import { accountWithAddress, yearFirst } from './accounts';

const TYPES = [
  'OPConsultation',
  'Prescription',
  'DischargeSummary',
  'DiagnosticReport',
  'ImmunizationRecord',
  'HealthDocumentRecord',
  'WellnessRecord',
];
/**
 * Sets both the timer's delay and the updated_at written at the grant, so the two agree.
 */
const GRANTED_AFTER_SECONDS = 20;

interface Facility {
  id: string;
  organization: string;
  status: string;
  /**
   * Set when the facility shares its data, otherwise null. Records are looked up by this value, so
   * null means that nothing can be opened.
   */
  transaction_id: string | null;
}

/** Times are "YYYY-MM-DD HH:mm:ss". */
interface Consent {
  consent_request_id: string;
  abha_address: string;
  name: string;
  status: string;
  updated_at: string;
  data_request_date: string;
  /**
   * Kept as text and compared as text. The stored status doesn't change when this time passes;
   * consentsSeenBy does that for its reader.
   */
  expiry: string;
  purpose: string;
  health_information_from: string;
  health_information_to: string;
  types: string[];
  /**
   * Empty until the consent is granted. A consent that ran out after its grant still has them, so
   * the status must be checked as well.
   */
  facilities: Facility[];
}

/**
 * Year first and of fixed width, so comparing two stamps as strings also compares them in time.
 */
const stamp = (time: Dayjs) => time.format('YYYY-MM-DD HH:mm:ss');
const shares = (status: string) => status === 'DATA AVAILABLE' || status === 'CONSENT GRANTED';

const facility = (organization: string, status: string): Facility => ({
  id: randomUUID(),
  organization,
  status,
  transaction_id: shares(status) ? randomUUID() : null,
});

/**
 * Exported so that the samples name the same person for whom the consents are made.
 */
export const WITH_CONSENTS = 'Neelam Devi';

/** Oldest first. */
const consents = remembered((): Consent[] => {
  const { name, abha_address } = samplePerson(WITH_CONSENTS);
  // One facility for each status; the first two share data and so get a transaction_id.
  const facilities = [
    facility('District Hospital Barwani', 'DATA AVAILABLE'),
    facility('Community Health Centre Sendhwa', 'CONSENT GRANTED'),
    facility('Narmada Diagnostics', 'DATA REQUESTED'),
    facility('Health Sub-centre Bhawanipur', 'DATA NOT AVAILABLE'),
    facility('Sanjivani Nursing Home', 'CONSENT REVOKED'),
  ];
  // Days since each consent was asked for, largest first, which puts the oldest first in the list.
  // Each is valid for 90 days: the one from 120 days ago ran out 30 days ago, the granted one has
  // 80 days left.
  const daysAgo = { EXPIRED: 120, REVOKED: 60, DENIED: 30, GRANTED: 10, REQUESTED: 1 };
  // The place also sets how many types a consent covers: EXPIRED at place 0 gets one, REQUESTED at
  // place 4 gets five.
  return Object.entries(daysAgo).map(([status, days], place) => {
    const asked = clock.now().subtract(days, 'day');
    const expiry = stamp(asked.add(90, 'day'));
    return {
      consent_request_id: randomUUID(),
      abha_address: `${abha_address}`,
      name,
      status,
      updated_at: status === 'EXPIRED' ? expiry : stamp(asked.add(status === 'REQUESTED' ? 0 : 2, 'hour')),
      data_request_date: stamp(asked),
      expiry,
      purpose: 'Care Management',
      health_information_from: stamp(asked.subtract(6, 'month')),
      health_information_to: stamp(asked),
      types: TYPES.slice(0, place + 1),
      facilities: status === 'GRANTED' ? facilities : [],
    };
  });
});

/** The consents on the accounts of her centre, as they stand now. */
function consentsSeenBy(user: User, now: Dayjs): Consent[] {
  const addresses = accountsAt(user.awcId).map(({ address }) => address);
  // Only open states can run out; DENIED and REVOKED stay as they are. A consent is still valid in
  // the very second of its expiry.
  const hasRunOut = ({ status, expiry }: Consent) => ['REQUESTED', 'GRANTED'].includes(status) && expiry < stamp(now);
  // A consent that has run out is shown as a changed copy, so the stored one keeps its status. The
  // others are the stored objects themselves, and changing them would change the list.
  return consents()
    .filter(consent => addresses.includes(consent.abha_address))
    .map(consent => (hasRunOut(consent) ? { ...consent, status: 'EXPIRED', updated_at: consent.expiry } : consent));
}

/**
 * Lets a granted consent through. A missing one gives 404 before the status is looked at, and one
 * in another state gives 403.
 */
function granted(consent: Consent | undefined): Consent {
  if (!consent) throw refuse(404, 'This consent was not found.');
  if (consent.status !== 'GRANTED') throw refuse(403, 'This consent is not granted.');
  return consent;
}

/**
 * The order matters: the first document is dated at the end of the consent's period, the other at
 * its start.
 */
const DOCUMENTS = [
  {
    reference: 'laboratory visit',
    display: 'Diagnostic Report',
    practitioner: '',
    lines: ['Haemoglobin: 11.2 g/dl', 'Blood group: B positive'],
  },
  {
    reference: 'outpatient visit',
    display: 'Prescription',
    practitioner: 'Dr. Meera Joshi',
    lines: ['Iron and folic acid: one tablet a day, after a meal', 'Calcium: two tablets a day'],
  },
];

export const consentRoutes = area({
  M3_SUBMIT_FORM: ({ user, body, now }) => {
    const { address, name } = accountWithAddress(user, body.abha_address);
    // The checks below compare these as strings, which is right only with the year first. Day
    // first, 30-06-2026 would sort after 01-07-2026.
    const [from, to, expiry] = [body.health_information_from, body.health_information_to, body.expiry].map(yearFirst);
    const types = body.health_information_type;
    // Gathers the faults so that one answer names them together. A check that passes spreads
    // false, which adds no key. A period whose start equals its end is refused.
    const faults = {
      ...(!body.purpose && { purpose: 'The purpose is required.' }),
      ...(!(Array.isArray(types) && types.length > 0 && types.every(type => TYPES.includes(type))) && {
        health_information_type: 'The health information type is not valid.',
      }),
      ...(!(from && from < to) && { health_information_to: 'The period is not valid.' }),
      ...(expiry <= stamp(now) && { expiry: 'The expiry must lie in the future.' }),
    };
    if (Object.keys(faults).length > 0) throw refuseFields(faults);

    const consent: Consent = {
      consent_request_id: randomUUID(),
      abha_address: address,
      name,
      status: 'REQUESTED',
      updated_at: stamp(now),
      data_request_date: stamp(now),
      expiry,
      purpose: body.purpose,
      health_information_from: from,
      health_information_to: to,
      types,
      facilities: [],
    };
    // The list and the timer hold the same object, so the later Object.assign shows up in the
    // list. Storing a copy here would leave the consent REQUESTED until it ran out.
    consents().push(consent);
    // She answers on her own phone.
    afterSeconds(GRANTED_AFTER_SECONDS, () =>
      Object.assign(consent, {
        status: 'GRANTED',
        updated_at: stamp(now.add(GRANTED_AFTER_SECONDS, 'second')),
        facilities: [facility('District Hospital Barwani', 'DATA AVAILABLE')],
      }),
    );
  },

  M3_CONSENT_LISTING: ({ user, body, now }) => {
    const hers = consentsSeenBy(user, now).filter(consent => consent.abha_address === body.abha_address);
    if (hers.length === 0) throw refuse(404, 'No consents were found.');
    // The filter made a new array, so reversing it for newest first leaves the stored order alone.
    // The types go out as JSON text under another name, and the facilities are left out.
    return hers.reverse().map(({ types, facilities, ...consent }) => ({ ...consent, health_information_type: JSON.stringify(types) }));
  },

  M3_ARTEFACT_LISTING: ({ user, body, now }) =>
    granted(consentsSeenBy(user, now).find(consent => consent.consent_request_id === body.consent_id)).facilities,

  M3_RECORD_LISTING: ({ user, body, now }) => {
    // The check for a value comes first because facilities that don't share have null here, and a
    // request with a null transaction_id would otherwise match them.
    const isAsked = ({ transaction_id }: Facility) => !!transaction_id && transaction_id === body.transaction_id;
    const { name, facilities, health_information_from, health_information_to } = granted(
      consentsSeenBy(user, now).find(consent => consent.facilities.some(isAsked)),
    );
    // Can't be undefined: the consent was found by this same test on its facilities.
    const { id, organization } = facilities.find(isAsked)!;
    return DOCUMENTS.map(({ reference, display, practitioner, lines }, place) => {
      const docDate = place === 0 ? health_information_to : health_information_from;
      const { bytes } = pdfOf(display, [organization, `Patient: ${name}`, `Date: ${docDate}`, '', ...lines]);
      return {
        id: `${id}-${place}`,
        care_context_reference: reference,
        display,
        practitioner,
        docDate,
        content: Buffer.from(bytes).toString('base64'),
      };
    });
  },
});
