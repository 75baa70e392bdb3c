import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useState } from 'react';
import { ScrollView, StyleSheet } from 'react-native';
import { useBackButton, type ScreenProps } from '../../core/navigation';
import { VeloraAccordion } from '../../ui/containers';
import { Header } from '../../ui/headers';
import { Icon, type IconName } from '../../ui/Icon';
import { Screen } from '../../ui/Screen';
import { COLOR } from '../../ui/tokens';
import { formIntroductionField } from './topic';

const ICON_OF_LABEL = new Map<string | undefined, IconName>([
  ['Velora Zovorad Process Flow', 'sitemap-outline'],
  ['Identification of stunting', 'human-male-height'],
  ['Identification of underweight', 'scale-bathroom'],
  ['Vaccination chart', 'needle'],
  ['CTA For Beneficiaries', 'bullhorn-outline'],
]);

const NONE = -1;

function iconOf(label: string | undefined, isActive: boolean) {
  const name = ICON_OF_LABEL.get(label);
  return name && <Icon name={name} size={28} color={isActive ? COLOR.ROMAN_APPROX : COLOR.REGENT_GRAY} />;
}

/** The topics that were fetched when the message that leads here was opened. */
export function Introduction({ navigation }: ScreenProps<'Introduction'>) {
  useBackButton();
  const [topics] = useState(formIntroductionField.get);
  const [active, setActive] = useState(NONE);
  useFocusEffect(useCallback(() => setActive(NONE), []));

  const open = (place: number) => {
    setActive(place === active ? NONE : place);
    navigation.navigate('IntroductionTabDetail', { data: topics[place] });
  };

  return (
    <Screen>
      <Header title="Resources" hasBackButton />
      <ScrollView contentContainerStyle={styles.rows}>
        {topics.map(({ label }, place) => (
          <VeloraAccordion
            key={label}
            d={{ label, icon: isActive => iconOf(label, isActive) }}
            tab={place}
            activeStep={active}
            toggleExpand={open}
            rightArrowShow={false}
          />
        ))}
      </ScrollView>
    </Screen>
  );
}

const styles = StyleSheet.create({ rows: { paddingVertical: 10 } });
