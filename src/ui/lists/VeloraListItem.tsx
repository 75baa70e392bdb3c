import { useState, type ReactNode } from 'react';
import { StyleSheet, TouchableOpacity, View, type StyleProp, type ViewStyle } from 'react-native';
import { useTimeout } from '../hooks/useTimeout';
import { Spinner } from '../loaders';
import { LeftBadge, LeftPart } from './parts';
import { askForProfile, type ProfileOnPress } from './profileOnPress';

interface Props<Item> extends ProfileOnPress<Item> {
  titleText?: string;
  leftIcon?: ReactNode;
  leftComponent?: ReactNode;
  rightComponent?: ReactNode;
  bottomComponent?: ReactNode;
  onItemClick?: () => void;
  customStyle?: StyleProp<ViewStyle>;
  /** Laid over the style of the box around `rightComponent`. */
  customStyleBox?: StyleProp<ViewStyle>;
}

/** Checkboxes and radios of a long list are costly to draw, so they come a moment after their rows. */
const RIGHT_DELAY_MS = 300;

function RightBox({ children, style }: { children: ReactNode; style?: StyleProp<ViewStyle> }) {
  const [isReady, setIsReady] = useState(false);
  useTimeout(() => setIsReady(true), RIGHT_DELAY_MS);
  return <View style={[styles.right, style]}>{isReady ? children : <Spinner size="small" style={styles.spinner} />}</View>;
}

/** A flat row with a line under it. */
export function VeloraListItem<Item extends object>({
  titleText,
  leftIcon,
  leftComponent,
  rightComponent,
  bottomComponent,
  onItemClick,
  customStyle,
  customStyleBox,
  ...profile
}: Props<Item>) {
  const content = (
    <>
      {leftIcon && <LeftBadge>{leftIcon}</LeftBadge>}
      <View style={styles.content}>
        <View style={styles.line}>
          <LeftPart component={leftComponent} title={titleText} />
          {rightComponent && <RightBox style={customStyleBox}>{rightComponent}</RightBox>}
        </View>
        {bottomComponent}
      </View>
    </>
  );

  // Inside a disabled touchable, a screen reader would call the row's own buttons disabled too.
  if (!(onItemClick || profile.getMoreInfo)) return <View style={[styles.row, customStyle]}>{content}</View>;
  return (
    <TouchableOpacity
      accessibilityRole="link"
      activeOpacity={0.85}
      onPress={() => {
        askForProfile(profile);
        onItemClick?.();
      }}
      style={[styles.row, customStyle]}
    >
      {content}
    </TouchableOpacity>
  );
}

const styles = StyleSheet.create({
  row: { width: '100%', flexDirection: 'row', alignItems: 'center', gap: 12, paddingHorizontal: 16 },
  content: { flex: 1, paddingVertical: 10, borderBottomWidth: 1, borderColor: 'rgba(0, 0, 0, 0.1)' },
  line: { minHeight: 44, flexDirection: 'row', alignItems: 'center' },
  right: { width: '38%', flexDirection: 'row', alignItems: 'center', justifyContent: 'flex-end' },
  spinner: { width: 80 },
});
