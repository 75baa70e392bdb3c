import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useI18n } from '../../core/i18n';
import { Api, lastCounts, postSave } from '../../core/request';
import { sessionIds, useSession } from '../../core/sessionIds';
import { appStore } from '../../core/store/appStore';
import { VeloraCheckBox } from '../../ui/choices';
import { savedText, useSaveRecord, useSubmit } from '../../ui/hooks';
import { LOOK } from '../../ui/look';
import { VeloraText } from '../../ui/text';
import { CountRow, FoldingCard, useMark, type RowProps } from './cards';
import { ACTIVITIES } from './catalogue';
import { bodyOfVhsnd } from './entry';
import { Step, TITLE } from './Step';
import { VhsndConfirmModal } from './VhsndConfirmModal';

export function VHSNDActivitiesDetails() {
  const { t } = useI18n();
  const session = useSession();
  const [isConfirming, setConfirming] = useState(false);
  const saveRecord = useSaveRecord();
  const { submit } = useSubmit(
    () => {
      const entry = appStore.getState().vhsnd;
      const body = { ...sessionIds(), awc_name: session?.awc_name, awc_code: session?.awc_code, ...bodyOfVhsnd(entry) };
      return saveRecord(postSave(Api.NEW_SAVE_VHSND, body, undefined, lastCounts(Api.NEW_SAVE_VHSND)), {
        message: savedText(Boolean(entry.createdAt)),
        closes: ['AdditionVHSND', 'VHSNDActivitiesDetailsView', 'VHSNDParticipantsDetails', 'VHSNDActivitiesDetails'],
        returnsTo: 'Events',
      });
    },
    { about: t(TITLE) },
  );

  const answer = (isConfirmed: boolean) => {
    setConfirming(false);
    if (isConfirmed) void submit();
  };

  return (
    <Step step={1} onComplete={() => setConfirming(true)}>
      {ACTIVITIES.map(({ name, title, icon, holds, rows }) => {
        const Entry = holds === 'marks' ? Topic : CountRow;
        return (
          <FoldingCard key={name} title={title} icon={icon}>
            {rows.map(row => (
              <Entry key={row.key} section={name} row={row} />
            ))}
          </FoldingCard>
        );
      })}
      {isConfirming && <VhsndConfirmModal onClose={answer} />}
    </Step>
  );
}

function Topic(props: RowProps) {
  const { t } = useI18n();
  const { isMarked, toggle } = useMark(props);
  return (
    <View style={styles.topic}>
      <VeloraCheckBox checked={isMarked} onPress={toggle} accessibilityLabel={t(props.row.label)} />
      <VeloraText style={styles.label}>{props.row.label}</VeloraText>
    </View>
  );
}

const styles = StyleSheet.create({
  topic: { flexDirection: 'row', alignItems: 'center' },
  label: { ...LOOK.text, flex: 1 },
});
