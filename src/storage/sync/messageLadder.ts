const STEPS = [
  'Unable to sync',
  'Ready to sync',
  'Attempted to sync',
  'First Attempt to sync',
  'Second Attempt to sync',
  'Third Attempt to sync',
  'Fourth Attempt to sync',
];

/**
 * The text that a waiting record shows while it is tried again. Every reply that is written back replaces it, so it
 * climbs only over attempts that were never answered.
 */
export function nextMessage(stored: string | null): string {
  if (stored === null) return STEPS[0];
  const step = STEPS.indexOf(stored);
  return (step >= 0 && STEPS[step + 1]) || 'No Response';
}
