import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import type { BeneficiaryListItem } from '../beneficiaries';
import { useI18n } from '../core/i18n';
import { CategoryIcon } from '../ui/CategoryIcon';
import { VeloraItemBeneficiaryList } from '../ui/lists';
import { LOOK } from '../ui/look';
import { CustomText } from '../ui/text';
import { COLOR } from '../ui/tokens';
import type { Line } from './people';

interface Props {
  person: BeneficiaryListItem;
  lines: Line[];
  right?: ReactNode;
  band?: ReactNode;
  ground?: string;
}

/** The card of every list here. Only what stands in `right` or `band` can be pressed. */
export function PersonRow({ person, lines, right, band, ground }: Props) {
  const { t } = useI18n();
  const name = person.name_native || person.name || '';
  return (
    <View role="group" aria-label={person.name}>
      <VeloraItemBeneficiaryList
        item={person}
        backgroundColor={ground}
        leftComponent={
          <View style={styles.left}>
            <View style={styles.icon}>
              <CategoryIcon type={person.beneficiary_type ?? ''} gender={person.gender} color={COLOR.ROMAN_APPROX} />
            </View>
            <View style={styles.texts}>
              <CustomText style={styles.name}>{name}</CustomText>
              {lines.map(([label, value, isWord]) => (
                <CustomText key={label} numberOfLines={2} style={styles.label}>
                  {`${t(label)}: `}
                  <CustomText style={styles.value}>{isWord && value ? t(value) : (value ?? '')}</CustomText>
                </CustomText>
              ))}
            </View>
          </View>
        }
        rightComponent={right}
        bottomComponent={band && <View style={styles.band}>{band}</View>}
      />
    </View>
  );
}

/** What a list is about, above its search field. */
export function ListNote({ label, text }: { label?: ReactNode; text: string }) {
  const { t } = useI18n();
  return (
    <CustomText style={styles.note}>
      <CustomText style={styles.noteLabel}>{label}</CustomText>
      {` ${t(text)}`}
    </CustomText>
  );
}

const styles = StyleSheet.create({
  left: { flexDirection: 'row', gap: 10 },
  icon: { ...LOOK.disc(44), backgroundColor: COLOR.VERYLIGHTPINK },
  texts: { flex: 1 },
  name: { ...LOOK.label, textTransform: 'capitalize' },
  label: { ...LOOK.note, textTransform: 'capitalize' },
  value: { ...LOOK.note, color: COLOR.BLACK2, textTransform: 'capitalize' },
  band: { paddingHorizontal: 12, paddingVertical: 6 },
  note: { ...LOOK.note, marginHorizontal: '4.5%', marginTop: 12, padding: 10, borderRadius: 10, backgroundColor: COLOR.WILD_SAND },
  noteLabel: { ...LOOK.note, color: COLOR.ROMAN_APPROX },
});
