/*
 * Joins the account, consent and registry requests into one area.
 */
import { area } from '../area';
import { accountRoutes } from './accounts';
import { consentRoutes } from './consents';
import { registryRoutes } from './registry';

export default area({ ...accountRoutes, ...consentRoutes, ...registryRoutes });
