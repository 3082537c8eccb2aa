/*
 * Sets which announcements are pending, opens a gallery page and moves the page's own clock
 * forward to see when a dialog appears. The first test goes through one visit and a reload, and
 * holds that an open drawer or a focused field keeps a dialog away. The second follows an
 * announcement's button. Both end by counting the requests that mark an announcement as read.
 */
import { violations } from '#journeys/accessibility.ts';
import { expect, test, type World } from '#journeys/harness.ts';
import { button } from '#journeys/locators.ts';

const PAGE = '/dev/gallery/shell';
const announce = (world: World, ...pending: string[]) => world.control('announcements', { pending });

test('one announcement a visit: the next comes with a reload, and neither over work', async ({
  page,
  world,
}) => {
  // `unknown_x` stands first, so the page has to pass over a name it can't show to reach
  // `demo_one`.
  await announce(world, 'unknown_x', 'demo_one', 'demo_two');
  await page.goto(`${PAGE}/drawer/demo-client/ana`);
  await page.clock.runFor(20_000);
  await expect(page).toHaveURL(/demo-client\/ana/);

  await page.goto(PAGE);
  const field = page.getByLabel('Note for today');
  await field.fill('Order');
  await page.clock.runFor(20_000);
  await expect(page).toHaveURL(PAGE);
  // Twenty seconds with the cursor in the field brought nothing. Leaving the field is what lets
  // the dialog come.
  await field.blur();
  const first = page.getByRole('dialog', { name: 'All calendars on one page' });
  await expect(first).toBeVisible();
  await expect(page).toHaveURL(`${PAGE}/demo-one`);
  expect(await violations(page, '[role=dialog]')).toEqual([]);

  // Back closes it, Forward doesn't bring it back.
  await page.goBack();
  await expect(first).toBeHidden();
  await page.goForward();
  await expect(page).toHaveURL(PAGE);
  await page.clock.runFor(20_000);
  // `demo_two` is still pending here, so this also shows that a second one doesn't follow in the
  // same visit.
  await expect(page.getByRole('dialog')).toBeHidden();
  await expect(field).toHaveValue('Order');

  await page.reload();
  const second = page.getByRole('dialog', { name: 'Three steps to your first online booking' });
  await expect(second).toBeVisible();
  await page.keyboard.press('Escape');
  await expect(page).toHaveURL(PAGE);
  // Three names were pending and two dialogs were shown, which makes two marks.
  await expect.poll(() => world.log('feature-announcement-mark-as-read-request')).toHaveLength(2);
});

test('an announcement leads to what it is about', async ({ page, world }) => {
  await announce(world, 'demo_one');
  await page.goto(PAGE);
  await button(page, 'Show me').click();
  await expect(page).toHaveURL(`${PAGE}/calendars`);
  await expect.poll(() => world.log('feature-announcement-mark-as-read-request')).toHaveLength(1);
});
