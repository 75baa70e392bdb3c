import { useState, type ReactElement, type ReactNode } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { useBackButton, useFormProgress } from '../../core/navigation';
import type { DistributionType } from '../../storage/cache/distributionQueue';
import { VeloraButton } from '../../ui/buttons';
import { BottomBar, BottomSheet } from '../../ui/frames';
import { Header } from '../../ui/headers';
import { EmptyList, RowList } from '../../ui/lists';
import { LOOK } from '../../ui/look';
import { Screen } from '../../ui/Screen';
import { SearchField } from '../../ui/search';
import { CustomText, VeloraText } from '../../ui/text';
import { COLOR, TOUCH_SIZE } from '../../ui/tokens';
import { HCM_TYPES } from '../entry';
import { PickerField } from '../PopUpModal';
import type { ThrHcmListRecord } from '../row';
import { columns } from './ThrHcmListItem';
import type { Distribution } from './useDistribution';

const TITLES: Record<DistributionType, string> = {
  pregnant_woman: 'THR/HCM - Pregnant Woman',
  lactating_mother: 'THR/HCM - Lactating Mother',
  children_6m_3y: 'THR/HCM - Children 6m-3y',
  children_3y_6y: 'THR/HCM - Children 3y-6y',
  adolescent_girl: 'THR/HCM - Adolescent Girl',
};

interface Props {
  distribution: Distribution;
  search: { text: string; onChange: (text: string) => void; shown: readonly ThrHcmListRecord[] };
  /** Stands over the rows' second control. */
  thrHead?: string;
  /** Shows the spinner though the list is there. */
  isWaiting?: boolean;
  row: (row: ThrHcmListRecord) => ReactElement;
  children?: ReactNode;
}

/** A category's list between its search field and SUBMIT. */
export function DistributionScreen({ distribution, search, thrHead, isWaiting = false, row, children }: Props) {
  const { category, terms, isLoading } = distribution;
  useBackButton();
  useFormProgress(() => (distribution.count > 0 ? 'filled' : undefined));

  return (
    <Screen clearFoot={false}>
      <Header title={category ? TITLES[category] : ''} hasBackButton />
      {terms.setting.length === 0 ? (
        <View style={styles.middle}>
          <EmptyList text="Something went wrong!" />
        </View>
      ) : (
        <>
          <SearchField text={search.text} onChange={search.onChange} style={styles.search} />
          <View style={styles.heads}>
            <VeloraText style={[styles.head, columns.meal]}>HCM</VeloraText>
            <VeloraText style={[styles.head, columns.ration]}>{thrHead ?? ''}</VeloraText>
          </View>
          <RowList
            // Each search starts at the top.
            key={search.text}
            rows={isWaiting ? [] : search.shown}
            isBusy={isLoading || isWaiting}
            keyOf={({ beneficiary_id }) => beneficiary_id}
            row={row}
            empty={<EmptyList text="No Data Found" />}
          />
          <Footer {...distribution} />
        </>
      )}
      {children}
    </Screen>
  );
}

function Footer({ count, isSaving, hasMeals, hcmType, setHcmType, canSubmit, submit }: Distribution) {
  const [isChoosing, setChoosing] = useState(false);
  return (
    <BottomBar isRaised>
      <View role="status" style={styles.total}>
        <VeloraText style={styles.totalLabel}>Total beneficiaries selected</VeloraText>
        <CustomText style={LOOK.heading}>{count}</CustomText>
      </View>
      <View style={styles.controls}>
        {hasMeals && (
          <View style={styles.half}>
            <PickerField label="HCM Type" value={hcmType ?? 'Select'} onPress={() => setChoosing(true)} />
          </View>
        )}
        <View style={styles.half}>
          <VeloraButton text="SUBMIT" isDisable={!canSubmit} onPress={submit} customStyle={styles.submit} />
        </View>
      </View>
      <BottomSheet visible={isChoosing} onClose={() => setChoosing(false)}>
        <VeloraText role="heading" style={styles.sheetTitle}>
          HCM Type
        </VeloraText>
        {HCM_TYPES.map(type => (
          <Pressable
            key={type}
            role="menuitem"
            onPress={() => {
              setHcmType(type);
              setChoosing(false);
            }}
            style={styles.type}
          >
            <VeloraText style={LOOK.label}>{type}</VeloraText>
          </Pressable>
        ))}
      </BottomSheet>
    </BottomBar>
  );
}

const styles = StyleSheet.create({
  middle: { flex: 1, justifyContent: 'center' },
  search: { marginHorizontal: 16, marginTop: 12 },
  heads: { flexDirection: 'row', justifyContent: 'flex-end', paddingHorizontal: 16, paddingTop: 10 },
  head: { ...LOOK.label, color: COLOR.STEEL_GREY, textAlign: 'center' },
  total: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  totalLabel: { ...LOOK.text, flex: 1 },
  controls: { flexDirection: 'row', alignItems: 'flex-end', gap: 12 },
  half: { flex: 1 },
  submit: { marginHorizontal: 0 },
  sheetTitle: { ...LOOK.heading, marginBottom: 8 },
  type: { ...LOOK.row, minHeight: TOUCH_SIZE + 8 },
});
