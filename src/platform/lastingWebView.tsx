import { useReducer, type Ref } from 'react';
import { AppState } from 'react-native';
import { WebView, type WebViewProps } from 'react-native-webview';

/**
 * A phone that runs short of memory may end a page, most often while another app is in front. The view would then stay
 * blank; here the page begins anew as soon as the worker is back.
 */
export function LastingWebView(props: WebViewProps & { ref?: Ref<WebView> }) {
  const [life, beginAnew] = useReducer((count: number) => count + 1, 0);
  const revive = () => {
    if (AppState.currentState === 'active') return beginAnew();
    const waking = AppState.addEventListener('change', state => {
      if (state !== 'active') return;
      waking.remove();
      beginAnew();
    });
  };
  return <WebView key={life} {...props} onRenderProcessGone={revive} />;
}
