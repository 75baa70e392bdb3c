import { Image } from 'expo-image';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { CategoryIcon } from '../../../ui/CategoryIcon';
import { screenPictures } from '../../../ui/images';
import { COLOR } from '../../../ui/tokens';
import { StepPage } from '../../road/StepPage';
import { ChoiceCard } from './ChoiceCard';

const BIRTHS = [
  { count: 1, heading: 'Single Birth', line: '1 Child' },
  { count: 2, heading: 'Twins', line: '2 Children' },
  { count: 3, heading: 'Triplet', line: '3 Children' },
];

interface Props {
  onProceed: (children: number) => void;
  onBack: () => void;
}

/** Asks how many newborns come with a mother. It fills its `Screen`. */
export function MotherStatus({ onProceed, onBack }: Props) {
  const [chosen, setChosen] = useState(1);
  return (
    <StepPage
      onBack={onBack}
      picture={<Image source={screenPictures.motherWithChild} contentFit="contain" style={styles.picture} />}
      heading="Select number of children you want to add along with the mother"
      lead="To register a lactating mother, it is mandatory to also register her children aged 0–6 months."
      button={{ onPress: () => onProceed(chosen) }}
    >
      {BIRTHS.map(({ count, heading, line }) => (
        <ChoiceCard
          key={count}
          picture={<Newborns count={count} />}
          heading={heading}
          choices={[{ line, isChosen: count === chosen, onChoose: () => setChosen(count) }]}
        />
      ))}
    </StepPage>
  );
}

const Newborns = ({ count }: { count: number }) => (
  <View style={styles.newborns}>
    {Array.from({ length: count }, (_, index) => (
      <CategoryIcon key={index} type="children_0m_6m" color={COLOR.ROMAN_APPROX} />
    ))}
  </View>
);

const styles = StyleSheet.create({
  picture: { width: 300, height: 220 },
  newborns: { flexDirection: 'row', justifyContent: 'center', width: 84 },
});
