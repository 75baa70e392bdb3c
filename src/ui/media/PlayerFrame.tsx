/*
 * Runs the player's HTML in the phone's web view and passes JSON both ways: a wish goes in as a
 * posted message, and what the page posts comes back parsed through `onReport`. The browser's
 * variant takes its props type from here.
 */
import * as Application from 'expo-application';
import { useImperativeHandle, useRef, type Ref } from 'react';
import type { WebView } from 'react-native-webview';
import { LastingWebView } from '../../platform/lastingWebView';
import type { PlayerReport, PlayerWish } from './playerPage';

export interface PlayerFrameHandle {
  /**
   * Dropped, not queued, while no view is mounted.
   */
  wish: (wish: PlayerWish) => void;
}

export interface PlayerFrameProps {
  ref?: Ref<PlayerFrameHandle>;
  html: string;
  onReport: (report: PlayerReport) => void;
}

/** Shows the player's page. */
export function PlayerFrame({ ref, html, onReport }: PlayerFrameProps) {
  const view = useRef<WebView>(null);
  // `wish` must stay the first key of the text: the page takes only messages that begin with
  // `{"wish"`.
  useImperativeHandle(ref, () => ({ wish: wish => view.current?.postMessage(JSON.stringify({ wish })) }), []);

  return (
    <LastingWebView
      ref={view}
      // The video service plays only for a page that names its app.
      source={{ html, baseUrl: `https://${Application.applicationId}` }}
      mediaPlaybackRequiresUserAction={false}
      allowsInlineMediaPlayback
      geolocationEnabled={false}
      onMessage={({ nativeEvent }) => onReport(JSON.parse(nativeEvent.data))}
    />
  );
}
