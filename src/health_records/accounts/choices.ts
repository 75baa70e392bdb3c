import { getScreenNameFromBeneficiaryType, isChild } from '../../core/constants/beneficiaryLists';
import type { Destination } from '../../core/navigation';
import { textOf } from '../../core/text/filters';
import type { ListRecord } from '../../storage/cache/lists';
import { isOnParentsAadhaar } from '../person';

interface Choice {
  heading: string;
  line: string;
  /** Without one the card ignores a press. */
  leadsTo?: Destination;
  /** She can go this way once her mobile number is verified. */
  lacksMobile?: boolean;
}

function createOrLink(item: ListRecord): Choice[] {
  const lacksMobile = item.mobile_verified !== 'verified';
  const isLinked = item.abha_verified === 'verified_success';
  return [
    {
      heading: isChild(item) ? 'Create/Retrieve Baal ABHA' : 'Create/Retrieve ABHA',
      line: 'Create/Retrieve ABHA using Aadhaar instantaneously',
      leadsTo: isLinked || lacksMobile ? undefined : { route: 'CreateRetrieveAbhaTwo', params: { item } },
      lacksMobile,
    },
    {
      heading: isChild(item) ? 'Baal ABHA Already Created?' : 'ABHA Already Created?',
      line: 'Enter ABHA and link with profile now',
      leadsTo: isLinked ? undefined : { route: 'AbhaAlreadyCreated', params: { item } },
    },
  ];
}

/** A one-time password would prove the parent, not the child. */
const ways = (item: ListRecord, byDetails: Choice, byOtp: Choice) => (isOnParentsAadhaar(item) ? [byDetails] : [byDetails, byOtp]);

const waysToCreate = (item: ListRecord) =>
  ways(
    item,
    {
      heading: 'Aadhaar Demographic Auth',
      line: 'Verification done using Aadhaar details',
      leadsTo: { route: 'AadhaarDemoAuth', params: { item } },
    },
    {
      heading: 'Aadhaar OTP',
      line: 'OTP will be sent to the mobile number linked with Aadhaar',
      leadsTo: { route: 'CreateHealthIdUsingAadhaar', params: { beneficiaryAadhaar: textOf(item.aadhar_number), item } },
    },
  );

const waysToLink = (item: ListRecord) =>
  ways(
    item,
    {
      heading: 'ABHA Demographic Auth',
      line: 'Verification done using ABHA details',
      leadsTo: { route: 'AbhaDemoAuth', params: { item } },
    },
    {
      heading: 'Mobile OTP',
      line: 'OTP will be sent to the mobile number linked to ABHA',
      leadsTo: { route: 'CreateHealthIdUsingAbha', params: { abhaId: textOf(item.health_id), item } },
    },
  );

export const CHOICE_SCREENS = {
  CreateRetrieveAbha: {
    title: 'Create/Retrieve ABHA',
    line: 'ABHA is a hassle-free method of accessing health records digitally. ABHA can be used at a participating healthcare facility to receive your lab reports, prescriptions and diagnosis digitally.',
    choices: createOrLink,
  },
  CreateRetrieveAbhaTwo: {
    title: 'Create/Retrieve ABHA',
    line: 'Create/retrieve ABHA using Aadhaar instantaneously using one of the following verification methods',
    choices: waysToCreate,
  },
  AbhaAlreadyCreated: {
    title: 'ABHA Already Created',
    line: 'Link ABHA with profile using one of the following verification methods',
    choices: waysToLink,
  },
};
export type ChoiceRoute = keyof typeof CHOICE_SCREENS;

/** Every way needs the network. */
export const choicesOf = (route: ChoiceRoute, item: ListRecord, isOnline: boolean): Choice[] =>
  CHOICE_SCREENS[route].choices(item).map(choice => (isOnline ? choice : { ...choice, leadsTo: undefined }));

export const mobileCheckOf = (beneficiary: ListRecord) => ({
  beneficiary,
  isPhoneVerified: true,
  isMobileVerify: true,
  screenName: getScreenNameFromBeneficiaryType(beneficiary.beneficiary_type ?? ''),
});
