import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { VeloraText } from '../text';
import { COLOR, FONT_FAMILY, FONT_SIZE } from '../tokens';

export const LeftBadge = ({ children }: { children: ReactNode }) => <View style={styles.badge}>{children}</View>;

/** What stands at the start of a row: a component of the caller's, a title, or both. */
export const LeftPart = ({ component, title }: { component?: ReactNode; title?: string }) =>
  title ? (
    <View style={styles.left}>
      {component && <View style={styles.beside}>{component}</View>}
      <VeloraText style={styles.title}>{title}</VeloraText>
    </View>
  ) : (
    <View style={styles.alone}>{component}</View>
  );

const styles = StyleSheet.create({
  badge: {
    width: 44,
    height: 44,
    borderRadius: 22,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: COLOR.VERYLIGHTPINK,
  },
  left: { flex: 1, flexDirection: 'row', alignItems: 'center' },
  alone: { flex: 1 },
  beside: { minWidth: 28 },
  title: { flex: 1, fontFamily: FONT_FAMILY.POPPINSREGULAR, fontSize: FONT_SIZE.f14, color: COLOR.BLACK2 },
});
