import type { IconName } from '../../ui/Icon';
import { isSectorRole, labelsOf } from '../roles';

type Route =
  | 'MyProfile'
  | 'AWCList'
  | 'MyAssignedProject'
  | 'NonAadharAWCList'
  | 'EcceLearningListSS'
  | 'CommonDashBoard'
  | 'JobAidsScreen'
  | 'PrivacyPolicyScreen'
  | 'TermsOfServices';

export interface MenuItem {
  text: string;
  icon: IconName;
  opens: Route | 'language' | 'logout';
}

export function menuOf(role: string): MenuItem[] {
  const { people, area } = labelsOf(role);
  const items: MenuItem[] = [
    { text: 'My Profile', icon: 'account-circle', opens: 'MyProfile' },
    { text: `My Assigned ${people}`, icon: 'home-group', opens: 'AWCList' },
    { text: `My Assigned ${area}`, icon: 'map-marker-radius', opens: 'MyAssignedProject' },
    { text: 'Pending Beneficiary Registrations', icon: 'account-clock', opens: 'NonAadharAWCList' },
    { text: 'ECCE Learning Activities', icon: 'puzzle', opens: 'EcceLearningListSS' },
    { text: 'Common Dashboard', icon: 'chart-box', opens: 'CommonDashBoard' },
    { text: 'Watch & Learn', icon: 'play-circle', opens: 'JobAidsScreen' },
    { text: 'Privacy Policy', icon: 'shield-lock', opens: 'PrivacyPolicyScreen' },
    { text: 'Terms Of Services', icon: 'file-document', opens: 'TermsOfServices' },
    { text: 'Select Language', icon: 'translate', opens: 'language' },
    { text: 'Logout', icon: 'logout', opens: 'logout' },
  ];
  const notHers = isSectorRole(role) ? 'CommonDashBoard' : 'NonAadharAWCList';
  return items.filter(({ opens }) => opens !== notHers);
}
