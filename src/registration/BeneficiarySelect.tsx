import { Pressable, View } from 'react-native';
import { useServesGirls } from '../core/aspirationalDistricts';
import { getScreenNameFromBeneficiaryType } from '../core/constants/beneficiaryLists';
import { useI18n } from '../core/i18n';
import { beneListCommon } from '../ui/beneListCommon';
import { CategoryIcon } from '../ui/CategoryIcon';
import { BottomSheet } from '../ui/frames';
import { CustomText, VeloraText } from '../ui/text';

interface Category {
  key: string;
  lines: [string, string];
}

const CATEGORIES: Category[] = [
  { key: 'pregnant_woman', lines: ['Pregnant', 'Women'] },
  { key: 'lactating_mother', lines: ['Lactating', 'Mothers'] },
  { key: 'adolescent_girl', lines: ['Adolescent', 'Girls'] },
  { key: 'children_0m_6m', lines: ['Children', '0 months - 6 months'] },
  { key: 'children_6m_3y', lines: ['Children', '6 months - 3 years'] },
  { key: 'children_3y_6y', lines: ['Children', '3 years - 6 years'] },
];

const OFFERS = {
  everybody: () => true,
  /** The youngest children are fed by their mothers. */
  whoGetsRations: ({ key }: Category) => key !== 'children_0m_6m',
  mothersAndGirls: ({ key }: Category) => !key.startsWith('children'),
};

/** A range of ages breaks at its dash, not between a number and its unit. */
const withUnitsKept = (text: string) => text.replace(/(\d) /g, '$1\u00a0');

interface Props {
  visible: boolean;
  offer: keyof typeof OFFERS;
  onClose: () => void;
  /** Gets the name of the category's list, and its type. */
  onChoose: (screenName: string, type: string) => void;
}

/** The sheet in which a worker says whom it is about. Girls are served only in aspirational districts. */
export function BeneficiarySelect({ visible, offer, onClose, onChoose }: Props) {
  const { t } = useI18n();
  const servesGirls = useServesGirls();

  const offered = CATEGORIES.filter(OFFERS[offer]).filter(({ key }) => key !== 'adolescent_girl' || servesGirls);
  return (
    <BottomSheet visible={visible} onClose={onClose}>
      <VeloraText role="heading" style={beneListCommon.sheetHeading}>
        Select Beneficiary Type
      </VeloraText>
      <View style={beneListCommon.contentContainer}>
        {offered.map(category => (
          <Pressable
            key={category.key}
            role="button"
            aria-label={category.lines.map(t).join(' ')}
            onPress={() => {
              onClose();
              onChoose(getScreenNameFromBeneficiaryType(category.key), category.key);
            }}
            style={({ pressed }) => [beneListCommon.sunMenuTouch, pressed && beneListCommon.pressed]}
          >
            <View style={beneListCommon.oval}>
              <CategoryIcon type={category.key} size={40} />
            </View>
            {category.lines.map(line => (
              <CustomText key={line} style={beneListCommon.subMenuText}>
                {withUnitsKept(t(line))}
              </CustomText>
            ))}
          </Pressable>
        ))}
      </View>
    </BottomSheet>
  );
}
