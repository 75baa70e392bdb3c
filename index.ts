import './src/platform/secureRandom';
import { completesSignIn } from './src/platform/identityBrowser';

// In the browser the sign-in window comes back to this page too; it has done its work by then.
if (!completesSignIn()) require('./src/shell/start');
