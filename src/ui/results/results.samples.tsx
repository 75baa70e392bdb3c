/*
 * Shows the result page in its success and error forms, inside a frame with a button that does
 * nothing.
 */
import { View } from 'react-native';
import { COLOR } from '../tokens';
import { ResultPage, type ResultProps } from './ResultPage';

/**
 * The page fills its container, so the frame sets a height of 420.
 */
const Frame = (result: ResultProps) => (
  <View style={{ height: 420, backgroundColor: COLOR.WHITE }}>
    <ResultPage {...result} button={{ text: 'OK', onPress: () => undefined }} />
  </View>
);

export const Success = () => <Frame picture="success" title={['e-KYC completed', 'successfully']} />;

export const Failure = () => <Frame picture="error" title="Invalid age" lines={['Please check and try again.']} />;
