/*
 * Follows the guided tips from an empty service menu to a booked first appointment, once with the
 * mouse on changing window sizes and once by keyboard on a narrow screen. Each tip is awaited
 * before the action it asks for, so a tip that lags behind or runs ahead fails at that very step.
 * Category, service, client and appointment build on one another, and both tests start from a
 * business that has none of them. The first test goes on to the end of the task list.
 */
import type { Page } from '@playwright/test';
import { expectUsable, pressByKeys, typeByKeys } from '#journeys/accounts/signInSteps.ts';
import { expect, test } from '#journeys/harness.ts';
import { tabTo } from '#journeys/keys.ts';
import { button, field, heading, qa } from '#journeys/locators.ts';
import { openBusiness } from './openBusiness.ts';

/**
 * Looks inside the tooltip alone, since words such as "Select a client" may well stand elsewhere
 * on the page, too.
 */
const tip = (page: Page, text: string | RegExp) => qa(page, 'simple-tooltip').getByText(text);
const continueSetup = (page: Page) => button(page, 'Continue setup');

/**
 * Expects the list of clients to be open already. The form for the new client lies over the
 * booking, so the last dialog is the one whose Save is meant. With the first, the appointment
 * could be saved instead.
 */
async function addClient(page: Page) {
  await page.getByText('Add new client').click();
  await page.getByLabel('First name').fill('Ada');
  await button(page.getByRole('dialog').last(), 'Save').click();
}

test('the tips lead from an empty menu to the first appointment, and follow what happened', async ({
  page,
  world,
}) => {
  // Triples the time limit, as one test covers the whole way.
  test.slow();
  await openBusiness(page, world);
  await page.goto('/calendar');
  await continueSetup(page).click();
  await button(page, 'Start: Book your first appointment').click();
  await expect(tip(page, /Start with a category/)).toBeVisible();
  await button(page, 'New category').click();
  await field(page.getByRole('dialog'), 'Category name').fill('Hair');
  await button(page.getByRole('dialog'), 'Save').click();
  await expect(tip(page, 'Add your first service here')).toBeVisible();
  await button(page, 'Add').click();
  await page.getByRole('menuitem', { name: 'Service', exact: true }).click();
  await field(page, 'Service name').fill('First cut');
  await field(page, 'Price').fill('45');
  await button(page, 'Save').click();
  await expect(tip(page, 'Now open the calendar')).toBeVisible();
  await page.getByRole('link', { name: 'Calendar', exact: true }).click();
  await expect(tip(page, 'Select a slot on the calendar to book an appointment')).toBeVisible();

  // The slot is hit by a point in the window, not by a locator. A change to the layout or to the
  // window's size can make this click land elsewhere.
  await page.mouse.click(700, 420);
  await page.getByText('Add appointment').click();
  await expect(tip(page, 'Select a service')).toBeVisible();
  // Which choice the tip asks for first depends on the width: the service at the full width, the
  // client at 800 px. The window is widened again before the service is picked.
  await page.setViewportSize({ width: 800, height: 900 });
  await expect(tip(page, 'Select a client')).toBeVisible();
  await page.setViewportSize({ width: 1440, height: 900 });
  await button(page, /^First cut/).click();
  // On a phone, the tip leaves the buttons free.
  await page.setViewportSize({ width: 390, height: 844 });
  await expect(tip(page, 'Select a client')).toBeVisible();
  // A trial click makes all the checks of a real one but doesn't press. It fails if the tip covers
  // the button, and the appointment stays unsaved for the steps below.
  await button(page, 'Save').click({ trial: true });
  await page.setViewportSize({ width: 1440, height: 900 });
  await expect(tip(page, 'Select a client')).toBeVisible();
  await addClient(page);
  await expect(tip(page, 'Click save to book the appointment')).toBeVisible();
  await button(page, 'Save').click();
  await expect(tip(page, 'You’re smashing it 🎉 You added an appointment to the calendar')).toBeVisible();

  await button(page, 'What’s next?').click();
  await expect(page.getByRole('listitem').filter({ hasText: 'Book your first appointment' })).toContainText(
    'Done',
  );
  // Booking is done by now, and these three are the rest. Only with all of them skipped does the
  // list give way to its closing words.
  for (const name of ['Check out your first appointment', 'Invite your team', 'Reach out to your clients'])
    await button(page, `Skip: ${name}`).click();
  await expect(heading(page, 'You’re all set')).toBeVisible();
  await page.keyboard.press('Escape');
  await expect(continueSetup(page)).toHaveCount(0);
});

