/*
 * Works through the register of children: searching, the menu of a single child, and the lists
 * that stay usable when a refresh or the network fails. The first test loads the list online and
 * later reads it again after an offline restart, so its early steps supply what the last ones
 * need. The second signs in with another account, whose menu offers the birth number, and adds one
 * although the answer is lost.
 */
import { expect, restart, signIn, test, workerTabs } from './support';
import { button, heading, press } from './support/screen';

test('a worker finds a child, is led on by its menu, and finds it again without network', async ({ page, phone, backend }) => {
  const tile = button(page, 'Children (6 mon - 3 years): 14');
  const search = page.getByRole('searchbox');
  // Each child in the list has one such button, so their number tells how many the search has
  // left.
  const menus = button(page, 'Menu');
  await page.goto('/');
  await signIn(page, '9000000001');
  await workerTabs(page).click();
  await tile.click();

  await page.getByRole('button', { name: 'What do the colours on this page mean?' }).click();
  await expect(page.getByText('Severe Acute Malnutrition (SAM)')).toBeVisible();
  // Going back closes only the explanation; the list stays, and the search goes on in it.
  await page.goBack();
  await expect(page.getByText('Severe Acute Malnutrition (SAM)')).toBeHidden();

  await search.fill('kart');
  await expect(menus).toHaveCount(1);
  await expect(page.getByText('Age: 2Y 5M')).toBeVisible();
  await menus.click();
  await expect(page.getByRole('heading', { name: /^Kartik Nishad s\/o / })).toBeVisible();
  await expect(button(page, 'THR/HCM Option')).toBeDisabled();
  await press(page, 'Migrate Out');
  // Refusing the question must change nothing, so the same child's menu can be opened again.
  await press(page, 'No');
  await menus.click();
  await press(page, 'Add Growth and Nutritional Details');
  await expect(search).toBeHidden();
  await press(page, 'Back');
  // Coming back from the growth page, the search is empty and the whole list shows again.
  await expect(search).toHaveValue('');

  await backend.rules({ key: 'GET_BENEFICIARY_LIST', httpStatus: 500 });
  await press(page, 'Refresh');
  // The home, which fetches the lists ahead, may ask for this one again at once.
  await expect.poll(async () => (await backend.log('GET_BENEFICIARY_LIST')).map(({ status }) => status)).toContain(500);
  // A failed refresh must not empty the list: the children fetched earlier stay on the screen.
  await expect(menus.first()).toBeVisible();
  await press(page, 'Back');
  await expect(tile).toBeVisible();

  await phone.goOffline();
  // The app starts without network here, so the tile and the list can come only from what the
  // phone has kept.
  await restart(page);
  await workerTabs(page).click();
  await tile.click();
  await search.fill('kart');
  await menus.click();
  await expect(page.getByText('This functionality is currently not available in the offline mode.')).toBeVisible();
});

test('a birth number is added from the menu, once, in the state whose register can be asked', async ({ page, backend }) => {
  const entry = button(page, 'Add Birth Registration Number');
  await page.goto('/');
  await signIn(page, '9000000002');
  await page
    .getByRole('button', { name: /Beneficiaries/ })
    .first()
    .click();
  // One step back from the list leads to Home and does not leave the app.
  await press(page, 'Back');
  await expect(page.getByRole('tab', { name: 'Home', exact: true, selected: true })).toBeVisible();

  await workerTabs(page).click();
  await press(page, 'Children (0 - 6 months): 1');
  await press(page, 'Menu');
  await entry.click();
  await page.getByPlaceholder('Enter Number').fill('brn/000080002');
  await backend.rules({ key: 'BIRTH_REGISTRATION_VERIFY', loseAnswer: true });
  // A message that leads elsewhere meanwhile is seen, and takes nothing away.
  await backend.open('Events');
  await expect(heading(page, 'Events')).toBeVisible();
  await press(page, 'Back');
  // The number is not typed again, so it must have outlasted the visit to Events.
  await press(page, 'VERIFY AND SUBMIT');
  await press(page, 'DONE');
  await press(page, 'Menu');
  // The entry closes although the answer to the verification was lost, so the number can't be
  // added a second time.
  await expect(entry).toBeDisabled();
});
