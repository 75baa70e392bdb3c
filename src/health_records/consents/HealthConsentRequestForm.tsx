import dayjs from 'dayjs';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useI18n } from '../../core/i18n';
import type { ScreenProps } from '../../core/navigation';
import { Api, dataOf, firstCounts, postSave, postSealed } from '../../core/request';
import { sessionIds } from '../../core/sessionIds';
import { showToast } from '../../core/toast';
import { VeloraButton } from '../../ui/buttons';
import { VeloraMultiSelectDropdown, VeloraSelect } from '../../ui/choices';
import { VeloraDatePicker } from '../../ui/dates';
import { FieldFrame } from '../../ui/fields';
import { useOpenedAt, useSubmit } from '../../ui/hooks';
import { BeneficiaryCard } from './BeneficiaryCard';
import { Frame } from './Frame';
import { askedAccounts, REQUESTED } from './requestPages';
import { consentRequest, isAskedBy, periodFault, PURPOSES, RECORD_TYPES, type ConsentEntries } from './rules';
import type { ConsentListItem } from './rows';

const PURPOSE_ITEMS = PURPOSES.map(purpose => ({ option: purpose, value: purpose }));

/** Asks the beneficiary to let the app show what health facilities have recorded of her. */
export function HealthConsentRequestForm({ navigation, route: { params } }: ScreenProps<'HealthConsentRequestForm'>) {
  const { t } = useI18n();
  const [entries, setEntries] = useState<ConsentEntries>({ purpose: '', from: '', to: '', types: [], expiry: '' });
  const openedAt = useOpenedAt();
  const [now, setNow] = useState(() => dayjs());

  const enter = (changed: Partial<ConsentEntries>) => {
    setEntries(held => ({ ...held, ...changed }));
    setNow(dayjs());
  };
  const time = (name: 'from' | 'to' | 'expiry') => ({
    M3Abha: true,
    mandate: true,
    customDateStyle: true,
    date: entries[name],
    changeDate: (chosen: string) => enter({ [name]: chosen }),
  });

  const save = async () => {
    const fault = periodFault(entries);
    if (fault) {
      showToast({ type: 'error', title: t('Error'), text: fault });
      return false;
    }
    const request = consentRequest(entries, params.abhaAddress, sessionIds().district_id);
    if (!request) throw new Error('Please fill required fields');
    const isStored = async () => {
      const { abha_address } = request;
      return dataOf(await postSealed<ConsentListItem[]>(Api.M3_CONSENT_LISTING, { abha_address }), []).some(one => isAskedBy(entries, one));
    };
    // Nothing takes a request back, so she is told before the beneficiary is asked a second time.
    dataOf(await postSave(Api.M3_SUBMIT_FORM, request, isStored, firstCounts(`consent of ${request.abha_address}`, openedAt)));
    askedAccounts.set([...askedAccounts.get(), request.abha_address]);
    return true;
  };
  const { submit, isSent } = useSubmit(save, {
    about: params.nameOfBeneficiary,
    success: REQUESTED,
    after: () => navigation.navigate('HealthSuccessRequest', params),
  });

  return (
    <Frame
      title={t('Consent Request Form')}
      foot={<VeloraButton text="REQUEST CONSENT" isDisable={isSent} onPress={submit} customStyle={styles.button} />}
    >
      <BeneficiaryCard {...params} />
      <View style={styles.entries}>
        <VeloraSelect
          label="Purpose of Request"
          mandate
          placeholder="Select"
          items={PURPOSE_ITEMS}
          selectedValue={entries.purpose}
          setSelectedValue={purpose => enter({ purpose: String(purpose) })}
        />
        <View>
          <VeloraDatePicker label="Health Information From" {...time('from')} minDate={now.subtract(2, 'year')} />
          <VeloraDatePicker label="Health Information To" {...time('to')} minDate={now.subtract(2, 'year')} />
          <FieldFrame label="Health Information Type" mandate>
            <VeloraMultiSelectDropdown
              label="Health Information Type"
              asWritten
              data={RECORD_TYPES}
              selectedItems={entries.types}
              setSelectedItems={types => enter({ types })}
            />
          </FieldFrame>
        </View>
        <VeloraDatePicker label="Consent Expiry" {...time('expiry')} minDate={now} maxDate={now.add(100, 'year')} />
      </View>
    </Frame>
  );
}

const styles = StyleSheet.create({
  entries: { gap: 16 },
  button: { margin: 16, marginHorizontal: 16, marginTop: 8 },
});
