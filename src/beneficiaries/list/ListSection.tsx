/*
 * Lays out one list row: a coloured mark at the start, name and facts in the middle, and a menu
 * button or a bin with the verification badge at the end. What the colour, the facts and the badge
 * are is decided in `rowRules`; here they are only placed. The row holds no state: the day, the
 * deletion mark and the menu's handler come from whoever draws it.
 */
import type { Dayjs } from 'dayjs';
import { StyleSheet, View } from 'react-native';
import { useI18n } from '../../core/i18n';
import type { ListRecord } from '../../storage/cache/lists';
import { CategoryDisc } from '../../ui/CategoryIcon';
import { Icon } from '../../ui/Icon';
import { LOOK } from '../../ui/look';
import { CustomText, VeloraText } from '../../ui/text';
import { COLOR, FONT_FAMILY, FONT_SIZE, TOUCH_SIZE } from '../../ui/tokens';
import { MenuButton } from '../menu/MenuButton';
import { BADGE_COLOURS, badgeOf, factsOf, signalOf } from './rowRules';

/**
 * `today` is handed in so that the colour and the facts of a row are counted from the same day.
 * `isDeleted` puts a bin where the menu button would be, so such a row offers no actions.
 */
interface Props {
  row: ListRecord;
  screenName: string;
  today: Dayjs;
  isDeleted: boolean;
  onMenu: () => void;
}

/** What a row of a list holds. */
export function ListSection({ row, screenName, today, isDeleted, onMenu }: Props) {
  const { t } = useI18n();
  const signal = signalOf(row, screenName, today);
  const badge = badgeOf(row, screenName);
  // A centre user has no category to picture, so a plain dot carries the colour, and the row gets
  // no menu button.
  const isUser = screenName === 'AWC_User';
  // Only this exact value blocks the menu: the button is then drawn paler and without `onPress`,
  // which makes it a mere picture. A row with 'update_pending' keeps a working button.
  const isPending = row.transaction_status === 'pending';

  return (
    <View style={styles.row}>
      {isUser ? (
        <View style={[styles.dot, { backgroundColor: signal }]} />
      ) : (
        <CategoryDisc type={screenName} gender={row.gender} ring={signal} />
      )}
      <View style={styles.texts}>
        <CustomText numberOfLines={2} style={LOOK.label}>
          {row.name_native || row.name}
        </CustomText>
        <CustomText style={LOOK.note}>
          {factsOf(row, screenName, today)
            .map(([label, value]) => `${t(label)}: ${value}`)
            .join('\n')}
        </CustomText>
      </View>
      <View style={styles.end}>
        {isDeleted && (
          <View role="img" aria-label={t('Deleted')} style={styles.trash}>
            <Icon name="trash-can-outline" color="#c46060" />
          </View>
        )}
        {!isDeleted && !isUser && (isPending ? <MenuButton color="#D9D8D9" /> : <MenuButton onPress={onMenu} />)}
        {badge && <VeloraText style={[styles.badge, { borderColor: BADGE_COLOURS[badge] }]}>{badge}</VeloraText>}
      </View>
    </View>
  );
}

/**
 * The end column is held to 36% of the row, so a long badge wraps instead of squeezing the name.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  dot: { ...LOOK.disc(10), marginHorizontal: 6 },
  texts: { flex: 1 },
  end: { maxWidth: '36%', alignItems: 'flex-end' },
  trash: LOOK.disc(TOUCH_SIZE),
  // The colour is the frame's: as ink, green and amber can't be read in the sun.
  badge: {
    paddingHorizontal: 8,
    paddingVertical: 1,
    borderWidth: 1.5,
    borderRadius: 11,
    fontFamily: FONT_FAMILY.POPPINSMEDIUM,
    fontSize: FONT_SIZE.f10,
    color: COLOR.BLACK2,
    textAlign: 'center',
  },
});
