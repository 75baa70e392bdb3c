import {
  createNavigatorFactory,
  NavigationContainer,
  StackRouter,
  TabRouter,
  useNavigationBuilder,
  useRoute,
} from '@react-navigation/native';
import { act, cleanup, render, renderHook } from '@testing-library/react-native';
import * as fc from 'fast-check';
import { Fragment, useEffect, useEffectEvent } from 'react';
import { Alert } from 'react-native';
import { askHandlers } from '../../platform/backHandlers';
import {
  AboveScreen,
  appNavigation,
  closeAndReturn,
  navigationRef,
  openChosen,
  openFromMessage,
  pressTab,
  uncoverFromMessage,
  useBackButton,
  useFormProgress,
  useNavigation,
  useStartOfRoad,
  routesOfTab,
  type Navigation,
} from '.';

const navigatorOf = (router: any, mounts: 'all' | 'selected') =>
  createNavigatorFactory(function Plain(props: any) {
    const { state, descriptors, render: draw } = useNavigationBuilder(router, props);
    const routes = mounts === 'all' ? state.routes : [state.routes[state.index]];
    return draw(routes.map(({ key }) => <Fragment key={key}>{descriptors[key].render()}</Fragment>));
  })();
const Stack = navigatorOf(StackRouter, 'all');
const Tabs = navigatorOf(TabRouter, 'selected');

// As in the app, a tab is named like its first screen, which the library warns of.
jest.spyOn(console, 'warn').mockImplementation();

const Blank = () => null;
/** What the home keeps of its navigation while it waits for a reply. */
const kept: Navigation[] = [];
function Home() {
  const navigation = useNavigation();
  const keep = useEffectEvent(() => void kept.push(navigation));
  useEffect(() => keep(), []);
  return null;
}
function Answering() {
  useBackButton();
  return null;
}
/** The forms that have closed. */
const closed: string[] = [];
function Filled() {
  useFormProgress(() => 'filled');
  const { key } = useRoute();
  useEffect(() => () => void closed.push(key), [key]);
  return null;
}
/** As an eKYC's page. */
const FilledAbove = () => (
  <AboveScreen value={true}>
    <Filled />
  </AboveScreen>
);
/** As a page for which nothing was chosen. */
function Redirected() {
  useEffect(() => {
    appNavigation.goBack();
    appNavigation.navigate('Stock' as any);
  }, []);
  return null;
}
function Saved() {
  useFormProgress(() => 'saved');
  return null;
}
const stackOf = (screens: Record<string, any>) => () => (
  <Stack.Navigator>
    {Object.entries(screens).map(([name, screen]) => (
      <Stack.Screen key={name} name={name} component={screen} />
    ))}
  </Stack.Navigator>
);
const HomeTab = stackOf({
  Home,
  BeneficiaryHome: Blank,
  BeneficiaryList: Blank,
  Form: Answering,
  Done: Blank,
  EkycFrsImpInstruction: Blank,
});
const ListsTab = stackOf({
  BeneficiaryHome: Blank,
  BeneficiaryList: Blank,
  Form: Blank,
  Own: Blank,
  Filled,
  EkycFrsImpInstruction: Blank,
});
routesOfTab.BeneficiaryHome = ['Own'];
const TabScreen = () => (
  <Tabs.Navigator>
    <Tabs.Screen name="Home" component={HomeTab} />
    <Tabs.Screen name="BeneficiaryHome" component={ListsTab} />
  </Tabs.Navigator>
);
const Root = stackOf({
  TabScreen,
  BeneficiaryList: Blank,
  Stock: Blank,
  Entry: Blank,
  Filled,
  FilledAbove,
  Saved,
  Redirected,
  MigrateToLactatingMother: Blank,
});

/** The open screens from the bottom up, as `Home[Home Form:1] Stock`. */
function picture(state: any = navigationRef.getRootState()): string {
  if (state.type === 'tab') return `${state.routes[state.index].name}[${picture(state.routes[state.index].state)}]`;
  const drawn = ({ name, params, state: nested }: any) => (nested ? picture(nested) : [name, ...Object.values(params ?? {})].join(':'));
  return state.routes.map(drawn).join(' ');
}

