import type { ReactNode } from 'react';
import { StyleSheet, TouchableOpacity, View, type ColorValue, type StyleProp, type ViewStyle } from 'react-native';
import { VeloraText } from '../text';
import { COLOR, FONT_FAMILY, FONT_SIZE } from '../tokens';
import { LeftBadge, LeftPart } from './parts';
import { askForProfile, type ProfileOnPress } from './profileOnPress';

interface Props<Item> extends ProfileOnPress<Item> {
  titleText?: string;
  leftIcon?: ReactNode;
  leftComponent?: ReactNode;
  rightComponent?: ReactNode;
  bottomComponent?: ReactNode;
  onItemClick?: () => void;
  disabled?: boolean;
  backgroundColor?: ColorValue;
  borderColor?: ColorValue;
  borderWidth?: number;
  customStyle?: StyleProp<ViewStyle>;
}

/** A raised row of a beneficiary list. It says when the beneficiary's account is still being created. */
export function VeloraItemBeneficiaryList<Item extends object>({
  titleText,
  leftIcon,
  leftComponent,
  rightComponent,
  bottomComponent,
  onItemClick,
  disabled = false,
  backgroundColor = COLOR.WHITE,
  borderColor,
  borderWidth = 0,
  customStyle,
  ...profile
}: Props<Item>) {
  const isPending = (profile.item as { transaction_status?: string } | undefined)?.transaction_status === 'pending';
  const look = [styles.card, { backgroundColor, borderColor, borderWidth }, customStyle];
  const content = (
    <>
      {isPending && (
        <View style={styles.pending}>
          <VeloraText style={styles.pendingText}>Creation of beneficiary account is in process</VeloraText>
        </View>
      )}
      {leftIcon && <LeftBadge>{leftIcon}</LeftBadge>}
      <View style={[styles.main, !!bottomComponent && styles.mainAboveBottom]}>
        <LeftPart component={leftComponent} title={titleText} />
        {rightComponent}
      </View>
      {bottomComponent}
    </>
  );

  // Inside a disabled touchable, a screen reader would call the row's own buttons disabled too.
  if (disabled || !(onItemClick || profile.getMoreInfo)) return <View style={look}>{content}</View>;
  return (
    <TouchableOpacity
      // It leads to the person, and may hold buttons, which a button can't.
      accessibilityRole="link"
      activeOpacity={0.85}
      onPress={() => {
        onItemClick?.();
        askForProfile(profile);
      }}
      style={look}
    >
      {content}
    </TouchableOpacity>
  );
}

const styles = StyleSheet.create({
  card: {
    width: '91%',
    minHeight: 92,
    alignSelf: 'center',
    justifyContent: 'center',
    marginVertical: 7,
    borderRadius: 10,
    boxShadow: '0 1px 6px rgba(34, 51, 80, 0.16)',
  },
  pending: {
    alignItems: 'center',
    paddingVertical: 3,
    paddingHorizontal: 10,
    borderTopLeftRadius: 10,
    borderTopRightRadius: 10,
    backgroundColor: '#FFEF98',
  },
  pendingText: { fontFamily: FONT_FAMILY.POPPINSREGULAR, fontSize: FONT_SIZE.f10, color: COLOR.BLACK2 },
  main: { flexGrow: 1, flexDirection: 'row', alignItems: 'center', gap: 8, paddingHorizontal: 12, paddingVertical: 10 },
  mainAboveBottom: { borderRadius: 10, backgroundColor: '#FAFAFA' },
});
