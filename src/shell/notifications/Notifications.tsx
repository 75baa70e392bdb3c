import { useEffect } from 'react';
import { CustomModal } from '../../ui/frames';
import { FullScreenLoader } from '../../ui/loaders';
import { startMessages } from './messages';
import { isPreparing } from './target';
import { VeloraPushBanner } from './VeloraPushBanner';

/** Receives the back end's messages for as long as the app runs, and draws what comes of them. */
export function Notifications() {
  useEffect(startMessages, []);
  return (
    <>
      <VeloraPushBanner />
      <CustomModal visible={isPreparing.useValue()} transparent animationType="none" backdrop="rgba(0, 0, 0, 0.6)">
        <FullScreenLoader />
      </CustomModal>
    </>
  );
}
