import { StyleSheet, View } from 'react-native';
import { useI18n } from '../../../core/i18n';
import { CategoryIcon } from '../../../ui/CategoryIcon';
import { EntryPress } from '../../../ui/fields';
import { Icon, type IconName } from '../../../ui/Icon';
import { LOOK } from '../../../ui/look';
import { CustomText, VeloraText } from '../../../ui/text';
import { Card, Divider, GREEN, Grow, Line, NAVY, ORANGE, TYPE } from '../../kit';
import { isFull, isSubmitted, visitCount } from './limits';
import { HOME_VISIT, INFRA_VISIT, type StoredVisit, type VisitCategory } from './types';

const ICONS: Partial<Record<string, IconName>> = { [INFRA_VISIT]: 'office-building', CBE: 'account-group', Debrief: 'forum' };

/** Whose drawing stands for a visit, by the title of its sub-category. */
const DRAWN_AS: Partial<Record<string, string>> = {
  children_0m_6m: 'children_0m_6m',
  children_6m_3y: 'children_6m_3y',
  'Child (6-24 Months)': 'children_3y_6y',
  'Pregnant Women': 'pregnant_woman',
  'Lactating Mothers': 'lactating_mother',
  'Adolescent Girl': 'adolescent_girl',
};

const Arrow = () => <Icon name="arrow-right" size={18} color={ORANGE} />;

/** The tile of a category, with what the meeting has stored of it. */
export function GridItem({ category, visits, onPress }: { category: VisitCategory; visits: StoredVisit[]; onPress: () => void }) {
  const { t } = useI18n();
  const title = category.category_title;
  const homeVisits = title === HOME_VISIT ? visitCount(visits, HOME_VISIT) : 0;
  const disabled = isFull(category, visits);
  return (
    <EntryPress role="button" disabled={disabled} onPress={onPress} style={disabled && styles.dimmed}>
      <Card>
        <Line>
          <View style={styles.icon}>
            <Icon name={ICONS[title] ?? 'home-heart'} size={26} color={NAVY} />
          </View>
          <Grow>
            <VeloraText style={TYPE.title}>{title}</VeloraText>
          </Grow>
          {isSubmitted(category, visits) ? (
            <CustomText style={styles.submitted}>{`${homeVisits || ''} ${t('Submitted')}`}</CustomText>
          ) : (
            <View style={styles.onward}>
              <VeloraText style={styles.start}>Start</VeloraText>
              <Arrow />
            </View>
          )}
        </Line>
        {homeVisits > 0 && (
          <>
            <Divider />
            <View style={styles.people}>
              {visits.map(({ data, beneficiary_name }, place) => (
                <View key={place} style={styles.onward}>
                  <CategoryIcon type={DRAWN_AS[data.category_data[0]?.sub_category_title] ?? ''} color={ORANGE} />
                  <CustomText style={TYPE.text}>{beneficiary_name}</CustomText>
                </View>
              ))}
            </View>
            <View style={[styles.onward, styles.atEnd]}>
              <VeloraText style={styles.start}>Start New</VeloraText>
              <Arrow />
            </View>
          </>
        )}
      </Card>
    </EntryPress>
  );
}

const styles = StyleSheet.create({
  dimmed: { opacity: 0.5 },
  icon: { ...LOOK.disc(48), backgroundColor: '#E9EEFB' },
  submitted: { ...TYPE.label, color: GREEN },
  start: { ...TYPE.label, color: ORANGE },
  onward: { flexDirection: 'row', alignItems: 'center', gap: 4 },
  atEnd: { alignSelf: 'flex-end' },
  people: { flexDirection: 'row', flexWrap: 'wrap', columnGap: 12, rowGap: 6 },
});
