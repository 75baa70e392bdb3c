import { useEffect } from 'react';
import { backTo } from '../shared/wayBack';

/** Stands in for a screen that a message has opened without its record. */
export function ToClubList() {
  useEffect(() => {
    // The navigator takes no move while it is still opening this screen.
    const timer = setTimeout(() => backTo('MaaSakhiClub'));
    return () => clearTimeout(timer);
  }, []);
  return null;
}
