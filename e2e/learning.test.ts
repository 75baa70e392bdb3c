import type { Page } from '@playwright/test';
import { expect, signIn, test, workerTabs } from './support';
import { button, heading, press, pressBack } from './support/screen';
import { holdBack } from './support/slowLine';

const WORKER = '9000000001';

const tick = (page: Page) => page.getByRole('checkbox', { name: 'Activity Completed' });

/** In place of the video service: its player plays to the end as soon as it is pressed. */
async function serveOnlineVideos(page: Page) {
  // Two pieces work together: the script offers the player object and calls the global ready
  // function, as the real one does after loading, and the embedded page posts 'pressed' to its
  // parent. The listener answers with state 0, which means ended.
  const player = `window.YT = { Player: function (id, { events }) {
    addEventListener('message', ({ data }) => data === 'pressed' && events.onStateChange({ data: 0 }));
  } }; onYouTubeIframeAPIReady();`;
  await page.route('**/iframe_api', route => route.fulfill({ contentType: 'text/javascript', body: player }));
  await page.route('**/embed/walk-the-line?*', route =>
    route.fulfill({ contentType: 'text/html', body: `<button onclick="parent.postMessage('pressed', '*')">Watch</button>` }),
  );
  // The button sits two frames deep: the app's video frame holds the player's frame.
  return page.frameLocator('iframe[title=Video]').frameLocator('#player').getByRole('button', { name: 'Watch' });
}

async function finishActivity(page: Page) {
  await press(page, 'Next');
  await expect(page.getByText('Activity Complete', { exact: true })).toBeVisible();
  // Three seconds pass on the page's clock, not in real time, to let the completion message go.
  await page.clock.fastForward(3000);
  await expect(heading(page, "Let's Explore")).toBeHidden();
}

test("the day's learning is heard, watched and ended, and the supervisor finds it completed", async ({ page, backend }) => {
  // The routes must be in place before the page asks for the player.
  const watch = await serveOnlineVideos(page);
  const guides: string[] = [];
  page.on('request', request => request.url().endsWith('.pdf') && guides.push(request.url()));
  await page.goto('/');
  await signIn(page, WORKER);
  await page.getByRole('tab', { name: 'Daily Tracking' }).click();
  await page.getByRole('link', { name: 'Start' }).click();

  await press(page, 'Play');
  await expect(page.getByRole('progressbar', { name: 'Voice over of the day' })).toHaveAttribute('aria-valuenow', '100');
  await expect(button(page, 'Play')).toBeVisible();
  // Hearing the voice to its end sends nothing by itself; the audio update belongs to Next.
  expect(await backend.log('ECCE_ACTIVITY_UPDATE')).toEqual([]);
  await press(page, 'Next');
  await button(page, 'Start').first().click();

  const video = page.locator('video');
  // At readyState 4 the duration is known. Before the metadata arrives it is NaN and could not be
  // assigned to currentTime.
  await expect(video).toHaveJSProperty('readyState', 4);
  await video.evaluate((element: HTMLVideoElement) => (element.currentTime = element.duration));
  // Jumping to the end is undone and earns no tick: the video returns to 0 and has to be played.
  await expect(video).toHaveJSProperty('currentTime', 0);
  await expect(tick(page)).toBeDisabled();
  await press(page, 'Play video');
  await expect(button(page, 'Replay Video')).toBeVisible();
  // The first PDF is held until sendGuide is called, which leaves time to look at the loading
  // state.
  const sendGuide = await holdBack(page, '**/*.pdf', { times: 1 });
  const readGuide = async (toast: string) => {
    await expect(page.getByText(toast)).toBeVisible();
    await expect(page.getByRole('img', { name: 'Page 1 / 1' })).toBeVisible();
    await pressBack(page);
  };
  await press(page, 'View');
  await expect(page.getByRole('progressbar', { name: 'Loading' })).toBeVisible();
  await page.clock.fastForward(1000);
  await expect(page.getByTestId('at work'), 'would cover "Next"').toHaveCount(0);
  sendGuide();
  await readGuide('Download Completed');
  await press(page, 'View');
  await readGuide('Opening PDF...');
  // Two views, one request: the second view opens the guide that was already downloaded.
  expect(guides).toHaveLength(1);
  await expect(button(page, 'Next')).toBeDisabled();
  await tick(page).click();
  await finishActivity(page);

  // One of four activities is done. That is not yet enough to end the day; the button is used
  // after the second.
  await expect(button(page, 'Start')).toHaveCount(3);
  await expect(button(page, "End Today's Learning")).toBeHidden();
  await press(page, 'Back');
  await press(page, 'STAY');
  // Index 1 is the second of the three remaining activities, hence activity-3 in the log below.
  await button(page, 'Start').nth(1).click();
  await watch.click();
  // Nobody clicks the box here: an online video that has ended ticks it, whereas the first
  // activity needed a click.
  await expect(tick(page)).toBeChecked();
  await finishActivity(page);

  await press(page, "End Today's Learning");
  await press(page, 'GO TO DAILY TRACKING');
  await expect(page.getByRole('link', { name: 'Complete' })).toBeVisible();
  const ofToday = { awc_id: 1001, updated_by: 5001, date: '2026-07-15' };
  // Asking the log for everything and filtering by prefix also catches keys that merely begin with
  // this name. The order matters: audio first, then the activities as they were finished.
  expect((await backend.log()).filter(({ key }) => key.startsWith('ECCE_ACTIVITY_UPDATE')).map(({ body }) => body)).toEqual([
    { ...ofToday, activity: 'audio' },
    { ...ofToday, activity: 'activity-1', is_video_activity: 0 },
    { ...ofToday, activity: 'activity-3', is_video_activity: 1 },
  ]);

  await page.getByRole('tab', { name: 'More' }).click();
  await page.getByText('Logout').click();
  await page.getByRole('alertdialog').getByRole('button', { name: 'Ok' }).click();
  await signIn(page, '9000000004');
  await page.getByRole('button', { name: 'My Assigned Anganwadi Centers' }).click();
  await page.getByText('Completed', { exact: true }).click();
  await expect(heading(page, '4 - My family picture')).toBeVisible();
  await expect(page.getByText('Wednesday')).toBeVisible();
  await watch.click();
  await expect(button(page, 'Replay Video')).toBeVisible();
});

