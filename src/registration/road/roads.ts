import { appNavigation } from '../../core/navigation';
import { Api } from '../../core/request';
import { nomineeDraft, registrationDraft, type FaceFields, type NomineeDraft, type RegistrationDraft } from '../draft';

/** What the stations read of either draft. */
export type RoadDraft = FaceFields &
  Pick<NomineeDraft, 'transaction_id' | 'beneficiary_id' | 'screenName'> &
  Pick<RegistrationDraft, 'non_aadhaar'>;

/** A new beneficiary and a nominee pass the same stations: OTP, eKYC, face capture and match. This is what differs. */
export interface Road {
  name: 'registration' | 'nominee';
  draft: {
    read(): Promise<RoadDraft>;
    mergeInto(transaction_id: string | undefined, fields: FaceFields): Promise<RoadDraft | undefined>;
  };
  api: Record<'sendOtp' | 'verifyOtp' | 'ekycAddress' | 'ekycRecord' | 'convertVideo' | 'matchFace', string>;
  /** What a request says of the attempt that it belongs to. */
  idsOf: (draft: RoadDraft) => object;
  /** Gives the attempt up, and leaves none of its screens behind. */
  leave: (draft?: RoadDraft) => void;
}

export const REGISTRATION = {
  name: 'registration',
  draft: registrationDraft,
  api: {
    sendOtp: Api.NEW_REGISTRATION_MOBILE_SEND_OTP,
    verifyOtp: Api.NEW_REGISTRATION_MOBILE_VERIFY_OTP,
    ekycAddress: Api.GET_EKYC_URL,
    ekycRecord: Api.GET_EKYC_REGISTRATION_STATUS,
    convertVideo: Api.CONVERT_FRS_VIDEO_TO_IMAGE,
    matchFace: Api.REGISTRATION_VERIFY_FRS,
  },
  idsOf: ({ transaction_id }) => ({ transaction_id }),
  leave: (draft?: RoadDraft) => appNavigation.goToTab(draft?.non_aadhaar ? 'NewMore' : 'BeneficiaryHome'),
} satisfies Road;

export const NOMINEE = {
  name: 'nominee',
  draft: nomineeDraft,
  api: {
    sendOtp: Api.NOMINEE_MOBILE_SEND_OTP,
    verifyOtp: Api.NOMINEE_MOBILE_VERIFY_OTP,
    ekycAddress: Api.NOMINEE_GET_EKYC_URL,
    ekycRecord: Api.NOMINEE_GET_EKYC_STATUS,
    convertVideo: Api.NOMINEE_CONVERT_FRS_VIDEO_TO_IMAGE,
    matchFace: Api.NOMINEE_VERIFY_FRS,
  },
  idsOf: ({ transaction_id, beneficiary_id }) => ({ transaction_id, beneficiary_id }),
  leave: (draft?: RoadDraft) => (draft?.screenName ? appNavigation.goToList(draft.screenName) : appNavigation.goToTab('BeneficiaryHome')),
} satisfies Road;
