import { Image } from 'expo-image';
import { useI18n } from '../core/i18n';
import { appImages } from './images';

export function ProductLogo({ size }: { size: number }) {
  const { t } = useI18n();
  return <Image source={appImages.APP_LOGO} alt={t('Velora Zovorad')} contentFit="contain" style={{ width: size, height: size }} />;
}
