/*
 * The tests treat the address and the browser's history as the state of the shell: drawers and
 * modals are parts of the path, and closing, going back and reloading must all end at the address
 * expected. Text typed into the page shows whether it was kept or built anew. Later groups disturb
 * the loading of code, by failed answers, a release or a lost connection, and expect the shell to
 * carry on. The last test, like one in the release group, guards unsaved changes.
 */
import type { Page } from '@playwright/test';
import { expect, test } from '#journeys/harness.ts';
import { release } from '#journeys/release.ts';
import { ORDERED } from '#sandbox/http/rules.ts';

const DEMO = '/dev/gallery/shell';

const drawer = (page: Page, name: string) => page.getByRole('dialog', { name });

test('drawers open one from another over a page that stays as it is', async ({ page }) => {
  const note = page.getByLabel('Note for today');
  const ana = drawer(page, 'Ana Popescu');
  const visit = drawer(page, 'Cut and finish');

  await page.goto(`${DEMO}?day=2`);
  await note.fill('Order towels');
  // A double-click opens nothing else.
  await page.getByRole('button', { name: 'Ana Popescu' }).dblclick();
  await ana.getByRole('button', { name: 'Last visit' }).dblclick();
  // The drawer adds its own `view` to the page's `day`. On the way back to Ana below, `view` goes
  // and `day` stays.
  await expect(page).toHaveURL(`${DEMO}/drawer/demo-visit/ana-1?day=2&view=short`);
  await visit.getByRole('button', { name: 'Ana Popescu' }).click();
  await expect(page).toHaveURL(`${DEMO}/drawer/demo-client/ana?day=2`);
  await ana.getByRole('button', { name: 'Close' }).dblclick();
  await expect(page).toHaveURL(`${DEMO}?day=2`);
  await expect(page.getByRole('dialog')).toHaveCount(0);
  // The second click of the double-click lands where the drawer has just been and must not open
  // anything on the page.
  await expect(page.getByRole('menu')).toHaveCount(0);
  await expect(note).toHaveValue('Order towels');

  // Forward still finds both drawers, so pressing Ana inside the visit and closing her drawer
  // moved back through the entries page, Ana and visit, and added none.
  await page.goForward();
  await expect(ana).toBeVisible();
  await page.goForward();
  await expect(visit).toBeVisible();
  await page.goBack();
  await expect(ana).toBeVisible();
  await page.goBack();
  await expect(page.getByRole('dialog')).toHaveCount(0);
  await expect(note).toHaveValue('Order towels');

  await page.goForward();
  await page.goForward();
  await expect(visit).toBeVisible();
  await page.reload();
  // The way back is still known after the reload. Had this press added an entry, the `goBack`
  // below would lead to the visit and not to the bare page.
  await visit.getByRole('button', { name: 'Ana Popescu' }).click();
  await expect(ana).toBeVisible();
  await page.goBack();
  await expect(page.getByRole('dialog')).toHaveCount(0);

  await page.goForward();
  await page.goForward();
  await expect(visit).toBeVisible();
  // Escape takes away only the upper drawer, whereas Close further down leaves both at once.
  await page.keyboard.press('Escape');
  await expect(ana).toBeVisible();
  await page.goForward();
  await visit.getByRole('button', { name: 'Close' }).click();
  await expect(page.getByRole('dialog')).toHaveCount(0);
  await expect(page).toHaveURL(`${DEMO}?day=2`);
});

test('a drawer that is opened from the page begins anew', async ({ page }) => {
  await page.goto(DEMO);
  await page.getByRole('button', { name: 'Ana Popescu' }).click();
  await expect(drawer(page, 'Ana Popescu')).toBeVisible();
  await page.getByRole('button', { name: 'Ben Okafor' }).click();
  await expect(drawer(page, 'Ben Okafor')).toBeVisible();
  // Ben was opened from the page, not out of Ana's drawer, so his has no button that leads back to
  // her.
  await expect(drawer(page, 'Ben Okafor').getByRole('button', { name: 'Ana Popescu' })).toHaveCount(0);
});

