import { useLayoutEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { beingStored } from '../../core/storing';
import { onBackButton } from '../../platform/backButton';

/**
 * Takes every press while an entry is being written onto the phone. The screen beneath says that it is at work. The app draws
 * it, and each modal its own, since that lies above the app.
 */
export function Storing() {
  const isStoring = beingStored.useValue() > 0;
  useLayoutEffect(() => (isStoring ? onBackButton(() => true, 'modal') : undefined), [isStoring]);
  return isStoring && <View collapsable={false} style={StyleSheet.absoluteFill} />;
}
