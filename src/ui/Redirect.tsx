import { useEffect, useEffectEvent } from 'react';

/** Stands in for a screen that a message has opened without its record, and leads on. */
export function Redirect({ to }: { to: () => void }) {
  const leave = useEffectEvent(to);
  useEffect(() => {
    // The navigator takes no move while it is still opening this screen.
    const timer = setTimeout(() => leave());
    return () => clearTimeout(timer);
  }, []);
  return null;
}
