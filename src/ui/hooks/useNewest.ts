import { useLayoutEffect, useRef, useState } from 'react';

/**
 * For a widget that works its next value out from the one before. A busy phone passes several touches on before it draws again:
 * `change` knows what the touch before has made of the value.
 */
export function useNewest<Value>(value: Value, tell: (value: Value) => void): (change: (held: Value) => Value) => void {
  const newest = useRef(value);
  const [told, setTold] = useState({});
  // Also where the caller has left everything as it was.
  useLayoutEffect(() => {
    newest.current = value;
  }, [value, told]);

  return change => {
    newest.current = change(newest.current);
    tell(newest.current);
    setTold({});
  };
}
