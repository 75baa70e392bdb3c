import { useEffect, useState } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { addToastHost, endToast, toastOfHost, type Toast } from '../../core/toast';
import { Direction } from '../direction';
import { Icon, type IconName } from '../Icon';
import { CustomText } from '../text';
import { COLOR, FONT_FAMILY, FONT_SIZE } from '../tokens';

const LOOKS: Record<Toast['type'], { icon: IconName; color: string; ground: string }> = {
  error: { icon: 'alert-circle', color: COLOR.ALERT_RED, ground: COLOR.QUATERNARY },
  success: { icon: 'check-circle', color: COLOR.GREEN_2, ground: COLOR.PALE_GREEN },
  info: { icon: 'information', color: COLOR.CLOUD_BURST, ground: COLOR.SOFT_LAVENDER_BLUE },
};

export function ToastHost() {
  const [toast, setToast] = useState<Toast | null>(null);
  useEffect(() => {
    const redraw = () => setToast(toastOfHost(redraw));
    return addToastHost(redraw);
  }, []);
  const { top } = useSafeAreaInsets();
  if (!toast) return null;

  const { icon, color, ground } = LOOKS[toast.type];
  return (
    <Direction pointerEvents="box-none" style={[styles.layer, { top: top + 10 }]}>
      <Pressable role="alert" testID="toast" onPress={endToast} style={[styles.card, { borderColor: color, backgroundColor: ground }]}>
        <Icon name={icon} color={color} />
        <View style={styles.texts}>
          {!!toast.title && <CustomText style={styles.title}>{toast.title}</CustomText>}
          {!!toast.text && <CustomText style={styles.text}>{toast.text.trim()}</CustomText>}
        </View>
      </Pressable>
    </Direction>
  );
}

const styles = StyleSheet.create({
  layer: { position: 'absolute', start: 0, end: 0, zIndex: 10000, alignItems: 'center', paddingHorizontal: 16 },
  card: {
    width: '100%',
    maxWidth: 480,
    minHeight: 56,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    paddingHorizontal: 16,
    paddingVertical: 12,
    borderRadius: 10,
    borderWidth: 1,
    boxShadow: '0 4px 14px rgba(34, 51, 80, 0.2)',
  },
  texts: { flex: 1 },
  title: { fontFamily: FONT_FAMILY.POPPINSSEMIBOLD, fontSize: FONT_SIZE.f14, color: COLOR.BLACK2 },
  text: { fontFamily: FONT_FAMILY.POPPINSREGULAR, fontSize: FONT_SIZE.f13, color: COLOR.BLACK2 },
});
