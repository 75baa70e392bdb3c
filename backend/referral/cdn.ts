/*
 * Publishes the list of referral centres as a public JSON file.
 */
import { publicFiles } from '../cdn';
import { REFERRAL_CENTRES } from '../data/referrals';
import { jsonFile } from '../files';

export default publicFiles({ 'hospital_type/referral_center_list.json': () => jsonFile(REFERRAL_CENTRES) });
