/*
 * Builds the tester's page as one HTML text, with style and script inside. Each section that can
 * be operated names its address in data-call, and a single click handler serves the buttons: it
 * sends the button's own data-body, else the section's input, else its textarea, else {}. The
 * script reads the samples once and fetches clock, passwords and the newest 100 log entries every
 * three seconds and after each click. Parameters in the page's address become a push message,
 * whose section moves to the top. A backtick in that script would end the template, so it joins
 * its texts with quotes and plus signs.
 */
import { escapeHtml } from '../http';
import type { Control } from './controls';

/**
 * One area's control as a section, in the shape that the page's click handler relies on. The
 * handler finds the section around the pressed button, posts to its data-call and takes the body
 * from the textarea, so the tester can edit the example before sending it. The address must agree
 * with the one under which createDev registers the control, which is also /dev/ and its name.
 * Title, text and example are escaped, since they may hold characters such as < that would
 * otherwise be read as markup; a closing textarea tag inside an example would cut the field short.
 * The pair in the parameter is what Object.entries gives, so the function can be passed straight
 * to map.
 */
const section = ([name, { title, text, example }]: [string, Control]) => `<section data-call="/dev/${name}">
  <h2>${escapeHtml(title)}</h2><p>${escapeHtml(text)} <code>POST /dev/${name}</code></p>
  <textarea rows="2">${escapeHtml(JSON.stringify(example))}</textarea>
  <button>Send</button>
</section>`;

