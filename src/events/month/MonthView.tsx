import type { Dayjs } from 'dayjs';
import { Image } from 'expo-image';
import { Pressable, ScrollView, StyleSheet, View } from 'react-native';
import { useI18n } from '../../core/i18n';
import { useNavigation } from '../../core/navigation';
import { IconButton } from '../../ui/buttons';
import { Icon } from '../../ui/Icon';
import { appImages } from '../../ui/images';
import { EmptyList } from '../../ui/lists';
import { LOOK } from '../../ui/look';
import { CustomText, VeloraText } from '../../ui/text';
import { COLOR } from '../../ui/tokens';
import { useToday } from '../../ui/useToday';
import { Awaited, EventScreen, Middle, NoEventPicture } from '../shared/pieces';
import { useRecordOfMonth } from '../shared/useRecordOfMonth';
import type { Card, Offer } from './records';

interface Props<Kept> {
  title: string;
  url: string;
  offerOf: (record: Kept | null, today: Dayjs) => Offer;
  addLabel: string;
  /** The label turns grey with the control. */
  greysLabel?: boolean;
}

/** The month's record as cards, above the control that adds to it. */
export function MonthView<Kept extends object>({ title, url, offerOf, addLabel, greysLabel }: Props<Kept>) {
  const navigation = useNavigation();
  const today = useToday();
  const { data, fault, isBusy, isCurrent } = useRecordOfMonth<Kept>(url, {
    needsCurrent: record => [offerOf(record, today)].some(({ cards, add }) => add || cards.some(({ edit }) => edit)),
  });
  if (data === undefined) {
    return <EventScreen title={title}>{isBusy && <Awaited />}</EventScreen>;
  }

  const { cards, add } = offerOf(data, today);
  const mayAdd = isCurrent && Boolean(add);
  return (
    <EventScreen title={title}>
      {data ? (
        <ScrollView contentContainerStyle={styles.cards}>
          {cards.map(({ edit, ...card }, place) => (
            <EventCard key={place} {...card} edit={isCurrent ? edit : undefined} />
          ))}
        </ScrollView>
      ) : isCurrent || fault ? (
        <Middle>{!fault && <EmptyList picture={<NoEventPicture />} title="No event added" />}</Middle>
      ) : (
        <Awaited />
      )}
      <Pressable role="button" disabled={!mayAdd} onPress={() => add && navigation.open(add)} style={styles.add}>
        <Icon name="plus-circle" size={60} color={mayAdd ? COLOR.LIGHT_BLUE : COLOR.SILVER_APPROX} />
        <View style={styles.sign}>
          <Image source={appImages.ADD_CBE_WHITE_BG} contentFit="fill" style={StyleSheet.absoluteFill} />
          <VeloraText style={[styles.addLabel, greysLabel && !mayAdd && styles.grey]}>{addLabel}</VeloraText>
        </View>
      </Pressable>
    </EventScreen>
  );
}

function EventCard({ title, label, value, edit }: Card) {
  const { t } = useI18n();
  const navigation = useNavigation();
  return (
    <View style={styles.card}>
      <View style={styles.icon}>
        <Icon name="format-list-bulleted" size={22} color={COLOR.LIGHT_BLUE} />
      </View>
      <View style={styles.texts}>
        <VeloraText style={LOOK.label}>{title}</VeloraText>
        <CustomText style={LOOK.note}>{`${t(label)}: ${value}`}</CustomText>
      </View>
      {edit && <IconButton icon="pencil-outline" label="Edit" color={COLOR.LIGHT_BLUE} onPress={() => navigation.open(edit)} />}
    </View>
  );
}

const styles = StyleSheet.create({
  cards: { gap: 12, padding: 16 },
  card: { ...LOOK.card, flexDirection: 'row', alignItems: 'center', gap: 12, padding: 14 },
  icon: { ...LOOK.disc(42), backgroundColor: COLOR.SOFT_LAVENDER_BLUE },
  texts: { flex: 1, gap: 2 },
  add: { alignSelf: 'center', alignItems: 'center', marginBottom: 30 },
  sign: { minWidth: 160, height: 56, justifyContent: 'center', paddingTop: 12, paddingHorizontal: 16 },
  addLabel: { ...LOOK.label, textAlign: 'center' },
  grey: { color: COLOR.MEDIUM_LIGHT_GREY },
});
