/*
 * Joins the handlers of the visits into one area; if two shared a key, the later spread would win.
 */
import { area } from '../area';
import { correctionRoutes } from './correction';
import { debriefRoutes } from './debrief';
import { meetingRoutes } from './meeting';
import { photoRoutes } from './photo';
import { scheduleRoutes } from './schedule';

export default area({ ...scheduleRoutes, ...meetingRoutes, ...debriefRoutes, ...photoRoutes, ...correctionRoutes });
