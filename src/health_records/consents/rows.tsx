/*
 * Draws the cards and rows in which consents, facilities and their records are listed. A consent's
 * status picks its badge from the tables in statuses, its dates go through written, and its JSON
 * list of types becomes labels through typeLabels. The components hold no state and load nothing:
 * what a tap does is handed in by the caller as a callback.
 */
import { StyleSheet, View } from 'react-native';
import { useI18n } from '../../core/i18n';
import { Captioned } from '../../ui/facts';
import { Icon } from '../../ui/Icon';
import { VeloraItemBeneficiaryList } from '../../ui/lists';
import { LOOK } from '../../ui/look';
import { CustomText, VeloraText } from '../../ui/text';
import { COLOR } from '../../ui/tokens';
import { OnwardLink, Card } from '../parts';
import { written } from '../person';
import { typeLabels } from './rules';
import { CONSENT_BADGES, type BadgeLook } from './statuses';

/**
 * A consent as the list delivers it. Apart from the id and the status any field may be absent, and
 * the card then leaves its place blank. isAskedBy compares the same fields with the entries of the
 * form, so a changed name or format matters there too.
 */
export interface ConsentListItem {
  consent_request_id: string | number;
  name?: string;
  status: string;
  /** When that status was reached. */
  updated_at?: string;
  data_request_date?: string;
  expiry?: string;
  purpose?: string;
  health_information_from?: string;
  health_information_to?: string;
  /** The JSON text of a list of codes. */
  health_information_type?: string;
}

/**
 * The text is translated before the time is added, so the time is no part of the translation key.
 * Without a time the text stands alone: "Granted On 05/07/2026 10:30" shrinks to "Granted On".
 */
function Badge({ text, ink, ground, icon, at }: BadgeLook & { at?: string }) {
  const { t } = useI18n();
  return (
    <View style={[styles.badge, { backgroundColor: ground }]}>
      <CustomText style={[styles.badgeText, { color: ink }]}>{at ? `${t(text)} ${at}` : t(text)}</CustomText>
      {icon && <Icon name={icon} size={16} color={ink} />}
    </View>
  );
}

/**
 * The day and the smaller time come from two calls of written on the same value. A missing or
 * unreadable date gives undefined for both, which React draws as nothing.
 */
const Moment = ({ at }: { at: string | undefined }) => (
  <CustomText style={LOOK.text}>
    {written(at)} <CustomText style={LOOK.note}>{written(at, 'HH:mm')}</CustomText>
  </CustomText>
);

/**
 * The link to the records sits inside the badge's line, so onOpen can be reached only with the
 * status GRANTED. The type badges at the foot are keyed by their place and not by their label,
 * because two unknown codes would share the empty label.
 */
export function ConsentCard({ consent, onOpen }: { consent: ConsentListItem; onOpen: () => void }) {
  // A status outside the table gives undefined, and the whole line of badge and link is then left
  // out.
  const badge = CONSENT_BADGES[consent.status];
  return (
    <Card>
      <VeloraText style={LOOK.label}>{consent.name}</VeloraText>
      {badge && (
        <View style={styles.spread}>
          <Badge {...badge} at={written(consent.updated_at, 'DD/MM/YYYY HH:mm')} />
          {consent.status === 'GRANTED' && <OnwardLink text="View Health Records" onPress={onOpen} />}
        </View>
      )}
      <View style={styles.section}>
        <Captioned label="Created On" style={styles.captioned}>
          <Moment at={consent.data_request_date} />
        </Captioned>
        <Captioned label="Expiry on" style={styles.captioned}>
          <Moment at={consent.expiry} />
        </Captioned>
      </View>
      <View style={styles.section}>
        <Captioned label="Purpose Of Request" style={styles.captioned}>
          <CustomText numberOfLines={1} style={LOOK.text}>
            {consent.purpose}
          </CustomText>
        </Captioned>
      </View>
      <View style={styles.section}>
        <Captioned label="Health Information Details" style={styles.captioned}>
          <View style={styles.wrapped}>
            <Moment at={consent.health_information_from} />
            <Icon name="arrow-right" size={18} color={COLOR.ALERT_RED} />
            <Moment at={consent.health_information_to} />
          </View>
        </Captioned>
      </View>
      <View style={styles.wrapped}>
        {typeLabels(consent.health_information_type).map((label, place) => (
          <Badge key={place} text={label} ink={COLOR.CLOUD_BURST} ground={COLOR.SOFT_LAVENDER_BLUE} />
        ))}
      </View>
    </Card>
  );
}

/**
 * Without a link there is no strip at all. A link that lacks onPress still reserves the strip's
 * height of at least 24, so such a row lines up with its neighbours.
 */
interface RowProps {
  name: string | undefined;
  badge?: BadgeLook;
  /** Draws the strip at the foot, which stays empty without `onPress`. */
  link?: { text: string; onPress?: () => void };
}

/** A facility, or one of its records. */
export const NamedRow = ({ name, badge, link }: RowProps) => (
  <VeloraItemBeneficiaryList
    customStyle={styles.row}
    leftComponent={
      <CustomText numberOfLines={1} style={styles.name}>
        {name}
      </CustomText>
    }
    rightComponent={badge && <Badge {...badge} />}
    bottomComponent={link && <View style={styles.strip}>{link.onPress && <OnwardLink text={link.text} onPress={link.onPress} />}</View>}
  />
);

/**
 * Badge texts may shrink and wrap, which keeps a long translation inside the card. The capitals of
 * a row's name are a matter of display and leave the string itself as it came.
 */
const styles = StyleSheet.create({
  badge: { flexShrink: 1, flexDirection: 'row', alignItems: 'center', gap: 6, paddingHorizontal: 10, paddingVertical: 4, borderRadius: 14 },
  badgeText: { ...LOOK.note, flexShrink: 1 },
  spread: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', justifyContent: 'space-between', columnGap: 8 },
  section: { flexDirection: 'row', gap: 8, paddingTop: 8, borderTopWidth: 1, borderTopColor: COLOR.ATHENS_GRAY },
  captioned: { flex: 1 },
  wrapped: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: 6 },
  row: { width: '100%', minHeight: 64, marginVertical: 0 },
  name: { ...LOOK.label, paddingVertical: 8, textTransform: 'capitalize' },
  strip: { minHeight: 24, paddingHorizontal: 12 },
});
