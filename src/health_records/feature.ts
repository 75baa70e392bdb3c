/*
 * Registers the screens of health records under their route names, from account creation through
 * consents to the maternal register. Each entry is a function that requires its module when
 * called, so a screen's code is not loaded just because this table is. A module that serves
 * several routes is evaluated once and then comes from the module cache.
 */
import type { Feature } from '../core/feature';

/**
 * The keys are the names given to navigate, and routes declares the params that belong to them.
 * "satisfies" checks the table against Feature yet keeps the exact keys in its type.
 */
export default {
  screens: {
    CreateRetrieveAbhaHome: () => require('./accounts/CreateRetrieveAbhaHome').CreateRetrieveAbhaHome,
    // This route and the next two share one component.
    CreateRetrieveAbha: () => require('./accounts/ChoiceScreen').ChoiceScreen,
    CreateRetrieveAbhaTwo: () => require('./accounts/ChoiceScreen').ChoiceScreen,
    AbhaAlreadyCreated: () => require('./accounts/ChoiceScreen').ChoiceScreen,
    AbhaDemoAuth: () => require('./accounts/demographic/AbhaDemoAuth').AbhaDemoAuth,
    AadhaarDemoAuth: () => require('./accounts/demographic/AadhaarDemoAuth').AadhaarDemoAuth,
    CreateHealthIdUsingAbha: () => require('./accounts/otp/mobileOtp').CreateHealthIdUsingAbha,
    HealthIdAbhaOTP: () => require('./accounts/otp/mobileOtp').HealthIdAbhaOTP,
    CreateHealthIdUsingAadhaar: () => require('./accounts/otp/aadhaarOtp').CreateHealthIdUsingAadhaar,
    HealthIdAadhaarOTP: () => require('./accounts/otp/aadhaarOtp').HealthIdAadhaarOTP,
    HealthIdSuccessMessage: () => require('./accounts/successPages').HealthIdSuccessMessage,
    LinkProfileAbhaDemo: () => require('./accounts/demographic/LinkProfileAbhaDemo').LinkProfileAbhaDemo,
    CareProfileSuccess: () => require('./accounts/successPages').CareProfileSuccess,

    HealthConsentRequest: () => require('./consents/requestPages').HealthConsentRequest,
    HealthConsentRequestForm: () => require('./consents/HealthConsentRequestForm').HealthConsentRequestForm,
    HealthSuccessRequest: () => require('./consents/requestPages').HealthSuccessRequest,
    HealthRecordList: () => require('./consents/lists').HealthRecordList,
    HealthRecordListNew: () => require('./consents/lists').HealthRecordListNew,
    HealthRecordIndividualList: () => require('./consents/lists').HealthRecordIndividualList,
    HealthRecordView: () => require('./consents/HealthRecordView').HealthRecordView,

    RCHProfile: () => require('./registry/RCHProfile').RCHProfile,
    // RCHProfile reads the route name to tell whose rows to show and what to ask the register, so
    // this key is data as well as a label.
    RCHProfileLM: () => require('./registry/RCHProfile').RCHProfile,
    AncOne: () => require('./registry/AntenatalCard').AncOne,
  },
} satisfies Feature;
