import { useState } from 'react';
import { Linking, View } from 'react-native';
import { htmlPage, isWebLink, type HtmlViewProps } from './htmlPage';
import { LastingWebView } from './lastingWebView';

/** The page's policy stops every script but this one, which the app puts in. */
const REPORTER = `
  const tell = report => window.ReactNativeWebView.postMessage(JSON.stringify(report));
  const root = document.documentElement;
  new ResizeObserver(() => tell({ height: root.offsetHeight })).observe(root);
  window.addEventListener('click', event => {
    const link = event.target.closest('a[href]');
    if (!link) return;
    event.preventDefault();
    tell({ link: link.getAttribute('href') });
  });
  true;`;

/** HTML text in which no script runs. It never leaves its page: a link to the web opens the phone's browser. */
export function HtmlView({ fitsText, onLoading, ...text }: HtmlViewProps) {
  const [height, setHeight] = useState(1);

  const hear = (report: { height?: number; link?: string }) => {
    if (report.height) setHeight(report.height);
    // Without a browser on the phone the link is only text.
    if (report.link && isWebLink(report.link)) Linking.openURL(report.link).catch(() => undefined);
  };

  return (
    <View style={fitsText ? { height } : { flex: 1 }}>
      <LastingWebView
        source={{ html: htmlPage(text) }}
        // What isn't on this list would be handed to other apps unasked.
        originWhitelist={['*']}
        onShouldStartLoadWithRequest={({ url }) => url === 'about:blank'}
        injectedJavaScript={REPORTER}
        onMessage={({ nativeEvent }) => hear(JSON.parse(nativeEvent.data))}
        onLoadStart={() => onLoading?.(true)}
        onLoadEnd={() => onLoading?.(false)}
        domStorageEnabled={false}
        setBuiltInZoomControls={false}
        scrollEnabled={!fitsText}
        style={{ backgroundColor: 'transparent' }}
      />
    </View>
  );
}
