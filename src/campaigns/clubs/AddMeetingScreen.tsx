import { useId, useState } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { useI18n } from '../../core/i18n';
import type { ParamsOf, ScreenProps } from '../../core/navigation';
import { systemAlert } from '../../platform/alert';
import { useOpenedAt, useSubmit, useTimeout } from '../../ui/hooks';
import { Icon } from '../../ui/Icon';
import { LOOK } from '../../ui/look';
import { Redirect } from '../../ui/Redirect';
import { useIsInFront } from '../../ui/screenShown';
import { VeloraText } from '../../ui/text';
import { COLOR, TOUCH_SIZE } from '../../ui/tokens';
import { CampaignForm } from '../shared/CampaignForm';
import { workerSession } from '../shared/centre';
import { addressOf, photoKey, usePickedPhoto } from '../shared/photo';
import { SuccessScreen50Years } from '../shared/SuccessScreen50Years';
import { toClubList } from '../shared/wayBack';
import { MEETING_SECTIONS, meetingValues, missingIn } from './meeting';
import { MeetingField } from './MeetingField';
import { correctMeeting, meetingsOf, recordMeeting } from './requests';

/** A second tap on NEXT would fall on the button that has taken its place. */
const SECOND_TAP_MS = 500;

/** Records a club's meeting in two steps, or corrects today's. */
export function AddMeetingScreen({ route }: ScreenProps<'AddMeetingScreen'>) {
  const { clubId, sakhi_club, ...stored } = route.params ?? {};
  return sakhi_club ? <MeetingForm clubId={clubId} sakhi_club={sakhi_club} {...stored} /> : <Redirect to={toClubList} />;
}

function MeetingForm({ clubId, sakhi_club, editData, groupPhotoBase64 }: ParamsOf<'AddMeetingScreen'>) {
  const { t } = useI18n();
  const formId = useId();
  const openedAt = useOpenedAt();
  const baseline = meetingValues(editData);
  const [values, setValues] = useState(baseline);
  const [step, setStep] = useState(0);
  const [isStepping, setStepping] = useState(false);
  useTimeout(() => setStepping(false), SECOND_TAP_MS, isStepping);
  const [hasPassedFirst, setPassedFirst] = useState(false);
  const [unfolded, unfold] = useState<string>();
  const { picked, picking, browse } = usePickedPhoto('maa_sakhi_club', clubId);

  const isInFront = useIsInFront();
  async function prepare() {
    try {
      const [session, group_photo_path = ''] = await Promise.all([workerSession(), photoKey(picked, values.group_photo_path)]);
      return { session, entered: { ...values, group_photo_path } };
    } catch (fault) {
      // Elsewhere it wouldn't say what it is about.
      if (isInFront()) systemAlert('Error', 'Something went wrong');
      throw fault;
    }
  }
  const save = async () => {
    if (editData) await correctMeeting(editData, clubId, prepare());
    else await recordMeeting(await prepare(), clubId, { formId, openedAt });
    return true;
  };
  const { submit, isSending, isDone } = useSubmit(save, {
    about: sakhi_club.sakhi_club_name || t('Maa Sakhi Club Meeting'),
    part: meetingsOf(clubId),
  });

  const missing = missingIn(step, values, Boolean(picked));
  const isChanged = Boolean(picked) || JSON.stringify(values) !== JSON.stringify(baseline);

  const press = () => {
    if (missing.length > 0) return systemAlert('Required Fields Missing', missing.map(t).join('\n'));
    if (step === 1) return void submit();
    setPassedFirst(true);
    setStepping(true);
    return setStep(1);
  };
  const button = {
    text: step === 0 ? 'NEXT' : editData ? 'UPDATE' : 'SUBMIT',
    enabled: !isDone && !isStepping && missing.length === 0 && (step === 0 || isChanged),
    busy: isSending,
    onPress: press,
  };

  const steps = (
    <View role="tablist" style={styles.steps}>
      {MEETING_SECTIONS.map(({ title }, index) => (
        <Pressable
          key={title}
          role="tab"
          aria-selected={index === step}
          disabled={index > step}
          onPress={() => setStep(index)}
          style={[styles.step, index === step && styles.currentStep]}
        >
          {index === 0 && hasPassedFirst && <Icon name="check-circle" size={18} color={COLOR.SUCCESS_GREEN} />}
          <VeloraText style={[LOOK.label, index === step && styles.currentText]}>{title}</VeloraText>
        </Pressable>
      ))}
    </View>
  );

  return (
    // Each step starts at its top.
    <CampaignForm key={step} title="Maa Sakhi Club Meeting" above={steps} button={button}>
      {MEETING_SECTIONS[step].rows.map(row => (
        <MeetingField
          key={row.field}
          row={row}
          values={values}
          change={edit => setValues(held => ({ ...held, ...edit }))}
          formedOn={sakhi_club.date_of_formation}
          photo={{ uri: picked?.uri ?? addressOf(groupPhotoBase64), loading: picking, onBrowse: browse }}
          unfolded={unfolded}
          unfold={unfold}
        />
      ))}
      {isDone && <SuccessScreen50Years closesTo="MaaSakhiClub" />}
    </CampaignForm>
  );
}

const styles = StyleSheet.create({
  steps: { flexDirection: 'row', marginHorizontal: 16 },
  step: {
    flex: 1,
    minHeight: TOUCH_SIZE,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 6,
    borderBottomWidth: 3,
    borderBottomColor: COLOR.MERCURY_SOLID,
  },
  currentStep: { borderBottomColor: COLOR.PRIMARY },
  currentText: { color: COLOR.PRIMARY },
});
