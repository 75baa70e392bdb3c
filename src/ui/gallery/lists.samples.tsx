import { useState } from 'react';
import { View } from 'react-native';
import { VeloraButton } from '../buttons';
import { CategoryIcon } from '../CategoryIcon';
import { Icon } from '../Icon';
import { Person, RightArrowBtn, UploadOptionsPopup, VeloraItemBeneficiaryList, VeloraListItem } from '../lists';
import { CustomText } from '../text';
import { COLOR } from '../tokens';

export const Cards = () => (
  <View>
    <VeloraItemBeneficiaryList
      item={{ id: 1, transaction_status: 'pending' }}
      leftComponent={<Person type="pregnant_woman" name="Sunita Devi" facts={[['Age', '24 Y']]} />}
      rightComponent={<RightArrowBtn />}
      onItemClick={() => {}}
    />
    <VeloraItemBeneficiaryList
      titleText="Basic details"
      leftComponent={<CategoryIcon type="children_6m_3y" size={24} />}
      rightComponent={<RightArrowBtn />}
      borderColor={COLOR.ROMAN_APPROX}
      borderWidth={1}
    />
    <VeloraItemBeneficiaryList
      leftComponent={<Person type="pregnant_woman" name="Kavita Kumari" facts={[['Age', '21 Y']]} />}
      bottomComponent={<CustomText style={{ padding: 12, fontFamily: 'Poppins-Regular' }}>View All</CustomText>}
    />
  </View>
);

export const Rows = () =>
  ['Basic details', 'Health details', 'Creation of beneficiary account is in process'].map(title => (
    <VeloraListItem
      key={title}
      leftIcon={<CategoryIcon type="orphan" />}
      titleText={title}
      rightComponent={<Icon name="checkbox-marked" color={COLOR.ROMAN_APPROX} />}
      onItemClick={() => {}}
    />
  ));

export function Upload() {
  const [isVisible, setIsVisible] = useState(false);
  return (
    <>
      <VeloraButton text="Upload from" onPress={() => setIsVisible(true)} />
      <UploadOptionsPopup
        isVisible={isVisible}
        onClose={() => setIsVisible(false)}
        options={[
          { label: 'Camera', icon: <Icon name="camera-outline" color={COLOR.ROMAN_APPROX} />, onPress: () => {} },
          { label: 'Gallery', icon: <Icon name="image-outline" color={COLOR.ROMAN_APPROX} />, onPress: () => {} },
          { label: 'Completed', icon: <Icon name="file-outline" color={COLOR.ROMAN_APPROX} />, onPress: () => {} },
        ]}
      />
    </>
  );
}
