import type { PDFPageProxy } from 'pdfjs-dist/legacy/build/pdf.mjs';
import { useEffect, useRef, useState } from 'react';

/** More would exhaust a cheap phone's memory. */
const MAX_PIXELS_WIDE = 2048;

/** A page keeps its place always, and its pixels only while it is in view. */
export function PdfPage({ page, zoom, label }: { page: PDFPageProxy; zoom: number; label: string }) {
  const sheet = useRef<HTMLDivElement>(null);
  const [isInView, setInView] = useState(false);
  const { width, height } = page.getViewport({ scale: 1 });
  // A pinch draws anew in steps only.
  const sharpness = Math.ceil(zoom);

  useEffect(() => {
    const watch = new IntersectionObserver(entries => setInView(entries[entries.length - 1].isIntersecting));
    watch.observe(sheet.current!);
    return () => watch.disconnect();
  }, []);

  useEffect(() => {
    const place = sheet.current!;
    if (!isInView) return place.replaceChildren();

    const pixels = Math.min(window.innerWidth * window.devicePixelRatio * sharpness, MAX_PIXELS_WIDE);
    const viewport = page.getViewport({ scale: pixels / width });
    const canvas = Object.assign(document.createElement('canvas'), { width: viewport.width, height: viewport.height });
    canvas.style.cssText = 'position: absolute; width: 100%; height: 100%';
    const drawing = page.render({ canvasContext: canvas.getContext('2d')!, viewport });
    // A page that can't be drawn stays white; the others can still be read.
    drawing.promise.then(() => place.replaceChildren(canvas)).catch(() => undefined);
    return () => drawing.cancel();
  }, [page, width, isInView, sharpness]);

  return (
    <div
      ref={sheet}
      role="img"
      aria-label={label}
      style={{ position: 'relative', aspectRatio: width / height, background: 'white', boxShadow: '0 1px 3px rgba(0, 0, 0, 0.3)' }}
    />
  );
}
