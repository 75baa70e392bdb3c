import { useEffect, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { useI18n } from '../../core/i18n';
import { useBackButton, type ScreenProps } from '../../core/navigation';
import { dataOf, errorOf } from '../../core/request';
import { digitsOf, lettersOf } from '../../core/text/filters';
import { showTimedMessage } from '../../core/timedMessage';
import { showError } from '../../core/toast';
import { Button } from '../../ui/buttons';
import { EntryPress, VeloraInput } from '../../ui/fields';
import { Header } from '../../ui/headers';
import { useLoad, useSubmit } from '../../ui/hooks';
import { Icon } from '../../ui/Icon';
import { FullScreenLoader, LoaderData } from '../../ui/loaders';
import { Screen } from '../../ui/Screen';
import { COLOR, TOUCH_SIZE } from '../../ui/tokens';
import {
  entriesOver,
  faultsOfAccount,
  findBank,
  loadAccount,
  saveAccount,
  type Account,
  type Entries,
  type Faults,
  type Holder,
} from './account';

const [TITLE, SAVED] = ['Bank Account Details', 'Account successfully updated'];

/** The account to which a worker's pay goes. A message that opens it once more takes away no entry. */
export const BankDetails = ({ navigation, route: { params } }: ScreenProps<'BankDetails'>) => (
  <AccountForm key={JSON.stringify([params.isAWH, params.awhId])} holder={params} onSaved={() => navigation.navigate('More')} />
);

function AccountForm({ holder, onSaved }: { holder: Holder; onSaved: () => void }) {
  const { t } = useI18n();
  const [changes, setChanges] = useState<Partial<Entries>>({});
  const [faults, setFaults] = useState<Faults>({});
  const [isEdited, setEdited] = useState(false);
  /** Whether the bank's name belongs to the IFSC in the field. */
  const [bank, setBank] = useState<'known' | 'unknown' | 'asked'>('known');
  /** The search that is under way or has ended. A press begins another one, also for the same IFSC. */
  const [search, setSearch] = useState<{ ifsc: string }>();

  const {
    data: saved,
    fault,
    isLoading,
    isBusy,
  } = useLoad(async () => dataOf<Account | null>(await loadAccount(holder), null), {
    on: 'mount',
    onFault: showError,
  });
  /** An old account would take back what has been saved since. */
  const canSend = !isBusy && fault === undefined;
  const isEditable = isEdited || !saved;
  const entries = entriesOver(saved, changes);

  useEffect(() => {
    if (!search) return;
    let isLatest = true;
    const find = async () => {
      setBank('asked');
      const { bank_name, fault } = await findBank(search.ifsc);
      if (!isLatest) return;
      if (bank_name !== undefined) setChanges(held => ({ ...held, bank_name }));
      setFaults(shown => ({ ...shown, ifsc: fault, bank_name: bank_name ? undefined : shown.bank_name }));
      setBank(fault ? 'unknown' : 'known');
    };
    const timer = setTimeout(() => void find(), 100);
    return () => {
      isLatest = false;
      clearTimeout(timer);
    };
  }, [search]);

  const change = (field: keyof Entries, value: string) => {
    setChanges(held => ({ ...held, [field]: value }));
    setFaults(shown => ({ ...shown, [field]: undefined }));
  };
  const findBankOf = (ifsc: string) => {
    setBank('unknown');
    setSearch({ ifsc });
  };

  const { submit, isSent } = useSubmit(
    async () => {
      const found = faultsOfAccount(entries);
      setFaults(found);
      if (Object.values(found).some(Boolean)) return false;
      const reply = await saveAccount(holder, saved, changes);
      if (reply.error) throw errorOf(reply, reply.data.message);
      return true;
    },
    {
      about: t(TITLE),
      success: SAVED,
      after() {
        void showTimedMessage(SAVED, { ms: 2000 });
        onSaved();
      },
      reopens: 'onReturn',
    },
  );
  useBackButton();

  const common = { mandate: true, editable: isEditable };
  return (
    <Screen>
      <Header title={TITLE} hasBackButton extraEvent={() => setEdited(true)} extraEventIcon="pencil" extraEventLabel="Edit" />
      {saved === undefined ? (
        <FullScreenLoader visible={isLoading} />
      ) : (
        <ScrollView keyboardShouldPersistTaps="handled">
          <View style={styles.form}>
            <VeloraInput
              {...common}
              label="Name as per Bank Account"
              placeholder="Enter name as per bank account"
              maxLength={50}
              value={entries.account_holder_name}
              onChangeText={text => change('account_holder_name', lettersOf(text))}
              errorMessage={faults.account_holder_name}
            />
            <View style={styles.line}>
              <View style={styles.fill}>
                <VeloraInput
                  {...common}
                  label="IFSC Code"
                  placeholder="Enter 11 digit IFSC Code"
                  maxLength={11}
                  autoCapitalize="characters"
                  value={entries.ifsc}
                  onChangeText={text => {
                    change('ifsc', text.toUpperCase());
                    findBankOf(text.toUpperCase());
                  }}
                  errorMessage={faults.ifsc}
                />
              </View>
              <EntryPress
                role="button"
                aria-label={t('Find the bank')}
                disabled={!isEditable || bank === 'asked'}
                onPress={() => findBankOf(entries.ifsc)}
                style={styles.find}
              >
                {bank === 'asked' ? <LoaderData /> : <Icon name="magnify" color={isEditable ? COLOR.ROMAN_APPROX : COLOR.MUTED_GREY} />}
              </EntryPress>
            </View>
            <VeloraInput
              label="Bank Name"
              placeholder="Bank Name"
              mandate
              editable={false}
              value={entries.bank_name}
              errorMessage={faults.bank_name}
            />
            <VeloraInput
              {...common}
              label="Bank Account Number"
              placeholder="Enter bank account number"
              keyboardType="numeric"
              secureTextEntry
              maxLength={18}
              value={entries.account_number}
              onChangeText={text => change('account_number', digitsOf(text))}
              errorMessage={faults.account_number}
            />
            <VeloraInput
              {...common}
              label="Confirm Bank Account Number"
              placeholder="Enter bank account number"
              keyboardType="numeric"
              maxLength={18}
              value={entries.confirm_account_number}
              onChangeText={text => change('confirm_account_number', digitsOf(text))}
              errorMessage={faults.confirm_account_number}
            />
            <Button text="SUBMIT" isDisable={!isEditable || bank !== 'known' || !canSend || isSent} onPress={submit} />
          </View>
        </ScrollView>
      )}
    </Screen>
  );
}

const styles = StyleSheet.create({
  form: { gap: 16, padding: 20 },
  line: { flexDirection: 'row', gap: 8 },
  fill: { flex: 1 },
  // Beside the field's box, below its label.
  find: { width: TOUCH_SIZE, height: TOUCH_SIZE, marginTop: 26, alignItems: 'center', justifyContent: 'center' },
});
