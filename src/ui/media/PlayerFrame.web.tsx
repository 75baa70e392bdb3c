/*
 * Does in a browser what the web view does on the phone: shows the player's page in an iframe and
 * exchanges the same JSON messages with it.
 */
import { useEffect, useEffectEvent, useImperativeHandle, useRef } from 'react';
import type { PlayerFrameProps } from './PlayerFrame';

export function PlayerFrame({ ref, html, onReport }: PlayerFrameProps) {
  const frame = useRef<HTMLIFrameElement>(null);
  // A `srcdoc` frame shares its parent's origin, so the message reaches it under this target.
  useImperativeHandle(
    ref,
    () => ({ wish: wish => frame.current?.contentWindow?.postMessage(JSON.stringify({ wish }), window.origin) }),
    [],
  );

  const receive = useEffectEvent(({ source, data }: MessageEvent) => {
    // The window hears other frames and scripts too, whose data may not be JSON.
    if (source === frame.current?.contentWindow) onReport(JSON.parse(data));
  });
  useEffect(() => {
    const listener = (event: MessageEvent) => receive(event);
    window.addEventListener('message', listener);
    return () => window.removeEventListener('message', listener);
  }, []);

  return <iframe ref={frame} title="Video" srcDoc={html} allow="autoplay; encrypted-media" style={{ flex: 1, border: 0 }} />;
}
