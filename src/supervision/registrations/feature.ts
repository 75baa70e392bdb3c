import type { Feature } from '../../core/feature';

export default {
  screens: {
    NonAadharCenterList: () => require('./NonAadharCenterList').NonAadharCenterList,
    NonAadharStatusList: () => require('./NonAadharStatusList').NonAadharStatusList,
    NonAadhaarBeneficiaryView: () => require('./NonAadhaarBeneficiaryView').NonAadhaarBeneficiaryView,
    StatusResultModal: () => require('./Result').StatusResultScreen,
    BeneficiaryDocumentView: () => require('./BeneficiaryDocumentView').BeneficiaryDocumentView,
  },
} satisfies Feature;
