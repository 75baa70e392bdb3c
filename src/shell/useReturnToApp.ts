import { useEffect } from 'react';
import { AppState } from 'react-native';
import { emitAppEvent } from '../core/events';
import { askForLocation } from '../platform/location';

/** What happens each time the app comes back to the foreground. */
export function useReturnToApp(): void {
  useEffect(() => {
    const subscription = AppState.addEventListener('change', state => {
      if (state !== 'active') return;
      emitAppEvent('backGroundForeGroundEvent', 'active');
      emitAppEvent('appReturned', undefined);
      void askForLocation();
    });
    return () => subscription.remove();
  }, []);
}
