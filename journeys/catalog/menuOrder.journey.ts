/*
 * Reorders rows in menu, bundle, booking and resource lists by mouse, finger and keyboard, and
 * checks the order that the page shows afterwards. Two tests hold a row at the lower edge of a
 * list of 2000 services, so the list has to scroll beneath it. The phone tests combine a way of
 * dragging with a function that opens a list, and read the order from the names of the "Reorder"
 * handles. The list tests judge the order on screen without saving it after the drag, while the
 * first mouse test and the finger test also save.
 */
import type { Page } from '@playwright/test';
import { expect, test } from '#journeys/harness.ts';
import { boxOf } from '#journeys/locators.ts';
import { choose, dragByFinger, dragByKeys, edit, field, MENU, press, row, save, titles } from './menuPage.ts';

test('in a long menu a drag scrolls on and keeps its row', async ({ page, world }) => {
  await world.control('seed', { salon: 'main', counts: { services: 2000 } });
  await page.goto(`${MENU}/menu-order`);
  const dialog = page.getByRole('dialog');
  const handle = page.getByRole('button', { name: 'Reorder Cut and finish' });
  await handle.hover();
  await page.mouse.down();
  await page.mouse.move(500, page.viewportSize()!.height - 10, { steps: 8 });
  // A count of 0 means the row has left the DOM, not just the view, so the list has scrolled far
  // enough to drop it. The held row has to survive that same scrolling.
  await expect(dialog.getByText('Wash and style')).toHaveCount(0);
  await expect(handle).toBeInViewport();
  // Takes the pointer away from the lower edge before the release, so that the drop happens in
  // mid-view.
  await page.mouse.move(500, 400, { steps: 4 });
  await page.mouse.up();
  await expect(handle).toBeInViewport();
  // The kit swallows the click that ends a drag.
  await expect(() => save(page)).toPass();
  await expect.poll(async () => (await titles(page))[0]).toBe('Restyle');
});

test('at the end of a long menu, a service held at the lower edge stays there and becomes the last', async ({
  page,
  world,
}) => {
  await world.control('seed', { salon: 'main', counts: { services: 2000 } });
  await page.goto(`${MENU}/menu-order`);
  const handles = page.getByRole('button', { name: /^Reorder / });
  // The wheel acts on whatever lies under the pointer, so the pointer must be over the list before
  // it turns.
  await handles.first().hover();
  await page.mouse.wheel(0, 1e6);
  await expect(handles.last()).toHaveAccessibleName('Reorder Massage no. 1991');
  // Going back 1000 pixels leaves some way to scroll, so the held row has to travel to the end of
  // the list.
  await page.mouse.wheel(0, -1000);
  const handle = page.getByRole('button', { name: 'Reorder Massage no. 1823' });
  await handle.hover();
  await page.mouse.down();
  const edge = page.viewportSize()!.height - 10;
  await page.mouse.move(500, edge, { steps: 8 });
  await expect(page.getByText('Massage no. 1991')).toBeInViewport();
  // With a viewport 720 high, the edge is 710 and the handle must stay below y 610, even once the
  // last row is in view and nothing is left to scroll.
  await expect.poll(async () => (await boxOf(handle)).y).toBeGreaterThan(edge - 100);
  await page.mouse.up();
  await expect(handles.last()).toHaveAccessibleName('Reorder Massage no. 1823');
});

test.describe('on a phone', () => {
  test.use({ viewport: { width: 360, height: 740 }, hasTouch: true });

  test('a finger drags a service, and the editor saves', async ({ page }) => {
    await page.goto(`${MENU}/menu-order`);
    await dragByFinger(page, 'Restyle');
    await expect(() => save(page)).toPass();
    await expect.poll(async () => (await titles(page)).slice(0, 2)).toEqual(['Restyle', 'Cut and finish']);

    await edit(page, 'Restyle');
    await field(page, 'Price').fill('75');
    // The price is typed before the tab changes, so the £75 expected below has to outlast the
    // switch.
    await page.getByRole('tab', { name: /Locations/ }).click();
    await press(page, 'Save');
    await expect(row(page, 'Restyle')).toContainText('£75');
  });

  const WAYS = {
    finger: dragByFinger,
    keys: (page: Page, name: string) => dragByKeys(page, name, 'ArrowUp'),
  };
  // Reads the handles at once without waiting, and gives an empty array when there are none yet;
  // that is why callers poll it.
  const order = (page: Page) =>
    page
      .getByRole('button', { name: /^Reorder / })
      .evaluateAll((handles) => handles.map(({ ariaLabel }) => ariaLabel!.replace('Reorder ', '')));

  async function addServices(page: Page) {
    // The picker is opened anew for each service. The patterns fix only the start of a button's
    // name, so further text may follow.
    for (const name of [/^Restyle/, /^Silk press/]) {
      await press(page, 'Add service');
      await page.getByRole('dialog', { name: 'Add service' }).getByRole('button', { name }).click();
    }
  }
  async function openResourceOrder(page: Page) {
    await page.goto('/setup/scheduling/resources');
    await choose(page, 'Options', 'Add resource type');
    await field(page, 'Type name').fill('Saunas');
    await save(page);
  }

  /** Each function opens a list, and may return the name of the row to move; otherwise it is the second. */
  const LISTS: Record<string, (page: Page) => Promise<string | void>> = {
    async categories(page) {
      await choose(page, 'Options', 'Set menu order');
      return 'Colour';
    },
    async variants(page) {
      await edit(page, 'Restyle');
      await press(page, 'Add variant');
      await field(page, 'Variant name').fill('Long');
      await field(page, 'Price').fill('45');
      await press(page, 'Apply');
    },
    async 'add-ons'(page) {
      // A new group gets two add-ons, because the shared test waits for more than one handle.
      await edit(page, 'Restyle');
      await page.getByRole('tab', { name: 'Service add-ons' }).click();
      await press(page, 'New group');
      for (const name of ['Shine', 'Volume']) {
        await press(page, 'Add an add-on');
        await field(page, 'Add-on name').fill(name);
        await press(page, 'Apply');
      }
    },
    async 'the services of a bundle'(page) {
      await choose(page, 'Add', 'Bundle');
      await addServices(page);
    },
    async 'the steps of the booking sequence'(page) {
      await choose(page, 'Options', 'Set booking sequence');
      await addServices(page);
    },
    // Types and resources are reached through the same page, so both entries name their row
    // instead of relying on the second handle.
    async 'resource types'(page) {
      await openResourceOrder(page);
      return 'Saunas';
    },
    async resources(page) {
      await openResourceOrder(page);
      return 'Room 2';
    },
  };

  // Two ways and seven lists make fourteen tests, all with the phone settings above.
  for (const [way, dragUp] of Object.entries(WAYS))
    for (const [list, open] of Object.entries(LISTS))
      test(`${list} are put in order by ${way}`, async ({ page }) => {
        await page.goto(MENU);
        const named = await open(page);
        await expect.poll(async () => (await order(page)).length).toBeGreaterThan(1);
        const name = named ?? (await order(page))[1]!;
        // More than one handle may be there before the named row is, and indexOf would then give
        // -1.
        await expect.poll(() => order(page)).toContain(name);
        const place = (await order(page)).indexOf(name);
        await dragUp(page, name);
        // The row must now be among those before its old place: from index 1 only the first place
        // counts, from index 3 any of the first three. A row that starts at index 0 could never
        // pass, so a list function must not name the first one.
        await expect.poll(async () => (await order(page)).slice(0, place)).toContain(name);
      });
});
