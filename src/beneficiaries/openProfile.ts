import { appNavigation } from '../core/navigation';
import type { ProfileParams } from './routes';

/** Opens her profile, also offline. Somebody whose registration is still in process has none yet. */
export function openProfile(params: ProfileParams): void {
  if (params.theProfileData.transaction_status !== 'pending') appNavigation.navigate('BeneficiaryListProfile', params);
}
