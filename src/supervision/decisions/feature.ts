import type { Feature } from '../../core/feature';

export default {
  screens: {
    VerifyCentrePhoto: () => require('./VerifyCentrePhoto').VerifyCentrePhoto,
    SupplementaryNutrition: () => require('./options/SupplementaryNutrition').SupplementaryNutrition,
    GrouthMonitring: () => require('./growth/GrouthMonitring').GrouthMonitring,
    CorrectionWindow: () => require('./growth/CorrectionWindow').CorrectionWindow,
    GrowthSuccessScreen: () => require('./growth/GrowthSuccessScreen').GrowthSuccessScreen,
  },
} satisfies Feature;
