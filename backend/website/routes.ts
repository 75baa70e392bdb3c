/*
 * Builds small HTML pages from texts in the code and returns each as a raw reply. The lessons
 * become links once, on loading, with one list for each language. The job aids are linked anew on
 * each call, because their address depends on the request's origin.
 */
import { area, raw, type Call } from '../area';
import { buildConfig } from '../config';
import { JOB_AIDS } from './cdn';

/** The programme's public pages, as far as the app opens them. */
export const page = (heading: string, body: string, lang = 'en') =>
  raw(
    'text/html; charset=utf-8',
    `<!doctype html>
<html lang="${lang === 'hi' ? 'hi' : 'en'}">
<meta name="viewport" content="width=device-width, initial-scale=1">
<title>${heading}</title>
<style>
  body { margin: 0; padding: 20px; font: 16px/1.5 system-ui, sans-serif; color: #1d2b3a; background: #f7f8fa }
  h1 { font-size: 22px }
  a, label { display: block; margin: 10px 0; padding: 16px; border-radius: 12px; background: #fff; color: inherit; text-decoration: none }
  input { width: 100%; box-sizing: border-box; height: 44px; margin-top: 6px; font: inherit }
</style>
<h1>${heading}</h1>
${body}`,
  );

/**
 * English comes first and Hindi second; the two lists below pick by position.
 */
const LESSONS = [
  ['Breastfeeding in the first hour', 'पहले घंटे में स्तनपान'],
  ['Food for a child from six months on', 'छह महीने से बच्चे का आहार'],
  ['How to weigh and measure a child', 'बच्चे का वजन और लंबाई कैसे नापें'],
];

const lessons = LESSONS.map(([english]) => `<a href="#">${english}</a>`).join('');
const lessonsInHindi = LESSONS.map(([, hindi]) => `<a href="#">${hindi}</a>`).join('');

/** The workers' app names a language; the officers' doesn't. */
function resources({ body, origin }: Call) {
  // Any language but 'hi' gets the English lessons. A missing or empty one leads on to the job
  // aids.
  if (body.lang) return body.lang === 'hi' ? page('संसाधन', lessonsInHindi, 'hi') : page('Resources', lessons);
  // Nothing is put between the two parts, so CdnUri has to end with a slash.
  const links = JOB_AIDS.map(({ path, title }) => `<a href="${buildConfig(origin).CdnUri}${path}">${title}</a>`);
  return page('Job Aids', links.join(''));
}

export default area({
  APP_RESOURCES_URL: resources,
  WATCH_AND_LEARN_URL: () => page('Watch & Learn', lessons),
  APP_BENEFICIARY_INTERFACE_URL: () => page('Beneficiary login', '<label>Mobile number<input name="mobile" inputmode="numeric"></label>'),
});
