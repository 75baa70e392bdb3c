import { useState } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { shownDay } from '../../core/dates';
import type { ScreenProps } from '../../core/navigation';
import { Api, eachFormAdds, postSupervisionForBytes } from '../../core/request';
import { showError } from '../../core/toast';
import { documentsFolder, writeFile } from '../../platform/files';
import { BottomBar } from '../../ui/frames';
import { useLoad, useOpenedAt, useSubmit } from '../../ui/hooks';
import { appImages } from '../../ui/images';
import { CustomText, VeloraText } from '../../ui/text';
import { COLOR, TOUCH_SIZE } from '../../ui/tokens';
import { loadAssigned } from '../centres/loads';
import { userId } from '../charge';
import {
  ActionButton,
  Card,
  ConfirmationPopUp,
  GREEN,
  Grow,
  Line,
  MovableImage,
  NoData,
  RED,
  ROW,
  Spinner,
  SupervisionScreen,
  TYPE,
  WhoAndWhen,
} from '../kit';
import { saveForSupervision } from '../requests';

const TITLE = 'Verify AWC Photo';

const APPROVAL = { status: 1, text: 'Approve', badge: 'Approved', icon: 'check-circle-outline', color: GREEN } as const;
const REJECTION = { status: 2, text: 'Reject', badge: 'Rejected', icon: 'close-circle-outline', color: RED } as const;
type Decision = typeof APPROVAL | typeof REJECTION;

async function fetchPhoto(key: string | undefined): Promise<string> {
  const bytes = await postSupervisionForBytes(Api.SS_GET_AWC_IMAGE, { key, file_name: '' });
  const uri = `${documentsFolder}image_${Date.now()}.jpg`;
  await writeFile(uri, bytes);
  return uri;
}

async function saveDecision(worker_id: number | undefined, status: Decision['status'], openedAt: number): Promise<void> {
  const isDecided = async () =>
    (await loadAssigned()).some(({ zone_id, verified_status }) => zone_id === worker_id && Number(verified_status) === status);
  // The next day brings another photo of the same centre.
  const way = eachFormAdds(openedAt, `photo of ${worker_id}`);
  await saveForSupervision(Api.SS_LAT_LONG_STATUS_UPDATE, { user_id: userId(), worker_id, status }, isDecided, way);
}

/** The photo with which a centre has opened its day, to be approved or rejected. */
export function VerifyCentrePhoto({ navigation, route: { params } }: ScreenProps<'verifyPhoto'>) {
  const { zone_id, zone_name = '', image_path, awc_open_time, lat, long } = params;
  const height = useWindowDimensions().height * 0.3;
  const photo = useLoad(() => fetchPhoto(image_path), {
    key: image_path,
    enabled: zone_id !== undefined,
    afterSaves: false,
    onFault: showError,
  });
  const [asked, setAsked] = useState<Decision>();
  const [decided, setDecided] = useState<Decision>();
  const openedAt = useOpenedAt();
  const { submit, isSending } = useSubmit(
    async (decision: Decision) => {
      await saveDecision(zone_id, decision.status, openedAt);
      setDecided(decision);
      return decision.badge;
    },
    { holdsNothing: true, about: zone_name, success: badge => badge, after: () => navigation.navigate('AWCList') },
  );

  if (zone_id === undefined) return <NoData title={TITLE} />;
  return (
    <SupervisionScreen title={TITLE}>
      <WhoAndWhen name={zone_name} day={shownDay(awc_open_time?.split('T')[0])} />
      <View style={styles.body}>
        <View style={[styles.photo, { height }]}>
          {photo.isLoading ? <Spinner /> : <MovableImage uri={photo.data} height={height} label="Photo" />}
        </View>
        <Card style={ROW}>
          <Line>
            <Coordinate label="Latitude" value={lat} />
            <Coordinate label="Longitude" value={long} />
          </Line>
        </Card>
      </View>
      <BottomBar holdsNothing>
        {decided ? (
          <View style={[styles.badge, { borderColor: decided.color }]}>
            <VeloraText style={[TYPE.title, { color: decided.color }]}>{decided.badge}</VeloraText>
          </View>
        ) : (
          <Line>
            {[APPROVAL, REJECTION].map(one => (
              <ActionButton
                key={one.status}
                grows
                text={one.text}
                icon={one.icon}
                color={one.color}
                disabled={isSending}
                onPress={() => setAsked(one)}
              />
            ))}
          </Line>
        )}
      </BottomBar>
      {asked && (
        <ConfirmationPopUp
          picture={appImages.beneficiaryDeceased}
          question="Once you approved you can't change it later."
          onYes={() => submit(asked)}
          onClose={() => setAsked(undefined)}
        />
      )}
    </SupervisionScreen>
  );
}

const Coordinate = ({ label, value }: { label: string; value: number | string | null | undefined }) => (
  <Grow>
    <VeloraText style={TYPE.text}>{label}</VeloraText>
    <CustomText style={TYPE.title}>{value}</CustomText>
  </Grow>
);

const styles = StyleSheet.create({
  body: { flex: 1, gap: 8 },
  photo: { overflow: 'hidden', backgroundColor: COLOR.MERCURY_SOLID },
  badge: { minHeight: TOUCH_SIZE, alignItems: 'center', justifyContent: 'center', borderWidth: 1, borderRadius: TOUCH_SIZE / 2 },
});
