import { getScreenNameFromBeneficiaryType } from '../../core/constants/beneficiaryLists';
import type { Navigation } from '../../core/navigation';
import type { RowParams } from '../routes';

/** Where the worker came from, once the last section is saved. */
export function leaveDetails(navigation: Navigation, { screenName, fromScreen }: RowParams, type: string): void {
  if (screenName === 'SAM' || screenName === 'UNDERWEIGHT') navigation.goToTab('Home');
  else if (fromScreen === 'LBW') navigation.navigate('LowBirthWeightList');
  else if (fromScreen === 'BeneficiaryListReferral') navigation.navigate('BeneficiaryReferralList');
  else navigation.goToList(screenName || getScreenNameFromBeneficiaryType(type));
}

/** The header's back arrow. */
export function redirect(navigation: Navigation, { listKey, screenName }: RowParams): void {
  if (listKey !== 'SamUnderweightList') return navigation.goBack();
  navigation.navigate('SamUnderweightList', { screen: screenName });
}