test('addresses of drawers and notifications open on a cold load', async ({ page }) => {
  // On a cold load there is no earlier entry to go back to. Close must work out the page's address
  // itself, drop the slash before the query and keep `x=1`.
  await page.goto(`${DEMO}/drawer/support/?x=1`);
  await drawer(page, 'Help and support').getByRole('button', { name: 'Close' }).click();
  await expect(page).toHaveURL(`${DEMO}?x=1`);

  await page.getByLabel('Note for today').fill('Order towels');
  await page.getByRole('button', { name: 'Notifications' }).last().click();
  await expect(page).toHaveURL(`${DEMO}/alerts?x=1`);
  await expect(drawer(page, 'Notifications')).toBeVisible();
  // The text is still there, so the page was not built anew when its address gained `/alerts`.
  await expect(page.getByLabel('Note for today')).toHaveValue('Order towels');

  await page.reload();
  await drawer(page, 'Notifications').getByRole('button', { name: 'Close' }).click();
  await expect(page).toHaveURL(`${DEMO}?x=1`);
});

test('a modal belongs to the drawer or page that it was opened from', async ({ page }) => {
  // The place of `rename` in the path tells whose modal it is: after the drawer it belongs to the
  // drawer, and before `/drawer` to the page, as further down.
  await page.goto(`${DEMO}/drawer/demo-client/ana/rename`);
  const modal = page.getByRole('dialog', { name: 'Rename' });
  await expect(modal).toHaveCount(1);
  await expect(page.getByText('Tab: visits')).toBeVisible();
  await modal.getByRole('button', { name: 'Done' }).click();
  await expect(page).toHaveURL(`${DEMO}/drawer/demo-client/ana`);

  await page.getByRole('button', { name: 'Rename', exact: true }).click();
  await expect(page).toHaveURL(`${DEMO}/rename/drawer/demo-client/ana`);
  // The modal closes first and the drawer stays. It takes a second Escape to reach the page.
  await page.keyboard.press('Escape');
  await expect(modal).toHaveCount(0);
  await expect(page).toHaveURL(`${DEMO}/drawer/demo-client/ana`);
  await page.keyboard.press('Escape');
  await expect(page).toHaveURL(DEMO);
});

