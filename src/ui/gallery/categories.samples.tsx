import { View } from 'react-native';
import { CategoryIcon } from '../CategoryIcon';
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
