'use dom';

import { toByteArray } from 'base64-js';
import type { DOMProps } from 'expo/dom';
import { getDocument, type PDFPageProxy } from 'pdfjs-dist/legacy/build/pdf.mjs';
// With this module present the reader needs no worker's file, which a page from the phone's disk may not start.
import 'pdfjs-dist/legacy/build/pdf.worker.mjs';
import { useEffect, useEffectEvent, useState, type CSSProperties } from 'react';
import { PdfPage } from './PdfPage';
import { MAX_ZOOM, useZoom } from './useZoom';

/**
 * The page supplies the way to read the document and hears of exactly one outcome while it is
 * mounted: `onLoad` or `onFailure`.
 */
interface Props {
  /** Answers the document as Base64, once. */
  read: () => Promise<string>;
  onLoad: (pages: number) => Promise<void>;
  /**
   * Gets the error as text, whether reading, decoding, opening or fetching a single page went
   * wrong.
   */
  onFailure: (reason: string) => Promise<void>;
  labels: { page: string; zoomIn: string; zoomOut: string };
  dom?: DOMProps;
}

/** All pages of a PDF, one below the other. They are only drawn: links, forms and scripts of the document do nothing. */
export default function PdfPages({ read, onLoad, onFailure, labels }: Props) {
  const [pages, setPages] = useState<PDFPageProxy[]>([]);
  const { scroller, zoom, zoomBy, pinch } = useZoom();

  // base64-js throws when the length isn't a multiple of 4, so line breaks are stripped before
  // decoding.
  const open = useEffectEvent(async () => getDocument({ data: toByteArray((await read()).replace(/\s/g, '')), isEvalSupported: false }));
  const show = useEffectEvent((all: PDFPageProxy[]) => {
    setPages(all);
    void onLoad(all.length);
  });
  const fail = useEffectEvent((error: unknown) => void onFailure(String(error)));

  // Runs once per mount, since effect events see the latest props without being dependencies.
  // pdf.js counts pages from 1, so index 0 asks for page 1. `Promise.all` keeps their order, and
  // one page that can't be had fails the whole document.
  useEffect(() => {
    let isOpen = true;
    const opening = open();
    opening
      .then(task => task.promise)
      .then(pdf => Promise.all(Array.from({ length: pdf.numPages }, (_, index) => pdf.getPage(index + 1))))
      .then(all => isOpen && show(all))
      .catch(error => isOpen && fail(error));
    return () => {
      // From here on neither a late result nor a late error reaches the owner.
      isOpen = false;
      // The task exists only once `read` has answered, so destroying it waits for that. A failed
      // opening has no task to destroy.
      opening.then(task => task.destroy()).catch(() => undefined);
    };
  }, []);

  // `pan-x pan-y` leaves scrolling to the browser and keeps its own pinch zoom from competing with
  // the handlers. A zoom of 1.5 makes the grid 150% wide, and the pages grow in height by their
  // aspect ratio.
  return (
    <div dir="ltr" style={styles.fill}>
      <div ref={scroller} style={{ ...styles.fill, overflow: 'auto', touchAction: 'pan-x pan-y' }} {...pinch}>
        <div style={{ ...styles.pages, width: `${zoom * 100}%` }}>
          {pages.map(page => (
            <PdfPage key={page.pageNumber} page={page} zoom={zoom} label={`${labels.page} ${page.pageNumber} / ${pages.length}`} />
          ))}
        </div>
      </div>
      {pages.length > 0 && (
        <div style={styles.buttons}>
          <ZoomButton sign="−" label={labels.zoomOut} disabled={zoom <= 1} onClick={() => zoomBy(1 / 1.5)} />
          <ZoomButton sign="+" label={labels.zoomIn} disabled={zoom >= MAX_ZOOM} onClick={() => zoomBy(1.5)} />
        </div>
      )}
    </div>
  );
}

const ZoomButton = ({ sign, label, ...button }: { sign: string; label: string; disabled: boolean; onClick: () => void }) => (
  <button aria-label={label} style={{ ...styles.button, opacity: button.disabled ? 0.35 : 1 }} {...button}>
    {sign}
  </button>
);

/**
 * With `border-box` the padding counts within the width; otherwise the pages would be 16 pixels
 * too wide at zoom 1 and scroll sideways.
 */
const styles = {
  fill: { position: 'absolute', inset: 0 },
  pages: { display: 'grid', gap: 8, padding: 8, boxSizing: 'border-box' },
  buttons: { position: 'absolute', right: 12, bottom: 12, display: 'flex', gap: 8 },
  button: { width: 48, height: 48, border: 0, borderRadius: 24, fontSize: 24, color: 'white', background: 'rgba(0, 0, 0, 0.65)' },
} satisfies Record<string, CSSProperties>;
