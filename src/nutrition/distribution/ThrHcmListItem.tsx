import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { useI18n } from '../../core/i18n';
import { VeloraRadioPlain } from '../../ui/choices';
import { VeloraListItem } from '../../ui/lists';
import { LOOK } from '../../ui/look';
import { CustomText, VeloraText } from '../../ui/text';
import { COLOR } from '../../ui/tokens';
import { isLimitReached, relativeOf, shownName, type ThrHcmListRecord } from '../row';
import type { Distribution } from './useDistribution';

interface Props {
  row: ThrHcmListRecord;
  distribution: Distribution;
  /** How a ration is chosen. */
  thr: ReactNode;
  besideName?: ReactNode;
  below?: ReactNode;
}

/** A beneficiary with what she has had this month, and the two ways to serve her today. */
export function ThrHcmListItem({ row, distribution: { terms, offers, choiceOf, choose }, thr, besideName, below }: Props) {
  const { t } = useI18n();
  const relative = relativeOf(terms.category, row);
  const choice = choiceOf(row);

  return (
    <VeloraListItem
      leftComponent={
        <>
          <View style={styles.nameLine}>
            <CustomText style={styles.name}>{shownName(row)}</CustomText>
            {besideName}
          </View>
          <CustomText style={LOOK.note}>{`${t(relative.label)} : ${relative.name}`}</CustomText>
          <CustomText style={LOOK.note}>{`${t('THR Given')} : ${row.last_thr || row.total_thr || 0} ${t('days')}`}</CustomText>
          <CustomText style={LOOK.note}>{`${t('HCM Given')} : ${row.last_hcm || row.total_hcm || 0} ${t('days')}`}</CustomText>
        </>
      }
      customStyleBox={styles.controls}
      rightComponent={
        isLimitReached(row) ? (
          <VeloraText style={styles.limit}>Limit Reached</VeloraText>
        ) : (
          <>
            <View style={columns.meal}>
              <Tick
                label={`${t('HCM')}: ${row.name}`}
                isTicked={choice ? choice.kind === 'hcm' : Boolean(row.hcm_provided)}
                isOffered={offers(row, 'hcm')}
                onPress={() => choose(row, { kind: 'hcm' })}
              />
            </View>
            <View style={columns.ration}>{thr}</View>
          </>
        )
      }
      bottomComponent={below}
    />
  );
}

const ONE_OPTION = [{ value: '1' }];

export const Tick = ({
  label,
  isTicked,
  isOffered,
  onPress,
}: {
  label: string;
  isTicked: boolean;
  isOffered: boolean;
  onPress: () => void;
}) => (
  <View style={[styles.tick, !isOffered && !isTicked && styles.closed]}>
    <VeloraRadioPlain
      options={ONE_OPTION}
      value={isTicked ? '1' : null}
      disabled={!isOffered}
      accessibilityLabel={label}
      setSelected={onPress}
    />
  </View>
);

/** The widths of the two controls, and of the heads above them. */
export const columns = StyleSheet.create({ meal: { width: 60 }, ration: { width: 72 } });

const styles = StyleSheet.create({
  nameLine: { flexDirection: 'row', alignItems: 'center' },
  name: { ...LOOK.label, flexShrink: 1 },
  controls: { width: columns.meal.width + columns.ration.width },
  tick: { alignSelf: 'center' },
  closed: { opacity: 0.45 },
  limit: { ...LOOK.label, flex: 1, color: COLOR.UNVERIFIED, textAlign: 'center' },
});
