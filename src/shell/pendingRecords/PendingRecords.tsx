/*
 * Lists the records that the phone still holds, in two tabs, under a card with their number and
 * the start button. The records, the progress and the actions all come from usePendingRecords;
 * this screen keeps just the open tab and the record chosen for removal. The open tab decides
 * which upload the button starts. Removal takes two steps: a row hands its record up, and a
 * question must be answered with yes before it is removed.
 */
import { ImageBackground } from 'expo-image';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useI18n } from '../../core/i18n';
import { useBackButton } from '../../core/navigation';
import { Question } from '../../ui/choices';
import { VeloraTabs } from '../../ui/containers';
import { Header } from '../../ui/headers';
import { useIsOnline } from '../../ui/hooks';
import { appImages } from '../../ui/images';
import { LOOK } from '../../ui/look';
import { Screen } from '../../ui/Screen';
import { CustomText, VeloraText } from '../../ui/text';
import { COLOR, FONT_FAMILY, FONT_SIZE } from '../../ui/tokens';
import type { PendingRecord } from './items';
import { RecordList } from './RecordList';
import { StartButton } from './StartButton';
import { usePendingRecords } from './usePendingRecords';

/**
 * The order matters: the code below takes place 0 for the general records and any other place for
 * the face matches. The keys must match those of the scene map.
 */
const TABS = [
  { key: 'general', title: 'General' },
  { key: 'faceMatches', title: 'FRS Activity' },
];

/** Shows what the phone still holds for the back end, starts the uploads, and lets go of what was turned down. */
export function PendingRecords() {
  const { t } = useI18n();
  const isOnline = useIsOnline();
  const { general, faceMatches, unlisted, holdsUpLogout, isLooking, isSending, sendAll, sendFaceMatches, remove } = usePendingRecords();
  const [tab, setTab] = useState(0);
  // Holds the record whose removal is being asked about; while it is set, the question is open.
  const [toRemove, setToRemove] = useState<PendingRecord>();
  useBackButton();

  // Refused records are left out: they stay in the list but don't count as work for the button.
  const waiting = (records: PendingRecord[]) => records.filter(({ state }) => state === 'waiting').length;
  // In the general tab the button also works when holdsUpLogout is set, even if no listed record
  // waits. The face matches go by their own list alone.
  const [hasWork, send] = tab === 0 ? [holdsUpLogout || waiting(general) > 0, sendAll] : [waiting(faceMatches) > 0, sendFaceMatches];

  // The number in the card covers the general records and those without a row, whichever tab is
  // open: 2 waiting and 1 unlisted give 3. The button needs a connection, no upload under way and
  // some work in the open tab.
  return (
    <Screen>
      <Header title="Activity List" hasBackButton />
      <ImageBackground source={appImages.DATA_SYNC_IMG} contentFit="cover" contentPosition="top">
        <View style={styles.card}>
          <View style={styles.texts}>
            <VeloraText style={styles.state}>{isOnline ? 'Pending to save' : 'Device is offline'}</VeloraText>
            <CustomText style={styles.detail}>
              {isOnline ? `${waiting(general) + unlisted} ${t('Activities')}` : t('Please connect to the internet to start')}
            </CustomText>
          </View>
          <StartButton isSending={isSending} disabled={!isOnline || isSending || !hasWork} onPress={() => void send()} />
        </View>
      </ImageBackground>

      <VeloraTabs
        routes={TABS}
        onSelectionChange={setTab}
        sceneMap={{
          general: () => <RecordList records={general} isLooking={isLooking} hasUnlisted={unlisted > 0} onRemove={setToRemove} />,
          // Without onRemove the rows get no bin, so face matches can't be removed here, not even
          // refused ones.
          faceMatches: () => <RecordList records={faceMatches} isLooking={isLooking} />,
        }}
      />

      {toRemove && (
        <Question
          title="Confirm"
          lines={['Are you sure you want to remove this item?']}
          onYes={() => {
            // The question closes at once and doesn't wait for the removal. Clearing the state
            // doesn't touch the record used in the next step, which belongs to this render.
            setToRemove(undefined);
            void remove(toRemove);
          }}
          onNo={() => setToRemove(undefined)}
          onClose={() => setToRemove(undefined)}
        />
      )}
    </Screen>
  );
}

const styles = StyleSheet.create({
  card: {
    minHeight: 116,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    marginHorizontal: 16,
    marginTop: 12,
    marginBottom: 20,
    padding: 16,
    ...LOOK.card,
  },
  texts: { flex: 1, gap: 4 },
  state: { fontFamily: FONT_FAMILY.POPPINSMEDIUM, fontSize: FONT_SIZE.f14, color: COLOR.STEEL_GREY },
  detail: LOOK.heading,
});
