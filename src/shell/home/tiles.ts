import type { RouteName } from '../../core/navigation';
import type { IconName } from '../../ui/Icon';

export interface ActionCenterTile {
  id: string;
  icon: IconName;
  text: string;
  subText?: string;
  /** A small red tag above the icon. */
  label?: string;
  /** Tiles without a route open the sheet of categories. */
  route?: RouteName;
}

const TILES: ActionCenterTile[] = [
  {
    id: 'verificationBySupervisor',
    text: 'Registration Status',
    icon: 'account-check',
    label: 'Non Aadhaar',
    route: 'VerificationBySupervisor',
  },
  { id: 'rb1', text: 'Register Beneficiary', icon: 'account-plus' },
  { id: 'vm1', text: 'Verify Mobile', icon: 'cellphone-check', route: 'UnverifiedMobileList' },
  {
    id: 'upcomingBeneficiaryChanges',
    text: 'Upcoming',
    subText: 'Beneficiary Changes',
    icon: 'account-clock',
    label: 'Attention',
    route: 'UpcomingBeneficiaryChanges',
  },
  {
    id: 'beneficiaryRegistrationRequest',
    text: 'Beneficiary Interface Request',
    icon: 'inbox-arrow-down',
    route: 'BeneficiaryRegistrationRequest',
  },
  { id: 'beneficiaryRedressal', text: 'Beneficiary Redressal', icon: 'message-alert', route: 'BeneficiaryRedressal' },
  { id: 'referralRegister', text: 'Referral Register', icon: 'hospital-building', route: 'BeneficiaryReferralList' },
  { id: 'vaccination', text: 'Beneficiary', subText: 'Vaccination', icon: 'needle', route: 'SelectBeneficiaryVaccination' },
  { id: 'mb1', text: 'Migrated Out Profiles', icon: 'account-arrow-right', route: 'MigratedOutBeneficiaries' },
];

const THR_HCM: ActionCenterTile = { id: 'thrhcm', text: 'October 2023', subText: 'THR/HCM Data', icon: 'food-variant' };
/** The days on which last month's ration data could be corrected. */
const THR_HCM_FROM = new Date(2023, 10, 4);
const THR_HCM_UNTIL = new Date(2023, 10, 8);

export const tilesAt = (now: Date): ActionCenterTile[] => (now >= THR_HCM_FROM && now <= THR_HCM_UNTIL ? [...TILES, THR_HCM] : TILES);
