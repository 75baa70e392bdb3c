/*
 * Builds, inside the running app, the parameters with which screens can be opened directly. Each
 * of the two functions evaluates one block in the page: it asks the back end and the app's own
 * loaders for existing records, then returns an object keyed by route name. Some screens read
 * shared state instead of parameters, so the worker's function first fills the registration draft
 * and the supervisor's sets three stores. Both must therefore run in the same page that afterwards
 * shows the routes, with the matching user signed in.
 */
import type { Page } from '@playwright/test';

/**
 * The routes that are about a person, a centre or a meeting, each with parameters as its road would bring them. A screen that
 * joins them gets a line here, and the route journey then shows it every trouble and fills in its form.
 */
export type Samples = Record<string, object>;

export const workersSamples = (page: Page): Promise<Samples> =>
  page.evaluate(async () => {
    const { app } = window as any;
    const [Api, postSealed] = [app('Api', 'postSealed'), app('postSealed')];
    // The body is spread last, so an awc_id given in it would win over 1001. The first data is the
    // response's, the second the payload inside it.
    const ask = async (key: string, body: object) => (await postSealed(Api[key], { awc_id: 1001, ...body })).data.data;
    // Takes the first exact match and gives undefined if nobody has that name. For the toddler and
    // the girl that would go unnoticed here, since no field of theirs is read below; the others
    // fail as soon as a field is read.
    const person = async (beneficiary_type: string, name: string) =>
      (await ask('GET_BENEFICIARY_LIST', { beneficiary_type })).find((one: any) => one.name === name);

    // She carries the most routes: besides being pregnant she needs an abha_address, a health_id
    // and a granted consent, or the health record samples can't be built.
    const woman = await person('pregnant_woman', 'Neelam Devi');
    const mother = await person('lactating_mother', 'Poonam Devi');
    const baby = await person('children_0m_6m', 'Ayush Nishad');
    const toddler = await person('children_6m_3y', 'Kajal Kushwaha');
    const child = await person('children_3y_6y', 'Arjun Yadav');
    const girl = await person('adolescent_girl', 'Komal Pasi');
    // With no visit due this is undefined, and reading its visit_number for the questionnaire
    // below rejects the whole call.
    const [visit] = await ask('HOMEVISIT_DUE_LIST', { type: 'due' });
    // The start of a chain: her address gives the consents, the first granted one gives the
    // consent_request_id, and that gives the facility whose transaction_id opens the individual
    // records.
    const consent = (await ask('M3_CONSENT_LISTING', { abha_address: woman.abha_address })).find((one: any) => one.status === 'GRANTED');
    const [facility] = await ask('M3_ARTEFACT_LISTING', { consent_id: consent.consent_request_id });
    const [family] = await app('allFamilies')();
    const numbers = { aadhaar_number: '100000099001', mobile_number: '9876509901' };
    // The transaction is started before the draft is merged, so that the draft and the formValues
    // below carry the same transaction_id.
    const applicant = { ...numbers, beneficiary_type: 'pregnant_woman', transaction_id: await app('startTransaction')('pregnant_woman') };
    const [{ sakhi_club }] = await ask('GET_CLUB_LISTING', {});
    // The guided forms stand on this draft. Those that come after MigrateToLactatingMother would find it emptied.
    await app('registrationDraft').merge(applicant);

    // Entries are evaluated from top to bottom, including the two requests awaited among them. An
    // empty object stands for a route that is opened without parameters.
    return {
      BeneficiaryListProfile: { theProfileData: toddler, screen: 'Childrend_6m_3y', fromScreen: 'beneficiaryList' },
      DcpoComment: { beneficiary: await ask('GET_BENEFICIARY_LIST', { beneficiary_type: 'Orphan' }).then(([orphan]) => orphan) },
      MigrateProfile: { beneficiary: woman, screenName: 'PregnantWomen' },
      MigrateToLactatingMother: { beneficiary: woman, fromScreen: 'beneficiaryList' },
      Miscarriage: { beneficiary: woman },
      ApaarIdCreation: { item: child },
      VerifyChildAadhaar: { beneficiary: child },
      PregnantWomen2: { beneficiary: woman },
      LactatingWoman2: { beneficiary: mother },
      Children_0m_6m2: { beneficiary: baby },
      Childrend_6m_3y2: { beneficiary: toddler },
      Childrend_3y_6y2: { beneficiary: child },
      Adolescent_girl2: { beneficiary: girl },
      AadhaarVerify: { beneficiary: child, isAadaar: true },
      PhoneVerified: { beneficiary: woman, isMobileVerify: true },
      UpdateBirthRegistrationNo: { item: baby },

      BeneficiaryVerificationProgress: { formValues: applicant },
      NomineeImpInstruction: { beneficiary: woman, screenName: 'PregnantWomen' },
      NomineeVerificationProcess: { formValues: { ...applicant, beneficiary_id: woman.id, nom1_relation: 'Sister' } },
      AdolescentGirlNew: {},
      Children_0m_6m_New: {},
      LactatingWomanNew: {},
      AddChildDetailsForm: {},
      BeneficiaryNonAadhaarDeclaration: { formValues: { beneficiary_type: 'pregnant_woman' } },
      NonAadhaarFaceCaptureGuide: { owner: { beneficiary: woman } },
      NonAadhaarConsent: { owner: { beneficiary: woman } },
      eKycConsent: { beneficiaryDetail: woman },
      AddAadhaar: { beneficiaryDetail: woman },
      EligibilityCheck: { beneficiaryDetail: woman, aadhaarData: numbers },
      AddAadhaarFaceCaptureGuide: { beneficiaryDetail: woman },
      AddAadhaarVerifyPhoto: { beneficiaryDetail: woman },
      VerifyBeneficiaryMobileNo: { phoneAadhaar: `${mother.mobile}` },

      GrowthMonitoring: { beneficiary: child, listKey: child.beneficiary_type, userName: child.name },
      GrowthMonitoringTable: { beneficiary: toddler },
      BMIGraph: { beneficiary: girl },
      ANCDetail: { beneficiary: woman },
      AddANCDetail: { beneficiary: woman, ancNumber: 1 },
      GraphData: { beneficiary_id: woman.id, name: woman.name },
      VaccinationList: { beneficiaryType: 'Children', beneficiaryTypeName: baby.beneficiary_type },
      Vaccination: { beneficiary: baby },
      BeneficiaryReferral: { theProfileData: toddler, referId: 1 },
      AppetiteTest: { theProfileData: toddler },
      ReferralAdditionalInfo: { theProfileData: toddler },
      HomeVisitTasks: { item: visit },
      HomeVisitQuestionnaire: { item: visit, questions: await ask('GET_HV_QUESTIONS', { visit_number: visit.visit_number }) },

      WillingTHR: { beneficiary: woman },
      THR: { thr: woman },
      AddStock: { title: 'THR', unit: 'Packets', snp_type: 'thr', stockSetting: { pw: true } },

      CreateRetrieveAbha: { item: woman },
      AadhaarDemoAuth: { item: child },
      AbhaDemoAuth: { item: woman },
      LinkProfileAbhaDemo: { item: woman },
      CreateHealthIdUsingAbha: { item: woman },
      HealthIdAbhaOTP: { item: woman, abhaId: woman.health_id },
      CreateHealthIdUsingAadhaar: { item: woman },
      HealthRecordList: { theProfileData: woman, healthId: woman.health_id, abhaAddress: woman.abha_address },
      HealthRecordListNew: { consentId: consent.consent_request_id },
      HealthRecordIndividualList: { transactionId: facility.transaction_id, organizationName: facility.organization },
      RCHProfilePW: { profile: woman },
      RCHProfileLM: { profile: { ...mother, health_id: woman.health_id } },

      FamilyHeadForm: { familyHead: 'Mother' },
      FamilyMemberForm: { familyId: family.head.family_id, returnTo: 'FamilyDetails' },
      FamilyMemberListing: { familyId: family.head.family_id },
      FamilyHeadMemberListing: { familyId: family.head.family_id },
      AWHProfileScreen: { fromScreen: 'AWWProfile' },
      EventsDetails: { screenName: 'CBE' },
      TicketDetail: { ticket_id: '100001' },

      VerifyMobileOtp: { phoneAadhaar: `${mother.mobile}`, fromScreen: 'SearchMigratedBeneficiaries' },
      AadhaarVerification: { searchObj: woman },
      AddMeetingScreen: { clubId: sakhi_club.club_number, sakhi_club },
      AWCStatus: { dateOfInfo: '2026-07-14' },
    };
  });

