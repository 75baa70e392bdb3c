import type { Feature } from '../../core/feature';

export default {
  screens: {
    BeneficiaryRegistrationRequest: () => require('./BeneficiaryRegistrationRequest').BeneficiaryRegistrationRequest,
    BeneficiaryRequestProfile: () => require('./BeneficiaryRequestProfile').BeneficiaryRequestProfile,
    RequestStatusScreen: () => require('./RequestStatusScreen').RequestStatusScreen,
  },
} satisfies Feature;
