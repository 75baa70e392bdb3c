import { useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { useI18n } from '../../core/i18n';
import { useBackButton, type ScreenProps } from '../../core/navigation';
import { errorText } from '../../core/request';
import { showError } from '../../core/toast';
import { VeloraButton } from '../../ui/buttons';
import { Captioned } from '../../ui/facts';
import { VeloraInput } from '../../ui/fields';
import { Header } from '../../ui/headers';
import { useLoad, useSubmit, useTimedMessage } from '../../ui/hooks';
import { LoaderData } from '../../ui/loaders';
import { LOOK } from '../../ui/look';
import { Redirect } from '../../ui/Redirect';
import { Screen } from '../../ui/Screen';
import { CustomText } from '../../ui/text';
import { COLOR } from '../../ui/tokens';
import { isAnswerLost } from '../lostAnswer';
import { isAccepted, loadTicket, NO_NETWORK, reasonOf, replyToTicket, type Post } from './replies';
import { TimeLine } from './TimeLine';

export const TicketDetail = ({ navigation, route: { params } }: ScreenProps<'TicketDetail'>) =>
  params.ticket_id ? (
    <Ticket key={params.ticket_id} number={params.ticket_id} />
  ) : (
    <Redirect to={() => navigation.replace('SearchTicket')} />
  );

function Ticket({ number }: { number: string }) {
  useBackButton();
  const { t } = useI18n();
  const { data, isCurrent, isLoading, reload } = useLoad(() => loadTicket(number), { on: 'mount' });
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
        {isLoading ? <LoaderData /> : <TimeLine posts={thread} />}
        <ReplyBox number={number} thread={isCurrent ? data?.thread : undefined} onPosted={reload} />
      </ScrollView>
    </Screen>
  );
}

const POSTED = 'Message Submitted Successfully';

function ReplyBox({ number, thread, onPosted }: { number: string; thread: Post[] | undefined; onPosted: () => void }) {
  const { t } = useI18n();
  const tell = useTimedMessage();
  const [text, setText] = useState('');
  const [openedAt, setOpenedAt] = useState(() => Date.now());
  const [fault, setFault] = useState('');

  const type = (typed: string) => {
    setText(typed);
    setFault('');
  };
  const startAnew = () => {
    type('');
    setOpenedAt(Date.now());
    // At once: what is above the box must hold this post before the next one is written.
    onPosted();
    tell(POSTED);
  };
  const { submit, isSending } = useSubmit(
    async () => {
      const reply = await replyToTicket(number, text, { since: openedAt, thread });
      if (isAnswerLost(reply)) throw new Error(NO_NETWORK);
      if (!isAccepted(reply)) throw new Error((!reply.error && reasonOf(reply)) || errorText(reply));
    },
    {
      about: `${t('Ticket')} ${number}`,
      success: POSTED,
      after: startAnew,
      reopens: 'atOnce',
      onFault: told => (told === NO_NETWORK ? showError(told) : setFault(told)),
    },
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
