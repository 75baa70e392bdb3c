import type { RouteName } from '../../core/navigation';
import { Api } from '../../core/request';
import type { IconName } from '../../ui/Icon';

export interface MenuEntry {
  label: string;
  icon: IconName;
  /** What a press does without network: nothing, an alert, or the same as ever. */
  offline?: 'silent' | 'alert' | 'works';
  route?: RouteName;
  params?: object | ((lang: string) => object);
  /** Entries with more to do than to open a route. */
  action?: 'mpr' | 'familySurvey' | 'withoutAadhaar' | 'location' | 'language' | 'partner' | 'logout';
}

const resources = (lang: string) => ({
  title: 'Resources',
  url: Api.APP_RESOURCES_URL.replace('{lang}', `?lang=${lang}`),
  hasBackButton: true,
  showHeader: true,
});

/** The menu, top to bottom. */
export const ENTRIES: MenuEntry[] = [
  { label: 'Dashboard', icon: 'view-dashboard-outline', route: 'PostAwwHome' },
  { label: 'Monthly Progress Report (MPR)', icon: 'file-chart-outline', offline: 'alert', action: 'mpr' },
  { label: 'Resources', icon: 'play-circle-outline', route: 'Support', params: resources },
  { label: 'Events', icon: 'calendar-star', route: 'Events' },
  { label: 'Beneficiary Redressal', icon: 'message-alert-outline', route: 'BeneficiaryRedressal' },
  { label: 'Beneficiary Vaccination', icon: 'needle', route: 'SelectBeneficiaryVaccination' },
  { label: 'Referral Register', icon: 'hospital-building', route: 'BeneficiaryReferralList' },
  { label: 'Family Survey', icon: 'home-account', action: 'familySurvey' },
  { label: 'Migrated Out Profiles', icon: 'account-arrow-right-outline', route: 'MigratedOutBeneficiaries' },
  { label: 'AWC Migration', icon: 'account-arrow-left-outline', route: 'MigratedInBeneficiaries' },
  { label: 'Stock Register', icon: 'package-variant-closed', route: 'StockRegister' },
  { label: 'Raise Issue', icon: 'lifebuoy', route: 'IssueForm' },
  {
    label: 'AWC Users',
    icon: 'account-group-outline',
    route: 'BeneficiaryList',
    params: { screenName: 'AWC_User', fromMore: 'yes' },
  },
  {
    label: 'Update AWH Profile',
    icon: 'account-edit-outline',
    route: 'AWHProfileScreen',
    params: { fromScreen: 'AWHProfile' },
  },
  { label: 'Beneficiary Interface Request', icon: 'inbox-arrow-down-outline', route: 'BeneficiaryRegistrationRequest' },
  { label: 'Register Beneficiary without Aadhaar', icon: 'card-account-details-outline', offline: 'alert', action: 'withoutAadhaar' },
  { label: 'Update AWC Location', icon: 'map-marker-outline', offline: 'works', action: 'location' },
  { label: 'Select Language', icon: 'translate', action: 'language' },
  { label: 'Anthro Data Collection', icon: 'tape-measure', offline: 'works', action: 'partner' },
  { label: 'Logout', icon: 'logout', offline: 'works', action: 'logout' },
];
