/*
 * Times the way from a press to a painted screen on a slowed phone, for the register, the ration
 * list, a profile and a guided form. Each opening starts from the first screen with the list cache
 * cleared, and ends when a known text shows. Its floor is an empty screen plus a bare read of
 * stored data. The lists hold 100 rows for these four, and are then replaced by 1,000 to open the
 * two lists once more.
 */
import { appStore } from '../../src/core/store/appStore';
import { keyValueStore } from '../../src/platform/keyValueStore';
import { registrationDraft } from '../../src/registration/draft';
import { cache, replaceList } from '../../src/storage/cache/cacheDatabase';
import { clearListCache } from '../../src/storage/cache/dataSlice';
import { askForList, askForRationLists } from '../../src/storage/cache/lists';
import { Header } from '../../src/ui/headers';
import { Screen } from '../../src/ui/Screen';
import { alone, compare, perRow } from '../compare';
import { slowPhone } from '../slowPhone';
import { women } from '../women';

const TYPE = 'pregnant_woman';
const [REGISTER, RATIONS] = [`beneficiaryList_${TYPE}`, `thrHcmList_${TYPE}`] as const;
const RUNS = 7;
/** The last row that the window holds. */
const LAST_SHOWN = 'Rani Devi 4';

const Empty = () => (
  <Screen>
    <Header title="Empty" hasBackButton />
  </Screen>
);

/**
 * SQLite takes a negative LIMIT as no limit, so by default all rows are read. Parsing the payloads
 * belongs to the floor as well.
 */
async function readBare(list: string, limit = -1) {
  const rows = await cache.statement(({ all }) => all<{ payload: string }>(`SELECT payload FROM ${list}_data LIMIT ?`, [limit]));
  return rows.map(row => JSON.parse(row.payload));
}

/** From the press to the painted screen. Its list is on the phone, and not yet in the memory. */
export default async () => {
  const { open, shows, backToFirst } = await slowPhone({ Empty });
  const [woman] = women(1);

  // The preparation goes back, clears the cache and only then runs `before`; the other way round,
  // the clearing would drop what `before` had loaded. The returned `work` is the part that is
  // timed.
  const opening = (work: () => Promise<unknown>, before?: () => Promise<unknown>) => ({
    async prepare() {
      await backToFirst(async () => {
        appStore.dispatch(clearListCache());
        await before?.();
      });
      return work;
    },
  });
  const line = (what: string, ours: ReturnType<typeof opening>, read: () => Promise<unknown>) => {
    const empty = opening(async () => {
      open('Empty');
      await read();
      await shows('Empty');
    });
    return compare(`slowed: open ${what}`, ours, 'an empty screen, and the same rows read bare', empty, RUNS);
  };

  const register = opening(() => {
    open('BeneficiaryList', { screenName: 'PregnantWomen' });
    return shows(LAST_SHOWN);
  });
  const rations = opening(() => {
    open('THRHCMNewDailyActvity', { screentype: TYPE });
    // Not awaited: the run ends when the row shows, whether or not this promise has settled.
    void askForRationLists({ types: [TYPE] });
    return shows(LAST_SHOWN);
  });
  const profile = opening(
    () => {
      open('BeneficiaryListProfile', { theProfileData: woman, screen: 'PregnantWomen', fromScreen: 'beneficiaryList' });
      return shows(woman.husband_name);
    },
    () => askForList(TYPE),
  );
  const form = opening(() => {
    open('PregnantWomenNew');
    return shows('Is this first pregnancy?');
  });

  // Both lists get the same women. Row 4 is "Rani Devi 4" at either size, so one awaited text
  // serves for 100 and 1,000.
  const store = (count: number) => Promise.all([REGISTER, RATIONS].map(list => replaceList(list, women(count))));
  await store(100);
  await registrationDraft.merge({
    beneficiary_type: TYPE,
    aadhaar_number: woman.aadhar_number,
    mobile_number: woman.mobile,
    ekycData: { name: woman.name, dob: woman.dob, gender: 'F' },
  });
  // These run one after another, and all before the lists grow, because they read the tables that
  // store(1000) replaces.
  const ofRegister = await line('the register of 100', register, () => readBare(REGISTER));
  const ofRations = await line('the ration list of 100', rations, () => readBare(RATIONS));
  const ofProfile = await line('a profile', profile, () => readBare(REGISTER, 1));
  const ofForm = await line('a guided form', form, () => keyValueStore.getItem('registrationData'));

  await store(1000);
  return [
    ofRegister,
    ofRations,
    ofProfile,
    ofForm,
    perRow(await alone('slowed: open the register of 1,000', register), ofRegister),
    perRow(await alone('slowed: open the ration list of 1,000', rations), ofRations),
  ];
};