const moves = {
  ...appNavigation,
  message: openFromMessage,
  /** As after the save of a form. */
  toStockFrom: (name: any) => closeAndReturn([name], 'Stock' as any),
  /** What the phone's back button does on a screen that doesn't answer it. */
  uncover: uncoverFromMessage,
  pressTab,
  backAndTo(name: any) {
    appNavigation.goBack();
    appNavigation.navigate(name);
  },
};

function walk(steps: string) {
  render(
    <NavigationContainer ref={navigationRef}>
      <Root />
    </NavigationContainer>,
  );
  for (const step of steps.split(', ')) {
    const [move, name, given] = step.split(' ');
    const [value, field = 'id'] = given?.split('=').reverse() ?? [];
    act(() => (moves as any)[move](name, value && { [field]: value }));
  }
}

test.each([
  ['navigate Form, navigate Stock', 'Home[Home Form] Stock'],
  ['navigate Form 1, navigate Done, navigate Form 2', 'Home[Home Form:2]'],
  ['navigate Form 1, navigate Done, navigate Form', 'Home[Home Form:1]'],
  ['navigate BeneficiaryList 1, navigate Form, navigate Stock, navigate BeneficiaryList 2', 'Home[Home BeneficiaryList:2]'],
  ['navigate Stock, navigate BeneficiaryList', 'Home[Home] Stock BeneficiaryList'],
  ['navigate Stock, navigate Entry, navigate Form', 'Home[Home Form]'],
  ['navigate BeneficiaryHome', 'Home[Home BeneficiaryHome]'],
  ['navigate Stock, navigate BeneficiaryHome', 'BeneficiaryHome[BeneficiaryHome]'],
  ['navigate Stock, navigate Own, navigate Nowhere', 'BeneficiaryHome[BeneficiaryHome Own]'],
  ['navigate Form 1, navigate Stock, push Form 2', 'Home[Home Form:1 Form:2]'],
  ['navigate Form, replace Done', 'Home[Home Done]'],
  ['navigate Form, replace Stock', 'Home[Home] Stock'],
  ['replace Stock', 'Home[Home] Stock'],
  ['navigate Form, navigate Stock, replace Done', 'Home[Home Form Done]'],
  ['navigate Form, navigate Stock, goToTab PreHome', 'Home[Home]'],
  ['navigate Form, navigate Stock, goToTab BeneficiaryHome 1', 'BeneficiaryHome[BeneficiaryHome:1]'],
  ['goToTab BeneficiaryHome 1, navigate Form, goToTab BeneficiaryHome more=2', 'BeneficiaryHome[BeneficiaryHome:1:2]'],
  ['navigate Form, navigate Stock, goToList Orphan', 'Home[Home BeneficiaryList:Orphan]'],
  ['navigate Stock, navigate BeneficiaryList, navigate Entry, goToList Orphan', 'Home[Home] Stock BeneficiaryList:Orphan'],
  ['navigate Form, goBack, goBack', 'Home[Home]'],
  ['message Stock 1, message Entry, message Stock 2', 'Home[Home] Stock:2'],
  ['navigate Stock woman=Asha, message Stock 1', 'Home[Home] Stock:Asha:1'],
  ['navigate Filled, navigate Stock, message Filled 1', 'Home[Home] Filled'],
  ['navigate Filled 1, navigate Stock, message Filled', 'Home[Home] Filled:1'],
  ['navigate Filled 1, message Filled 2', 'Home[Home] Filled:1 Filled:2'],
  ['navigate Filled, message Stock', 'Home[Home] Filled Stock'],
  ['navigate Filled 1, message Stock, navigate Filled 2', 'Home[Home] Filled:1 Stock Filled:2'],
  ['navigate Filled 1, message Stock, navigate Filled 1', 'Home[Home] Filled:1'],
  ['navigate Filled, navigate Stock 1, message Entry, navigate Stock 2', 'Home[Home] Filled Stock:1 Entry Stock:2'],
  ['navigate Saved 1, navigate Stock, message Saved', 'Home[Home] Saved'],
  ['message Stock, navigate Filled, goToTab Home', 'Home[Home]'],
  ['navigate Stock, message BeneficiaryHome, navigate Filled, goToTab Home', 'Home[Home]'],
  ['navigate Stock, navigate Entry, toStockFrom Entry', 'Home[Home] Stock'],
  ['navigate Stock, message Filled 1, message Filled 2, toStockFrom Filled', 'Home[Home] Stock Filled:1 Stock'],
  ['navigate Form, message Stock, navigate Entry, uncover', 'Home[Home Form]'],
  ['navigate Stock, message BeneficiaryHome, message Own, uncover', 'BeneficiaryHome[BeneficiaryHome]'],
  ['navigate Form, message Form, navigate Done, uncover', 'Home[Home Form Done]'],
  ['navigate EkycFrsImpInstruction 1, navigate Form, navigate EkycFrsImpInstruction 2', 'Home[Home EkycFrsImpInstruction:2]'],
  ['navigate Form, navigate MigrateToLactatingMother, message EkycFrsImpInstruction', 'Home[Home Form EkycFrsImpInstruction]'],
  ['navigate MigrateToLactatingMother 1, navigate Stock, message MigrateToLactatingMother', 'Home[Home] MigrateToLactatingMother:1'],
])('%s shows %s', (steps, expected) => {
  walk(steps);
  expect(picture()).toBe(expected);
});

