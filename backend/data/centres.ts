import { remembered } from '../memory';

export interface Centre {
  awc_id: number;
  awc_code: string;
  awc_name: string;
  village_town_city: string;
  lgd_code: string;
  latitude: number;
  longitude: number;
  /** When a worker captured the position on the spot. */
  located_at?: string;
  state_id: number;
  district_id: number;
  project_id: number;
  sector_id: number;
  district_name: string;
  project_name: string;
  sector_name: string;
}

/**
 * Neighbours on either side of a state border, so that what only one state offers can be tried: the anthropometry app
 * in the first, birth registration numbers in the second. One supervisor looks after both, and both districts also
 * serve adolescent girls.
 */
export const centres = remembered((): Centre[] => [
  {
    awc_id: 1001,
    awc_code: '23601001001',
    awc_name: 'Bhawanipur 1',
    village_town_city: 'Bhawanipur',
    lgd_code: '503211',
    latitude: 22.0371,
    longitude: 74.9033,
    located_at: '2024-03-04 10:20:00',
    state_id: 23,
    district_id: 601,
    project_id: 2103,
    sector_id: 31045,
    district_name: 'Barwani',
    project_name: 'Sendhwa Rural',
    sector_name: 'Bhawanipur',
  },
  {
    awc_id: 1002,
    awc_code: '17112001002',
    awc_name: 'Rampur Khas',
    village_town_city: 'Rampur Khas',
    lgd_code: '518840',
    latitude: 22.8352,
    longitude: 74.2551,
    state_id: 17,
    district_id: 112,
    project_id: 1188,
    sector_id: 31045,
    district_name: 'Dahod',
    project_name: 'Dahod 2',
    sector_name: 'Bhawanipur',
  },
  // It has no worker.
  {
    awc_id: 1003,
    awc_code: '23601001003',
    awc_name: 'Bhawanipur 2',
    village_town_city: 'Bhawanipur',
    lgd_code: '503211',
    latitude: 22.0412,
    longitude: 74.9101,
    state_id: 23,
    district_id: 601,
    project_id: 2103,
    sector_id: 31045,
    district_name: 'Barwani',
    project_name: 'Sendhwa Rural',
    sector_name: 'Bhawanipur',
  },
]);

export const findCentre = (awcId: unknown) => centres().find(centre => centre.awc_id === Number(awcId));
