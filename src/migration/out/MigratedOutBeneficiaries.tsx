import { useState } from 'react';
import { getyearMonths, shownDay } from '../../core/dates';
import { useBackButton, useNavigation } from '../../core/navigation';
import { RowAction } from '../../ui/buttons';
import { Question } from '../../ui/choices';
import { Header } from '../../ui/headers';
import { appImages } from '../../ui/images';
import { Screen } from '../../ui/Screen';
import { COLOR } from '../../ui/tokens';
import { useToday } from '../../ui/useToday';
import { MigratedList } from '../MigratedList';
import { getMigrationOutList, type MigratedBeneficiaryRow } from '../people';
import { ListNote, MigrantRow } from '../MigrantRow';

export function MigratedOutBeneficiaries() {
  useBackButton();
  return (
    <Screen>
      <Header title="Migrated Out Profiles" hasBackButton />
      <MigratedOut />
    </Screen>
  );
}

/** Those who were migrated out of the centre; each can be taken back. */
export function MigratedOut() {
  const [asked, setAsked] = useState<MigratedBeneficiaryRow>();
  return (
    <>
      <ListNote text="Any beneficiary who has been migrated out, can be recalled back by clicking on 'Migrate In' button" />
      <MigratedList
        load={getMigrationOutList}
        placeholder="Search by name"
        row={(row, isCurrent) => <Row row={row} onMigrateIn={isCurrent ? () => setAsked(row) : undefined} />}
      />
      {asked && <MigrateInPopup item={asked} onClose={() => setAsked(undefined)} />}
    </>
  );
}

function Row({ row, onMigrateIn }: { row: MigratedBeneficiaryRow; onMigrateIn?: () => void }) {
  const today = useToday();
  return (
    <MigrantRow
      person={row}
      ground={COLOR.OFF_WHITE_GREY}
      lines={[
        ['Age', getyearMonths(row.dob, today)],
        row.mother_name ? ['Mother Name', row.mother_name] : ['Husband Name', row.husband_name],
        ['Migration Date', shownDay(row.status_updated_at)],
      ]}
      right={onMigrateIn && <RowAction icon="account-arrow-left-outline" text="Migrate In" onPress={onMigrateIn} />}
    />
  );
}

function MigrateInPopup({ item, onClose }: { item: MigratedBeneficiaryRow; onClose: () => void }) {
  const navigation = useNavigation();
  return (
    <Question
      picture={appImages.MIG_CONFIRMATION_ICON}
      lines={['Migrated profile will be added back to the beneficiary list. Are you sure you want to proceed?']}
      onNo={onClose}
      onYes={() => {
        onClose();
        navigation.navigate('MigratedOutSuccessMsg2', { beneficiary: item });
      }}
      onClose={onClose}
    />
  );
}
