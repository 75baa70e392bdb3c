/*
 * Keeps a zoom between 1 and `MAX_ZOOM`, along with the point in the middle of the view as a share
 * of the content's size. `zoomBy` must measure that point before the new width is laid out; the
 * layout effect then scrolls back to it before the browser paints.
 */
import { useLayoutEffect, useRef, useState, type TouchEvent } from 'react';

export const MAX_ZOOM = 4;

const spread = ({ touches }: TouchEvent) =>
  touches.length === 2 ? Math.hypot(touches[0].clientX - touches[1].clientX, touches[0].clientY - touches[1].clientY) : 0;

/** How many times as wide as its scrolling view a content is, by two fingers or in steps. The middle stays in the middle. */
export function useZoom() {
  const scroller = useRef<HTMLDivElement>(null);
  const [zoom, setZoom] = useState(1);
  const middle = useRef({ x: 0, y: 0 });
  const fingers = useRef(0);

  function zoomBy(factor: number) {
    const view = scroller.current!;
    middle.current = {
      x: (view.scrollLeft + view.clientWidth / 2) / view.scrollWidth,
      y: (view.scrollTop + view.clientHeight / 2) / view.scrollHeight,
    };
    setZoom(before => Math.min(Math.max(before * factor, 1), MAX_ZOOM));
  }

  // On mount the middle is 0, and the browser clamps the negative target to the top left corner.
  useLayoutEffect(() => {
    const view = scroller.current!;
    const { x, y } = middle.current;
    view.scrollTo(x * view.scrollWidth - view.clientWidth / 2, y * view.scrollHeight - view.clientHeight / 2);
  }, [zoom]);

  const pinch = {
    onTouchStart: (event: TouchEvent) => void (fingers.current = spread(event)),
    onTouchMove(event: TouchEvent) {
      // Each move is measured against the last: 100 pixels apart, then 120, zooms by 1.2. Zero
      // means there aren't two fingers.
      if (fingers.current && spread(event)) zoomBy(spread(event) / fingers.current);
      fingers.current = spread(event);
    },
  };

  return { scroller, zoom, zoomBy, pinch };
}
