import type { ReactNode } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { useI18n } from '../../core/i18n';
import { useBackButton } from '../../core/navigation';
import { VeloraButton } from '../../ui/buttons';
import { AppBar, BottomBar } from '../../ui/frames';
import { useCounted } from '../../ui/hooks';
import { LoaderData } from '../../ui/loaders';
import { LOOK } from '../../ui/look';
import { Screen } from '../../ui/Screen';
import { CustomText, Star } from '../../ui/text';

interface Props {
  title: string;
  /** Stays in place above the fields. */
  above?: ReactNode;
  /** What the form starts with is still on its way, so it takes no entries. */
  isAwaited?: boolean;
  button?: { text: string; enabled: boolean; busy?: boolean; onPress: () => void };
  children: ReactNode;
}

/** The frame of the campaign's forms: a title, the fields, and one button at the foot. */
export function CampaignForm({ title, above, isAwaited = false, button, children }: Props) {
  useBackButton();
  useCounted('rests', isAwaited);
  return (
    <Screen>
      <AppBar title={title} />
      {above}
      <ScrollView keyboardShouldPersistTaps="handled">
        <View style={styles.fields}>{children}</View>
      </ScrollView>
      {button && (
        <BottomBar inRow>
          <VeloraButton
            text={button.text}
            isDisable={!button.enabled || button.busy}
            onPress={button.onPress}
            customStyle={styles.button}
          />
          {button.busy && <LoaderData />}
        </BottomBar>
      )}
    </Screen>
  );
}

export function Heading({ text, mandate }: { text: string; mandate?: boolean }) {
  const { t } = useI18n();
  return (
    <CustomText role="heading" style={styles.heading}>
      {t(text)}
      {mandate && <Star />}
    </CustomText>
  );
}

const styles = StyleSheet.create({
  fields: { gap: 16, padding: 16 },
  button: { flex: 1, marginHorizontal: 0 },
  heading: { ...LOOK.heading, marginTop: 4 },
});
