import { StyleSheet, View } from 'react-native';
import { useI18n } from '../../core/i18n';
import type { ListRecord } from '../../storage/cache/lists';
import { ArrowLink } from '../../ui/buttons';
import { Captioned, type Fact } from '../../ui/facts';
import { Person } from '../../ui/lists';
import { LoaderData } from '../../ui/loaders';
import { LOOK } from '../../ui/look';
import { COLOR } from '../../ui/tokens';
import { drawnAs } from '../parts';

interface CardProps {
  child: ListRecord;
  facts: Fact[];
  /** Why she is on the list. */
  figure: Fact;
  onProfile: () => void;
  /** Her profile is on its way. */
  isOpening?: boolean;
}

/** A child whose health needs watching. */
export function ChildCard({ child, facts, figure: [label, value], onProfile, isOpening }: CardProps) {
  const { t } = useI18n();
  return (
    <View style={styles.card}>
      <View style={styles.top}>
        <Person {...drawnAs(child)} name={child.name} facts={facts} />
      </View>
      <View style={styles.panel}>
        <Captioned label={label} value={t(String(value ?? ''))} style={styles.figure} />
        {isOpening ? <LoaderData /> : <ArrowLink text="View Profile" onPress={onProfile} />}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  card: { ...LOOK.card, marginHorizontal: 16, marginVertical: 6 },
  top: { padding: 12 },
  panel: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    paddingHorizontal: 12,
    paddingVertical: 6,
    borderTopWidth: 1,
    borderColor: COLOR.MERCURY_SOLID,
  },
  figure: { flex: 1 },
});
