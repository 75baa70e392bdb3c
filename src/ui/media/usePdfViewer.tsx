import { useState } from 'react';
import { openInViewerApp } from '../../platform/viewerApp';
import { AppBar, CustomModal } from '../frames';
import { COLOR } from '../tokens';
import { PdfView } from './PdfView';

/**
 * Opens a stored PDF in the phone's viewer, and where there are no other apps in a view of our own: draw `viewer`
 * anywhere in the screen.
 */
export function usePdfViewer(title: string, onNoViewer: () => void) {
  const [uri, setUri] = useState<string>();
  const close = () => setUri(undefined);
  const fail = () => {
    close();
    onNoViewer();
  };

  return {
    openPdf: (file: string) => (openInViewerApp ? void openInViewerApp(file, 'application/pdf').catch(fail) : setUri(file)),
    viewer: uri ? (
      <CustomModal backdrop={COLOR.WHITE} onRequestClose={close}>
        <AppBar title={title} onBackArrowPress={close} />
        <PdfView source={{ uri }} onFailure={fail} />
      </CustomModal>
    ) : null,
  };
}
