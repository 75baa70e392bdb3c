import dayjs from 'dayjs';
import { createElement, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { DATE_FORMATS } from '../../../core/dates';
import { appNavigation } from '../../../core/navigation';
import { ArrowLink, IconButton } from '../../../ui/buttons';
import { useLoad, type Load } from '../../../ui/hooks';
import { LOOK } from '../../../ui/look';
import { CustomText, VeloraText } from '../../../ui/text';
import { COLOR } from '../../../ui/tokens';
import { useToday } from '../../../ui/useToday';
import type { Growth } from '../details/useDetails';
import { extensionView } from '../extensions';
import { Card, Line, TEXT } from '../parts';
import { calendarDay, type Profile } from '../profile';
import { loadReferrals } from './requests';
import { linkLabel, needsReferral, nextStep, skipsTests, statusText, type ReferralStatus } from './rules';

const GUIDELINE_MS = 5000;

/** Leads the worker to the next step for an undernourished child. */
export function ReferralBlock({ profile, growth }: { profile: Profile; growth: Load<Growth | undefined> }) {
  const today = useToday();
  const referrals = useLoad(() => loadReferrals(profile.record.id), { enabled: profile.isOnline });
  const [noticed, setNoticed] = useState<ReferralStatus>();
  const samNotice = extensionView('samNotice');
  const child = { ...profile, growth: growth.data ?? {} };
  // By an old answer a test would be offered that has just begun a referral, or to a child who has recovered.
  const isFresh = profile.isOnline && [referrals, growth].every(({ isBusy, fault }) => !isBusy && !fault);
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
      {referrals.data?.map((entry, place) => (
        <Line key={place} isRuled end={<ArrowLink text={linkLabel(entry, child)} disabled={!isFresh} onPress={() => press(entry)} />}>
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
