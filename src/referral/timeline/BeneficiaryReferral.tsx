import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { loadReferrals } from '../../beneficiaries';
import { appConfig } from '../../core/config';
import { appNavigation, type ParamsOf, type ScreenProps } from '../../core/navigation';
import { Api, dataOf, firstCounts, postSealed, SOMETHING_WRONG } from '../../core/request';
import { http } from '../../core/request/http';
import { sessionIds } from '../../core/sessionIds';
import { showError } from '../../core/toast';
import { useLoad, useOpenedAt, useSubmit, useTimeout } from '../../ui/hooks';
import { Icon } from '../../ui/Icon';
import { FullScreenLoader } from '../../ui/loaders';
import { LOOK } from '../../ui/look';
import { NothingToShow } from '../../ui/NothingToShow';
import { useScreenShown } from '../../ui/screenShown';
import { VeloraText } from '../../ui/text';
import { COLOR } from '../../ui/tokens';
import { ReferralScreen } from '../ReferralScreen';
import { backToProfile, sendForChild } from '../road';
import { ContinueSnpPage, LastQuestion } from './dialogs';
import { holdsStep, isReady, questionFor, stepFields, withEntry, type Entries, type ReferralCenter } from './entries';
import { StepInput } from './inputs';
import { stepsOf, type ReferralHistoryEntry } from './steps';
import { VerticalStepper } from './VerticalStepper';

const TITLE = 'Referral Status';
const SUCCESS_MS = 3000;
const SENT = 'Submitted Successfully';

/** A public file, without token or envelope. */
async function getReferralCenterList(): Promise<ReferralCenter[]> {
  const url = `${appConfig.CdnUri}hospital_type/referral_center_list.json`;
  const reply = await http({ url, method: 'GET', headers: {}, timeoutMs: 30_000 }).catch(() => undefined);
  if (!Array.isArray(reply?.body)) throw new Error(reply ? SOMETHING_WRONG : 'Network is not reachable.');
  return reply.body;
}

/** Null for a child without a referral. */
async function getChildHealthHistory(beneficiary_id: unknown, refer_id: number | string): Promise<ReferralHistoryEntry[] | null> {
  if (refer_id === '') return null;
  return dataOf(await postSealed(Api.CHILD_HEALTH_HISTORY, { beneficiary_id, refer_id, awc_id: sessionIds().awc_id })) ?? [];
}

/** Looks for a step among the child's referrals; the first step begins one. */
async function isRecorded(beneficiary_id: unknown, refer_id: number | string, entries: Entries): Promise<boolean> {
  const ids = refer_id ? [refer_id] : (await loadReferrals(beneficiary_id)).flatMap(referral => referral.refer_id || []);
  const histories = await Promise.all(ids.map(id => getChildHealthHistory(beneficiary_id, id)));
  return histories.some(history => holdsStep(history ?? [], entries));
}

/** A child's referral so far, and its next step to record. */
export function BeneficiaryReferral({ route: { params } }: ScreenProps<'BeneficiaryReferral'>) {
  const { theProfileData } = params;
  if (!theProfileData) return <NothingToShow title={TITLE} />;
  return <Timeline key={`${theProfileData.id} ${params.referId}`} {...params} theProfileData={theProfileData} />;
}

function Timeline(params: ParamsOf<'BeneficiaryReferral'>) {
  const { theProfileData: child, referId: refer_id = '', health_condition = '', health_condition_date = '' } = params;
  const centres = useLoad(getReferralCenterList, { on: 'mount' });
  const { data: history, isLoading } = useLoad(() => getChildHealthHistory(child.id, refer_id), { on: 'mount', onFault: showError });
  const openedAt = useOpenedAt();
  const [entries, setEntries] = useState<Entries>({});
  const [question, setQuestion] = useState<ReturnType<typeof questionFor>>();
  const [after, setAfter] = useState<'banner' | 'advice'>();

  const last = history?.at(-1);
  const steps = history === undefined ? [] : stepsOf(history, params, child.beneficiary_type === 'children_0m_6m', entries);

  const centresFault = steps.some(({ input }) => input === 'centre') && centres.fault;
  useEffect(() => {
    if (centresFault) showError(centresFault);
  }, [centresFault]);

  const save = async () => {
    const url = entries.recommendation_date ? Api.REFERRAL_RECOMMENDATION_UPDATE : Api.SUBMIT_REFERRAL_LIST;
    const referral = { refer_id, health_condition, health_condition_date, refer_center_id: last?.center_id };
    const isStored = () => isRecorded(child.id, refer_id, entries);
    // Nothing takes a step back, and one that is sent for a child without a referral would begin another.
    const way = firstCounts(JSON.stringify([child.id, history]), openedAt);
    await sendForChild(url, child, { ...referral, ...stepFields(entries) }, isStored, way);
  };
  const { submit, isSent: isLocked } = useSubmit(save, { about: child.name, success: SENT, after: () => setAfter('banner') });

  const moveOn = () => {
    if (entries.recommendation === 'Continue SNP') return setAfter('advice');
    backToProfile();
    if (entries.treatment !== 'Fully Cured') return undefined;
    const { name: userName = '', beneficiary_type: listKey = '' } = child;
    return appNavigation.navigate('GrowthMonitoring', { beneficiary: child, userName, screenName: 'GrowthMonitoring', listKey });
  };
  const isShown = useScreenShown();
  useTimeout(moveOn, SUCCESS_MS, after === 'banner' && isShown);

  const button = {
    text: 'SUBMIT',
    disabled: !isReady(entries) || isLocked,
    onPress: () => (questionFor(entries) ? setQuestion(questionFor(entries)) : submit()),
  };
  const answer = (isSure: boolean) => {
    setQuestion(undefined);
    if (isSure) void submit();
  };
  const banner = (
    <VeloraText role="alert" style={styles.banner}>
      {SENT}
    </VeloraText>
  );

  return (
    <ReferralScreen
      title={TITLE}
      button={history !== undefined && last?.treatment_status !== 'Fully Cured' ? button : undefined}
      notice={after === 'banner' && banner}
    >
      <FullScreenLoader visible={isLoading} />
      <VerticalStepper
        steps={steps}
        inputOf={input => (
          <StepInput
            input={input}
            entries={entries}
            enter={entry => setEntries(held => withEntry(held, entry))}
            centres={centres.data ?? []}
            history={history ?? []}
            measuredAt={params.minBeneReferDate}
          />
        )}
      />
      {['Fully Cured', 'Partially Recovered'].includes(last?.treatment_status ?? '') && (
        <View style={styles.measure}>
          <Icon name="human-male-height" size={32} color={COLOR.LIGHT_BLUE} />
          <VeloraText style={styles.measureText}>Measure height/weight of the child to determine his current status</VeloraText>
        </View>
      )}
      {question && <LastQuestion about={question} onAnswer={answer} />}
      {after === 'advice' && <ContinueSnpPage onClose={() => setAfter(undefined)} />}
    </ReferralScreen>
  );
}

const styles = StyleSheet.create({
  banner: { ...LOOK.label, padding: 12, color: COLOR.WHITE, backgroundColor: COLOR.GREEN_2, textAlign: 'center' },
  measure: { ...LOOK.card, flexDirection: 'row', alignItems: 'center', gap: 12, padding: 14 },
  measureText: { ...LOOK.label, flex: 1 },
});
