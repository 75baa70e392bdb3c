/*
 * Joins the migration calls into one area. Should two groups share a name, the one spread later
 * would win.
 */
import { area } from '../area';
import { leavingRoutes } from './leaving';
import { moveToLactatingMother } from './move';
import { transferRoutes } from './transfers';
import { upcomingRoutes } from './upcoming';

export default area({ NO_AADHAAR_PW_TO_LM_MIGRATION: moveToLactatingMother, ...leavingRoutes, ...transferRoutes, ...upcomingRoutes });
