import { openProfile, useUnverifiedAadhaar } from '../beneficiaries';
import { shownDay } from '../core/dates';
import { useI18n } from '../core/i18n';
import { useBackButton, type ScreenProps } from '../core/navigation';
import { Api, dataOf, postSealed, SOMETHING_WRONG } from '../core/request';
import { sessionIds } from '../core/sessionIds';
import { genderWord } from '../core/text/labels';
import { showError, showToast } from '../core/toast';
import { ChildCard } from '../growth';
import type { ListRecord } from '../storage/cache/lists';
import { Header } from '../ui/headers';
import { useLoad, useSubmit } from '../ui/hooks';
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

/** The centre's children whose referral is open. */
export function BeneficiaryReferralList({ navigation }: ScreenProps<'BeneficiaryReferralList'>) {
  const { t } = useI18n();
  const { data, isLoading } = useLoad(getOpenReferrals, { on: 'mount', onFault: showError });
  const today = useToday();
  const theStatusOfAadhar = useUnverifiedAadhaar();
  useBackButton();

  const { submit: viewProfile } = useSubmit(
    async ({ beneficiary_id, beneficiary_type: screen }: ReferralRegisterRow) => {
      const theProfileData = dataOf(await postSealed<ListRecord[]>(Api.BENEFICIARY_REFERRAL_DATA, { beneficiary_id }))?.[0];
      if (!theProfileData) throw new Error(SOMETHING_WRONG);
      if (navigation.isFocused()) openProfile({ theProfileData, screen, fromScreen: 'BeneficiaryListReferral', theStatusOfAadhar });
    },
    { reopens: 'atOnce', onFault: text => showToast({ type: 'error', title: 'Error', text }) },
  );

  const getAge = (dob: string) => {
    const months = today.diff(dob, 'month');
    return months < 12 ? `${months} ${t('Months')}` : `${(months / 12).toFixed(1)} ${t('Years')}`;
  };

  return (
    <Screen backgroundColor={COLOR.WILD_SAND}>
      <Header title="Children Referred to Healthcare..." hasBackButton />
      <RowList
        rows={data}
        isLoading={isLoading}
        empty={<EmptyList text="No data available" />}
        row={row => (
          <ChildCard
            child={{ ...row, id: row.beneficiary_id, name: row.beneficiary_name }}
            facts={[
              ['Gender', genderWord(row.gender)],
              ['Age', row.dob && getAge(row.dob)],
            ]}
            figure={[row.health_status ?? '', shownDay(row.health_update_date)]}
            onProfile={() => viewProfile(row)}
          />
        )}
      />
    </Screen>
  );
}
