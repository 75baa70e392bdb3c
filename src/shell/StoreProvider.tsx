import type { ReactNode } from 'react';
import { CaptureHost } from '../identity';
import { VeloraOverlay } from '../ui/headers';
import { LangSelect } from '../ui/language';
import { GlobalMessageBox, GlobalNetworkIndicator } from '../ui/messages';
import { ToastHost } from '../ui/toast';

/** Everything that lies above the screens whatever is shown. */
export const StoreProvider = ({ children }: { children: ReactNode }) => (
  <>
    {children}
    <GlobalNetworkIndicator />
    <GlobalMessageBox />
    <VeloraOverlay />
    <LangSelect />
    <CaptureHost />
    <ToastHost />
  </>
);
