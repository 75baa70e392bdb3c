import { Api, dataOf, postSealed } from '../../core/request';
import { removeRecord, renewCategory } from '../../storage/cache/lists';
import { ChangePopup, type ChangeCard } from '../../ui/results/ChangeResult';
import { useToday } from '../../ui/useToday';

/** A mother's move with her newborns, or the registration of a newborn whose mother has been moved already. */
export interface PwToLmMigrationRequest {
  beneficiary_id?: string;
  mother_name?: string;
  children_details?: { name: string }[];
  [field: string]: unknown;
}

export const MOVE_IN_PROCESS =
  "Processing your request to migrate the beneficiary to the Lactating Mother category and create a child profile. You will then be able to see the profile in beneficiary list. To view the status, click on the cloud icon on the beneficiary's page.";
const MOVE_WITHIN_12_HOURS =
  'Beneficiary profile will be migrated to Lactating Mother category and child profile will be created within 12 hours. You will be able to see the profile in beneficiary list after that.';

export const mothersCard = (day: string, name = ''): ChangeCard => ({ from: [day, name], to: ['Migrate To', 'Lactating Mother'] });
const childsCard = (day: string, name: string): ChangeCard => ({ from: [day, name], to: ['Create Profile', 'Children 0 - 6 Months'] });

async function saveMigrationData(migrationData: PwToLmMigrationRequest): Promise<void> {
  dataOf(await postSealed(Api.NO_AADHAAR_PW_TO_LM_MIGRATION, migrationData));
  if (migrationData.beneficiary_id) void removeRecord('pregnant_woman', migrationData.beneficiary_id);
  renewCategory('lactating_mother');
  renewCategory('children_0m_6m');
}

interface Props {
  migrationData: PwToLmMigrationRequest;
  fromMigrationHome?: boolean;
  /** The move was accepted, and the worker has read that. */
  navigateMigration: () => void;
  onRefused: () => void;
}

/** Sends the move as soon as it is drawn, and tells what the back end will create. */
export function MoveResult({ migrationData, fromMigrationHome, navigateMigration, onRefused }: Props) {
  const day = useToday().format('DD/M/YYYY');
  const { mother_name, children_details = [] } = migrationData;
  return (
    <ChangePopup
      send={() => saveMigrationData(migrationData)}
      onFailed={onRefused}
      text={fromMigrationHome ? MOVE_IN_PROCESS : MOVE_WITHIN_12_HOURS}
      cards={[mothersCard(day, mother_name), ...children_details.map(({ name }) => childsCard(day, name))]}
      button={{ text: fromMigrationHome ? 'Done' : 'GO TO BENEFICIARY LIST', onPress: navigateMigration }}
    />
  );
}
