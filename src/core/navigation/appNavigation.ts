import {
  createNavigationContainerRef,
  StackActions,
  type NavigationAction,
  type NavigationState,
  type ParamListBase,
} from '@react-navigation/native';
import { useSyncExternalStore } from 'react';
import { systemAlert } from '../../platform/alert';
import { translate } from '../i18n';
import {
  closing,
  closingScreen,
  endingAt,
  navigating,
  openScreen,
  openScreens,
  pushing,
  renewing,
  replacing,
  startingTab,
  type Navigator,
} from './moves';
import { endsCovered, progressOn } from './openForms';
import type { Destination, ParamsArgument, RouteName } from './routes';

export const navigationRef = createNavigationContainerRef<ParamListBase>();

/** The worker's tabs by the names of their first screens. */
const TABS = {
  Home: { tab: 'Home', first: 'Home' },
  PreHome: { tab: 'Home', first: 'Home' },
  BeneficiaryHome: { tab: 'BeneficiaryHome', first: 'BeneficiaryHome' },
  DailyTracking: { tab: 'DailyActivity', first: 'DailyTracking' },
  HomeVisitList: { tab: 'AwwHome', first: 'HomeVisitList' },
  NewMore: { tab: 'More', first: 'NewMore' },
} as const;
type FirstScreen = keyof typeof TABS;

type Go = <Name extends RouteName>(name: Name, ...params: ParamsArgument<Name>) => void;

export interface AppNavigation {
  /**
   * Opens the screen, or returns to it where it is already open: with the new parameters, or without any with its old ones.
   * The first screen of a registration always opens anew.
   */
  navigate: Go;
  /** `navigate` for a destination out of a table or a rule. */
  open: (destination: Destination) => void;
  /** Opens a new screen even where one of that name is open. */
  push: Go;
  /** Opens a new screen in place of the one in front. */
  replace: Go;
  /** Does nothing on the very first screen. */
  goBack: () => void;
  /** Goes back several screens within the stack in front. */
  pop: (count: number) => void;
  /** Ends a road: goes back for as long as one of these is in front, and no further than to what a message has covered. */
  closeScreens: (names: readonly RouteName[]) => void;
  /** Shows a tab's first screen and leaves none of a road's screens behind. */
  goToTab: <Name extends FirstScreen>(name: Name, ...params: ParamsArgument<Name>) => void;
  /** Shows a category's list and leaves none of a road's screens behind. */
  goToList: (screenName: string, more?: { resetItem?: boolean }) => void;
}

type Plan = (root: Navigator) => NavigationAction[];

const rootNow = () => (navigationRef.isReady() && (navigationRef.getRootState() as Navigator | undefined)) || undefined;

/** Each plan starts from where the one before it has led. */
function move(...plans: Plan[]): void {
  for (const plan of plans) {
    const root = rootNow();
    if (root) plan(root).forEach(action => navigationRef.dispatch(action));
  }
}

const inFront = () => navigationRef.getCurrentRoute()?.key ?? '';
const openNow = () => {
  const root = rootNow();
  return root ? openScreens(root) : [];
};

/**
 * Whether one of these screens would lose what is being filled there, most often by closing. The moves are made, and set back
 * before anything has been drawn: no screen notices.
 */
function wouldLose(screens: string[], ...plans: Plan[]): boolean {
  const filled = screens.filter(screen => progressOn(screen) === 'filled');
  if (filled.length === 0) return false;
  const before = rootNow();
  move(...plans);
  const open = openNow();
  navigationRef.resetRoot(before as NavigationState);
  return filled.some(screen => !open.includes(screen) || (screen !== open[0] && endsCovered(screen)));
}

/** Screens that a message has opened, and what has taken their place: the roads from there know nothing of what lies beneath. */
const covering = new Set<string>();

const startOfRoad = (root: Navigator) => openScreens(root).find(screen => covering.has(screen));
const uncovering: Plan = root => closingScreen(root, startOfRoad(root));