test.describe('code that does not arrive', () => {
  // Lets the drawer's code fail until `times` failed attempts have been reported on the console.
  // With 2, the first two attempts get a 500 and the third goes through. Call it before anything
  // asks for the drawer. The array returned keeps growing while the test runs.
  async function failDrawerCode(page: Page, times: number) {
    const lines: string[] = [];
    page.on('console', (message) => {
      const attempt = /^\[loadable-retry\] attempt failed \(\d/.exec(message.text());
      if (!attempt) return;
      lines.push(attempt[0]);
      // Nobody has to sit through the pause before the next attempt.
      void page.clock.fastForward(2000);
    });
    // One attempt may ask twice: the browser also fetches the code ahead.
    await page.route(/\/DemoClientDrawer[^/]*$/, (route) =>
      lines.length < times
        ? route.fulfill({ status: 500, headers: { [ORDERED]: 'answered' } })
        : route.continue(),
    );
    return lines;
  }

  test('is asked for again', async ({ page }) => {
    const lines = await failDrawerCode(page, 2);
    await page.goto(`${DEMO}/drawer/demo-client/ana`);
    await expect(drawer(page, 'Ana Popescu')).toBeVisible();
    // The pattern stops at the first digit, the number in brackets, which counts down from 3.
    expect(lines).toEqual(['3', '2'].map((left) => `[loadable-retry] attempt failed (${left}`));
  });

  test('leaves an error in the drawer and the shell at work', async ({ page }) => {
    const lines = await failDrawerCode(page, 4);
    await page.goto(DEMO);
    await page.getByRole('button', { name: 'Ana Popescu' }).click();
    const retry = page.getByRole('dialog').getByRole('button', { name: 'Retry' });
    await expect(retry).toBeVisible();
    // The error appears only after four failed attempts. With four lines noted, the route lets the
    // next request through, so the Retry below succeeds.
    expect(lines).toHaveLength(4);

    await page.getByRole('button', { name: 'Support' }).click();
    await expect(drawer(page, 'Help and support')).toBeVisible();
    // Back from the support drawer, the failed one still offers its Retry.
    await page.goBack();
    await retry.click();
    await expect(drawer(page, 'Ana Popescu')).toBeVisible();
  });

  test('comes after Retry', async ({ page }) => {
    await failDrawerCode(page, 4);
    await page.goto(`${DEMO}/drawer/demo-client/ana`);
    await page.getByRole('dialog').getByRole('button', { name: 'Retry' }).click();
    await expect(drawer(page, 'Ana Popescu')).toBeVisible();
  });
});

test.describe('in a window that was open over a release', () => {
  test('a drawer and a page come with the new version', async ({ page }) => {
    await page.goto(DEMO);
    await expect(page.getByRole('button', { name: 'Ana Popescu' })).toBeVisible();
    // The page stands before the release and the drawer is first opened after it, so its code is
    // asked for by a page of the version before.
    await release(page);
    await page.getByRole('button', { name: 'Ana Popescu' }).click();
    await expect(drawer(page, 'Ana Popescu')).toBeVisible();
    await expect(page).toHaveURL(`${DEMO}/drawer/demo-client/ana`);
  });

  test('changes are only given up by who says so', async ({ page }) => {
    const hours = page.getByLabel('Monday');
    const question = page.getByRole('dialog', { name: 'Reload Quorvel?' });
    await page.goto(`${DEMO}/form`);
    // The first press loads the code of the question about unsaved changes.
    await hours.click();
    await hours.fill('10:00 to 16:00');
    // The code of the question must have arrived before the release, as it is needed after it.
    await page.waitForLoadState('networkidle');
    await release(page);
    await page.getByRole('link', { name: 'Notifications' }).click();
    await page.getByRole('button', { name: 'Reload' }).click();
    await question.getByRole('button', { name: 'Keep editing' }).click();
    // Declining the reload left everything in place: the form behind the notifications still holds
    // the typed hours.
    await page.goBack();
    await expect(hours).toHaveValue('10:00 to 16:00');

    await page.goForward();
    await page.getByRole('button', { name: 'Reload' }).click();
    await question.getByRole('button', { name: 'Reload' }).click();
    await expect(drawer(page, 'Notifications')).toBeVisible();
    // The reload kept the address, with the notifications over the form, but the typed hours gave
    // way to the initial ones.
    await expect(hours).toHaveValue('9:00 to 18:00');
  });
});

test.describe('without a connection', () => {
  test.use({ isFirstVisit: true });

  test('a page whose code stays away comes by itself once the line is back', async ({ page }) => {
    await page.goto('/user-account/workspaces');
    await expect(page.getByRole('heading', { name: 'Workspaces' })).toBeVisible();
    // The connection is cut only once the first page stands, so that the code of the next page is
    // what can't be fetched.
    await page.context().setOffline(true);
    await page.getByRole('link', { name: 'Team' }).click();
    await expect(page.getByRole('heading', { name: 'You’re offline' })).toBeVisible();
    await page.context().setOffline(false);
    // Nothing is pressed or reloaded after the connection returns, so the page has to try again by
    // itself.
    await expect(page.getByRole('heading', { name: 'Team members' })).toBeVisible();
  });
});

test('a form with unsaved changes asks before it is left', async ({ page }) => {
  const hours = page.getByLabel('Monday');
  const question = page.getByRole('dialog', { name: 'Unsaved changes' });

  await page.goto(`${DEMO}?day=2`);
  await page.getByRole('link', { name: 'Opening hours' }).click();
  await hours.fill('10:00 to 16:00');
  await page.getByRole('link', { name: 'Notifications' }).click();
  // Opening and closing the notifications raises no question, because the form stays under them
  // and nothing is lost.
  await page.getByRole('dialog', { name: 'Notifications' }).getByRole('button', { name: 'Close' }).click();
  await expect(page).toHaveURL(`${DEMO}/form`);
  await page.goBack();
  await question.getByRole('button', { name: 'Keep editing' }).click();
  await expect(question).toHaveCount(0);
  // After the choice to stay, the address must be that of the form again, although the browser was
  // told to go back.
  await expect(page).toHaveURL(`${DEMO}/form`);
  await expect(hours).toHaveValue('10:00 to 16:00');

  // Having stayed once is no leave to go: the second attempt is asked about as well, and only
  // discarding lets it reach the entry before, with its `day=2`.
  await page.goBack();
  await question.getByRole('button', { name: 'Discard changes' }).click();
  await expect(page).toHaveURL(`${DEMO}?day=2`);
});
