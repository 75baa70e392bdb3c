/*
 * Fetches the worker's messages once, when the screen mounts, and draws a tab for each group that
 * the reply holds. A loader covers the wait, an empty reply shows one notice for the whole screen,
 * and a group without messages shows the same notice inside its tab. Nothing is written back: the
 * rows are there to be read.
 */
import { FlatList, Pressable, StyleSheet } from 'react-native';
import { shownDay } from '../../core/dates';
import { useI18n } from '../../core/i18n';
import { useBackButton } from '../../core/navigation';
import { Api, dataOf, getOpened } from '../../core/request';
import { VeloraTabs } from '../../ui/containers';
import { Header } from '../../ui/headers';
import { useLoad } from '../../ui/hooks';
import { EmptyList } from '../../ui/lists';
import { LOOK } from '../../ui/look';
import { FullScreenLoader } from '../../ui/loaders';
import { Screen } from '../../ui/Screen';
import { CustomText, VeloraText } from '../../ui/text';
import { COLOR } from '../../ui/tokens';

interface Group {
  tab_name: string;
  notifications: Message[];
}

interface Message {
  message: string;
  /**
   * Without a day the row still shows its label, with nothing after the colon.
   */
  onDate?: string;
}

/** What the programme has told the worker, by group. */
export function Notification() {
  const { data: groups, isLoading } = useLoad(async () => dataOf(await getOpened<Group[]>(Api.GET_NOTIFICATION_LIST)), {
    on: 'mount',
  });
  useBackButton();

  // The place in the list, not the name, ties a tab to its scene: place 0 gives the route key '0'
  // and the scene '0'. Two groups of the same name therefore stay apart. A result that isn't a
  // list draws neither tabs nor the notice.
  return (
    <Screen>
      <Header title="My Notification" hasBackButton />
      {isLoading && <FullScreenLoader />}
      {groups?.length === 0 && <EmptyList text="Record Not Found" fills />}
      {Array.isArray(groups) && groups.length > 0 && (
        <VeloraTabs
          routes={groups.map(({ tab_name }, place) => ({ key: `${place}`, title: tab_name }))}
          sceneMap={Object.fromEntries(groups.map((group, place) => [place, () => <Messages of={group} />]))}
        />
      )}
    </Screen>
  );
}

/**
 * No key is taken from the messages, so the list falls back on their position, and two identical
 * messages don't clash.
 */
const Messages = ({ of: { notifications } }: { of: Group }) => (
  <FlatList
    role="list"
    data={notifications}
    renderItem={({ item }) => <Row {...item} />}
    ListEmptyComponent={<EmptyList text="Record Not Found" fills />}
  />
);

function Row({ message, onDate }: Message) {
  const { t } = useI18n();
  const date = shownDay(onDate);
  // A press changes the background and leads nowhere, which is why the row is kept out of the
  // keyboard's tab order.
  return (
    <Pressable role="listitem" tabIndex={-1} style={({ pressed }) => [styles.row, pressed && styles.pressed]}>
      <VeloraText style={styles.message}>{message}</VeloraText>
      <CustomText style={styles.date}>{`${t('on')}: ${date}`}</CustomText>
    </Pressable>
  );
}

const styles = StyleSheet.create({
  row: {
    paddingHorizontal: 20,
    paddingVertical: 14,
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderBottomColor: COLOR.SILVER_APPROX,
  },
  pressed: { backgroundColor: COLOR.VERYLIGHTPINK },
  message: LOOK.text,
  date: { marginTop: 4, ...LOOK.note },
});
