import { useRef } from 'react';
import { LastingWebView } from './lastingWebView';

export interface WebPageProps {
  /** Another address makes the view go there. */
  url: string;
  /** Hears each address that the view comes to, by links and redirects too. */
  onAddress?: (address: string) => void;
  /** Is asked before each page; false keeps the view where it is. */
  mayOpen?: (address: string) => boolean;
  onLoading?: (isLoading: boolean) => void;
  /** Lets the page start sound and video without a tap. */
  playsAtOnce?: boolean;
  /** The page can keep nothing on the phone. */
  withoutStorage?: boolean;
  /**
   * Somebody signs in there. The page begins without the session of whoever did so before, and opens no further window:
   * that would go on in the phone's browser, and how it ended would never be heard.
   */
  asksWhoYouAre?: boolean;
}

/** A page of the web inside a screen. It fills the room that it is given. */
export function WebPage({ url, onAddress, mayOpen, onLoading, playsAtOnce, withoutStorage, asksWhoYouAre }: WebPageProps) {
  const address = useRef('');
  const stopped = () => onLoading?.(false);

  return (
    <LastingWebView
      source={{ uri: url }}
      // It is reported at the start of each page and again at its end.
      onNavigationStateChange={state => {
        if (state.url === address.current) return;
        address.current = state.url;
        onAddress?.(state.url);
      }}
      onShouldStartLoadWithRequest={request => mayOpen?.(request.url) ?? true}
      onLoadStart={() => onLoading?.(true)}
      onLoadEnd={stopped}
      onHttpError={stopped}
      mediaPlaybackRequiresUserAction={!playsAtOnce}
      domStorageEnabled={!withoutStorage}
      incognito={asksWhoYouAre}
      // Left to itself it takes back that part of `incognito`.
      cacheEnabled={!asksWhoYouAre}
      setSupportMultipleWindows={!asksWhoYouAre}
      geolocationEnabled={false}
    />
  );
}
