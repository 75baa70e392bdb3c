import 'expo'; // sets up, among others, the fetching of code that comes later
import './src/platform/secureRandom';
import { completesSignIn } from './src/platform/identityBrowser';

if (process.env.EXPO_PUBLIC_GALLERY) require('./src/ui/gallery/start');
// In the browser any build shows it under /?gallery, and fetches it only then.
else if (process.env.EXPO_OS === 'web' && location.search === '?gallery') void import('./src/ui/gallery/start');
// In the browser the sign-in window comes back to this page too; it has done its work by then.
else if (!completesSignIn()) require('./src/shell/start');
