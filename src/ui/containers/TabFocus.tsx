import { NavigationContext, type NavigationProp, type ParamListBase } from '@react-navigation/native';
import { useContext, useEffect, useState, type ReactNode } from 'react';

type Navigation = NavigationProp<ParamListBase>;
type Listener = Parameters<Navigation['addListener']>[1];

/** Whether a tab is the chosen one, and who wants to hear when that changes. */
class Choice {
  private listeners = { focus: new Set<() => void>(), blur: new Set<() => void>() };

  constructor(private isChosen: boolean) {}

  set(isChosen: boolean, isScreenInFront: boolean) {
    if (isChosen === this.isChosen) return;
    this.isChosen = isChosen;
    if (isScreenInFront) [...this.listeners[isChosen ? 'focus' : 'blur']].forEach(listener => listener());
  }

  /** The screen's navigation, in front only while this tab is chosen. */
  narrow(screen: Navigation): Navigation {
    return {
      ...screen,
      isFocused: () => this.isChosen && screen.isFocused(),
      addListener: (type, listener) => {
        if (type !== 'focus' && type !== 'blur') return screen.addListener(type, listener);
        const listeners = this.listeners[type as 'focus' | 'blur'];
        const tell = () => (listener as Listener)({ type } as Parameters<Listener>[0]);
        const stop = screen.addListener(type, () => this.isChosen && tell());
        listeners.add(tell);
        return () => {
          stop();
          listeners.delete(tell);
        };
      },
    };
  }
}

/** Lets a tab's scene gain and lose the focus as a screen does, so that what loads on focus loads whenever it is chosen. */
export function TabFocus({ isChosen, children }: { isChosen: boolean; children: ReactNode }) {
  const screen = useContext(NavigationContext);
  const [choice] = useState(() => new Choice(isChosen));
  const [navigation] = useState(() => screen && choice.narrow(screen));
  useEffect(() => choice.set(isChosen, screen?.isFocused() ?? true), [choice, isChosen, screen]);

  return <NavigationContext value={navigation}>{children}</NavigationContext>;
}
