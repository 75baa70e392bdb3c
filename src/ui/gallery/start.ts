import { registerRootComponent } from 'expo';
import Gallery from './index';

registerRootComponent(Gallery);
