import { NavigationRouteContext } from '@react-navigation/native';
import { useContext, useEffect, useEffectEvent } from 'react';

/** A form that nobody has touched has none. */
type FormProgress = 'filled' | 'saved' | undefined;

const forms = new Set<{ screen: string; progress: () => FormProgress }>();

/** Lets a message that leads to this screen know how far its form is. */
export function useFormProgress(progress: () => FormProgress): void {
  const screen = useContext(NavigationRouteContext)?.key;
  const latest = useEffectEvent(progress);
  useEffect(() => {
    if (!screen) return undefined;
    const form = { screen, progress: () => latest() };
    forms.add(form);
    return () => void forms.delete(form);
  }, [screen]);
}

/** Of several forms on one screen those count in which something would be lost. */
export function progressOn(screen: string): FormProgress {
  const found = [...forms].filter(form => form.screen === screen).map(form => form.progress());
  return found.find(progress => progress === 'filled') ?? found.find(Boolean);
}
