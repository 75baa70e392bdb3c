import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { useI18n } from '../core/i18n';
import type { ListRecord } from '../storage/cache/lists';
import { useIsRightToLeft } from '../ui/direction';
import { Icon } from '../ui/Icon';
import { PersonRow } from '../ui/lists';
import { LOOK } from '../ui/look';
import { CustomText, LEFT_TO_RIGHT_MARK, VeloraText } from '../ui/text';
import { COLOR } from '../ui/tokens';
import type { Line } from './people';

interface Props {
  person: ListRecord;
  lines: Line[];
  right?: ReactNode;
  band?: ReactNode;
  ground?: string;
}

/** The card of every list here. Only what stands in `right` or `band` can be pressed. */
export function MigrantRow({ person, lines, right, band, ground }: Props) {
  const { t } = useI18n();
  // Behind an Urdu label, the first number of "2 Years 4 Months" would move to its end.
  const mark = useIsRightToLeft() ? LEFT_TO_RIGHT_MARK : '';
  return (
    <View role="group" aria-label={person.name}>
      <PersonRow
        type={person.beneficiary_type}
        gender={person.gender}
        name={person.name_native || person.name}
        item={person}
        backgroundColor={ground}
        rightComponent={right}
        bottomComponent={band && <View style={styles.band}>{band}</View>}
      >
        {lines.map(([label, value, isWord]) => (
          <CustomText key={label} numberOfLines={2} style={styles.label}>
            {`${t(label)}: `}
            <CustomText style={styles.value}>{isWord && value ? t(value) : `${mark}${value ?? ''}`}</CustomText>
          </CustomText>
        ))}
      </PersonRow>
    </View>
  );
}

/** What a list is about, above its search field. Without a label a sign begins it. */
export function ListNote({ label, text }: { label?: string; text: string }) {
  return (
    <View style={styles.note}>
      {label ? (
        <VeloraText style={styles.noteLabel}>{label}</VeloraText>
      ) : (
        <Icon name="information-outline" size={18} color={COLOR.ROMAN_APPROX} />
      )}
      <VeloraText style={styles.noteText}>{text}</VeloraText>
    </View>
  );
}

const styles = StyleSheet.create({
  label: { ...LOOK.note, textTransform: 'capitalize' },
  value: { ...LOOK.note, color: COLOR.BLACK2, textTransform: 'capitalize' },
  band: { paddingHorizontal: 12, paddingVertical: 6 },
  note: {
    flexDirection: 'row',
    gap: 8,
    marginHorizontal: '4.5%',
    marginTop: 12,
    marginBottom: 4,
    padding: 10,
    borderRadius: 10,
    backgroundColor: COLOR.WILD_SAND,
  },
  noteText: { ...LOOK.note, flex: 1 },
  noteLabel: { ...LOOK.note, color: COLOR.ROMAN_APPROX },
});
