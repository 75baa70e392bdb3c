/*
 * Joins the distribution and stock handlers with the update page into one area.
 */
import { area } from '../area';
import { distribution } from './distribution';
import { stock } from './stock';
import { updatePage } from './updatePage';

export default area({ ...distribution, ...stock, APP_UPDATE_THR_HCM_URL: updatePage });
