import { View } from 'react-native';
import { beneListCommon } from '../beneListCommon';
import { CategoryIcon } from '../CategoryIcon';
import { Icon } from '../Icon';
import { CustomText, VeloraText } from '../text';
import { COLOR } from '../tokens';

const TYPES = ['pregnant_woman', 'lactating_mother', 'children_0m_6m', 'children_6m_3y', 'children_3y_6y', 'adolescent_girl', 'orphan'];

export const Sizes = () =>
  [28, 72].map(size => (
    <View key={size} style={{ flexDirection: 'row', flexWrap: 'wrap', gap: 10, padding: 10 }}>
      {[...TYPES, 'girl'].map(type => (
        <View key={type} style={{ padding: 8, borderRadius: 60, backgroundColor: COLOR.VERYLIGHTPINK }}>
          <CategoryIcon type={type === 'girl' ? 'children_3y_6y' : type} gender={type === 'girl' ? 'F' : 'M'} size={size} />
        </View>
      ))}
    </View>
  ));

export const Tiles = () => (
  <View style={beneListCommon.containerBeneHome}>
    <View style={beneListCommon.tilesContainer}>
      {['Pregnant Women', 'Lactating Mothers', 'Adolescent Girls'].map((title, i) => (
        <View key={title} style={[beneListCommon.bg, beneListCommon.tile, i === 1 && beneListCommon.bgActive]}>
          {i === 1 && (
            <View style={beneListCommon.ovalTick}>
              <View style={beneListCommon.shape}>
                <Icon name="check" size={12} color={COLOR.WHITE} />
              </View>
            </View>
          )}
          <View style={beneListCommon.ovalWrapper}>
            <View style={i === 1 ? beneListCommon.ovalActive : beneListCommon.oval}>
              <CategoryIcon type={[TYPES[0], TYPES[1], TYPES[5]][i]} color={i === 1 ? COLOR.WHITE : COLOR.ACTIVE} />
            </View>
          </View>
          <VeloraText style={[beneListCommon.pregnantWoman, i === 1 && { color: COLOR.WHITE }]}>{title}</VeloraText>
          <View style={beneListCommon.beneHomeCountBadge}>
            <CustomText style={beneListCommon.beneHomeCountBadgeTxt}>{i * 12}</CustomText>
          </View>
        </View>
      ))}
    </View>
  </View>
);
