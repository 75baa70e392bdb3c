/*
 * Merges three groups of endpoints; a later spread wins on a shared key.
 */
import { area } from '../area';
import { antenatalRoutes } from './antenatal';
import { measuringRoutes } from './measuring';
import { vaccinationRoutes } from './vaccinations';

export default area({ ...measuringRoutes, ...antenatalRoutes, ...vaccinationRoutes });
