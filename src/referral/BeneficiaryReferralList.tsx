import { useState } from 'react';
import { openProfile, useUnverifiedAadhaar } from '../beneficiaries';
import { shownDay } from '../core/dates';
import { useI18n } from '../core/i18n';
import { useBackButton, type ScreenProps } from '../core/navigation';
import { Api, dataOf, postSealed, SOMETHING_WRONG } from '../core/request';
import { sessionIds } from '../core/sessionIds';
import { genderWord } from '../core/text/labels';
import { showError } from '../core/toast';
import { ChildCard } from '../growth';
import type { ListRecord } from '../storage/cache/lists';
import { Header } from '../ui/headers';
import { useLoad } from '../ui/hooks';
import { EmptyList, RowList } from '../ui/lists';
import { Screen } from '../ui/Screen';
import { COLOR } from '../ui/tokens';
import { useToday } from '../ui/useToday';

interface ReferralRegisterRow {
  beneficiary_id: number;
  beneficiary_name?: string;
  beneficiary_type: string;
  gender?: string;
  dob?: string;
  health_status?: string;
  health_update_date?: string;
}

const getOpenReferrals = async () =>
  dataOf(await postSealed<ReferralRegisterRow[]>(Api.REFERRAL_LISTING, { awc_id: sessionIds().awc_id, status: 'Open' }));

async function getProfile({ beneficiary_id }: ReferralRegisterRow): Promise<ListRecord> {
  const [record] = dataOf(await postSealed<ListRecord[]>(Api.BENEFICIARY_REFERRAL_DATA, { beneficiary_id })) ?? [];
  if (!record) throw new Error(SOMETHING_WRONG);
  return record;
}

/** The centre's children whose referral is open. */
export function BeneficiaryReferralList({ navigation }: ScreenProps<'BeneficiaryReferralList'>) {
  const { t } = useI18n();
  const { data, isBusy } = useLoad(getOpenReferrals, { on: 'mount', onFault: showError });
  const today = useToday();
  const theStatusOfAadhar = useUnverifiedAadhaar();
  useBackButton();

  // The child pressed last is the one that opens.
  const [chosen, choose] = useState<ReferralRegisterRow>();
  useLoad(() => getProfile(chosen!), {
    key: chosen?.beneficiary_id,
    enabled: Boolean(chosen),
    quiet: true,
    onLoaded(theProfileData) {
      choose(undefined);
      if (!navigation.isFocused()) return;
      openProfile({
        theProfileData,
        screen: theProfileData.beneficiary_type ?? '',
        fromScreen: 'BeneficiaryListReferral',
        theStatusOfAadhar,
      });
    },
    onFault(text) {
      choose(undefined);
      showError(text);
    },
  });

  const getAge = (dob: string) => {
    const months = today.diff(dob, 'month');
    return months < 12 ? `${months} ${t('Months')}` : `${(months / 12).toFixed(1)} ${t('Years')}`;
  };

  return (
    <Screen backgroundColor={COLOR.WILD_SAND}>
      <Header title="Children Referred to Healthcare..." hasBackButton />
      <RowList
        rows={data}
        isBusy={isBusy}
        empty={<EmptyList text="No data available" />}
        row={row => (
          <ChildCard
            child={{ ...row, id: row.beneficiary_id, name: row.beneficiary_name }}
            facts={[
              ['Gender', genderWord(row.gender)],
              ['Age', row.dob && getAge(row.dob)],
            ]}
            figure={[row.health_status ?? '', shownDay(row.health_update_date)]}
            isOpening={row.beneficiary_id === chosen?.beneficiary_id}
            onProfile={() => choose(row)}
          />
        )}
      />
    </Screen>
  );
}
