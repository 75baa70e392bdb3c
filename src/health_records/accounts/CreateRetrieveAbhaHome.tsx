import { Image, ImageBackground } from 'expo-image';
import { useState, type ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { useI18n } from '../../core/i18n';
import { useBackButton, type ScreenProps } from '../../core/navigation';
import { NOT_OFFLINE } from '../../core/offline';
import { systemAlert } from '../../platform/alert';
import { refreshPerson } from '../../storage/cache/lists';
import { CategoryIcon } from '../../ui/CategoryIcon';
import { CardDialog } from '../../ui/choices';
import { AppBar } from '../../ui/frames';
import { useIsOnline, useSubmit } from '../../ui/hooks';
import { appImages, screenPictures } from '../../ui/images';
import { FullScreenLoader } from '../../ui/loaders';
import { LOOK } from '../../ui/look';
import { Screen } from '../../ui/Screen';
import { VeloraText } from '../../ui/text';
import { COLOR } from '../../ui/tokens';
import { OnwardLink, Card, Page } from '../parts';
import { useLiveRecord } from './useLiveRecord';

/** Whose Aadhaar a child's account is to stand on: its own, which is recorded first, or a parent's. */
export function CreateRetrieveAbhaHome({ navigation, route: { params } }: ScreenProps<'CreateRetrieveAbhaHome'>) {
  const child = useLiveRecord(params.beneficiary);
  const isOnline = useIsOnline();
  const [isAsking, setAsking] = useState(false);
  useBackButton();

  const updateAadhaar = () => {
    if (!isOnline) return systemAlert(NOT_OFFLINE);
    if (child) navigation.navigate('VerifyChildAadhaar', { beneficiary: child });
  };
  const { submit: goOn, isSending } = useSubmit(
    async () => {
      // The child may have got its own number meanwhile; with an older record the parent's would be used and posted back.
      if (child && isOnline && !(await refreshPerson(child.beneficiary_type, child.id))) throw new Error('Network is not reachable.');
    },
    { savesNothing: true, holdsNothing: true, after: () => setAsking(true), reopens: 'atOnce' },
  );
  const close = (proceeds: boolean) => {
    setAsking(false);
    if (proceeds && child) navigation.navigate('CreateRetrieveAbha', { item: child });
  };

  return (
    <Screen backgroundColor={COLOR.WILD_SAND}>
      <ImageBackground source={appImages.BLUE_BACKGROUND} contentFit="cover" style={styles.head}>
        <AppBar title="Create/Retrieve ABHA" backgroundColor="transparent" />
        <Image source={screenPictures.motherWithChild} alt="" contentFit="contain" style={styles.picture} />
      </ImageBackground>
      <View style={styles.choices}>
        <Page>
          <Way
            icon="children_6m_3y"
            title="Child's Aadhaar"
            tag="RECOMMENDED"
            text="If the child has his/her own Aadhaar number, it is recommended to update Child’s Aadhaar number in the profile before proceeding with ABHA Creation"
          >
            <OnwardLink text="Update Aadhaar" onPress={updateAadhaar} />
          </Way>
          <Way
            icon="lactating_mother"
            title="Baal ABHA using Parent’s Aadhaar"
            text="In case child’s Aadhaar number is not available, the parent's or guardian's Aadhaar is used to create the Child's ABHA, which is known as Baal ABHA"
          >
            <OnwardLink text="Continue" onPress={() => void goOn()} />
          </Way>
        </Page>
      </View>
      <FullScreenLoader visible={isSending} transparent />
      {isAsking && <AbhaModal onClose={close} />}
    </Screen>
  );
}

const Way = ({ icon, title, tag, text, children }: { icon: string; title: string; tag?: string; text: string; children: ReactNode }) => (
  <Card>
    <View style={styles.titleLine}>
      <CategoryIcon type={icon} color={COLOR.ROMAN_APPROX} />
      <View style={styles.titles}>
        <VeloraText style={styles.title}>{title}</VeloraText>
        {tag && <VeloraText style={styles.tag}>{tag}</VeloraText>}
      </View>
    </View>
    <VeloraText style={LOOK.note}>{text}</VeloraText>
    <View style={styles.foot}>{children}</View>
  </Card>
);

const QUESTION = ['Are you sure you want to', "Create/Retrieve ABHA using parent's", 'Aadhaar number'];

function AbhaModal({ onClose }: { onClose: (proceeds: boolean) => void }) {
  const { t } = useI18n();
  return (
    <CardDialog
      sign="help-circle"
      signColour={COLOR.SUNGLOW}
      title={t('Alert')}
      message={QUESTION.map(line => t(line)).join('\n')}
      buttons={[
        { text: t('PROCEED'), isFilled: true, onPress: () => onClose(true) },
        { text: t('GO BACK'), onPress: () => onClose(false) },
      ]}
    />
  );
}

const styles = StyleSheet.create({
  head: { flex: 2 },
  picture: { flex: 1, margin: 16, marginTop: 0 },
  choices: { flex: 3 },
  titleLine: { flexDirection: 'row', alignItems: 'center', gap: 10 },
  titles: { flex: 1, flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', columnGap: 8 },
  title: { ...LOOK.label, flexShrink: 1 },
  tag: { ...LOOK.note, paddingHorizontal: 8, borderRadius: 10, color: COLOR.WHITE, backgroundColor: COLOR.GREEN_2 },
  foot: { marginVertical: -8 },
});
