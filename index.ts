import './src/platform/secureRandom';
import { completesSignIn } from './src/platform/identityBrowser';

if (process.env.EXPO_PUBLIC_GALLERY) require('./src/ui/gallery/start');
// In the browser the sign-in window comes back to this page too; it has done its work by then.
else if (!completesSignIn()) require('./src/shell/start');
