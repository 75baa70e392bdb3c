import type { ReactNode } from 'react';
import { LangSelect } from '../ui/language';
import { ToastHost } from '../ui/toast';

/** Everything that lies above the screens whatever is shown. */
export const StoreProvider = ({ children }: { children: ReactNode }) => (
  <>
    {children}
    <LangSelect />
    <ToastHost />
  </>
);
