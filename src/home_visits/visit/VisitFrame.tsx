import type { ReactNode, Ref } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { useI18n } from '../../core/i18n';
import { useBackButton } from '../../core/navigation';
import { BottomButton } from '../../ui/frames';
import { Header } from '../../ui/headers';
import { LoaderData } from '../../ui/loaders';
import { LOOK } from '../../ui/look';
import { Screen } from '../../ui/Screen';
import { CustomText, VeloraText } from '../../ui/text';
import { COLOR } from '../../ui/tokens';

interface Props {
  name?: string | null;
  stageTitle?: string;
  remarks?: string;
  isBusy: boolean;
  button: string;
  isDisabled?: boolean;
  onPress: () => void;
  scrollRef?: Ref<ScrollView>;
  children: ReactNode;
}

/** What both steps of a visit share: whose visit it is, its stage with the service's remark, and the button at the foot. */
export function VisitFrame({ name, stageTitle, remarks, isBusy, button, isDisabled, onPress, scrollRef, children }: Props) {
  const { t } = useI18n();
  useBackButton();
  return (
    <Screen>
      <Header
        hasBackButton
        customTitle={
          <CustomText role="heading" numberOfLines={2} style={styles.title}>
            {`${t('Home Visit')} - ${name ?? ''}`}
          </CustomText>
        }
      />
      <View style={styles.spinnerPlace}>
        <View style={styles.spinner}>{isBusy && <LoaderData />}</View>
      </View>
      <ScrollView ref={scrollRef} keyboardShouldPersistTaps="handled" contentContainerStyle={styles.content}>
        <View style={styles.remarks}>
          {!!stageTitle && <VeloraText style={LOOK.heading}>{stageTitle}</VeloraText>}
          <VeloraText style={LOOK.text}>{remarks ?? ''}</VeloraText>
        </View>
        {children}
      </ScrollView>
      <BottomButton holdsNothing text={button} isDisable={isDisabled} onPress={onPress} />
    </Screen>
  );
}

const styles = StyleSheet.create({
  title: { ...LOOK.heading, color: COLOR.WHITE, textAlign: 'center' },
  // Takes no room, so that nothing jumps when the reply comes.
  spinnerPlace: { zIndex: 1 },
  spinner: { position: 'absolute', top: 2, alignSelf: 'center' },
  content: { padding: 16, paddingTop: 24 },
  remarks: { gap: 4, marginBottom: 16, padding: 14, borderRadius: 12, backgroundColor: COLOR.VERYLIGHTPINK },
});
