import { countOf } from '../core/text/numbers';
import { limitsAt, type SavedEntry } from '../storage/cache/rationEntries';
import { stockFor, type Terms, type ThrHcmListRecord } from './row';

/** Who took a ration, and how that was proved. */
export interface HandOver {
  /** "S" for herself, "N" for her nominee; all three are empty when nobody was matched. */
  thr_received_by: 'S' | 'N' | '';
  receiver_name: string;
  receiver_pin: string;
  /** 2: matched online, with a verified receiver. 1: matched otherwise. 5: her face had been verified today. */
  face_auth_method: 1 | 2 | 5;
  /** The way to the ration led through an eKYC or a photo. */
  face_capture_method?: 'yes';
}

export interface RationChoice {
  kind: 'thr';
  days: number | string;
  packets: number;
  handOver?: HandOver;
}

/** What the worker has chosen for one beneficiary. */
export type Choice = RationChoice | { kind: 'hcm' };

export const HCM_TYPES = ['Cooked Meal', 'Packets'] as const;
export type HcmType = (typeof HCM_TYPES)[number];

export type ThrHcmEntry = ThrHcmListRecord & SavedEntry;

const NOT_SENT = [
  'counted_on',
  'beneficiary_vector',
  'nominee_vector_data_conv',
  'beneficiary_vector_data_conv',
  'beneficiary_profile_photo_data',
  'beneficary_local_path',
  'nominee_local_path',
  'nominee_profile_photo_data',
  'beneficiary_vector_data',
  'nominee_vector_data',
  'profile_self_photo_path',
  'profile_self_vector_path',
];

export const NO_RECEIVER = { thr_received_by: '', receiver_name: '', receiver_pin: '' } as const;

interface Occasion extends Terms {
  hcmType?: HcmType;
  /** The screen hands rations over after a face check, and so names their receivers. */
  checksFaces: boolean;
}

/** What is sent of a choice: her whole row without the faces and what only the phone knows, with the day's counts and quantity. */
export function rationEntryOf(row: ThrHcmListRecord, choice: Choice, occasion: Occasion): ThrHcmEntry {
  const { category, today, hcmType, checksFaces } = occasion;
  const ration = choice.kind === 'thr' ? choice : undefined;
  const stock = stockFor(row, choice.kind, occasion);
  const total = countOf(row.total_snp) + (ration ? countOf(ration.days) : 1);
  const last_thr = ration ? countOf(row.last_thr) + countOf(ration.days) : 0;
  const last_hcm = ration ? 0 : countOf(row.last_hcm) + 1;
  const isModified = ration || !checksFaces;

  return {
    ...Object.fromEntries(Object.entries(row).filter(([field]) => !NOT_SENT.includes(field))),
    beneficiary_id: row.beneficiary_id,
    beneficiary_name: row.name,
    beneficiary_type: category,
    thr_selected: ration ? 1 : 0,
    thr_provided: ration?.days ?? 0,
    hcm_provided: ration ? 0 : '1',
    mobileModifiedToday: isModified ? 'Y' : '',
    mobileModifiedDate: isModified ? today : '',
    ...limitsAt(total),
    enableThrHcm: total <= 15,
    last_thr,
    last_hcm,
    last_snp: last_thr + last_hcm,
    last_data_entered_date: today,
    data_entered_date: today,
    hcm_unit: !ration && hcmType === 'Cooked Meal' ? 'grams' : 'packets',
    pkt: ration ? ration.packets : (stock.hcm_qty_per_day ?? 0),
    stock_beneficiary_type: stock.type,
    ...(checksFaces && { ...NO_RECEIVER, ...ration?.handOver }),
  };
}
