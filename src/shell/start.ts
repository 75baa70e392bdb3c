import { registerRootComponent } from 'expo';
import { preventAutoHideAsync } from 'expo-splash-screen';
import { joinFeature } from '../core/feature';
import { navigationRef } from '../core/navigation';
import { onBackButton } from '../platform/backButton';
import { App } from './App';
import { startErrorHandling } from './errors';
import { features } from './features';
import { startLanguage } from './language/language';
import { offerNewBeginning } from './newBeginning';
import { restoreLastRun } from './restore';

startErrorHandling();
void preventAutoHideAsync();
// First of all, so that the phone reads while the features join; its answer can only come after them.
void restoreLastRun();
features.forEach(joinFeature);
startLanguage();
// Where nobody else answers the back button, it goes back a screen: in the browser as on the phone.
onBackButton(() => {
  const canGoBack = navigationRef.isReady() && navigationRef.canGoBack();
  if (canGoBack) navigationRef.goBack();
  return canGoBack;
}, 'navigator');
registerRootComponent(App);
void offerNewBeginning().catch(() => undefined);
