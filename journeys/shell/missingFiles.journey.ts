/*
 * Cuts the connection or brings out a release while something is being edited, and checks that
 * what was typed survives and can be saved. The first tests take one form through single cases.
 * The loop at the end plays the same story for many editors, each described by the same set of
 * functions: open, change, open a part offline, release, save, and look whether the change stands.
 * Most of these descriptions come from other journeys and only get a part to open here.
 */
import type { Page, Request } from '@playwright/test';
import { drawer, items, openFreeDay, pickService, pressSlot } from '#journeys/appointments/booking.ts';
import { bookings } from '#journeys/calendar/grid.ts';
import catalog from '#journeys/catalog/twoWindows.ts';
import { add, openNewSale, saleTitle } from '#journeys/checkout/counter.ts';
import clients from '#journeys/clients/twoWindows.ts';
import { expect, test } from '#journeys/harness.ts';
import { button, field, offeredLocation, qa } from '#journeys/locators.ts';
import marketing from '#journeys/marketing/twoWindows.ts';
import { release } from '#journeys/release.ts';
import type { Change, SharedEditor } from '#journeys/whole/twoWindows.ts';

test.use({ isFirstVisit: true });

const AMARA = '/team/5000003/edit';

test.describe('a file that is fetched ahead', () => {
  test.use({ savesData: false });

  test('takes nothing away when it stays away', async ({ page }) => {
    let asked = 0;
    // Each request for the file is counted and then refused, so the file never arrives, however
    // often it is asked for.
    await page.route(/\/DrawersAhead[^/]*$/, (route) => {
      asked++;
      return route.abort('internetdisconnected');
    });
    await page.goto('/team/add');
    await field(page, 'First name').fill('Ann');
    // All attempts, and the pauses between them.
    await expect.poll(() => page.clock.runFor(1000).then(() => asked)).toBeGreaterThanOrEqual(4);
    // Five more seconds on the clock, so that a late error would show before the form is checked.
    await page.clock.runFor(5000);
    await expect(field(page, 'First name')).toHaveValue('Ann');
    await expect(button(page, 'Retry')).toHaveCount(0);
  });
});

test('a section opened offline waits in its own place, and what was typed can be saved', async ({ page }) => {
  await page.goto(AMARA);
  await field(page, 'Last name').fill('Cole-Reid');
  await page.context().setOffline(true);
  // The code of this section hasn't been fetched yet, so offline a message takes its place, while
  // the rest of the editor stays usable.
  await qa(page, 'commissions').click();
  await expect(page.getByRole('heading', { name: 'You’re offline' })).toBeVisible();
  await qa(page, 'personal').click();
  await expect(field(page, 'Last name')).toHaveValue('Cole-Reid');
  // This attempt fails with a message and must leave the form as it is for the second one below.
  await button(page, 'Save').click();
  await expect(page.getByText('You’re offline, so this didn’t go through.')).toBeVisible();

  await qa(page, 'commissions').click();
  await page.context().setOffline(false);
  // Back online, the section has to come by itself, without a press on "Retry".
  await expect(page.getByRole('heading', { name: 'You’re offline' })).toHaveCount(0);
  await expect(button(page, 'Retry')).toHaveCount(0);
  await button(page, 'Save').click();
  await expect(page.getByText('Team member updated')).toBeVisible();
});

test('a release waits until what is being typed has been saved', async ({ page }) => {
  await page.goto(AMARA);
  await field(page, 'Last name').fill('Cole-Reid');
  await release(page);
  await qa(page, 'commissions').click();
  // The message stands in place of the section. Reloading at once would lose the name typed above.
  await expect(page.getByRole('heading', { name: 'There’s a new version of Quorvel' })).toBeVisible();
  await expect(button(page, 'Reload')).toBeVisible();
  await button(page, 'Save').click();
  await expect(page.getByText('Team member updated')).toBeVisible();

  // The page may already be reloading automatically for the new version.
  await expect(async () => {
    // A reload can break off this navigation, so each attempt is kept short and repeated until the
    // saved name shows.
    await page.goto(AMARA, { timeout: 15_000 });
    await expect(field(page, 'Last name')).toHaveValue('Cole-Reid', { timeout: 15_000 });
  }).toPass();
});

