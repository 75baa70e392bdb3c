import { useEffectEvent, useLayoutEffect, useRef, useState } from 'react';

/**
 * For a press that hands on what was entered before it. A busy phone passes several touches on before it draws again, and only
 * then does a component know of them all: so `act` runs with the next drawing, as it is there. Where the component closes
 * instead, it runs as that goes.
 */
export function useNextDrawing<Given extends unknown[]>(act: (...given: Given) => void): (...given: Given) => void {
  const [drawn, draw] = useState({});
  const due = useRef<Given>(undefined);
  const isClosed = useRef(false);
  const actNow = useEffectEvent(() => {
    const given = due.current;
    due.current = undefined;
    if (given) act(...given);
  });
  useLayoutEffect(() => actNow(), [drawn]);
  useLayoutEffect(() => {
    isClosed.current = false;
    return () => {
      isClosed.current = true;
      actNow();
    };
  }, []);

  return (...given) => {
    if (isClosed.current) return act(...given);
    due.current = given;
    draw({});
  };
}
