import { useState } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import { useI18n } from '../../core/i18n';
import { useStartOfRoad } from '../../core/navigation';
import { appStore, type RootState } from '../../core/store/appStore';
import { apiInfo, releaseOverlay, type ApiInfo } from '../../core/store/userSlice';
import { Direction } from '../direction';
import { BareModal } from '../frames';
import { useTimeout } from '../hooks/useTimeout';
import { Icon, type IconName } from '../Icon';
import { LoaderData } from '../loaders';
import { CustomText } from '../text';
import { COLOR, FONT_FAMILY, FONT_SIZE } from '../tokens';

const SPINNER_MS = 8300;
const SUCCESS_MS = 2000 + 6600;

/** Covers the app while the save that is under way goes on, and tells how it ended, or that it has failed already. */
export function followSave(): void {
  const info = appStore.getState().user.apiInfo;
  if (info.apicall || info.error) appStore.dispatch(apiInfo({ ...info, overLayDisplay: true }));
}

export function closeOverlay(): void {
  releaseOverlay();
  appStore.dispatch(apiInfo({ ...appStore.getState().user.apiInfo, apicall: false, overLayDisplay: false }));
}

export function VeloraOverlay() {
  const info = useSelector((state: RootState) => state.user.apiInfo);
  return info.overLayDisplay ? <Cover info={info} /> : null;
}

/** Lives as long as one overlay, so none of its timers can close a later one. */
function Cover({ info }: { info: ApiInfo }) {
  const [spinning, setSpinning] = useState(true);
  const road = useStartOfRoad();
  // A message's screen isn't covered: she sees the outcome when she returns from there.
  const [ownRoad] = useState(road);
  const succeeded = info.isSuccess === 'dataUpdated' && !info.error;

  useTimeout(() => setSpinning(false), SPINNER_MS);
  useTimeout(closeOverlay, SUCCESS_MS, succeeded);

  return (
    <BareModal transparent visible={road === ownRoad} onRequestClose={() => !spinning && closeOverlay()}>
      <Direction style={styles.layer}>
        <Pressable aria-hidden style={StyleSheet.absoluteFill} onPress={() => !spinning && closeOverlay()} />
        {spinning ? <LoaderData /> : <Outcome info={info} succeeded={succeeded} />}
      </Direction>
    </BareModal>
  );
}

function Outcome({ info, succeeded }: { info: ApiInfo; succeeded: boolean }) {
  const { t } = useI18n();
  if (info.error) {
    return (
      <Box icon="alert-circle" color={COLOR.OUTRAGEOUS_ORANGE} text={`${t('Error')}: ${t(info.errorMsg ?? '')}`}>
        <Pressable role="button" onPress={closeOverlay} style={styles.ok}>
          <CustomText style={styles.okText}>{t('Ok')}</CustomText>
        </Pressable>
      </Box>
    );
  }
  return succeeded ? (
    <Box icon="check-circle" color={COLOR.GREEN} text={t('Details Successfully Updated')} />
  ) : (
    <Box icon="alert" color={COLOR.OUTRAGEOUS_ORANGE} text={`${t('App is taking time to get updates. ')}\n${t('Please try later.')}`} />
  );
}

const Box = (props: { icon: IconName; color: string; text: string; children?: React.ReactNode }) => (
  <View role="alert" style={styles.box}>
    <View style={styles.row}>
      <Icon name={props.icon} color={props.color} />
      <CustomText style={styles.text}>{props.text}</CustomText>
    </View>
    {props.children}
  </View>
);

const styles = StyleSheet.create({
  layer: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  box: {
    minWidth: 210,
    maxWidth: 320,
    padding: 14,
    gap: 12,
    alignItems: 'center',
    borderRadius: 10,
    backgroundColor: COLOR.WILD_SAND,
    boxShadow: '0 4px 16px rgba(34, 51, 80, 0.25)',
  },
  row: { flexDirection: 'row', alignItems: 'center', gap: 10 },
  text: { flexShrink: 1, fontFamily: FONT_FAMILY.POPPINSREGULAR, fontSize: FONT_SIZE.f13, color: COLOR.BLACK2 },
  ok: {
    width: 80,
    minHeight: 44,
    borderRadius: 8,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: COLOR.ROMAN_APPROX,
  },
  okText: { fontFamily: FONT_FAMILY.MONTSERRATSEMIBOLD, fontSize: FONT_SIZE.f14, color: COLOR.WHITE },
});
