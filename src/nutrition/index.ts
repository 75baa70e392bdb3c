export { WebViewThrHcm } from './WebViewThrHcm';
