import { Pressable, View } from 'react-native';
import { useServesGirls } from '../core/aspirationalDistricts';
import { getScreenNameFromBeneficiaryType } from '../core/constants/beneficiaryLists';
import { useI18n } from '../core/i18n';
import { beneListCommon } from '../ui/beneListCommon';
import { BottomSheet } from '../ui/frames';
import { Icon, type IconName } from '../ui/Icon';
import { VeloraText } from '../ui/text';
import { COLOR } from '../ui/tokens';

interface Category {
  key: string;
  lines: [string, string];
  icon: IconName;
}

const CATEGORIES: Category[] = [
  { key: 'pregnant_woman', lines: ['Pregnant', 'Women'], icon: 'human-pregnant' },
  { key: 'lactating_mother', lines: ['Lactating', 'Mothers'], icon: 'mother-nurse' },
  { key: 'adolescent_girl', lines: ['Adolescent', 'Girls'], icon: 'human-female' },
  { key: 'children_0m_6m', lines: ['Children', '0 months - 6 months'], icon: 'baby-carriage' },
  { key: 'children_6m_3y', lines: ['Children', '6 months - 3 years'], icon: 'baby-face-outline' },
  { key: 'children_3y_6y', lines: ['Children', '3 years - 6 years'], icon: 'human-child' },
];

const OFFERS = {
  everybody: () => true,
  /** The youngest children are fed by their mothers. */
  whoGetsRations: ({ key }: Category) => key !== 'children_0m_6m',
  mothersAndGirls: ({ key }: Category) => !key.startsWith('children'),
};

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
              <Icon name={category.icon} size={32} color={COLOR.ACTIVE} />
            </View>
            {category.lines.map(line => (
              <VeloraText key={line} style={beneListCommon.subMenuText}>
                {line}
              </VeloraText>
            ))}
          </Pressable>
        ))}
      </View>
    </BottomSheet>
  );
}
