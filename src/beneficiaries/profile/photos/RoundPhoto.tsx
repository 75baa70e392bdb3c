import { Image } from 'expo-image';
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { useI18n } from '../../../core/i18n';
import { LoaderData } from '../../../ui/loaders';
import { LOOK } from '../../../ui/look';
import { COLOR } from '../../../ui/tokens';

interface Props {
  address?: string;
  isLoading?: boolean;
  label: string;
  size?: number;
  /** Stands in while there is no photo. */
  children?: ReactNode;
}

export function RoundPhoto({ address, isLoading, label, size = 36, children }: Props) {
  const { t } = useI18n();
  const standIn = isLoading ? <LoaderData /> : children;
  return (
    <View style={[LOOK.disc(size), styles.frame]}>
      {address ? <Image source={address} accessibilityLabel={t(label)} cachePolicy="memory" style={StyleSheet.absoluteFill} /> : standIn}
    </View>
  );
}

const styles = StyleSheet.create({ frame: { overflow: 'hidden', backgroundColor: COLOR.VERYLIGHTPINK } });
