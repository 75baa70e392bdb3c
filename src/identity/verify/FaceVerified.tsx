import { ResultPage } from '../../ui/results/ResultPage';

/** Says that a face has matched the eKYC photo. It fills its `ModalPage`. */
export const FaceVerified = ({ onDone }: { onDone: () => void }) => (
  <ResultPage
    picture="success"
    title="Face Verification Successful"
    lines={['Face matched with Aadhaar records. You may now continue to access the required services.']}
    button={{ text: 'DONE', onPress: onDone }}
  />
);
