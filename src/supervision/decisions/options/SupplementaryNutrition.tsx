import { useState, type ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { isMotherType } from '../../../core/constants/beneficiaryLists';
import { translate, useI18n } from '../../../core/i18n';
import { showError, showToast } from '../../../core/toast';
import { CountedTabs } from '../../../ui/containers';
import { FieldNote } from '../../../ui/fields/Note';
import { useLoad, useSubmit } from '../../../ui/hooks';
import { appImages } from '../../../ui/images';
import { EmptyList, RowList } from '../../../ui/lists';
import { CustomText } from '../../../ui/text';
import { useChosenCentre } from '../../centres/entry';
import { loadOptionRequests, type OptionRequest, type OptionRequests } from '../../centres/loads';
import {
  ActionButton,
  BeneficiaryLine,
  Card,
  ConfirmationPopUp,
  Divider,
  Fact,
  GREEN,
  Hint,
  longDate,
  NoData,
  ORANGE,
  RED,
  ROW,
  SupervisionScreen,
  TYPE,
} from '../../kit';
import { decideOptionRequest } from './decision';
import { RejectionDailogBox } from './RejectionDailogBox';

const TITLE = 'THR/HCM Option Change';

/** The requests of the chosen centre's worker that somebody may have rations and meals again. */
export function SupplementaryNutrition() {
  const { zone_id } = useChosenCentre();
  return zone_id === undefined ? <NoData title={TITLE} /> : <Requests key={zone_id} centre={zone_id} />;
}

function Requests({ centre }: { centre: number }) {
  const { t } = useI18n();
  const lists = useLoad(() => loadOptionRequests(centre), {
    needsCurrent: ({ REQUEST = [] }) => REQUEST.length > 0,
    onFault: showError,
  });
  const [asked, setAsked] = useState<{ request: OptionRequest; to: 'approve' | 'reject' }>();
  const { submit, isSending } = useSubmit(
    async ({ request, reason }: { request: OptionRequest; reason?: string }) => {
      await decideOptionRequest(centre, request, reason);
      return reason === undefined ? 'Request Approved Successfully !' : 'Request Rejected Successfully !';
    },
    {
      // The dialog answers for the reason of a rejection.
      holdsNothing: true,
      about: ({ request }) => request.beneficiary_name,
      success: text => text,
      after(text) {
        showToast({ type: 'success', title: translate('Success'), text: translate(text) });
        void lists.reload();
      },
      reopens: 'atOnce',
    },
  );
  // Until the lists have come again, they may still have what was decided.
  const canDecide = lists.isCurrent && !isSending;
  const close = () => setAsked(undefined);

  const tab = (name: keyof OptionRequests, label: string, end: (request: OptionRequest) => ReactNode, hint?: string) => ({
    name,
    label: t(label).toUpperCase(),
    count: lists.data?.[name]?.length,
    scene: (
      <>
        {hint ? <Hint text={hint} /> : <View style={styles.room} />}
        <RowList
          rows={lists.data?.[name]}
          isBusy={lists.isBusy}
          keyOf={({ unique_id }) => unique_id}
          row={request => <RequestCard request={request} end={end(request)} />}
          empty={<EmptyList text="No data available" />}
        />
      </>
    ),
  });
  const buttons = (request: OptionRequest) => (
    <>
      <ActionButton text="Reject" isOutlined disabled={!canDecide} onPress={() => setAsked({ request, to: 'reject' })} />
      <ActionButton text="Approve" disabled={!canDecide} onPress={() => setAsked({ request, to: 'approve' })} />
    </>
  );

  return (
    <SupervisionScreen title={TITLE}>
      <CountedTabs
        accent={ORANGE}
        tabs={[
          tab(
            'REQUEST',
            'Requests',
            buttons,
            'You can now approve or reject the THR/HCM option for the following beneficiaries, as requested by the AWW.',
          ),
          tab('ACCEPT', 'Approved', approved),
          tab('REJECT', 'Rejected', rejected),
        ]}
      />
      {asked?.to === 'approve' && (
        <ConfirmationPopUp
          picture={appImages.beneficiaryDeceased}
          question="Are you sure you want to approve?"
          yesFirst
          onYes={() => submit({ request: asked.request })}
          onClose={close}
        />
      )}
      {asked?.to === 'reject' && <RejectionDailogBox onSubmit={reason => submit({ request: asked.request, reason })} onClose={close} />}
    </SupervisionScreen>
  );
}

const approved = ({ activity_date }: OptionRequest) => <Fact icon="check-circle" color={GREEN} text={longDate(activity_date)} />;

const rejected = ({ activity_date, rejection_reason }: OptionRequest) => (
  <>
    <Fact icon="close-circle" color={RED} text={longDate(activity_date)} />
    <FieldNote width={240} height={60} title="Reason" lines={[rejection_reason ?? '']} />
  </>
);

function RequestCard({ request, end }: { request: OptionRequest; end: ReactNode }) {
  const { t } = useI18n();
  const isMother = isMotherType(request.beneficiary_type);
  const [label, name] = isMother ? ['Husband Name', request.husband_name] : ['Mother Name', request.mother_name];
  return (
    <Card style={ROW}>
      <BeneficiaryLine type={request.beneficiary_type} name={request.beneficiary_name}>
        <CustomText style={TYPE.text}>{`${t(label)}: ${name ?? ''}`}</CustomText>
      </BeneficiaryLine>
      <Divider />
      <View style={styles.band}>
        <Fact icon="calendar-month-outline" text={longDate(request.request_date)} />
        <View style={styles.end}>{end}</View>
      </View>
    </Card>
  );
}

const styles = StyleSheet.create({
  room: { height: 8 },
  band: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: 8 },
  end: { flexGrow: 1, flexDirection: 'row', alignItems: 'center', justifyContent: 'flex-end', gap: 8 },
});