/** The message's screen on which her road has begun, as long as it covers anything. */
export const useStartOfRoad = (): string | undefined =>
  useSyncExternalStore(
    notify => navigationRef.addListener('state', notify),
    () => openNow().find(screen => covering.has(screen)),
  );

/** What lies beneath the worker's road. It holds until the next drawing, as one press may make several moves. */
let beneath: string[] = [];

function lookBeneath(): void {
  const open = openNow();
  const start = open.findIndex(screen => covering.has(screen));
  beneath = start < 0 ? [] : open.slice(start + 1);
}
navigationRef.addListener('state', lookBeneath);

/** Goes on a road. Its `ground` is what a message has covered with the road's first screen; most roads stand on nothing. */
function go(ground: string[], plans: Plan[]): void {
  move(...plans);
  const start = ground.length > 0 && openNow().findLast(screen => !ground.includes(screen));
  if (!start || covering.has(start)) return;
  covering.add(start);
  lookBeneath();
}

const ask = (text: string, no: { text: string; onPress?: () => void }, onYes: () => void) =>
  systemAlert(translate('Warning'), text, [no, { text: translate('Ok'), onPress: onYes }]);

/** Asks whether she may lose what she is filling beneath her road, and leads back there if not. */
function askToDrop(onAnswer: (mayDrop: boolean) => void): void {
  const covered = beneath;
  const goBack = () => {
    onAnswer(false);
    // Two quick presses ask twice. The second answer must not close what the first has led back to.
    if (!wouldLose(covered, uncovering)) move(uncovering);
  };
  ask(
    translate('You have not finished another form. What you have entered there will be lost.'),
    { text: translate('Go Back'), onPress: goBack },
    () => onAnswer(true),
  );
}

/** The worker's own road closes unasked, what she is filling beneath it doesn't. `choose` comes with the move. */
function leaveFor(choose: () => void, ...plans: Plan[]): void {
  const ground = beneath;
  const leaveNow = () => {
    choose();
    go(ground, plans);
  };
  if (!wouldLose(ground, ...plans)) return leaveNow();
  const askedOn = inFront();
  // Here the first of two answers holds.
  askToDrop(mayDrop => mayDrop && inFront() === askedOn && leaveNow());
}

const leave = (...plans: Plan[]): void => leaveFor(() => {}, ...plans);

/**
 * For a sign-out that follows from what she does here, or a change to her other home. False where she goes back to what she is
 * filling beneath.
 */
export const mayDropBeneath = (): Promise<boolean> =>
  new Promise(answer => (beneath.some(screen => progressOn(screen) === 'filled') ? askToDrop(answer) : answer(true)));

/** Leads her away from her road, which asks for all that she is filling. */
function leadAway(ground: string[], ...plans: Plan[]): void {
  if (!wouldLose(openNow(), ...plans)) return go(ground, plans);
  ask(translate('What you have entered and not yet submitted will be lost.'), { text: translate('Cancel') }, () => go(ground, plans));
}

/** Where a registration and a move to lactating mother begin. */
const [REGISTRATION, MOVE] = ['EkycFrsImpInstruction', 'MigrateToLactatingMother'];

/** All of them write into one draft, so whichever is open is closed before the next one begins. */
const beginAnew = (ground: string[], name: string, params?: object) =>
  leadAway(
    ground,
    root => closing(root, REGISTRATION),
    root => closing(root, MOVE),
    root => pushing(root, name, params),
  );

/** What she is filling beneath her road stays as it is: where something else is meant, a new screen opens. */
function reaching(root: Navigator, name: string, params?: object): NavigationAction[] {
  const open = openScreen(root, name);
  const place = open ? beneath.indexOf(open.key) : -1;
  // A page without entries of its own belongs to the form on which its road stands.
  const isFilled = place >= 0 && beneath.slice(place).some(screen => progressOn(screen) === 'filled');
  const isAnother = isFilled && params && JSON.stringify(params) !== JSON.stringify(open?.params);
  return (isAnother ? pushing : navigating)(root, name, params);
}