test.describe('at 360 px', () => {
  test.use({ viewport: { width: 360, height: 740 } });

  test('the tips lead to the first appointment by keyboard alone', async ({ page, world }) => {
    test.slow();
    const dialog = page.getByRole('dialog');
    await openBusiness(page, world);
    await page.goto('/calendar');
    await pressByKeys(continueSetup(page));
    await pressByKeys(button(page, 'Start: Book your first appointment'));
    await expect(tip(page, /Start with a category/)).toBeVisible();
    await expectUsable(page);
    await pressByKeys(button(page, 'New category'));
    // The line break at the end sends the form: no press on Save follows here, unlike with the
    // service below.
    await typeByKeys(field(dialog, 'Category name'), 'Hair\n');
    await expect(tip(page, 'Add your first service here')).toBeVisible();
    await pressByKeys(button(page, 'Add'));
    // Opening the menu has to put the focus on this entry, because Enter goes to whatever is
    // focused.
    await expect(page.getByRole('menuitem', { name: 'Service', exact: true })).toBeFocused();
    await page.keyboard.press('Enter');
    await typeByKeys(field(page, 'Service name'), 'First cut');
    await typeByKeys(field(page, 'Price'), '45');
    await pressByKeys(button(page, 'Save'));
    await expect(tip(page, 'Now open the calendar')).toBeVisible();
    const calendar = page.getByRole('link', { name: 'Calendar', exact: true });
    const [arrow, entry] = await Promise.all(
      [qa(page, 'simple-tooltip').locator('.m-hig__arrow'), calendar].map((part) => part.boundingBox()),
    );
    // The middle of the arrow has to lie between the left and right edges of the link. With an
    // arrow at 100 that is 12 wide, the middle is 106, which fits a link from 60 to 140.
    const pointsAt = arrow!.x + arrow!.width / 2;
    expect(pointsAt).toBeGreaterThan(entry!.x);
    expect(pointsAt).toBeLessThan(entry!.x + entry!.width);
    await pressByKeys(calendar);

    await expect(tip(page, /Select a slot/)).toBeVisible();
    await tabTo(page.getByRole('region', { name: 'Bookings' }), 'Enter');
    // On this width the client comes before the service, the other way round than in the wide
    // window above.
    await expect(tip(page, 'Select a client')).toBeVisible();
    await pressByKeys(button(page, /^Add client/));
    // From the search field, one step down and Enter lead to the form for a new client, as the
    // field for the first name shows next.
    await tabTo(page.getByRole('combobox', { name: /^Search client/ }), 'ArrowDown');
    await page.keyboard.press('Enter');
    await typeByKeys(page.getByLabel('First name'), 'Ada');
    await pressByKeys(button(dialog.last(), 'Save'));
    await expect(tip(page, 'Select a service')).toBeVisible();
    await pressByKeys(button(page, /^First cut/));
    await expect(tip(page, 'Click save to book the appointment')).toBeVisible();
    await pressByKeys(button(page, 'Save'));
    await expect(tip(page, /You’re smashing it/)).toBeVisible();
    await expectUsable(page);
    await pressByKeys(button(page, 'What’s next?'));
    await expect(dialog.getByText('Done', { exact: true })).toBeVisible();
  });
});
