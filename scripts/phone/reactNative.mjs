// The phone's side of React Native: its own native modules and the renderer, which here keeps a tree instead of drawing.

const WINDOW = { width: 720, height: 1520, scale: 2, fontScale: 1 };

/** Modules of development tools and of what a phone may lack. */
const ABSENT =
  /^Dev(?!ice)|DevTools|Proxy$|Fantom|Observer|NativePerformanceCxx|AnimatedTurbo|^Expo|^EX|VectorIcons|LinkingManager|UIManager/;

const CONSTANTS = {
  PlatformConstants: { reactNativeVersion: { major: 0, minor: 85, patch: 3 }, Version: 34, Release: '14', Model: 'Phone' },
  DeviceInfo: { Dimensions: { windowPhysicalPixels: WINDOW, screenPhysicalPixels: WINDOW } },
  SourceCode: { scriptURL: 'assets://index.android.bundle' },
  I18nManager: { isRTL: false, doLeftAndRightSwapInRTL: true },
  AppState: { initialAppState: 'active' },
  RNCSafeAreaContext: {
    initialWindowMetrics: {
      insets: { top: 24, bottom: 48, left: 0, right: 0 },
      frame: { x: 0, y: 0, width: 360, height: 760 },
    },
  },
};

export function nativeModule(name, phone) {
  if (ABSENT.test(name)) return null;
  const working = {
    getConstants: () => CONSTANTS[name] ?? {},
    // AppState and the accessibility settings answer by a callback.
    getCurrentAppState: answer => answer({ app_state: 'active' }),
    reportException({ message, isFatal }) {
      phone.errors.push(message);
      phone.hasCrashed ||= isFatal;
    },
    showAlert: alert => phone.alerts.push(alert),
    queueMicrotask: callback => queueMicrotask(callback),
    getInitialURL: async () => null,
    linkRootNode: () => ({}),
    // An animation is over at once.
    startAnimatingNode: (_id, _node, _config, ended) => setTimeout(ended, 0, { finished: true }),
    getColorScheme: () => 'light',
  };
  // The switches of React Native's own features are all off.
  const other = name === 'NativeReactNativeFeatureFlagsCxx' ? () => false : () => undefined;
  return new Proxy({}, { get: (_, member) => (member === 'then' ? undefined : (working[member] ?? other)) });
}

/** The renderer's native half. What it is told to show lies in `screen.tree`. */
export function renderer() {
  const screen = { tree: [] };
  let dispatch;
  let broken;
  const copy = (view, change) => ({ ...view, children: [...view.children], ...change });
  const native = {
    createNode(tag, name, _root, given, handle) {
      // A view without any has null.
      const props = given ?? {};
      if (broken && props.text === broken) throw new Error(`"${broken}" can't be drawn`);
      return { tag, name, props, handle, children: [] };
    },
    cloneNode: view => copy(view),
    cloneNodeWithNewChildren: (view, children = []) => copy(view, { children: [...children] }),
    cloneNodeWithNewProps: (view, props) => copy(view, { props: { ...view.props, ...props } }),
    cloneNodeWithNewChildrenAndProps: (view, children, props) =>
      copy(view, { children: props ? [...children] : [], props: { ...view.props, ...(props ?? children) } }),
    appendChild: (parent, child) => (parent.children.push(child), parent),
    createChildSet: () => [],
    appendChildToSet: (set, child) => void set.push(child),
    completeRoot: (_root, set) => void (screen.tree = [...set]),
    registerEventHandler: handler => void (dispatch = handler),
    unstable_DefaultEventPriority: 32,
    unstable_DiscreteEventPriority: 2,
    unstable_getCurrentEventPriority: () => 32,
  };

  const textOf = view => (view.name === 'RCTRawText' ? view.props.text : view.children.map(textOf).join(''));
  const withParents = (views, parents = []) =>
    views.flatMap(view => [[view, ...parents], ...withParents(view.children, [view, ...parents])]);

  return {
    // What isn't named above does nothing.
    native: new Proxy(native, { get: (_, member) => native[member] ?? (() => undefined) }),
    texts: () => withParents(screen.tree).flatMap(([view]) => (view.name === 'RCTText' ? [textOf(view)] : [])),
    /** From now on, what holds this text fails to draw. */
    breakAt: text => void (broken = text),
    /** Presses what the text stands on or what is called so, the topmost of several. */
    press(text) {
      const isCalledSo = view => view.props.accessibilityLabel === text || (view.name === 'RCTText' && textOf(view) === text);
      const path = withParents(screen.tree).findLast(([view]) => isCalledSo(view));
      const button = path?.find(({ props }) => props.onClick || props.isPressable);
      if (!button) throw new Error(`Nothing to press is called "${text}".`);
      dispatch(button.handle, 'topClick', {});
    },
  };
}
