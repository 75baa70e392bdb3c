import type { ReactElement } from 'react';
import { FlatList, StyleSheet, useWindowDimensions, View } from 'react-native';
import { EmptyList } from '../../ui/lists';
import { UNKNOWN } from '../../ui/LoadFailed';
import { LOOK } from '../../ui/look';
import { CustomText, VeloraText } from '../../ui/text';
import { COLOR } from '../../ui/tokens';
import { Card, Line, ORANGE, TYPE } from '../kit';
import type { Meeting } from '../meetDetails';

interface Props {
  title: string;
  /** Undefined while they haven't come. */
  meetings?: Meeting[];
  /** Without it an empty list shows only its title. */
  empty?: string;
  /** How much narrower than the window a card is: alone, and when the next one shows at the edge. */
  narrower: { alone: number; among: number };
  card: (meeting: Meeting) => ReactElement;
}

/** A counted section of the home whose cards scroll sideways. */
export function MeetingRow({ title, meetings: known, empty, narrower, card }: Props) {
  const meetings = known ?? [];
  const width = useWindowDimensions().width - (meetings.length === 1 ? narrower.alone : narrower.among);
  return (
    <View style={styles.section}>
      <Line>
        <VeloraText role="heading" style={styles.title}>
          {title}
        </VeloraText>
        <View style={styles.badge}>
          <CustomText style={styles.count}>{known?.length ?? UNKNOWN}</CustomText>
        </View>
      </Line>
      {meetings.length > 0 && (
        <FlatList
          horizontal
          data={meetings}
          // Of meetings that share a number, one would stay after it has ended.
          keyExtractor={(_, place) => String(place)}
          renderItem={({ item }) => <View style={{ width }}>{card(item)}</View>}
          maxToRenderPerBatch={5}
          windowSize={5}
          showsHorizontalScrollIndicator={false}
          style={styles.toEdges}
          contentContainerStyle={styles.cards}
        />
      )}
      {known?.length === 0 && empty !== undefined && (
        <Card>
          <EmptyList text={empty} />
        </Card>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  section: { gap: 8 },
  title: { ...TYPE.title, flexShrink: 1 },
  badge: { ...LOOK.disc(24), backgroundColor: ORANGE },
  count: { ...TYPE.title, fontSize: 12, color: COLOR.WHITE },
  toEdges: { marginHorizontal: -15, marginVertical: -8 },
  cards: { gap: 10, paddingHorizontal: 15, paddingVertical: 8 },
});
