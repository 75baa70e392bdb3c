import dayjs from 'dayjs';
import { emitAppEvent } from '../../core/events';
import { Api } from '../../core/request';
import type { Statements } from '../../platform/database';
import { today } from '../day/days';
import { dbase } from '../mainDatabase';
import { postForCentre } from '../postForCentre';
import { seal, unseal } from '../sealed';
import { newKey, type FamilyHeadRecord } from './families';

const families = "vl_common_table WHERE type = 'FAMILY_LIST'";

interface HeldFamily {
  row_id: number;
  syncAction: string;
  dataOne: string;
}

const heldFamilies = ({ all }: Statements) => all<HeldFamily>(`SELECT rowid AS row_id, syncAction, dataOne FROM ${families}`);

/**
 * Replaces the families on the phone by the back end's list. A family that waited when the list was asked for, or has
 * changed or been deleted since, stays so: the list may not know it as it is. Rejects, and changes nothing, when no list came.
 */
export async function renewFamilies(): Promise<void> {
  const before = await dbase.statement(heldFamilies);
  const fetched = await postForCentre<FamilyHeadRecord[]>(Api.FAMILY_LIST, { date: today() }, { inBackground: true });
  const rows = (fetched ?? []).map((family, index) => [newKey(index), seal(family), family.family_id]);

  await dbase.transaction(async statements => {
    const settled = new Set(before.filter(({ syncAction }) => syncAction === '').map(({ dataOne }) => dataOne));
    const now = await heldFamilies(statements);
    const replaced = now.filter(({ syncAction, dataOne }) => syncAction === '' && settled.has(dataOne));
    await statements.run(`DELETE FROM ${families} AND rowid IN (SELECT value FROM json_each(?))`, [
      JSON.stringify(replaced.map(({ row_id }) => row_id)),
    ]);
    const isReplaced = new Set(replaced.map(({ dataOne }) => dataOne));
    const own = new Set([...before, ...now].map(({ dataOne }) => dataOne).filter(text => !isReplaced.has(text)));
    const ownIds = new Set([...own].map(text => String(unseal<FamilyHeadRecord>(text).family_id)));
    await statements.run(
      `INSERT INTO vl_common_table (type, syncAction, timeStamp, id, dataOne)
         SELECT 'FAMILY_LIST', '', ?, value ->> 0, value ->> 1 FROM json_each(?)`,
      [dayjs().unix(), JSON.stringify(rows.filter(([, , familyId]) => !ownIds.has(String(familyId))))],
    );
  });
  emitAppEvent('getFamilyHeadDataEvent', '1');
}

/** The survey's chart as the back end sends it. */
export interface FamilySurveyChart {
  families: { label: string; value: number };
  total_count: number;
  dataSets: { values: { label: string; value: number }[]; config?: { colors?: string[] } }[];
}

const charts = "vl_common_table WHERE type = 'Family_Survey_Graph'";

export const storedFamilyChart = async (): Promise<FamilySurveyChart | undefined> => {
  const [row] = await dbase.statement(statements =>
    statements.all<{ dataOne: string }>(`SELECT dataOne FROM ${charts} ORDER BY rowid DESC LIMIT 1`),
  );
  return row && unseal(row.dataOne);
};

/** Replaces the chart by the back end's, of which only the first data set is drawn. Rejects when none came. */
export async function renewFamilyChart(): Promise<void> {
  const chart = await postForCentre<FamilySurveyChart>(Api.FAMILY_SURVEY_GRAPH_DATA, { date: today() }, { inBackground: true });
  if (!chart?.dataSets?.length) return;
  await dbase.transaction(async statements => {
    await statements.run(`DELETE FROM ${charts}`);
    await statements.run(
      "INSERT INTO vl_common_table (type, syncAction, timeStamp, id, dataOne) VALUES ('Family_Survey_Graph', '', ?, ?, ?)",
      [dayjs().unix(), newKey(), seal({ ...chart, dataSets: chart.dataSets.slice(0, 1) })],
    );
  });
  emitAppEvent('getFamilyHeadDataEvent', '1');
}
