import type { ReactNode } from 'react';
import { HeaderNew } from '../../ui/headers';
import { useLoad } from '../../ui/hooks';
import { EmptyList } from '../../ui/lists';
import { FullScreenLoader } from '../../ui/loaders';
import { Screen } from '../../ui/Screen';
import { COLOR } from '../../ui/tokens';
import { registrationDraft, type RegistrationDraft } from '../draft';

interface Props {
  title: string;
  /** Runs in place of going back. */
  onArrow?: (draft: RegistrationDraft) => void;
  children: (draft: RegistrationDraft) => ReactNode;
}

/** The frame of a form that stands on the draft, which it reads once. */
export function DraftScreen({ title, onArrow, children }: Props) {
  const { data: draft = {}, isLoading } = useLoad(registrationDraft.read, { on: 'mount' });

  return (
    <Screen backgroundColor={COLOR.NEW_BLUE_LIGHT} barColor={COLOR.NEW_BLUE_LIGHT} barStyle="dark">
      <HeaderNew title={title} hasBackButton backHandler={onArrow && (() => onArrow(draft))} />
      {Object.keys(draft).length > 0 ? children(draft) : isLoading ? <FullScreenLoader /> : <EmptyList text="No data found" fills />}
    </Screen>
  );
}
