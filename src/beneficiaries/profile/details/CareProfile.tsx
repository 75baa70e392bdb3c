import { useState } from 'react';
import { useIsOnline, useTimeout } from '../../../ui/hooks';
import { LoaderData } from '../../../ui/loaders';
import { Detail, Heading } from '../parts';
import type { Row } from './rows';

const LONGEST_WAIT_MS = 10_000;

export function CareProfile({ rows, isComplete }: { rows: Row[]; isComplete: boolean }) {
  const [hasGivenUp, setGivenUp] = useState(false);
  const isWaiting = useIsOnline() && !isComplete && !hasGivenUp;

  useTimeout(() => setGivenUp(true), LONGEST_WAIT_MS, isWaiting);

  return (
    <>
      <Heading>Care Profile</Heading>
      {rows.map(([label, value]) => (
        <Detail key={label} label={label}>
          {value === '' && isWaiting ? <LoaderData /> : value}
        </Detail>
      ))}
    </>
  );
}