/** Explains the switches and operates them, for people who try things by hand. */
export const devPage = (controls: Record<string, Control>) => `<!doctype html>
<html lang="en">
<head>
<meta charset="utf-8">
<meta name="viewport" content="width=device-width, initial-scale=1">
<title>Local back end</title>
<style>
  body { max-width: 960px; margin: 0 auto; padding: 24px; font: 15px/1.5 system-ui, sans-serif; color: #1d2b3a }
  section { margin: 20px 0; padding: 16px 20px; border: 1px solid #d5dde5; border-radius: 12px }
  h2 { margin: 0 0 4px; font-size: 17px }
  p { margin: 0 0 10px; color: #5a6b7c }
  textarea { width: 100%; box-sizing: border-box; font: 13px/1.4 ui-monospace, monospace }
  input { padding: 6px; border: 1px solid #d5dde5; border-radius: 8px; font: inherit }
  button { margin: 6px 6px 0 0; padding: 7px 14px; border: 0; border-radius: 8px; background: #1c6dd0; color: #fff; cursor: pointer }
  table { border-collapse: collapse; font-size: 13px }
  td { padding: 4px 16px 4px 0; border-top: 1px solid #e6ebf0; vertical-align: top }
  code, pre { overflow-wrap: anywhere }
  pre { margin: 0; white-space: pre-wrap }
  #log { max-height: 320px; margin: 0; padding: 0; overflow: auto; list-style: none; font-size: 13px }
  #log li { padding: 4px 0; border-top: 1px solid #e6ebf0; overflow-wrap: anywhere }
  #answer { margin: 10px 0 0; font-weight: 600 }
</style>
</head>
<body>
<h1>Local back end</h1>
<p>It plays all of the programme's servers and remembers what the app saves, until it is reset or stopped.</p>

<section data-call="/dev/state">
  <h2>Clock</h2>
  <p>In the app it is <b id="now"></b>. What you set here holds for the servers and, under <code>npm start</code>, for
  the open page. It runs on from there, past nights and Sundays unless you choose one.</p>
  <button data-body='{"now":"next morning"}'>Next morning</button><button data-body='{"now":"real"}'>Now</button>
  <input name="now" type="datetime-local" aria-label="Day and hour"><button>Set</button>
</section>

<section data-call="/dev/reset">
  <h2>Reset</h2><p>Sample data, switches and log as new, and the clock as at the start. <code>POST /dev/reset</code></p>
  <button>Reset</button>
</section>

<section>
  <h2>People to sign in as</h2><p>The MPIN of everybody is 1234.</p>
  <table>
    <tr><td>9000000001</td><td>worker of centre 1001, a village of everyday size</td></tr>
    <tr><td>9000000002</td><td>worker of centre 1002, a small one in another state</td></tr>
    <tr><td>9000000003</td><td>worker with an additional charge as supervisor: chooses a role</td></tr>
    <tr><td>9000000004</td><td>supervisor of both centres</td></tr>
    <tr><td>9000000041, …42, …43</td><td>project officer with an additional charge, district officer, state officer</td></tr>
    <tr><td>9000000005</td><td>has no access</td></tr>
    <tr><td>9000000006</td><td>has no role at all</td></tr>
  </table>
</section>

<section>
  <h2>One-time passwords</h2><p>Those that were sent and not used yet. <code>GET /dev/otps</code></p>
  <ul id="otps"></ul>
</section>

<section>
  <h2>Log</h2><p>What has reached the servers since the last reset, newest first; <code>sms</code> is a text message
  to a phone, such as a one-time password. <code>GET /dev/log</code></p>
  <ol id="log"></ol>
</section>

<section>
  <h2>Samples</h2><p>Whom to open for what. <code>GET /dev/samples</code></p>
  <div id="samples"></div>
</section>

<section data-call="/dev/state">
  <h2>State</h2>
  <p><code>POST /dev/state</code> takes any of: <code>now</code> (the clock; sample data built after a reset
  follows it), <code>remoteConfig</code>, <code>expireTokens</code> (true: every access token given out so far has
  expired), <code>refresh</code> (what a token refresh gets: "normal", "refuse" or "drop", which cuts the connection).</p>
  <textarea rows="5">{
  "remoteConfig": { "minimum_supported_version": "7.1.0", "force_update": false },
  "refresh": "normal"
}</textarea>
  <button>Set</button><button data-body='{"expireTokens":true}'>Expire all access tokens</button>
</section>

<section data-call="/dev/rules">
  <h2>Rules</h2>
  <p><code>POST /dev/rules</code> adds to the rules (an empty list removes all): what the next <code>times</code> calls of the endpoint
  <code>key</code> (<code>*</code> for all) get instead. <code>emptyLists</code> takes the rows out of its answer. <code>delayMs</code> waits first (over 30000 the app gives up). <code>noAnswer</code>
  cuts the connection, <code>loseAnswer</code> only once the endpoint has done its work. <code>status_code</code>, <code>code</code>, <code>message</code> and <code>errors</code> make a
  refusal in the endpoint's envelope; <code>httpStatus</code> alone is a bare error page without one.
  The identity provider's <code>identity/token</code>, <code>identity/revoke</code> and <code>identity/logout</code> take
  <code>delayMs</code>, <code>noAnswer</code> and <code>httpStatus</code>.</p>
  <textarea rows="3">[{ "key": "AWC_DETAILS", "times": 1, "status_code": 422, "message": "Not today." }]</textarea>
  <button>Set</button><button data-body="[]">No rules</button>
</section>

<section data-call="/dev/push">
  <h2>Push message</h2>
  <p><code>POST /dev/push</code> delivers it to the running app, or to the next that starts. With
  <code>"opened": true</code> it counts as pressed in the phone's tray. An address such as
  <a href="/dev?screen=Notification">/dev?screen=Notification</a> fills in a message that opens a screen.</p>
  <textarea rows="4">{ "notification": { "title": "Reminder", "body": "Two children are due for weighing today." }, "data": {} }</textarea>
  <button>Send</button>
</section>

${Object.entries(controls).map(section).join('\n')}

<script>
  const answer = Object.assign(document.createElement('p'), { id: 'answer', role: 'status' });
  for (const button of document.querySelectorAll('button')) button.onclick = async () => {
    const section = button.closest('section');
    const field = section.querySelector('input');
    const entered = field ? JSON.stringify({ [field.name]: field.value }) : section.querySelector('textarea')?.value;
    const body = button.dataset.body ?? entered ?? '{}';
    const reply = await fetch(section.dataset.call, { method: 'POST', body });
    answer.textContent = reply.ok ? 'Done.' : (await reply.json()).message;
    section.append(answer);
    showNews();
  };
  // A tour's link names the screen that a message is to open, with its parameters.
  if (location.search) {
    const push = document.querySelector('[data-call="/dev/push"]');
    const data = Object.fromEntries(new URLSearchParams(location.search));
    push.querySelector('textarea').value = JSON.stringify({ data, opened: true });
    document.querySelector('section').before(push);
  }
  const read = async name => (await fetch('/dev/' + name)).json();
  const element = (tag, ...children) => {
    const made = document.createElement(tag);
    made.append(...children);
    return made;
  };
  const items = lines => lines.map(line => element('li', line));
  read('samples').then(({ areas, collisions }) => document.getElementById('samples').append(
    ...areas.map(({ title, lines }) => element('details', element('summary', title), element('ul', ...items(lines)))),
    ...collisions.map(line => element('p', line)),
  ));
  async function showNews() {
    const time = new Date((await read('state')).now.slice(0, 19));
    document.getElementById('now').textContent = time.toLocaleString('en-GB', { dateStyle: 'full', timeStyle: 'short' });
    const otps = await read('otps');
    document.getElementById('otps').replaceChildren(...items(otps.map(({ to, otp }) => to + ': ' + otp)));
    const entries = await read('log');
    document.getElementById('log').replaceChildren(...entries.reverse().slice(0, 100).map(({ at, key, status, user, body }) =>
      element('li', [at.slice(11, 19), key, status, user].join(' '), element('pre', JSON.stringify(body)))));
  }
  showNews();
  setInterval(showNews, 3000);
</script>
</body>
</html>`;
