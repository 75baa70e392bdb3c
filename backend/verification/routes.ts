import { area } from '../area';
import { aadhaarRoutes } from './aadhaar';
import { birthNumberRoutes } from './birthNumbers';
import { mobileRoutes } from './mobile';

export default area({ ...aadhaarRoutes, ...mobileRoutes, ...birthNumberRoutes });
