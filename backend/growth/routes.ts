import { area } from '../area';
import { measuringRoutes } from './measuring';

export default area({ ...measuringRoutes });