/** Her screens read the chosen centre and the running meeting from the stores, so these are chosen here as well. */
export const supervisorsSamples = (page: Page): Promise<Samples> =>
  page.evaluate(async () => {
    const { app } = window as any;
    // The same centre number that the worker's requests use. If it isn't among the assigned ones,
    // reading zone_id two lines down throws before any store is touched.
    const centre = (await app('loadAssigned')()).find((one: any) => one.zone_id === 1001);
    // Made up from the centre's fields rather than fetched; the same object starts the meeting and
    // is the debrief screen's parameter.
    const meeting = { ...centre, meeting_id: 1, meeting_date: '2026-06-12' };
    const [measured] = await app('loadGivenGrowth')(centre.zone_id);
    const requests = await app('askRegistrations')(app('Api', 'postSealed').SS_NON_UID_PENDINGLIST, centre.zone_id);
    app('chosenCentre').set(centre);
    app('reviewedCentre').set({ awc_id: centre.zone_id });
    app('startMeeting')(meeting);

    // The document's path is cut out of the serialized requests: from "x/without_uid_reg/5.pdf" it
    // keeps "without_uid_reg/5.pdf". Excluding quotes holds the match within one string, and
    // without any such path the index on null throws.
    return {
      GrouthMonitring: {},
      CorrectionWindow: measured,
      SupplementaryNutrition: {},
      NonAadharStatusList: {},
      BeneficiaryDocumentView: { path: /without_uid_reg[^"]*\.(jpg|pdf)/.exec(JSON.stringify(requests))![0] },
      verifyPhoto: centre,
      StartMeet: {},
      StartVisit: { VisitType: { category_title: 'Home Visit' } },
      ssDebriefScreen: meeting,
    };
  });
