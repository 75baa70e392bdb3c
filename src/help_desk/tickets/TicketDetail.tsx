import { useState } from 'react';
import { Keyboard, ScrollView, StyleSheet, View } from 'react-native';
import { useI18n } from '../../core/i18n';
import { useBackButton, type ScreenProps } from '../../core/navigation';
import { errorText, isOutage } from '../../core/request';
import { showTimedMessage } from '../../core/timedMessage';
import { showError } from '../../core/toast';
import { VeloraButton } from '../../ui/buttons';
import { Captioned } from '../../ui/facts';
import { VeloraInput } from '../../ui/fields';
import { Header } from '../../ui/headers';
import { useLoad, useSubmit } from '../../ui/hooks';
import { LOOK } from '../../ui/look';
import { Redirect } from '../../ui/Redirect';
import { Screen } from '../../ui/Screen';
import { CustomText } from '../../ui/text';
import { COLOR } from '../../ui/tokens';
import { isAccepted, isUnreachable, NO_NETWORK, reasonOf, replyToTicket, searchTicket, type TicketRecord } from './replies';
import { TimeLine } from './TimeLine';

export const TicketDetail = ({ navigation, route: { params } }: ScreenProps<'TicketDetail'>) =>
  params.ticket_id ? (
    <Ticket key={params.ticket_id} number={params.ticket_id} />
  ) : (
    <Redirect to={() => navigation.replace('SearchTicket')} />
  );

/** A ticket that can't be had is shown empty, and can still be answered. */
async function loadTicket(number: string): Promise<TicketRecord> {
  const reply = await searchTicket(number);
  if (isOutage(reply)) throw new Error(errorText(reply));
  return (isAccepted(reply) && reply.data.data?.data) || {};
}

function Ticket({ number }: { number: string }) {
  useBackButton();
  const { t } = useI18n();
  const { data, reload } = useLoad(() => loadTicket(number), { on: 'mount' });
  const ticket = data?.ticket;
  const thread = data?.thread ?? [];

  return (
    <Screen>
      <Header title={`${t('Ticket ID')}: ${number}`} hasBackButton />
      <ScrollView keyboardShouldPersistTaps="handled" contentContainerStyle={styles.page}>
        <CustomText style={LOOK.heading}>{ticket?.subject}</CustomText>
        <View style={styles.pair}>
          <Captioned label="Status" value={ticket?.status} style={styles.fact} />
          <Captioned label="Created on" value={ticket?.created} style={styles.fact} />
        </View>
        <View style={styles.pair}>
          <Captioned label="Name" value={thread[0]?.poster} style={styles.fact} />
          <Captioned label="Phone Number" value={`+91-${ticket?.phone ?? ''}`} style={styles.fact} />
        </View>
        <TimeLine posts={thread} />
        <ReplyBox number={number} onPosted={reload} />
      </ScrollView>
    </Screen>
  );
}

function ReplyBox({ number, onPosted }: { number: string; onPosted: () => void }) {
  const { t } = useI18n();
  const [text, setText] = useState('');
  const [fault, setFault] = useState('');

  const type = (typed: string) => {
    setText(typed);
    setFault('');
  };
  const { submit, isSending } = useSubmit(
    async () => {
      Keyboard.dismiss();
      const reply = await replyToTicket(number, text);
      if (isUnreachable(reply)) return showError(NO_NETWORK);
      if (!isAccepted(reply)) return setFault((!reply.error && reasonOf(reply)) || errorText(reply));
      type('');
      void showTimedMessage('Message Submitted Successfully').then(onPosted);
    },
    { reopens: 'atOnce' },
  );

  return (
    <>
      <VeloraInput
        label="Reply"
        value={text}
        onChangeText={type}
        multiline
        numberOfLines={8}
        viewHight={false}
        maxLength={1000}
        help_text="Maximum 1000 characters."
        errorMessage={fault}
      />
      <VeloraButton
        text={t('Reply').toUpperCase()}
        isDisable={isSending || !text.trim()}
        onPress={() => submit()}
        customStyle={styles.button}
      />
    </>
  );
}

const styles = StyleSheet.create({
  page: { gap: 12, padding: 16 },
  pair: { flexDirection: 'row', gap: 12 },
  fact: { flex: 1, padding: 12, borderRadius: 10, backgroundColor: COLOR.VERYLIGHTPINK },
  button: { marginHorizontal: 0 },
});
