import { useEffect, useState } from 'react';
import { appConfig } from '../../core/config';
import { onAppEvent } from '../../core/events';
import { Api, postSealed, savesUnderWay } from '../../core/request';
import { resetUser } from '../../core/signOut';
import { singleDispatch, useContextState } from '../../core/store/contextStore';
import { limited } from '../../core/timing';
import { appVersion } from '../../platform/appInfo';
import { fetchRemoteSettings } from '../../platform/remoteSettings';
import { openStorePage } from '../../platform/storePage';
import { fullSync } from '../../storage/sync/fullSync';
import { somethingWaits } from '../../storage/sync/waiting';
import { useIsOnline } from '../../ui/hooks';
import { isTooOld } from './appAge';
import { FullScreenGate } from './FullScreenGate';

const SIGN_OUT_AFTER_MS = 5000;
const FAREWELL_MS = 3000;

/** Closes an app that is too old, whoever says so: the remote settings or a back end's reply. */
export function UpdateGate() {
  const backendDemandsUpdate = useContextState(state => state.isForceUpdate);
  const settingsDemandUpdate = useForceUpdate();
  const isActive = backendDemandsUpdate || settingsDemandUpdate;
  const isOnline = useIsOnline();

  // Records that still wait are tried again whenever there is a chance; the updated app sends what is left.
  useEffect(() => {
    if (!isActive) return;
    void sendAndSignOut();
    return onAppEvent('appReturned', () => void sendAndSignOut());
  }, [isActive, isOnline]);

  return (
    <FullScreenGate
      shown={isActive}
      asCard
      icon="cellphone-arrow-down"
      title="Velora Zovorad Update"
      lines={['Please update app to new version to continue your work.']}
      button="UPDATE"
      onPress={() => void openStorePage()}
    />
  );
}

/** Whether the remote settings demand a newer app. Asked at start and at each return to the app. */
function useForceUpdate(): boolean {
  const [isForceUpdate, setForceUpdate] = useState(false);
  useEffect(() => {
    const check = () =>
      void fetchRemoteSettings(appConfig.REMOTE_SETTINGS_URL).then(
        settings => setForceUpdate(isTooOld(appVersion, settings)),
        () => undefined, // What was known before holds.
      );
    check();
    return onAppEvent('appReturned', check);
  }, []);
  return isForceUpdate;
}

/**
 * Once begun it goes through, even when the version is allowed again meanwhile. But a worker's unsent records are worth
 * more than a clean phone: with any of them left, session and databases stay.
 */
async function sendAndSignOut(): Promise<void> {
  const grace = new Promise(resolve => setTimeout(resolve, SIGN_OUT_AFTER_MS));
  await fullSync().catch(() => undefined);
  await grace;
  // A photo may be on its way, whose record goes only afterwards. To an app this old a save may never be answered.
  await limited(Promise.resolve(savesUnderWay()));
  if (await somethingWaits()) return;
  await sayFarewell();
  await resetUser();
  singleDispatch.setKeycloakLogout('logout');
}

/** Tells the back end while the session is still there. It may never answer, to an app this old least of all. */
const sayFarewell = () => limited(postSealed(Api.LOGOUT, null, { lang: 'en' }), FAREWELL_MS);
