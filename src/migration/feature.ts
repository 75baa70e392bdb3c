import type { Feature } from '../core/feature';

export default {
  screens: {
    MigrationOutSuccessMessage: () => require('./out/Progress').Progress,
    MigratedOutSuccessMsg2: () => require('./out/Progress').Progress,
    MigratedOutBeneficiaries: () => require('./out/MigratedOutBeneficiaries').MigratedOutBeneficiaries,
    MigratedInBeneficiaries: () => require('./transfer/MigratedInBeneficiaries').MigratedInBeneficiaries,
    MigratedProfileList: () => require('./MigratedProfileList').MigratedProfileList,
    SearchMigratedBeneficiaries: () => require('./transfer/SearchMigratedBeneficiaries').SearchMigratedBeneficiaries,
    VerifyMobileOtp: () => require('./transfer/VerifyMobileOtp').VerifyMobileOtp,
    NoBeneficiariesFound: () => require('./transfer/BeneficiariesListing').NoBeneficiariesFound,
    BeneficiariesListing: () => require('./transfer/BeneficiariesListing').BeneficiariesListing,
    AadhaarVerification: () => require('./transfer/AadhaarVerification').AadhaarVerification,
    MigratedAadhar: () => require('./transfer/AadhaarVerification').MigratedAadhar,
    MigrationRequest: () => require('./transfer/MigrationRequest').MigrationRequest,
    UpcomingBeneficiaryChanges: () => require('./upcoming/UpcomingBeneficiaryChanges').UpcomingBeneficiaryChanges,
    UpcomingBeneRequestStatus: () => require('./upcoming/UpcomingBeneRequestStatus').UpcomingBeneRequestStatus,
    MigrateProfileListNew_old: () => require('./older/MigrateProfileListNew').MigrateProfileListNew,
    SearchBeneficiary_old: () => require('./older/SearchBeneficiary').SearchBeneficiary,
    VerifyBeneficiaryMobileNo_old: () => require('./older/VerifyBeneficiaryMobileNo').VerifyBeneficiaryMobileNo,
    AadhaarNotVerifiedPage: () => require('./older/AadhaarNotVerifiedPage').AadhaarNotVerifiedPage,
  },
} satisfies Feature;
