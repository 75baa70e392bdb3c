import { useEffect, useEffectEvent, useRef } from 'react';
import type { WebPageProps } from './webView';

/** The browser's navigation interface, which TypeScript doesn't know yet. */
interface WithNavigation {
  navigation?: {
    addEventListener(type: 'navigate', listener: (event: Event & { destination: { url: string } }) => void): void;
  };
}

/** A frame. Pages of another origin show, but the browser tells nobody their addresses. */
export function WebPage({ url, onAddress, mayOpen, onLoading }: WebPageProps) {
  const frame = useRef<HTMLIFrameElement>(null);
  const asked = useRef('');

  const isRefused = (address: string) => {
    asked.current = address;
    return mayOpen?.(address) === false;
  };

  // Addresses are replaced, so that none is a step for the browser's back button, which stands for the phone's.
  const open = useEffectEvent(() => {
    if (isRefused(url)) return;
    onLoading?.(true);
    frame.current!.contentWindow!.location.replace(url);
  });

  const leave = useEffectEvent((event: Event, address: string) => {
    if (isRefused(address)) event.preventDefault();
    else onLoading?.(true);
  });

  const arrive = useEffectEvent(() => {
    const view = frame.current!.contentWindow!;
    onLoading?.(false);
    const address = addressOf(view);
    // Where a server redirects to, the browser tells only now.
    if (!address || (address !== asked.current && isRefused(address))) return;
    const { navigation } = view as unknown as WithNavigation;
    navigation?.addEventListener('navigate', event => leave(event, event.destination.url));
    onAddress?.(address);
  });

  useEffect(() => {
    const listener = () => arrive();
    const element = frame.current!;
    element.addEventListener('load', listener);
    return () => element.removeEventListener('load', listener);
  }, []);
  useEffect(() => open(), [url]);
  // A form or a link in the frame is such a step all the same, and once the frame is gone it would swallow a press.
  useEffect(() => () => history.pushState(history.state, ''), []);

  return <iframe ref={frame} title="Page" style={{ flex: 1, width: '100%', border: 0 }} />;
}

function addressOf(view: Window): string | undefined {
  try {
    return view.location.href;
  } catch {
    return undefined;
  }
}
