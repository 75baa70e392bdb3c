import dayjs from 'dayjs';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { translate, useI18n } from '../../core/i18n';
import { dataOf, holds, isOutage, nextCorrects, ONE_AT_MOST, postSave, postSealed } from '../../core/request';
import { sessionIds } from '../../core/sessionIds';
import { showError, showToast } from '../../core/toast';
import { useLoad, useSubmit } from '../../ui/hooks';
import { Icon } from '../../ui/Icon';
import { Spinner } from '../../ui/loaders';
import { LOOK } from '../../ui/look';
import { CustomText } from '../../ui/text';
import { COLOR } from '../../ui/tokens';
import { CampaignForm } from '../shared/CampaignForm';
import { workerSession } from '../shared/centre';
import { addressOf, photoKey, usePickedPhoto, useStoredPhoto } from '../shared/photo';
import { PhotoCard } from '../shared/PhotoCard';
import { SuccessScreen50Years } from '../shared/SuccessScreen50Years';
import { dayOf, recordIn, type DayActivity, type DayRecord } from './activity';

async function loadToday({ api, dateKeys, lang }: Pick<DayActivity<never>, 'api' | 'dateKeys' | 'lang'>) {
  const dates = Object.fromEntries(dateKeys.map(key => [key, dayOf(dayjs())]));
  return { record: recordIn(dataOf(await postSealed(api.list, { awc_id: sessionIds().awc_id, ...dates }, { lang }), [])) };
}

/** One of the day's activities: shows the centre's record of today, and saves or updates it. */
export function DayRecordScreen<Values>({ activity }: { activity: DayActivity<Values> }) {
  const { Fields, photoName } = activity;
  const { t } = useI18n();
  const today = useLoad(() => loadToday(activity), { part: activity.title, onFault: activity.silentLoad ? undefined : showError });
  const isLoaded = today.data !== undefined && today.fault === undefined;
  const record = today.data?.record;
  // What is entered before would take the place of a record that she hasn't seen. After a failure the screen's foot asks again.
  const [isKnown, setKnown] = useState(false);
  if (!isKnown && today.isCurrent) setKnown(true);

  const [openedOn] = useState(() => dayOf(dayjs()));
  // What she has changed lies over the record, whichever is loaded meanwhile.
  const [edits, setEdits] = useState<Partial<Values>>({});
  const [touched, setTouched] = useState(false);
  const values = { ...activity.valuesOf(record, openedOn), ...edits };
  const change = (edit: Partial<Values>, touches = true) => {
    setEdits(held => ({ ...held, ...edit }));
    setTouched(touches);
  };
  const stored = useStoredPhoto(record?.photo_path);
  const { picked, picking, browse } = usePickedPhoto(photoName ?? '');
  const photo = picked?.uri ?? addressOf(stored.base64);

  const save = async () => {
    const objection = activity.objection?.(values);
    if (objection) {
      showToast({ type: 'error', text: translate(objection) });
      return false;
    }
    const session = await workerSession();
    const photo_path = await photoKey(picked, record?.photo_path);
    const sending = { values, record, session, now: dayjs(), photo_path };
    const body = record ? activity.updateBody(sending) : activity.saveBody(sending);
    const valuesIn = (one: DayRecord) => ({ ...activity.valuesOf(one, dayOf(dayjs())), photo_path: one.photo_path });
    const lookUp = async () => {
      const stored = (await loadToday(activity)).record;
      return stored && holds(valuesIn(stored), valuesIn(body)) ? stored : undefined;
    };
    const over = (stored: DayRecord) => ({ url: activity.api.update, payload: activity.updateBody({ ...sending, record: stored }) });
    const reply = await postSave(record ? activity.api.update : activity.api.save, body, lookUp, {
      lang: activity.lang,
      ...nextCorrects(`${activity.title} ${dayOf(dayjs())}`, over, ONE_AT_MOST),
    });
    // The day may have got its record from somebody else.
    if (reply.error && !isOutage(reply)) void today.reload();
    dataOf(reply);
    return true;
  };
  const { submit, isSending, isDone } = useSubmit(save, { about: t(activity.title), part: activity.title });

  const button = {
    text: record ? 'UPDATE' : 'SUBMIT',
    enabled: !isDone && activity.canSend({ values, record, touched, hasPhoto: Boolean(photo) }),
    busy: isSending,
    onPress: () => submit(),
  };

  return (
    <CampaignForm title={activity.title} isAwaited={!isKnown} button={isLoaded || activity.beforeLoad === 'submit' ? button : undefined}>
      {record && <UpdatedBy by={record.updated_by_type} at={activity.showsProgress && record.updated_at} />}
      <Fields values={values} isUpdate={Boolean(record)} change={change} />
      {photoName && (
        <PhotoCard uri={photo} loading={picking || (stored.loading && !picked)} onBrowse={async () => (await browse()) && change({})} />
      )}
      {(isKnown ? activity.showsProgress && today.isBusy : today.fault === undefined) && <Spinner />}
      {isDone && <SuccessScreen50Years closesTo="FiftyYearsOfAnganwadi" />}
    </CampaignForm>
  );
}

function UpdatedBy({ by, at }: { by?: string; at?: string }) {
  const { t } = useI18n();
  return (
    <View style={styles.updated}>
      <CustomText style={LOOK.note}>{`${t('Updated By:')} ${by ?? ''}`}</CustomText>
      {!!at && (
        <>
          <Icon name="clock-outline" size={16} color={COLOR.STEEL_GREY} />
          <CustomText style={LOOK.note}>{dayjs(at).format('HH:mm:ss')}</CustomText>
        </>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  updated: { flexDirection: 'row', alignItems: 'center', justifyContent: 'flex-end', gap: 6 },
});
