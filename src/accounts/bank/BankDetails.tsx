import { useEffect, useState } from 'react';
import { Pressable, ScrollView, StyleSheet, View } from 'react-native';
import { useI18n } from '../../core/i18n';
import type { ScreenProps } from '../../core/navigation';
import { dataOf } from '../../core/request';
import { digitsOf, lettersOf } from '../../core/text/filters';
import { showTimedMessage } from '../../core/timedMessage';
import { showError } from '../../core/toast';
import { Button } from '../../ui/buttons';
import { VeloraInput } from '../../ui/fields';
import { Header } from '../../ui/headers';
import { useLoad, useWhenShown } from '../../ui/hooks';
import { Icon } from '../../ui/Icon';
import { FullScreenLoader, LoaderData } from '../../ui/loaders';
import { Screen } from '../../ui/Screen';
import { COLOR, TOUCH_SIZE } from '../../ui/tokens';
import { faultsOfAccount, findBank, loadAccount, saveAccount, type Account, type Entries, type Faults } from './account';

const NOTHING: Entries = {
  account_holder_name: '',
  ifsc: '',
  bank_name: '',
  account_number: '',
  confirm_account_number: '',
};

/** The account to which a worker's pay goes. */
export function BankDetails({ navigation, route }: ScreenProps<'BankDetails'>) {
  const { t } = useI18n();
  const holder = route.params;
  const [entries, setEntries] = useState(NOTHING);
  const [faults, setFaults] = useState<Faults>({});
  const [isEditable, setEditable] = useState(true);
  const [isSaving, setSaving] = useState(false);
  /** Whether the bank's name belongs to the IFSC in the field. */
  const [bank, setBank] = useState<'known' | 'unknown' | 'asked'>('known');
  const [lookup, setLookup] = useState<{ ifsc: string }>();

  const whenShown = useWhenShown();

  const { data: saved, isLoading } = useLoad(async () => dataOf<Account | null>(await loadAccount(holder), null), {
    // A message that opens the screen once more brings parameters of its own, and takes away no entry.
    key: [holder.isAWH, holder.awhId],
    on: 'mount',
    onFault: showError,
    onLoaded(account) {
      if (!account) return;
      const { account_holder_name, ifsc, bank_name, account_number } = account;
      setEntries({ account_holder_name, ifsc, bank_name, account_number, confirm_account_number: account_number });
      setEditable(false);
    },
  });

  useEffect(() => {
    if (!lookup) return;
    let isLatest = true;
    const find = async () => {
      setBank('asked');
      const { bank_name, fault } = await findBank(lookup.ifsc);
      if (!isLatest) return;
      if (bank_name !== undefined) setEntries(held => ({ ...held, bank_name }));
      setFaults(shown => ({ ...shown, ifsc: fault, bank_name: bank_name ? undefined : shown.bank_name }));
      setBank(fault ? 'unknown' : 'known');
    };
    const timer = setTimeout(() => void find(), 100);
    return () => {
      isLatest = false;
      clearTimeout(timer);
    };
  }, [lookup]);

  const change = (field: keyof Entries, value: string) => {
    setEntries(held => ({ ...held, [field]: value }));
    setFaults(shown => ({ ...shown, [field]: undefined }));
  };
  const findBankOf = (ifsc: string) => {
    setBank('unknown');
    setLookup({ ifsc });
  };

  const canSubmit = isEditable && bank === 'known' && !isSaving;
  const submit = async () => {
    if (!canSubmit) return;
    const found = faultsOfAccount(entries);
    setFaults(found);
    if (Object.values(found).some(Boolean)) return;

    setSaving(true);
    const { error, data } = await saveAccount(holder, entries);
    setSaving(false);
    if (error) {
      showError(data.message);
      return;
    }
    void showTimedMessage('Account successfully updated', { ms: 2000 });
    whenShown(() => navigation.navigate('More'));
  };

  const common = { mandate: true, editable: isEditable };
  return (
    <Screen>
      <Header
        title="Bank Account Details"
        hasBackButton
        extraEvent={() => setEditable(true)}
        extraEventIcon="pencil"
        extraEventLabel="Edit"
      />
      {saved === undefined ? (
        <FullScreenLoader visible={isLoading} />
      ) : (
        <ScrollView keyboardShouldPersistTaps="handled" contentContainerStyle={styles.form}>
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
            <Pressable
              role="button"
              aria-label={t('Find the bank')}
              disabled={!isEditable || bank === 'asked'}
              onPress={() => findBankOf(entries.ifsc)}
              style={styles.find}
            >
              {bank === 'asked' ? <LoaderData /> : <Icon name="magnify" color={isEditable ? COLOR.ROMAN_APPROX : COLOR.MUTED_GREY} />}
            </Pressable>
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
          <Button text="SUBMIT" isDisable={!canSubmit} onPress={() => void submit()} />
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
