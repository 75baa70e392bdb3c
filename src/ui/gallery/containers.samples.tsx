import { useRef, useState } from 'react';
import { View } from 'react-native';
import { VeloraButton } from '../buttons';
import { VeloraAccordion, VeloraStepper, VeloraTabs, type TabsHandle } from '../containers';
import { Icon, type IconName } from '../Icon';
import { VeloraText } from '../text';
import { COLOR } from '../tokens';

const SECTIONS: [name: string, icon: IconName][] = [
  ['Basic details', 'account-outline'],
  ['Health details', 'heart-pulse'],
  ['Bank details', 'bank-outline'],
];

export function Accordion() {
  const [open, setOpen] = useState(1);
  return SECTIONS.map(([name, icon], tab) => (
    <VeloraAccordion
      key={name}
      d={{ name, icon: isOpen => <Icon name={icon} color={isOpen ? COLOR.ROMAN_APPROX : COLOR.REGENT_GRAY} /> }}
      tab={tab}
      activeStep={open}
      toggleExpand={pressed => setOpen(pressed === open ? -1 : pressed)}
      isLocked={tab === 2}
      adjacentRightArrowShow={tab === 0}
    >
      <VeloraText>Data saved successfully</VeloraText>
    </VeloraAccordion>
  ));
}

export const Stepper = () => (
  <View>
    <VeloraStepper tabData={[{ tab: 0 }, { tab: 1 }, { tab: 2 }, { tab: 3 }]} activeStep={[0, 1]} selected={3} />
    <VeloraStepper tabData={[{ tab: 0 }]} activeStep={[]} selected={1} />
  </View>
);

export function Tabs() {
  const tabs = useRef<TabsHandle>(null);
  return (
    <>
      <VeloraTabs
        ref={tabs}
        routes={['All', 'Pending', 'Completed'].map(title => ({ key: title, title }))}
        sceneMap={{
          All: () => <VeloraText>Basic details</VeloraText>,
          Pending: () => <VeloraText>Health details</VeloraText>,
          Completed: () => <VeloraText>Bank details</VeloraText>,
        }}
        heightOffSet={760}
      />
      <VeloraButton text="Next" onPress={() => tabs.current?._next()} />
    </>
  );
}
