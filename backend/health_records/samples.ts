/*
 * Lists people to try the health accounts and records with, and what is special about each. Names
 * and numbers of unlinked accounts come from the account data, so those notes follow it.
 */
import { UNLINKED_SAMPLES, withHyphens } from '../data/healthAccounts';
import { samples } from '../samples';
import { WITH_CONSENTS } from './consents';

/**
 * The 20 seconds and the 12th week are written out here and must be changed along with the
 * constants in consents.ts and registry.ts.
 */
export default samples({
  title: 'Health accounts and records',
  people: [
    { name: 'Shanti Devi', note: 'must verify her mobile number before she can get an ABHA' },
    ...Object.entries(UNLINKED_SAMPLES).map(([name, number]) => ({
      name,
      note: `holds the ABHA ${withHyphens(number)}, of which her record knows nothing`,
    })),
    { name: 'Ananya Yadav', note: "can get a Baal ABHA on her mother's Aadhaar, like her brother Arjun" },
    { name: 'Sonu Pasi', note: "can get a Baal ABHA on his father's Aadhaar" },
    { name: WITH_CONSENTS, note: 'has a consent of each status, health records, and two ANC visits in the RCH registry' },
    { name: 'Poonam Devi', note: 'has an ABHA but no consent; a new one is granted after 20 seconds' },
    { name: 'Lakshmi Devi', note: 'is not in the RCH registry before her 12th week' },
  ],
});