test('a release doesn’t reload the page while a form is being saved', async ({ page }) => {
  const isWrite = (request: Request) => request.method() !== 'GET' && request.url().includes('/employees');
  // Lets the test decide when the save goes on to the server.
  const answer = Promise.withResolvers<void>();
  await page.goto(AMARA);
  await field(page, 'Last name').fill('Cole-Reid');
  await page.route(/\/employees/, async (route) => {
    // Only writes wait. Reads of the same addresses go on at once, and fallback hands both to the
    // handlers registered earlier.
    if (isWrite(route.request())) await answer.promise;
    await route.fallback();
  });
  await release(page);
  const saved = page.waitForResponse((response) => isWrite(response.request()));
  await button(page, 'Save').click();
  // Opened while the save is still under way, which is when a reload would cut it off.
  await qa(page, 'commissions').click();
  await expect(page.getByRole('heading', { name: 'There’s a new version of Quorvel' })).toBeVisible();
  answer.resolve();
  await saved;

  await expect(async () => {
    await page.goto(AMARA, { timeout: 15_000 });
    await expect(field(page, 'Last name')).toHaveValue('Cole-Reid', { timeout: 15_000 });
  }).toPass();
});

test.describe('where more has been fetched ahead', () => {
  test.use({ savesData: false });

  test('after a release "Reload" asks before it takes away what was typed', async ({ page }) => {
    // The wait starts before the page loads, and finished then waits for the whole file. The code
    // of the question has to be in the browser before the release.
    const question = page.waitForResponse(/\/ConfirmationQuestions[^/]*$/);
    await page.goto(AMARA);
    await (await question).finished();
    await release(page);
    await field(page, 'Last name').fill('Cole-Reid');
    await qa(page, 'commissions').click();
    await button(page, 'Reload').click();
    const dialog = page.getByRole('dialog', { name: 'Reload Quorvel?' });
    await button(dialog, 'Keep editing').click();
    await qa(page, 'personal').click();
    await expect(field(page, 'Last name')).toHaveValue('Cole-Reid');
  });
});

async function openSections(page: Page) {
  const sections = page.getByRole('navigation', { name: 'Sections' }).last().getByRole('button');
  await expect(sections.first()).toBeVisible();
  // The list is taken as it is at this moment, without waiting, which is why the first button is
  // awaited above.
  for (const section of await sections.all()) await section.click();
}
const goOn = (page: Page) => button(page, 'Continue').click();
const goBack = (page: Page) => button(page, 'Back').last().click();

/** Editors that two people may share, and what to open there after typing something. */
const PARTS: Record<string, (page: Page) => Promise<unknown>> = {
  bundle: openSections,
  client: openSections,
  membership: openSections,
  package: openSections,
  product: openSections,
  service: openSections,
  deal: goOn,
  'details of a mail': goOn,
  'draft of a text message': goOn,
  'peak prices': goBack,
  questionnaire: goBack,
  voucher: goOn,
};

interface Editor extends Pick<SharedEditor, 'name' | 'flags' | 'open' | 'save' | 'isSaved' | 'look'> {
  change: Change;
  openPart: (page: Page) => Promise<unknown>;
}

const known: readonly SharedEditor[] = [catalog, clients, marketing].flatMap(({ editors }) => editors);
const shared = Object.entries(PARTS).map(([name, openPart]): Editor => {
  // The keys of PARTS must equal the names of editors exactly. One without a match ends in an
  // error on the next line, while the tests are still being gathered.
  const editor = known.find((one) => one.name === name)!;
  return { ...editor, change: editor.changes[0], openPart };
});

const words = (page: Page) => page.locator('[id^="paragraph-"]').first();
const tomasz = (page: Page) => page.getByRole('checkbox', { name: 'Pay Tomasz Lis' });

