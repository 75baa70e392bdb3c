/*
 * Builds a page that lists, for one category at the user's centre, the days of THR and HCM each
 * person has received. The token is checked first and the centre next, before a name is read.
 */
import { refuse, type Call } from '../area';
import { receivedIn } from '../data/rations';
import { checkToken } from '../signIn/tokens';
import { page } from '../website/routes';
import { servedAt } from './served';

/**
 * Names go into markup, so "<" becomes "&#60;" and is shown as a sign instead of opening a tag.
 */
const escaped = (text: string) => text.replace(/[&<>"]/g, sign => `&#${sign.charCodeAt(0)};`);

/** The web page with a category's rations and meals of the month. Its address carries the session. */
export function updatePage({ body, now }: Call) {
  const user = checkToken(`${body.token}`);
  if (typeof user === 'string') throw refuse(401, 'Please open this page from the app again.');
  if (user.awcId !== Number(body.awc_id)) throw refuse(403, 'This is not your centre.');

  const lines = servedAt(user.awcId, body.beneficiary_type).map(({ id, name }) => {
    const { thr, hcm } = receivedIn(now, id);
    return `<label><b>${escaped(name)}</b><br>THR: ${thr} days, HCM: ${hcm} days</label>`;
  });
  return page(`THR/HCM Data, ${now.format('MMMM YYYY')}`, lines.join('') || '<p>No Data Found</p>');
}
