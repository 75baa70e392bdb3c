import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { createRef } from 'react';
import { Text } from 'react-native';
import { VeloraAccordion } from './VeloraAccordion';
import { VeloraTabs, type TabsHandle } from './VeloraTabs';

const titles = ['First', 'Second', 'Third'];
const currentTab = () => screen.getByRole('tab', { selected: true });

const renderTabs = async (inputs: { forwordOnly?: boolean }) => {
  const tabs = createRef<TabsHandle>();
  const onSelectionChange = jest.fn();
  await render(
    <VeloraTabs
      ref={tabs}
      routes={titles.map(title => ({ key: title, title }))}
      sceneMap={Object.fromEntries(titles.map(title => [title, () => null]))}
      heightOffSet={32}
      onSelectionChange={onSelectionChange}
      {...inputs}
    />,
  );
  return { next: (tab?: number) => act(() => tabs.current?._next(tab)), onSelectionChange };
};

test('a press on a title tells the new tab; moving on from outside does not, and stops at the last tab', async () => {
  const { next, onSelectionChange } = await renderTabs({});
  await fireEvent.press(screen.getByText('Second'));
  expect(onSelectionChange).toHaveBeenCalledWith(1);

  await next(0); // not the first tab: the next one
  expect(currentTab()).toHaveTextContent('Third');
  await next();
  expect(currentTab()).toHaveTextContent('Third');
  expect(onSelectionChange).toHaveBeenCalledTimes(1);
});

test('tabs that only the caller moves on let a press lead back, not ahead', async () => {
  const { next } = await renderTabs({ forwordOnly: true });
  await next(1);
  await fireEvent.press(screen.getByText('Third'));
  expect(currentTab()).toHaveTextContent('Second');
  await fireEvent.press(screen.getByText('First'));
  expect(currentTab()).toHaveTextContent('First');
});

test.each([
  [2, true],
  ['2', true], // a step kept as text
  [1, false],
])('with step %j open, the body of section 2 shows: %s', async (activeStep, shows) => {
  await render(
    <VeloraAccordion d={{ name: 'Basic details' }} tab={2} activeStep={activeStep} toggleExpand={() => {}}>
      <Text>body</Text>
    </VeloraAccordion>,
  );
  expect(screen.queryByText('body') !== null).toBe(shows);
});