test('signed out and offline, the terms and the privacy policy can be read', async ({ page, phone }) => {
  await page.goto('/');
  await page.getByRole('button', { name: 'Anganwadi Worker' }).click();
  await page.getByText(/Forgot/i).click();
  // The network goes before either document is opened, so both must come from what the phone
  // already has.
  await phone.goOffline();
  for (const [link, section] of [
    ['Terms Of Service', 'Who may use the app'],
    ['Privacy Policy', 'What is collected'],
  ]) {
    await page.getByRole('link', { name: link }).click();
    await expect(page.frameLocator('iframe').getByRole('heading', { name: section })).toBeVisible();
    await pressBack(page);
  }
});

test('messages open a topic of each type, and the help about the categories', async ({ page, backend }) => {
  await page.goto('/');
  await signIn(page, WORKER);
  await expect(workerTabs(page)).toBeVisible();
  await backend.open('Introduction');
  const frame = page.frameLocator('iframe');
  // Each topic is paired with something that only its own kind of page shows: text, framed page,
  // picture or PDF. The closing "as const" keeps each pair a tuple, so content is typed as a
  // locator and not as a string or locator.
  for (const [topic, content] of [
    ['Velora Zovorad Process Flow', page.getByText('2. Mark who has come.')],
    ['Identification of stunting', frame.getByText('From two years: standing.')],
    ['Identification of underweight', page.locator('img[src$="underweight.svg"]')],
    ['Vaccination chart', page.getByRole('img', { name: 'Page 1 / 1' })],
    ['CTA For Beneficiaries', frame.getByText('Breastfeeding in the first hour')],
  ] as const) {
    await press(page, topic);
    await expect(content).toBeVisible();
    await pressBack(page);
  }
  // The chart was opened a moment ago. This newer route takes precedence, and its 404 has to be
  // shown to the worker.
  await page.route('**/vaccination.pdf', route => route.fulfill({ status: 404 }));
  await press(page, 'Vaccination chart');
  await expect(page.getByText('Resource not found')).toBeVisible();

  await backend.open('KnowMore');
  await expect(heading(page, 'Adolescent girls')).toBeVisible();
});