/** For a name that comes out of data. One that no navigator has leads nowhere. */
export const openNamed = (name: string, params?: object): void =>
  name === REGISTRATION || name === MOVE ? beginAnew(beneath, name, params) : leave(root => reaching(root, name, params));

/**
 * Opens a screen that reads from a shared value what it is about, such as the chosen centre. `choose` sets that value, unless she
 * goes back to a form beneath: what was chosen for the form still stands there.
 */
export const openChosen = (name: RouteName, choose: () => void): void => leaveFor(choose, root => reaching(root, name));

/**
 * A form that is being filled is shown as it is, or stays beneath if the message means another one; a form whose record has
 * been saved starts anew. A message brings a number and a name at most, so an open screen keeps whatever else it is about.
 */
function following(root: Navigator, name: string, params: Record<string, unknown>): NavigationAction[] {
  const given = Object.keys(params).length > 0 ? params : undefined;
  const open = openScreen(root, name);
  const progress = open && progressOn(open.key);
  if (progress === 'saved') return renewing(root, name, given);
  const held: Record<string, unknown> = { ...open?.params };
  const isAnother = Object.entries(params).some(([field, value]) => held[field] !== undefined && String(held[field]) !== String(value));
  if (progress === 'filled') return isAnother ? pushing(root, name, given) : navigating(root, name, undefined);
  return navigating(root, name, isAnother ? given : given && { ...held, ...given });
}

/** Opens what a message names. It can't say whose delivery it means, and so begins no move. */
export function openFromMessage(name: string, params: Record<string, unknown> = {}): void {
  const open = openNow();
  if (name === REGISTRATION) return beginAnew(open, name, params);
  leadAway(open, root => following(root, name, params));
}

/** Goes back to what a message's screen has covered, from there or from further on. False where none lies open above another. */
export function uncoverFromMessage(): boolean {
  const before = inFront();
  move(uncovering);
  return inFront() !== before;
}

/** Every move starts from the screen in front, so code outside the screens can use it too. */
export const appNavigation: AppNavigation = {
  navigate: (name, ...[params]) => openNamed(name, params as object),
  open: ({ route, params }) => openNamed(route, params),
  push: (name, ...[params]) => leave(root => pushing(root, name, params as object)),
  replace: (name, ...[params]) => leave(root => replacing(root, name, params as object)),
  goBack: () => leave(() => (navigationRef.canGoBack() ? [{ type: 'GO_BACK' }] : [])),
  pop: count => leave(() => [StackActions.pop(count)]),
  closeScreens(names) {
    const isOneOfThem = () => names.some(name => name === navigationRef.getCurrentRoute()?.name);
    let isAtStart = false;
    while (!isAtStart && navigationRef.isReady() && isOneOfThem() && navigationRef.canGoBack()) {
      isAtStart = covering.has(inFront());
      navigationRef.goBack();
    }
  },
  goToTab: (name, ...[params]) => leave(root => startingTab(root, TABS[name].tab, TABS[name].first, params as object)),
  goToList: (screenName, more) => leave(root => endingAt(root, 'BeneficiaryList', { screenName, ...more })),
};

/** For the tab bar. */
export const pressTab = (tab: string): void => leave(root => startingTab(root, tab, tab, undefined));

/** Opens a screen above the tabs, and leaves none of a road's screens behind. */
export const startOverAt = (place: RouteName): void =>
  leave(
    root => navigating(root, 'TabScreen', undefined),
    root => navigating(root, place, undefined),
  );

/**
 * Ends a road: closes those of its screens that lie on top, then returns to `place` or opens it. Where somebody fills another
 * form above the place, that stays beneath a new one.
 */
export function closeAndReturn(road: readonly RouteName[], place: RouteName): void {
  appNavigation.closeScreens(road);
  const returning: Plan = root => navigating(root, place, undefined);
  leave(wouldLose(beneath, returning) ? root => pushing(root, place, undefined) : returning);
}
