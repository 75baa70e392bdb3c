import dayjs from 'dayjs';
import { createElement, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { DATE_FORMATS } from '../../../core/dates';
import { appNavigation } from '../../../core/navigation';
import { Api, dataOf, postSealed } from '../../../core/request';
import { sessionIds } from '../../../core/sessionIds';
import { ArrowLink, IconButton } from '../../../ui/buttons';
import { useLoad } from '../../../ui/hooks';
import { LOOK } from '../../../ui/look';
import { CustomText, VeloraText } from '../../../ui/text';
import { COLOR } from '../../../ui/tokens';
import { useToday } from '../../../ui/useToday';
import type { Growth } from '../details/useDetails';
import { extensionView } from '../extensions';
import { Card, Line, TEXT } from '../parts';
import { calendarDay, type Profile } from '../profile';
import { linkLabel, needsReferral, nextStep, skipsTests, statusText, type ReferralStatus } from './rules';

const GUIDELINE_MS = 5000;

const referralsOf = async (beneficiary_id: unknown) =>
  dataOf(await postSealed<ReferralStatus[]>(Api.REFERRAL_STATUS, { beneficiary_id, awc_id: sessionIds().awc_id }), []);

/** Leads the worker to the next step for an undernourished child. */
export function ReferralBlock({ profile, growth = {} }: { profile: Profile; growth: Growth | undefined }) {
  const today = useToday();
  // Asked at every return: else the block would offer a test again that has just begun a referral.
  const { data: entries = [], isBusy } = useLoad(() => referralsOf(profile.record.id), { enabled: profile.wasOnline });
  const [noticed, setNoticed] = useState<ReferralStatus>();
  const samNotice = extensionView('samNotice');
  const child = { ...profile, growth };
  if (!needsReferral(child)) return null;

  const goOn = (entry: ReferralStatus) => {
    setNoticed(undefined);
    const step = nextStep(entry, child, dayjs());
    if (step) appNavigation.open(step);
  };
  const press = (entry: ReferralStatus) => (samNotice && skipsTests(entry, child) ? setNoticed(entry) : goOn(entry));

  return (
    <Card>
      <Line end={<GuidelineButton />}>
        <VeloraText role="heading" style={LOOK.heading}>
          Referral Status
        </VeloraText>
      </Line>
      {entries.map((entry, place) => (
        <Line key={place} isRuled end={<ArrowLink text={linkLabel(entry, child)} disabled={isBusy} onPress={() => press(entry)} />}>
          <View style={styles.status}>
            <VeloraText style={TEXT.bad}>{statusText(entry, child)}</VeloraText>
            <CustomText style={TEXT.note}>{calendarDay(entry.health_update_date) || today.format(DATE_FORMATS.DD_MM_YYYY)}</CustomText>
          </View>
        </Line>
      ))}
      {noticed && samNotice && createElement(samNotice(), { onRefer: () => goOn(noticed), onClose: () => setNoticed(undefined) })}
    </Card>
  );
}

function GuidelineButton() {
  const [isShown, setShown] = useState(false);
  const guideline = extensionView('guideline');
  if (!guideline) return null;

  const hide = () => setShown(false);
  const toggle = () => {
    setShown(!isShown);
    setTimeout(hide, GUIDELINE_MS);
  };
  return (
    <>
      <IconButton icon="information-outline" label="Guidelines" color={COLOR.LIGHT_BLUE} onPress={toggle} />
      {isShown && createElement(guideline(), { onClose: hide })}
    </>
  );
}

const styles = StyleSheet.create({ status: { flexShrink: 1, paddingVertical: 4 } });
