// Two people save at once: each has read the newest state before the other one's save.
import type { Page } from '@playwright/test';
import { expect, test, type World } from '#journeys/harness.ts';
import { dragByKeys, edit, field, MENU, press, save } from './menuPage.ts';

/** Our save is sent first and arrives last. */
async function saveAtOnce(world: World, ours: Page, theirs: Page, name: string) {
  // A name with a hyphen is matched as an address, any other as an operation:
  // "services_saveService" is an operation.
  const rule = name.includes('-') ? { address: name } : { operation: name };
  await world.rule({ ...rule, delay: 4000 });
  // Only presses the button, since save() would wait for our dialog to close and theirs could not
  // get in between.
  await press(ours, 'Save');
  // Once our request is in the log, theirs is sure to come second.
  await expect.poll(async () => (await world.log(name)).length).toBe(1);
  await save(theirs);
  await expect(ours.locator('[role=dialog]')).toHaveCount(0);
  const answers = (await world.log(name)).map(({ status = 0 }) => (status < 300 ? 'saved' : status));
  // Our delayed save meets a state that theirs has changed and gets 412, Precondition Failed. The
  // third entry counted below is our save being sent again.
  expect(answers.slice(0, 2), 'the first save came too late').toEqual([412, 'saved']);
  expect(answers).toHaveLength(3);
}

test('one changes a service’s price and another its description', async ({ openAs, world }) => {
  const [ours, theirs] = [await openAs('owner'), await openAs('manager')];
  // Both editors are open before either person saves, so neither starts from the other's change.
  for (const page of [ours, theirs]) {
    await page.goto(MENU);
    await edit(page, 'Restyle');
  }
  await field(ours, 'Price').fill('99.00');
  await field(theirs, 'Description').fill('With a wash');
  await saveAtOnce(world, ours, theirs, 'services_saveService');
  await expect(ours.getByText('couldn’t be saved')).toHaveCount(0);
  await edit(ours, 'Restyle');
  await expect(field(ours, 'Price')).toHaveValue('99.00');
  await expect(field(ours, 'Description')).toHaveValue('With a wash');
});

test('two people move services on the menu', async ({ openAs, world }) => {
  const [ours, theirs] = [await openAs('owner'), await openAs('manager')];
  const order = (page: Page) =>
    page
      .getByRole('button', { name: /^Reorder / })
      .evaluateAll((handles) => handles.map(({ ariaLabel }) => ariaLabel!.replace('Reorder ', '')));
  const open = async (page: Page) => {
    await page.goto(`${MENU}/menu-order`);
    // order() does not wait, so the handles must be there before it reads them.
    await expect(page.getByRole('button', { name: 'Reorder Restyle' })).toBeVisible();
  };
  for (const page of [ours, theirs]) await open(page);
  await dragByKeys(ours, 'Restyle', 'ArrowUp');
  await dragByKeys(theirs, 'Blow-dry', 'ArrowUp');
  await saveAtOnce(world, ours, theirs, 'offer-catalog-menu-batch-sorting-requests');
  await open(ours);
  const names = await order(ours);
  // Each person moves one row up by one place. From Cut and finish, Restyle, Fringe trim,
  // Blow-dry, our move swaps the first pair and theirs the second, and the result must hold both.
  // Rows before Restyle are left out of the comparison.
  expect(names.slice(names.indexOf('Restyle')).slice(0, 4)).toEqual([
    'Restyle',
    'Cut and finish',
    'Blow-dry',
    'Fringe trim',
  ]);
});
