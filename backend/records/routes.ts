import { area } from '../area';
import { changeRoutes } from './changes';
import { detailRoutes } from './details';

/** What the beneficiary's profile reads and changes. */
export default area({ ...changeRoutes, ...detailRoutes });