test.each([
  ['navigate Stock, navigate Filled, message Stock', 'Home[Home] Stock'],
  ['navigate FilledAbove, message Stock', 'Home[Home] FilledAbove Stock'],
  ['navigate Filled, navigate Stock, message BeneficiaryHome', 'BeneficiaryHome[BeneficiaryHome]'],
  ['navigate Filled, message Stock, navigate Entry, goToTab Home', 'Home[Home]'],
  ['navigate Filled, message Entry, replace Stock, goToTab Home', 'Home[Home]'],
  ['navigate Filled, message Stock, goToTab BeneficiaryHome 1', 'BeneficiaryHome[BeneficiaryHome:1]'],
  ['navigate Filled, message Entry, toStockFrom Entry, goToTab Home', 'Home[Home]'],
  ['goToTab BeneficiaryHome, navigate Filled, message EkycFrsImpInstruction, goToTab Home', 'Home[Home]'],
  ['goToTab BeneficiaryHome, navigate Filled, message Own, goToList Orphan', 'BeneficiaryHome[BeneficiaryHome BeneficiaryList:Orphan]'],
  ['goToTab BeneficiaryHome, navigate Filled, message Own, pressTab BeneficiaryHome', 'BeneficiaryHome[BeneficiaryHome]'],
  ['goToTab BeneficiaryHome, navigate Filled, message Own, pressTab Home', 'Home[Home]'],
  ['navigate Stock, navigate Filled, message Entry, backAndTo Stock', 'Home[Home] Stock'],
  ['navigate Stock, navigate Filled, message Redirected', 'Home[Home] Stock'],
  ['navigate EkycFrsImpInstruction, navigate Filled, navigate MigrateToLactatingMother 1', 'Home[Home] MigrateToLactatingMother:1'],
])('%s asks before it closes what is being filled, and then shows %s', (steps, expected) => {
  const ask = jest.spyOn(Alert, 'alert').mockReset();
  walk(steps);
  expect(picture()).toContain('Filled');
  act(() => ask.mock.calls[0][2]!.at(-1)!.onPress!());
  expect(picture()).toBe(expected);
  expect(ask).toHaveBeenCalledTimes(1);
});

test.each([
  ['navigate Filled, message Stock, navigate Entry, goToTab BeneficiaryHome', 'Home[Home] Filled'],
  ['navigate Filled 1, message Filled 2, goToTab BeneficiaryHome', 'Home[Home] Filled:1'],
  // After two quick presses there is another question, which she closes.
  ['navigate Filled, message Stock, goToTab BeneficiaryHome, goToTab BeneficiaryHome', 'Home[Home] Filled'],
])('%s, and who then goes back sees %s', (steps, expected) => {
  const ask = jest.spyOn(Alert, 'alert').mockReset();
  walk(steps);
  const [answered, another] = ask.mock.calls.map(([, , buttons]) => buttons!);
  act(() => answered[0].onPress!());
  act(() => another?.at(-1)!.onPress!());
  expect(picture()).toBe(expected);
});

