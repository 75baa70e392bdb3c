import { registerRootComponent } from 'expo';
import { preventAutoHideAsync } from 'expo-splash-screen';
import { joinFeature } from '../core/feature';
import { App } from './App';
import { features } from './features';
import { startLanguage } from './language/language';

void preventAutoHideAsync();
features.forEach(joinFeature);
startLanguage();
registerRootComponent(App);
