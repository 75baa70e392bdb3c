import type { Page } from '@playwright/test';

/**
 * The routes that ask the back end about a person, a centre or a meeting, each with parameters as its road would bring
 * them. A screen that joins them gets a line here, and the route journey then shows it every trouble.
 */
export type Samples = Record<string, object>;

export const workersSamples = (page: Page): Promise<Samples> =>
  page.evaluate(async () => {
    const { app } = window as any;
    const [Api, postSealed] = [app('Api', 'postSealed'), app('postSealed')];
    const ask = async (key: string, body: object) => (await postSealed(Api[key], { awc_id: 1001, ...body })).data.data;
    const person = async (beneficiary_type: string, name: string) =>
      (await ask('GET_BENEFICIARY_LIST', { beneficiary_type })).find((one: any) => one.name === name);

    const woman = await person('pregnant_woman', 'Neelam Devi');
    const mother = await person('lactating_mother', 'Poonam Devi');
    const baby = await person('children_0m_6m', 'Ayush Nishad');
    const toddler = await person('children_6m_3y', 'Kajal Kushwaha');
    const child = await person('children_3y_6y', 'Arjun Yadav');
    const girl = await person('adolescent_girl', 'Komal Pasi');
    const [visit] = await ask('HOMEVISIT_DUE_LIST', { type: 'due' });
    const consent = (await ask('M3_CONSENT_LISTING', { abha_address: woman.abha_address })).find((one: any) => one.status === 'GRANTED');
    const [facility] = await ask('M3_ARTEFACT_LISTING', { consent_id: consent.consent_request_id });
    const [family] = await app('allFamilies')();
    const numbers = { aadhaar_number: '100000099001', mobile_number: '9876509901' };
    const applicant = { ...numbers, beneficiary_type: 'pregnant_woman', transaction_id: await app('startTransaction')('pregnant_woman') };

    return {
      BeneficiaryListProfile: { theProfileData: toddler, screen: 'Childrend_6m_3y', fromScreen: 'beneficiaryList' },
      DcpoComment: { beneficiary: await ask('GET_BENEFICIARY_LIST', { beneficiary_type: 'Orphan' }).then(([orphan]) => orphan) },
      MigrateToLactatingMother: { beneficiary: woman, fromScreen: 'beneficiaryList' },
      PregnantWomen2: { beneficiary: woman },
      LactatingWoman2: { beneficiary: mother },
      Children_0m_6m2: { beneficiary: baby },
      Childrend_6m_3y2: { beneficiary: toddler },
      Childrend_3y_6y2: { beneficiary: child },
      Adolescent_girl2: { beneficiary: girl },
      AadhaarVerify: { beneficiary: child, isAadaar: true },

      BeneficiaryVerificationProgress: { formValues: applicant },
      NomineeImpInstruction: { beneficiary: woman, screenName: 'PregnantWomen' },
      NomineeVerificationProcess: { formValues: { ...applicant, beneficiary_id: woman.id, nom1_relation: 'Sister' } },
      EligibilityCheck: { beneficiaryDetail: woman, aadhaarData: numbers },
      AddAadhaarFaceCaptureGuide: { beneficiaryDetail: woman },
      AddAadhaarVerifyPhoto: { beneficiaryDetail: woman },
      VerifyBeneficiaryMobileNo: { phoneAadhaar: `${mother.mobile}` },

      GrowthMonitoring: { beneficiary: child, listKey: child.beneficiary_type, userName: child.name },
      GrowthMonitoringTable: { beneficiary: toddler },
      BMIGraph: { beneficiary: girl },
      ANCDetail: { beneficiary: woman },
      GraphData: { beneficiary_id: woman.id, name: woman.name },
      VaccinationList: { beneficiaryType: 'Children', beneficiaryTypeName: baby.beneficiary_type },
      Vaccination: { beneficiary: baby },
      BeneficiaryReferral: { theProfileData: toddler, referId: 1 },
      HomeVisitTasks: { item: visit },

      WillingTHR: { beneficiary: woman },

      AadhaarDemoAuth: { item: child },
      HealthRecordList: { theProfileData: woman, healthId: woman.health_id, abhaAddress: woman.abha_address },
      HealthRecordListNew: { consentId: consent.consent_request_id },
      HealthRecordIndividualList: { transactionId: facility.transaction_id, organizationName: facility.organization },
      RCHProfilePW: { profile: woman },
      RCHProfileLM: { profile: { ...mother, health_id: woman.health_id } },

      FamilyMemberListing: { familyId: family.head.family_id },
      FamilyHeadMemberListing: { familyId: family.head.family_id },
      AWHProfileScreen: { fromScreen: 'AWWProfile' },
      EventsDetails: { screenName: 'CBE' },
      TicketDetail: { ticket_id: '100001' },
    };
  });

/** Her screens read the chosen centre and the running meeting from the stores, so these are chosen here as well. */
export const supervisorsSamples = (page: Page): Promise<Samples> =>
  page.evaluate(async () => {
    const { app } = window as any;
    const centre = (await app('loadAssigned')()).find((one: any) => one.zone_id === 1001);
    const meeting = { ...centre, meeting_id: 1, meeting_date: '2026-06-12' };
    const [measured] = await app('loadGivenGrowth')(centre.zone_id);
    const requests = await app('askRegistrations')(app('Api', 'postSealed').SS_NON_UID_PENDINGLIST, centre.zone_id);
    app('chosenCentre').set(centre);
    app('reviewedCentre').set({ awc_id: centre.zone_id });
    app('startMeeting')(meeting);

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
