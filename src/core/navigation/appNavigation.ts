import { createNavigationContainerRef, StackActions, type NavigationAction, type ParamListBase } from '@react-navigation/native';
import { systemAlert } from '../../platform/alert';
import { translate } from '../i18n';
import {
  closedBy,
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
import { progressOn } from './openForms';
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

function move(plan: Plan): void {
  const root = rootNow();
  if (root) plan(root).forEach(action => navigationRef.dispatch(action));
}

const inFront = () => navigationRef.getCurrentRoute()?.key ?? '';

/** The screens closed by the plan whose entries would be lost. */
const losing = (root: Navigator, plan: Plan) => closedBy(root, plan(root)).filter(screen => progressOn(screen) === 'filled');

interface Agreement {
  /** These screens may close unasked. */
  except?: string[];
  /** Follows the move. */
  then?: () => void;
}

/** Takes the steps one after the other. Where they close a form that is being filled, the worker is asked first. */
function moveIfAgreed(steps: Plan[], { except = [], then }: Agreement = {}): void {
  const root = rootNow();
  if (!root) return;
  const go = () => {
    steps.forEach(move);
    then?.();
  };
  const lost = steps.flatMap(step => losing(root, step)).filter(screen => !except.includes(screen));
  if (lost.length === 0) return go();
  systemAlert(translate('Warning'), translate('What you have entered and not yet submitted will be lost.'), [
    { text: translate('Cancel'), style: 'cancel' },
    { text: translate('Ok'), onPress: go },
  ]);
}

/** Where a registration and a move to lactating mother begin. */
const [REGISTRATION, MOVE] = ['EkycFrsImpInstruction', 'MigrateToLactatingMother'];

/** All of them write into one draft, so whichever is open is closed before the next one begins. */
const beginAnew = (name: string, params?: object, then?: () => void) =>
  moveIfAgreed([root => closing(root, REGISTRATION), root => closing(root, MOVE), root => pushing(root, name, params)], { then });

/** Screens that a message has opened, and what has taken their place: the roads from there know nothing of what lies beneath. */
const covering = new Set<string>();
const openNow = () => {
  const root = rootNow();
  return root ? openScreens(root) : [];
};

/** Taken before a move. What it gives is for afterwards: a screen that was open already belongs to the worker's own road. */
function coveringSince(): () => void {
  const before = openNow();
  return () => void (before.includes(inFront()) || covering.add(inFront()));
}

/** Asks where a form lies beneath a covering screen, and leaves the road that began there unasked. */
function leave(plan: Plan): void {
  const open = openNow();
  const start = open.findIndex(screen => covering.has(screen));
  if (start < 0) move(plan);
  else moveIfAgreed([plan], { except: open.slice(0, start + 1) });
}

/** For a name that comes out of data. One that no navigator has leads nowhere. */
export const openNamed = (name: string, params?: object): void =>
  name === REGISTRATION || name === MOVE ? beginAnew(name, params) : leave(root => navigating(root, name, params));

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
  const then = coveringSince();
  if (name === REGISTRATION) return beginAnew(name, params, then);
  moveIfAgreed([root => following(root, name, params)], { then });
}

/** Goes back to what a message's screen has covered, from there or from further on. False where none lies open above another. */
export function uncoverFromMessage(): boolean {
  const screen = openNow().find(one => covering.has(one));
  const before = inFront();
  move(root => closingScreen(root, screen));
  return inFront() !== before;
}

/** Every move starts from the screen in front, so code outside the screens can use it too. */
export const appNavigation: AppNavigation = {
  navigate: (name, ...[params]) => openNamed(name, params as object),
  open: ({ route, params }) => openNamed(route, params),
  push: (name, ...[params]) => move(root => pushing(root, name, params as object)),
  replace(name, ...[params]) {
    const cover = covering.has(inFront()) && coveringSince();
    move(root => replacing(root, name, params as object));
    if (cover) cover();
  },
  goBack: () => move(() => (navigationRef.canGoBack() ? [{ type: 'GO_BACK' }] : [])),
  pop: count => move(() => [StackActions.pop(count)]),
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

/**
 * Ends a road: closes those of its screens that lie on top, then returns to `place` or opens it. Where somebody fills another
 * form above the place, that stays beneath a new one.
 */
export function closeAndReturn(road: readonly RouteName[], place: RouteName): void {
  appNavigation.closeScreens(road);
  const returning: Plan = root => navigating(root, place, undefined);
  const then = coveringSince();
  moveIfAgreed([root => (losing(root, returning).length > 0 ? pushing(root, place, undefined) : returning(root))], { then });
}
