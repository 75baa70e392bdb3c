import type { Feature } from '../core/feature';
import { upcomingSlice } from './upcomingSlice';

export default {
  slices: [upcomingSlice],
  screens: {
    Home: () => require('./home/Home').Home,
    BeneficiaryList: () => require('./list/BeneficiaryList').BeneficiaryList,
    BeneficiaryProfile: () => require('./BeneficiaryProfile').BeneficiaryProfile,
    BeneficiaryListProfile: () => require('./profile/BeneficiaryListProfile').BeneficiaryListProfile,
    ApaarIdCreation: () => require('./profile/apaar/ApaarIdCreation').ApaarIdCreation,
    DcpoComment: () => require('./profile/DcpoComment').DcpoComment,
    MigrateProfile: () => require('./outcome/MigrateProfile').MigrateProfile,
    Miscarriage: () => require('./outcome/Miscarriage').Miscarriage,
    BeneficiaryMigrationSuccess: () => require('./outcome/Miscarriage').BeneficiaryMigrationSuccess,
    MigrateToLactatingMother: () => require('./outcome/MigrateToLactatingMother').MigrateToLactatingMother,
    BeneficiaryMigSuccessLm: () => require('./outcome/MigrateToLactatingMother').BeneficiaryMigSuccessLm,
    VerifyChildAadhaar: () => require('./childAadhaar/VerifyChildAadhaar').VerifyChildAadhaar,
  },
} satisfies Feature;
