import { Api, dataOf, firstCounts, ONE_AT_MOST } from '../../core/request';
import { savePerson } from '../../storage/cache/savePerson';
import { ChangePopup, type ChangeCard } from '../../ui/results/ChangeResult';
import { useToday } from '../../ui/useToday';

/** A mother's move with her newborns, or the registration of a newborn whose mother has been moved already. */
export interface PwToLmMigrationRequest {
  beneficiary_id?: string;
  mother_name?: string;
  children_details?: { name: string }[];
  /** The mother's, or that of the newborn who comes alone. */
  name?: string;
  [field: string]: unknown;
}

export const MOVE_IN_PROCESS =
  "Processing your request to migrate the beneficiary to the Lactating Mother category and create a child profile. You will then be able to see the profile in beneficiary list. To view the status, click on the cloud icon on the beneficiary's page.";
const MOVE_WITHIN_12_HOURS =
  'Beneficiary profile will be migrated to Lactating Mother category and child profile will be created within 12 hours. You will be able to see the profile in beneficiary list after that.';

export const mothersCard = (day: string, name = ''): ChangeCard => ({ from: [day, name], to: ['Migrate To', 'Lactating Mother'] });
const childsCard = (day: string, name: string): ChangeCard => ({ from: [day, name], to: ['Create Profile', 'Children 0 - 6 Months'] });

const JOINED = ['lactating_mother', 'children_0m_6m'];

function saveMigrationData(migrationData: PwToLmMigrationRequest, openedAt: number | null = ONE_AT_MOST) {
  // Each opening of the form begins a transaction, and numbers the children anew.
  const { transaction_id: _, beneficiary_id: id, children_details = [], ...hers } = migrationData;
  const entered = { ...hers, children: children_details.map(child => ({ ...child, id: undefined })) };
  const move = id ? ({ moves: 'off', ...firstCounts(`move of ${id}`, openedAt, entered) } as const) : {};
  const mother = { beneficiary_type: 'pregnant_woman', id };
  return savePerson(mother, Api.NO_AADHAAR_PW_TO_LM_MIGRATION, migrationData, undefined, { alsoIn: JOINED, ...move });
}

interface Props {
  migrationData: PwToLmMigrationRequest;
  /** When the worker opened the form of a mother's move. */
  openedAt?: number;
  fromMigrationHome?: boolean;
  /** The worker has read that the move was accepted, or doesn't wait for that. */
  navigateMigration: () => void;
  onRefused: () => void;
}

/** Sends the move as soon as it is drawn, and tells what the back end will create. */
export function MoveResult({ migrationData, openedAt, fromMigrationHome, navigateMigration, onRefused }: Props) {
  const day = useToday().format('DD/M/YYYY');
  const { name, mother_name, children_details = [] } = migrationData;
  return (
    <ChangePopup
      about={name}
      send={async () => dataOf(await saveMigrationData(migrationData, openedAt))}
      onFailed={onRefused}
      text={fromMigrationHome ? MOVE_IN_PROCESS : MOVE_WITHIN_12_HOURS}
      cards={[mothersCard(day, mother_name), ...children_details.map(({ name }) => childsCard(day, name))]}
      button={{ text: fromMigrationHome ? 'Done' : 'GO TO BENEFICIARY LIST', onPress: navigateMigration }}
    />
  );
}