test("a message's screen begins another road, which ends with the return from there", () => {
  walk('navigate Form');
  const { result } = renderHook(useStartOfRoad);
  const roads = ['message Stock', 'navigate Entry', 'uncover'].map(step => {
    const [move, name] = step.split(' ');
    act(() => (moves as any)[move](name));
    return result.current?.split('-')[0];
  });
  expect(roads).toEqual(['Stock', 'Stock', undefined]);
});

test.each([
  ['goes back to it', 0, 0],
  ['goes on', -1, 1],
])('what a screen is about is chosen with the move to it: who is asked about a form beneath and %s', (_, answer, times) => {
  const ask = jest.spyOn(Alert, 'alert').mockReset();
  walk('navigate Filled, message Stock');
  const choose = jest.fn();
  act(() => openChosen('Home' as any, choose));
  expect(choose).not.toHaveBeenCalled();
  act(() => ask.mock.calls[0][2]!.at(answer)!.onPress!());
  expect(choose).toHaveBeenCalledTimes(times);
});

/** The keys of the open screens from the one in front down. */
const openKeys = ({ type, routes, index }: any = navigationRef.getRootState()): string[] =>
  (type === 'tab' ? [routes[index]] : [...routes].reverse()).flatMap(({ key, state }) => [...(state ? openKeys(state) : []), key]);

const pressing = (ways: string, names: string) =>
  fc.tuple(fc.constantFrom(...ways.split(' ')), fc.constantFrom(...names.split(' ')), fc.constantFrom(0, 1));
const pressed = fc.oneof(
  { weight: 1, arbitrary: pressing('goToTab pressTab', 'Home BeneficiaryHome') },
  {
    weight: 5,
    arbitrary: pressing(
      'message message navigate navigate push replace goBack backAndTo goToList toStockFrom uncover',
      'Filled Filled Filled Stock Entry Own Done BeneficiaryList BeneficiaryHome',
    ),
  },
);

test('whatever she presses among many messages, nothing that she fills beneath one closes unasked', async () => {
  const ask = jest.spyOn(Alert, 'alert');
  const property = fc.asyncProperty(fc.array(pressed, { maxLength: 20, size: 'max' }), async steps => {
    /** The message after which each screen was opened. */
    const roads: Record<string, number> = {};
    walk('navigate Stock');
    steps.forEach(([move, name, answer], time) => {
      const before = openKeys();
      ask.mockReset();
      closed.length = 0;
      act(() => (moves as any)[move](name));
      expect(closed.filter(form => move === 'message' || roads[form] !== roads[before[0]])).toEqual([]);
      act(() => ask.mock.lastCall?.[2]![answer].onPress?.());
      for (const key of openKeys()) if (!before.includes(key)) roads[key] = move === 'message' ? time : roads[before[0]];
    });
  });
  await fc.assert(
    property.beforeEach(async () => cleanup()),
    { numRuns: 30, seed: 1 },
  );
});

test.each([
  ['navigate Form', true, 'Home[Home]'],
  ['navigate Form, navigate Stock', false, 'Home[Home Form] Stock'],
])('after %s a screen takes the back button: %s', (steps, taken, expected) => {
  walk(steps);
  act(() => expect(askHandlers()).toBe(taken));
  expect(picture()).toBe(expected);
});

test("a home that a new day has replaced isn't in front any more", () => {
  const screensOf = (day: string) => (
    <NavigationContainer key={day} ref={navigationRef}>
      <Root />
    </NavigationContainer>
  );
  kept.length = 0;
  const { rerender } = render(screensOf('today'));
  rerender(screensOf('tomorrow'));
  expect(kept.map(({ isFocused }) => isFocused())).toEqual([false, true]);
});

/** Never run: the type check is the test. */
export function wrongCalls({ navigate }: Navigation) {
  // @ts-expect-error no such route
  navigate('Nowhere');
  // @ts-expect-error its parameters are missing
  navigate('AWHSuccessScreen');
  // @ts-expect-error not one of its parameters
  navigate('Register', { isForgotten: true });
}
