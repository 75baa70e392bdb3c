import { useRef, useState } from 'react';
import { Keyboard, Pressable, StyleSheet, View } from 'react-native';
import { useI18n } from '../../core/i18n';
import { useBackButton, type ScreenProps } from '../../core/navigation';
import { errorText, isOutage } from '../../core/request';
import { showError } from '../../core/toast';
import { IconButton } from '../../ui/buttons';
import { BoxedInput } from '../../ui/fields/BoxedInput';
import { FormPage } from '../../ui/forms';
import { Header } from '../../ui/headers';
import { useIsOnline } from '../../ui/hooks';
import { Icon } from '../../ui/Icon';
import { LOOK } from '../../ui/look';
import { Screen } from '../../ui/Screen';
import { CustomText, VeloraText } from '../../ui/text';
import { COLOR } from '../../ui/tokens';
import { isAccepted, NO_NETWORK, reasonOf, searchTicket, type TicketRecord } from './replies';

export function SearchTicket({ navigation }: ScreenProps<'SearchTicket'>) {
  useBackButton();
  const { t } = useI18n();
  const isOnline = useIsOnline();
  const [number, setNumber] = useState('');
  const [{ ticket, message }, setFound] = useState<TicketRecord & { message?: string }>({});
  /** For a reply that comes when the number has been changed. */
  const typed = useRef('');

  const type = (text: string) => {
    typed.current = text.replace(/\D/g, '');
    setNumber(typed.current);
    setFound({});
  };
  const search = async () => {
    Keyboard.dismiss();
    const reply = await searchTicket(number);
    if (typed.current !== number) return;
    if (isOutage(reply)) showError(errorText(reply));
    else if (isAccepted(reply)) setFound({ ticket: reply.data.data?.data?.ticket });
    else setFound({ message: (!reply.error && reasonOf(reply)) || 'Ticket not Found.' });
  };
  const open = () => (isOnline ? navigation.navigate('TicketDetail', { ticket_id: number }) : showError(NO_NETWORK));

  return (
    <Screen>
      <Header title="Check Issue Status" hasBackButton />
      <FormPage>
        <BoxedInput
          aria-label={t('Search Ticket ID')}
          placeholder={t('Search Ticket ID')}
          value={number}
          onChangeText={type}
          keyboardType="numeric"
          autoCorrect={false}
          contextMenuHidden
          after={<IconButton icon="magnify" label="Search" color={COLOR.PRIMARY} onPress={search} />}
        />
        {!!message && <VeloraText style={styles.message}>{message}</VeloraText>}
        {ticket && (
          <Pressable role="button" onPress={open} style={styles.card}>
            <View style={styles.texts}>
              <View style={styles.head}>
                <CustomText style={LOOK.label}>
                  {t('Ticket ID')}: {number}
                </CustomText>
                <VeloraText style={styles.badge}>{ticket.status}</VeloraText>
              </View>
              <CustomText style={LOOK.note}>{`${t('Created on')}: ${t(ticket.created)}`}</CustomText>
            </View>
            <Icon name="chevron-right" color={COLOR.PRIMARY} />
          </Pressable>
        )}
      </FormPage>
    </Screen>
  );
}

const styles = StyleSheet.create({
  message: { ...LOOK.text, marginTop: 24, textAlign: 'center' },
  card: { ...LOOK.card, flexDirection: 'row', alignItems: 'center', marginTop: 20, padding: 14, backgroundColor: COLOR.VERYLIGHTPINK },
  texts: { flex: 1, gap: 6 },
  head: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', columnGap: 10 },
  badge: {
    ...LOOK.note,
    paddingHorizontal: 10,
    paddingVertical: 2,
    borderRadius: 10,
    color: COLOR.WHITE,
    backgroundColor: COLOR.ROMAN_APPROX,
  },
});
