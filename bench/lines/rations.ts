/*
 * Times ticking one woman and saving a meal in a ration list of 300, with a face held for every
 * row and again with none. The default export signs in, sets up the store and tables, and turns
 * the plain rows into rows with faces. Both sides then go through readyToSave, which opens the
 * screen first and hands back a function with the presses to be timed. The network is off during
 * the comparison and on again afterwards, even when a run fails.
 */
import { network } from '../../src/core/network';
import { writeSession, type UserSession } from '../../src/core/session';
import { addSlice, appStore } from '../../src/core/store/appStore';
import { persistor } from '../../src/core/store/persistence';
import { setStockSetting } from '../../src/core/store/userSlice';
import { THRHCMNewDailyActvity } from '../../src/nutrition/distribution/THRHCMNewDailyActvity';
import { withHeldFaces } from '../../src/nutrition/faces';
import { dataSlice } from '../../src/storage/cache/dataSlice';
import { removeQueuedDay } from '../../src/storage/cache/distributionQueue';
import { showRationList, type ListRecord } from '../../src/storage/cache/lists';
import { today } from '../../src/storage/day/days';
import { defaultStockSettings } from '../../src/storage/day/stockSettings';
import { prepareTables } from '../../src/storage/mainDatabase';
import { compare } from '../compare';
import { openScreen } from '../screen';

const CATEGORY = 'pregnant_woman';
const SESSION: Partial<UserSession> = { awc_id: 1001, mobile_number: 9000000001 };
const women = Array.from({ length: 300 }, (_, at) => ({ id: at + 1, beneficiary_id: at + 1, name: `Asha Devi ${at}`, total_snp: 0 }));

const addressOf = (content: BlobPart) => URL.createObjectURL(new Blob([content]));

/**
 * Looks once per animation frame and takes the first match in document order; an empty text fits
 * any element. It has no time limit, so a selector that never matches waits forever.
 */
async function found(selector: string, text = ''): Promise<HTMLElement> {
  for (;;) {
    const element = Array.from(document.querySelectorAll<HTMLElement>(selector)).find(one => one.textContent!.includes(text));
    if (element) return element;
    await new Promise(requestAnimationFrame);
  }
}

/** The rows' controls come a moment after the rows, so the screen is opened before the time runs. */
async function readyToSave(rows: ListRecord[]) {
  showRationList(CATEGORY, rows);
  // Each run submits today's list, so what is queued for the day is removed before the next one.
  // Flushing here keeps earlier store changes out of the flush that is timed below.
  await Promise.all([persistor.flush(), removeQueuedDay(CATEGORY, today())]);
  const { close } = openScreen(THRHCMNewDailyActvity, { screentype: CATEGORY });
  const tick = await found('[role=radio]');
  return async () => {
    tick.click();
    (await found('[aria-label^="HCM Type"]')).click();
    (await found('[role=menuitem]', 'Cooked Meal')).click();
    (await found('button:enabled', 'SUBMIT')).click();
    (await found('dialog button')).click();
    // Part of the timed work: the figure includes writing the store out, not just the presses.
    await persistor.flush();
    close();
  };
}

export default async () => {
  addSlice({ ...dataSlice, isStoredByFeature: true });
  await Promise.all([persistor.start(), prepareTables(), writeSession(SESSION as UserSession)]);
  appStore.dispatch(setStockSetting(defaultStockSettings(23)));
  network.set(true);
  // All 300 rows share these two object URLs, one of 1,024 random numbers as JSON and one of
  // 20,000 zero bytes.
  const face = {
    face_verified_at: '2026-06-01 09:00:00',
    beneficiary_vector_data: addressOf(JSON.stringify(Array.from({ length: 1024 }, Math.random))),
    beneficiary_profile_photo_data: addressOf(new Uint8Array(20_000)),
  };
  const { rows, fetchMissing } = await withHeldFaces(
    women.map(woman => ({ ...woman, ...face })),
    async () => [],
  );
  let known: ListRecord[] = rows;
  // Each change is mapped over the whole list and replaces `known`, so `known` is complete only
  // once fetchMissing has ended.
  await fetchMissing(async change => void (known = known.map(row => change({ ...row, beneficiary_id: row.beneficiary_id! }))));

  network.set(false);
  try {
    const [ours, bare] = [known, women].map(rows => ({ prepare: () => readyToSave(rows) }));
    return [await compare('tick and save a meal in a list of 300 with faces', ours, 'the same without faces', bare, 7)];
  } finally {
    network.set(true);
  }
};
