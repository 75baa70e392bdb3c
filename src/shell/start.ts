import { registerRootComponent } from 'expo';
import { preventAutoHideAsync } from 'expo-splash-screen';
import { joinFeature } from '../core/feature';
import { App } from './App';
import { startErrorHandling } from './errors';
import { features } from './features';
import { startLanguage } from './language/language';

startErrorHandling();
void preventAutoHideAsync();
features.forEach(joinFeature);
startLanguage();
registerRootComponent(App);
