import type { ReactNode, Ref } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { AppBar, BottomButton } from '../../ui/frames';
import { useEntriesRest } from '../../ui/hooks';
import { LOOK } from '../../ui/look';
import { VeloraText } from '../../ui/text';
import { COLOR, FONT_FAMILY, FONT_SIZE } from '../../ui/tokens';

interface Props {
  /** Stands beside the back arrow. */
  title?: string;
  onBack: () => void;
  picture?: ReactNode;
  heading?: string;
  lead?: string;
  children?: ReactNode;
  /** Stays in view like the button. */
  aboveButton?: ReactNode;
  button: { text?: string; onPress?: () => void; disabled?: boolean; /** While it is enabled. */ color?: string };
  scroller?: Ref<ScrollView>;
}

/**
 * One step of a road: a back arrow, what it asks, and its button, which stays in reach and rests with the entries. It fills its
 * `Screen` or modal.
 */
export function StepPage({ title = '', onBack, picture, heading, lead, children, aboveButton, button, scroller }: Props) {
  const rests = useEntriesRest();
  return (
    <>
      <AppBar title={title} onBackArrowPress={onBack} />
      <ScrollView
        ref={scroller}
        contentContainerStyle={styles.column}
        keyboardShouldPersistTaps="handled"
        showsVerticalScrollIndicator={false}
      >
        {picture && <View style={styles.picture}>{picture}</View>}
        {!!heading && (
          <View style={styles.words}>
            <VeloraText role="heading" style={[styles.heading, !!picture && styles.centred]}>
              {heading}
            </VeloraText>
            {!!lead && <VeloraText style={[styles.lead, !!picture && styles.centred]}>{lead}</VeloraText>}
          </View>
        )}
        <View style={styles.entries}>{children}</View>
      </ScrollView>
      {aboveButton}
      <BottomButton
        text={button.text ?? 'PROCEED'}
        onPress={button.onPress}
        isDisable={button.disabled || rests}
        customStyle={!!button.color && { backgroundColor: button.color }}
      />
    </>
  );
}

const styles = StyleSheet.create({
  entries: { gap: 12 },
  column: { gap: 12, paddingHorizontal: 20, paddingBottom: 16 },
  picture: { alignItems: 'center' },
  words: { gap: 4, marginBottom: 4 },
  heading: { fontFamily: FONT_FAMILY.POPPINSSEMIBOLD, fontSize: FONT_SIZE.f18, color: COLOR.BLACK2 },
  lead: { ...LOOK.text, color: COLOR.STEEL_GREY },
  centred: { textAlign: 'center' },
});
