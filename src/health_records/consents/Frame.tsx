import type { ReactNode } from 'react';
import { useBackButton } from '../../core/navigation';
import { AppBar } from '../../ui/frames';
import { Screen } from '../../ui/Screen';
import { COLOR } from '../../ui/tokens';
import { Page } from '../parts';

interface Props {
  /** Shown as it is given. */
  title: string | undefined;
  children: ReactNode;
  /** Stays in reach below what scrolls. */
  foot?: ReactNode;
}

/** Around every screen of consents and records. */
export function Frame({ title, children, foot }: Props) {
  useBackButton();
  return (
    <Screen backgroundColor={COLOR.WILD_SAND} barColor={COLOR.WHITE} barStyle="dark">
      <AppBar title={title ?? ''} asWritten />
      <Page>{children}</Page>
      {foot}
    </Screen>
  );
}
