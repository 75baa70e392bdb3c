import { ScrollView, StyleSheet, View } from 'react-native';
import { useDispatch } from 'react-redux';
import { CategoryDisc } from '../../ui/CategoryIcon';
import { CustomModal } from '../../ui/frames';
import { Header } from '../../ui/headers';
import { LoadFailed } from '../../ui/LoadFailed';
import { LOOK } from '../../ui/look';
import { VeloraText } from '../../ui/text';
import { COLOR } from '../../ui/tokens';
import { MonthBand } from '../MonthBand';
import type { Section } from '../sections';
import { useResult } from '../slice';
import { CountGrid } from './CountGrid';

type Props = NonNullable<Section['details']> & { title: string; closeModal: () => void };

/** One section's figures by category. Only its arrow closes it. */
export function SectionDetails({ title, call, groups, closeModal }: Props) {
  const dispatch = useDispatch();
  const result = useResult(call.field);
  return (
    <CustomModal transparent animationType="fade" backdrop={COLOR.ROMAN_APPROX}>
      <Header title={title} hasBackButton backHandler={closeModal} />
      <MonthBand />
      <ScrollView style={styles.page}>
        {groups.map(({ key, icon, name, range, grid }) => (
          <View key={key} style={styles.group}>
            <View style={styles.head}>
              <CategoryDisc type={icon} />
              <View>
                <VeloraText style={LOOK.heading}>{name}</VeloraText>
                {range && <VeloraText style={LOOK.note}>{range}</VeloraText>}
              </View>
            </View>
            <CountGrid grid={grid} result={result} group={key} />
          </View>
        ))}
      </ScrollView>
      <LoadFailed fault={result.fault} reload={() => dispatch({ type: 'mpr/getDataFromScreen' })} />
    </CustomModal>
  );
}

const styles = StyleSheet.create({
  page: { backgroundColor: COLOR.WHITE },
  group: { paddingHorizontal: 8, paddingVertical: 12, borderBottomWidth: 1, borderColor: COLOR.MERCURY_SOLID },
  head: { flexDirection: 'row', alignItems: 'center', gap: 12, paddingHorizontal: 8 },
});
