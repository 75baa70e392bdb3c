import dayjs from 'dayjs';
import { Fragment, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { shallowEqual } from 'react-redux';
import { DATE_FORMATS, shownDay } from '../../core/dates';
import { translate } from '../../core/i18n';
import type { ScreenProps } from '../../core/navigation';
import { useSession } from '../../core/sessionIds';
import { showToast } from '../../core/toast';
import { VeloraSwitch } from '../../ui/choices';
import { VeloraInput } from '../../ui/fields';
import { useOpenedAt, useSubmit } from '../../ui/hooks';
import { CampaignForm, Heading } from '../shared/CampaignForm';
import { workerSession } from '../shared/centre';
import { CountBox } from '../shared/CountBox';
import { SuccessScreen50Years } from '../shared/SuccessScreen50Years';
import { CLUB_SECTIONS, clubValues, proposedName, type ClubField, type ClubRow, type ClubValues } from './club';
import { isFormValid, validateField } from './clubChecks';
import { correctClub, registerClub } from './requests';

const KEYBOARDS = { text: 'default', age: 'number-pad', mobile: 'phone-pad' } as const;
const SIDE_BY_SIDE: Partial<Record<ClubField, { flexBasis: `${number}%` }>> = {
  convenor_age: { flexBasis: '28%' },
  convenor_mobile_number: { flexBasis: '60%' },
};

/** Registers a mothers' club, or corrects one. */
export function AddMaaSakhiClubScreen({ route }: ScreenProps<'AddMaaSakhiClubScreen'>) {
  const { clubCount, club_number, editData } = route.params ?? {};
  const stored = editData?.sakhi_club;
  const worker = useSession();
  const [baseline] = useState(() =>
    clubValues(
      stored ?? { sakhi_club_name: proposedName(Number(clubCount) || 0, worker?.awc_name) },
      dayjs().format(DATE_FORMATS.YYYY_MM_DD),
    ),
  );
  const openedAt = useOpenedAt();
  const [values, setValues] = useState(baseline);
  const [touched, setTouched] = useState<Partial<Record<ClubField, boolean>>>({});

  const save = async () => {
    const session = await workerSession().catch(() => null);
    if (!session) {
      showToast({ type: 'error', title: translate('Something went wrong'), text: translate('Please try again') });
      return false;
    }
    await (stored ? correctClub(stored, values, session) : registerClub(values, club_number, session, openedAt));
    return true;
  };
  const { submit, isSending, isDone } = useSubmit(save, { about: values.sakhi_club_name });

  const touch = (field: ClubField, isTouched = true) => setTouched(held => ({ ...held, [field]: isTouched }));
  const change = (edit: Partial<ClubValues>) => setValues(held => ({ ...held, ...edit }));
  const enter = (field: ClubField, value: string | number) => {
    change({ [field]: value });
    touch(field);
  };
  const link = (SHG_linked: boolean) => {
    change(SHG_linked ? { SHG_linked } : { SHG_linked, SHG_name: '' });
    touch('SHG_name', false);
  };

  function input({ field, label, kind, placeholder, mandate }: ClubRow) {
    const frame = { label, mandate, errorMessage: touched[field] && validateField(field, values) };
    switch (kind) {
      case 'date':
        return <VeloraInput {...frame} editable={false} value={shownDay(values.date_of_formation)} />;
      case 'worker':
        return <VeloraInput {...frame} editable={false} value={values.aww_facilitator ?? worker?.name ?? ''} />;
      case 'switch':
        return <VeloraSwitch label={label} options={[1]} value={Number(values.SHG_linked)} setSelected={on => link(on === 1)} />;
      case 'count':
        return (
          <CountBox
            {...frame}
            padded
            min={field === 'founding_members' ? 1 : 0}
            value={Number(values[field])}
            onChange={count => enter(field, count)}
            onBlur={() => touch(field)}
          />
        );
      default:
        return (
          <VeloraInput
            {...frame}
            placeholder={placeholder}
            keyboardType={KEYBOARDS[kind]}
            editable={!(stored && field === 'sakhi_club_name')}
            value={String(values[field])}
            onChangeText={text => enter(field, kind === 'mobile' ? text.replace(/\D/g, '').slice(0, 10) : text)}
          />
        );
    }
  }

  const button = {
    text: stored ? 'UPDATE' : 'SUBMIT',
    enabled: !isDone && isFormValid(values) && !(stored && shallowEqual(values, baseline)),
    busy: isSending,
    onPress: () => submit(),
  };

  return (
    <CampaignForm title="Register Maa Sakhi Club" button={button}>
      {CLUB_SECTIONS.map(({ title, rows }) => (
        <Fragment key={rows[0].field}>
          {title && <Heading text={title} mandate />}
          <View style={styles.rows}>
            {rows
              .filter(({ field }) => field !== 'SHG_name' || values.SHG_linked)
              .map(row => (
                <View key={row.field} style={[styles.row, SIDE_BY_SIDE[row.field]]}>
                  {input(row)}
                </View>
              ))}
          </View>
        </Fragment>
      ))}
      {isDone && <SuccessScreen50Years closesTo="MaaSakhiClub" />}
    </CampaignForm>
  );
}

const styles = StyleSheet.create({
  rows: { flexDirection: 'row', flexWrap: 'wrap', gap: 12 },
  row: { flexBasis: '100%', flexGrow: 1 },
});
