import { chargeValue } from '../chargeValue';

/** One of those whom an officer looks after: a centre with its worker, or above the sector an area with its officer. */
export interface AssignedEntry {
  zone_id: number;
  /** The person's id. */
  zone_code?: string | number | null;
  zone_name: string;
  awc_code?: string;
  project_id?: number;
  first_name?: string | null;
  last_name?: string | null;
  mobile_number?: string | null;
  awc_opened?: number | null;
  awc_open_time?: string | null;
  /** Of the opening photo; "" without one. */
  image_path?: string;
  /** Where it was taken. */
  lat?: number | string | null;
  long?: number | string | null;
  verified_status?: number | string | null;
  /** 1 when the centre's learning is complete. */
  completevideo?: 0 | 1;
}

/** The entry that was last chosen in the list; it has no fields before that. */
export const chosenCentre = chargeValue<Partial<AssignedEntry>>({});

export const useChosenCentre = chosenCentre.useValue;

export const hasWorker = ({ mobile_number, zone_code }: AssignedEntry): boolean => Boolean(mobile_number && zone_code);
