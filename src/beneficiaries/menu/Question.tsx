import { Image } from 'expo-image';
import { StyleSheet } from 'react-native';
import { useI18n } from '../../core/i18n';
import { CardDialog } from '../../ui/choices';

interface Props {
  picture: number;
  title?: string;
  /** Each is translated, and stands on a line of its own. */
  lines: string[];
  no?: string;
  onNo: () => void;
  onYes: () => void;
  /** Lets the back button and a press beside the card close it. */
  onClose?: () => void;
}

/** Asks before somebody leaves a list or returns to it. It is open for as long as it is drawn. */
export function Question({ picture, title = 'Confirmation', lines, no = 'No', onNo, onYes, onClose }: Props) {
  const { t } = useI18n();
  return (
    <CardDialog
      icon={<Image source={picture} contentFit="contain" style={styles.picture} />}
      title={title && t(title)}
      message={lines.map(line => t(line)).join('\n')}
      buttons={[
        { text: t(no), onPress: onNo },
        { text: t('Yes'), isFilled: true, onPress: onYes },
      ]}
      onClose={onClose}
    />
  );
}

const styles = StyleSheet.create({ picture: { width: 96, height: 96 } });
