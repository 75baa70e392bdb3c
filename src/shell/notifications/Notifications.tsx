import { useEffect } from 'react';
import { useContextState } from '../../core/store/contextStore';
import { CustomModal } from '../../ui/frames';
import { FullScreenLoader } from '../../ui/loaders';
import { COLOR } from '../../ui/tokens';
import { startMessages } from './messages';
import { isPreparing } from './target';
import { VeloraPushBanner } from './VeloraPushBanner';

/** Receives the back end's messages for as long as the app runs, and draws what comes of them. */
export function Notifications() {
  useEffect(startMessages, []);
  const isFetching = isPreparing.useValue();
  // A request that raises the forced update is never answered.
  const isForceUpdate = useContextState(state => state.isForceUpdate);
  return (
    <>
      <VeloraPushBanner />
      <CustomModal visible={isFetching && !isForceUpdate} transparent animationType="none" backdrop={COLOR.DIMMED}>
        <FullScreenLoader />
      </CustomModal>
    </>
  );
}
