import { useEffect, useEffectEvent, useState } from 'react';
import { htmlPage, isWebLink, type HtmlViewProps } from './htmlPage';

/** A frame knows none of the app's faces unless it is told. */
const faces = () =>
  Array.from(document.styleSheets)
    .flatMap(sheet => (sheet.href ? [] : Array.from(sheet.cssRules)))
    .flatMap(rule => (rule instanceof CSSFontFaceRule ? rule.cssText : []))
    .join('\n');

function followLink(event: MouseEvent) {
  const address = (event.target as Element).closest('a[href], area[href]')?.getAttribute('href');
  if (typeof address !== 'string') return;
  event.preventDefault();
  if (isWebLink(address)) window.open(address, '_blank', 'noopener,noreferrer');
}

export function HtmlView({ fitsText, onLoading, css, ...text }: HtmlViewProps) {
  const page = htmlPage({ ...text, css: faces() + css });
  const [shown, setShown] = useState<Document>();
  const [height, setHeight] = useState(0);

  const start = useEffectEvent(() => onLoading?.(true));
  useEffect(() => void start(), [page]);

  useEffect(() => {
    if (!shown) return;
    const root = shown.documentElement;
    const sizes = new ResizeObserver(() => setHeight(root.offsetHeight + 1));
    sizes.observe(root);
    return () => sizes.disconnect();
  }, [shown]);

  const arrive = (frame: HTMLIFrameElement) => {
    frame.contentWindow?.addEventListener('click', followLink);
    setShown(frame.contentDocument ?? undefined);
    onLoading?.(false);
  };

  return (
    <iframe
      // Another page in the same frame would be a step for the browser's back button.
      key={page}
      title={text.title ?? 'Text'}
      // The app may look in, to measure the text. Never allow scripts beside this: they would reach the app's storage.
      sandbox="allow-same-origin"
      srcDoc={page}
      onLoad={({ currentTarget }) => arrive(currentTarget)}
      style={{ width: '100%', border: 0, ...(fitsText ? { height } : { flex: 1 }) }}
    />
  );
}
