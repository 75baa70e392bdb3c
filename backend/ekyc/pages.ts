import { randomUUID } from 'node:crypto';
import type { IncomingMessage, ServerResponse } from 'node:http';
import { escapeHtml, readBody, sendPage } from '../http';
import { remembered } from '../memory';

interface Ekyc {
  name: string;
  /** Where the page leads at the end, with the outcome in its query. */
  returnPage: string;
  /** With it the page also offers to take the next face that is sent as the eKYC's own. */
  bringsPhoto?: boolean;
  /** Makes "Allow" fail for this reason. */
  failsWith?: string;
  onSuccess: (how: { ownFace: boolean }) => void;
}

const underWay = remembered(() => new Map<string, Ekyc>());

/** Starts a person's eKYC and gives the address of its page, where whoever tries the app out decides how it ends. */
export function startEkyc(origin: string, ekyc: Ekyc): string {
  const id = randomUUID();
  underWay().set(id, ekyc);
  return `${origin}/ekyc/${id}`;
}

const FAILURES = ['Aadhar not matched', 'eKYC not completed', 'eKYC photo not available', 'GENDER MISMATCH', 'AGE OUT OF RANGE'];

const page = (heading: string, body: string) => `<!doctype html>
<html lang="en">
<meta charset="utf-8">
<meta name="viewport" content="width=device-width, initial-scale=1">
<title>${heading}</title>
<style>
  body { margin: 0; padding: 24px; font: 16px/1.5 system-ui, sans-serif; color: #1d2b3a; background: #f7f8fa }
  h1 { margin: 0 0 8px; font-size: 22px }
  button { display: block; width: 100%; min-height: 48px; margin: 12px 0; border: 1px solid #b9c5d1; border-radius: 12px;
    background: #fff; color: inherit; font: inherit }
  button:first-of-type { border: 0; background: #1c6dd0; color: #fff; font-weight: 600 }
</style>
<h1>${heading}</h1>
${body}`;

const OWN_FACE = 'own face';
const LOCKER_CANCEL = '/oauth_partner_vl/cancel_oauth_partner/';

const ekycPage = ({ name, bringsPhoto }: Ekyc) =>
  page(
    'Share your Aadhaar details',
    `<p>${escapeHtml(name)} allows the programme to read name, date of birth and photo from the Aadhaar record.</p>
<form method="post">
  <button name="end" value="">Allow</button>
  ${bringsPhoto ? `<button name="end" value="${OWN_FACE}">Allow, with my own face</button>` : ''}
  <button name="end" value="user cancelled">Deny</button>
  <p>Or let it fail:</p>
  ${FAILURES.map(reason => `<button name="end" value="${reason}">${reason}</button>`).join('\n  ')}
</form>
<p><a href="${LOCKER_CANCEL}">Cancel at the document locker</a></p>`,
  );

function redirect(res: ServerResponse, address: string) {
  res.writeHead(303, { Location: address }).end();
}

/** The national sign-on with the eKYC behind it, and the programme's pages to which that leads back. */
export async function handleEkyc(req: IncomingMessage, res: ServerResponse): Promise<boolean> {
  const { pathname } = new URL(req.url!, 'http://localhost');
  if (pathname === '/signin/logout/Y') redirect(res, '/signin');
  else if (pathname === '/signin') sendPage(res, 200, page('National sign-on', '<p>Nobody is signed in.</p>'));
  else if (pathname === LOCKER_CANCEL) sendPage(res, 200, page('Document locker', '<p>Cancelled. You can go back to the app.</p>'));
  else if (/^\/api\/.*ekyc.*redirect/.test(pathname)) sendPage(res, 200, page('eKYC', '<p>You can go back to the app.</p>'));
  else if (pathname.startsWith('/ekyc/')) {
    const ekyc = underWay().get(pathname.slice('/ekyc/'.length));
    if (!ekyc) sendPage(res, 404, page('eKYC', '<p>This eKYC is over.</p>'));
    else if (req.method !== 'POST') sendPage(res, 200, ekycPage(ekyc));
    else {
      const choice = new URLSearchParams((await readBody(req)).toString()).get('end');
      const reason = choice && choice !== OWN_FACE ? choice : ekyc.failsWith;
      if (!reason) ekyc.onSuccess({ ownFace: choice === OWN_FACE });
      const outcome = { status: reason ? 'Failed' : 'Success', status_message: reason || 'Successfully verified' };
      redirect(res, `${ekyc.returnPage}?${new URLSearchParams(outcome)}`);
    }
  } else return false;
  return true;
}