const others: Editor[] = [
  {
    name: 'new appointment',
    async open(page, world) {
      await openFreeDay(page, world);
      await pressSlot(page, 'Tomasz', 10);
    },
    change: {
      make: (page) => pickService(page, 'Cut and finish'),
      stands: (page) => expect(bookings(page).filter({ hasText: 'Cut and finish' })).toBeVisible(),
    },
    async openPart(page) {
      await items(page).first().getByRole('button').first().click();
      await button(page, 'Done').click();
    },
    save: (page) => button(page, 'Save').last().click(),
    isSaved: (page) => expect(drawer(page)).toBeHidden(),
    look: openFreeDay,
  },
  {
    name: 'checkout',
    open: openNewSale,
    change: {
      make: (page) => add(page, 'Fringe trim'),
      stands: (page) => expect(page.getByText('Fringe trim').first()).toBeVisible(),
    },
    openPart: (page) =>
      page
        .getByRole('button', { name: /^Continue to/ })
        .last()
        .click(),
    async save(page) {
      const next = page.getByRole('button', { name: /^Continue to/ }).last();
      const cash = button(page, 'Cash');
      await expect(async () => {
        // The part opened before may already have led to the payment, so "Continue to" is pressed
        // only while "Cash" isn't showing. The short timeouts let the block start again when a
        // click comes too early.
        if (!(await cash.isVisible())) await next.click({ timeout: 1000 });
        await expect(cash).toBeVisible({ timeout: 1000 });
      }).toPass();
      await cash.click();
      await page.getByRole('textbox', { name: 'Cash received' }).press('Enter');
      await button(page, 'Pay now').last().click();
    },
    isSaved: (page) => expect(saleTitle(page)).toBeVisible(),
    // Nothing is opened again: the change is looked for on the page that shows after saving.
    look: async () => {},
  },
  {
    name: 'pay run',
    async open(page) {
      await page.goto('/team/pay-runs/overview');
      await button(page, 'New pay run').click();
      await offeredLocation(page, 'Marylebone').click();
      await goOn(page);
      // The later change takes this tick away, so it has to be there first.
      await expect(tomasz(page)).toBeChecked();
    },
    change: {
      make: (page) => tomasz(page).uncheck(),
      stands: (page) =>
        expect(page.getByRole('row', { name: /Payment to Tomasz Lis.*Mar 16/ })).toHaveCount(0),
    },
    openPart: goOn,
    async save(page) {
      const last = button(page, 'Finalize pay run');
      // One step has already been taken by openPart. "Continue" is pressed until the last step
      // shows its own button, so the number of steps needn't be known.
      while (!(await last.isVisible())) await goOn(page);
      await last.click();
    },
    isSaved: (page) => expect(page.getByText('Payment to Amara Osei').first()).toBeVisible(),
    look: async () => {},
  },
  {
    name: 'builder of a mail',
    async open(page) {
      await page.goto('/marketing/blast-campaigns');
      await page.locator('[data-qa^=campaign-5]', { hasText: 'New: LED facials' }).first().click();
      await words(page).click();
      await expect(field(page, 'Paragraph')).toBeFocused();
    },
    change: {
      async make(page) {
        await page.keyboard.press('ControlOrMeta+A');
        await page.keyboard.type('From the first of May.');
      },
      stands: (page) => expect(words(page)).toContainText('From the first of May.'),
    },
    async openPart(page) {
      await page.locator('[id^="image-"]').first().click();
      await expect(page.getByRole('heading', { name: 'You’re offline' })).toBeVisible();
      // The part for images may arrive now. Then the connection is cut again, so that the next
      // step, too, is opened offline, and the test itself restores it afterwards.
      await page.context().setOffline(false);
      await expect(button(page, 'Change image')).toBeVisible();
      await page.context().setOffline(true);
      await goOn(page);
    },
    async save(page) {
      const next = page.getByRole('heading', { name: 'Subject and sender' });
      // The part opened before may have led here already, and another press would go a step too
      // far.
      if (!(await next.isVisible())) await goOn(page);
    },
    isSaved: (page) => expect(page.getByRole('heading', { name: 'Subject and sender' })).toBeVisible(),
    look: goBack,
  },
];

for (const editor of [...shared, ...others]) {
  // An editor without a look of its own is simply opened again to see whether the change stands.
  const { name, flags = {}, open, change, openPart, save, isSaved, look = open } = editor;
  test.describe(name, () => {
    test.use({ flags });

    test('what was typed outlasts a part that is opened offline, and a release', async ({ page, world }) => {
      await open(page, world);
      await change.make(page);
      await page.context().setOffline(true);
      await openPart(page);
      await page.context().setOffline(false);
      // Neither the message nor "Retry" may be left, so the part has to recover without help
      // before the release comes.
      await expect(page.getByRole('heading', { name: 'You’re offline' })).toHaveCount(0);
      await expect(button(page, 'Retry')).toHaveCount(0);

      await release(page);
      // Once nothing typed can be lost, the page may reload for the new version, and the message goes with it.
      const isNew = page.waitForEvent('load', { timeout: 0 });
      // The wait for a load starts before the save, or a quick reload would be missed. It has no
      // time limit, because the page needn't reload at all.
      await save(page);
      // This fails only if both fail. A reload can wipe out the sign of success before it is seen,
      // and then the load alone is enough.
      await Promise.any([isNew, isSaved(page)]);
      // If it reloads at the same moment, this navigation never ends, or ends where the reload does. After a minute,
      // the salon would be gone, too.
      page.setDefaultNavigationTimeout(15_000);
      // Looking and checking are repeated together, since a reload between them can take the page
      // away from what was opened.
      await expect(async () => {
        await look(page, world);
        await change.stands(page);
      }).toPass();
    });
  });
}
