/*
 * Drives the page of client segments in a browser, from its tabs and editors to the client list,
 * and compares what the user sees with what the backend was asked for. The locators at the top
 * find cards, conditions and periods by accessible name, and the tests reach the editors through
 * them. A count is read from the open editor before saving and then looked for on the card or in
 * the list, because the editor is gone afterwards. Failures are arranged through `world.rule` or
 * an altered response, ahead of the request they are meant for.
 */
import type { Page } from '@playwright/test';
import { violations } from '../accessibility.ts';
import { expect, test } from '../harness.ts';
import { tabTo } from '../keys.ts';
import { choose } from './clientDrawer.ts';
import { button, heading, qa } from '#journeys/locators.ts';

/**
 * A card is recognized by the button inside it, so the part of the attribute after the prefix need
 * not be known.
 */
const card = (page: Page, name: string) =>
  page.locator('[data-qa^="segment-card-"]').filter({ has: button(page, name) });
/**
 * Names match by substring unless `exact` is set, so "Condition 1" would also find "Condition 10".
 */
const condition = (page: Page, number: number) =>
  page.getByRole('group', { name: `Condition ${number}`, exact: true });
const period = (page: Page, name: string) => page.getByRole('group', { name, exact: true });

/**
 * `innerText` reads once without waiting for a number, so the expectation before it holds until a
 * digit has arrived. Stripping everything but digits turns "Total audience: 1,234" into 1234, and
 * a total of zero comes back as 0.
 */
async function audience(page: Page) {
  await expect(qa(page, 'total-audience')).toHaveText(/Total audience: \d/);
  return Number((await qa(page, 'total-audience').innerText()).replaceAll(/\D/g, ''));
}

/**
 * Goes through the menu of a card's actions, unlike a click on the card's own button, which the
 * tests use for the standard segments.
 */
const open = (page: Page, name: string, action = 'Edit') =>
  choose(page, button(page, `Actions for ${name}`), action);

/**
 * Success shows in the absence of dialogs, so this suits a save that should go through. Tests that
 * expect a refusal click the button themselves, since the dialog then stays.
 */
async function save(page: Page) {
  await button(page, 'Save').click();
  await expect(page.getByRole('dialog')).toHaveCount(0);
}

test('the navigation leads to the segments, whose tabs follow the scrolling', async ({ page, world }) => {
  await page.goto('/clients/list');
  await page.getByRole('link', { name: 'Client segments' }).click();
  // Waiting for the cards first means that the accessibility check looks at the loaded page.
  await expect(page.locator('[data-qa^="segment-card-"]')).toHaveCount(8);
  expect(await violations(page)).toEqual([]);

  // The locator matches a tab while it is selected, so finding it visible is the check that it is
  // marked.
  const tab = (name: string) => page.getByRole('tab', { name, selected: true });
  await expect(tab('Standard')).toBeVisible();
  // The wheel turns wherever the pointer is, so the pointer first has to be over the cards that
  // scroll.
  await card(page, 'New clients').hover();
  await page.mouse.wheel(0, 2000);
  await expect(tab('Custom')).toBeVisible();
  // Passes once less than half of the card is in view; a sliver at the edge is still allowed.
  await expect(card(page, 'Upcoming birthdays')).not.toBeInViewport({ ratio: 0.5 });
  // The page's clock is driven by the test, so timers started by the first scroll run here, before
  // the scroll back.
  await page.clock.runFor(500);
  await page.mouse.wheel(0, -2000);
  await expect(tab('Standard')).toBeVisible();
  await page.getByRole('tab', { name: 'Custom' }).click();
  await expect(card(page, 'Best clients')).toBeInViewport();
  // One query for the whole visit: neither scrolling nor switching tabs may load the list again.
  expect(await world.log('SegmentDefinitionListQuery')).toHaveLength(1);

  await button(page, 'Options').click();
  await page.getByRole('menuitem', { name: 'Send a blast' }).click();
  await expect(page.getByText('How do you want to reach your clients?')).toBeVisible();
  await button(page, 'Close').click();
  await expect(page).toHaveURL(/\/clients\/segments/);
});

test('a screen that shows both kinds of segments marks the first, until somebody has scrolled past it', async ({
  page,
}) => {
  // The window is tall enough to show the heading of the second kind without scrolling, which is
  // the case where position alone could mark the wrong tab.
  await page.setViewportSize({ width: 1920, height: 1080 });
  await page.goto('/clients/segments');
  const tab = (name: string) => page.getByRole('tab', { name, selected: true });
  await expect(heading(page, 'Custom segments')).toBeInViewport();
  // Gives delayed work half a second of page time, so that a late switch of the tab would be
  // noticed by the next check.
  await page.clock.runFor(500);
  await expect(tab('Standard')).toBeVisible();

  // Here the second kind begins below the edge.
  await page.setViewportSize({ width: 1440, height: 900 });
  // Starts again from an unscrolled page in the new size, so nothing carries over from the taller
  // window.
  await page.reload();
  await card(page, 'New clients').hover();
  await page.mouse.wheel(0, 120);
  await expect(tab('Custom')).toBeVisible();
  await page.mouse.wheel(0, -120);
  await expect(tab('Standard')).toBeVisible();
});

test('lapsed clients compare lengths of time', async ({ page }) => {
  await page.goto('/clients/segments');
  await button(page, 'Lapsed clients').click();
  const away = period(page, 'Hasn’t returned in the last');
  await away.getByRole('textbox').fill('12');
  await button(page, 'Save').click();
  await expect(away.getByText('Must be less than the period above')).toBeVisible();
  await expect(page.getByText('Please correct all form errors.')).toBeVisible();

  await away.getByRole('textbox').fill('60');
  // The earlier 12 was refused in the unit the field had, while the larger number 60 passes in
  // days. That shows that the two periods are compared as lengths and not as bare numbers.
  await away.getByLabel('Unit').selectOption('Days');
  await expect(page.getByText('Last sale: Not in the last 60 days')).toBeVisible();
  const count = await audience(page);
  expect(count).toBeGreaterThan(0);
  expect(await violations(page, '[role="dialog"]')).toEqual([]);
  await save(page);
  // The description and the count sit in neighbouring elements, whose texts are joined without a
  // space: a count of 37 reads "none in the last 60 days37 client". Ending at "client" accepts the
  // singular and the plural.
  await expect(card(page, 'Lapsed clients')).toContainText(`none in the last 60 days${count} client`);
});

test('every other standard segment is tuned, and keeps its settings', async ({ page }) => {
  await page.goto('/clients/segments');
  // The changes are functions because their fields exist once the editor of that segment is open;
  // calling them while building the list would be too early.
  const changes: [name: string, change: () => Promise<unknown>, description: string][] = [
    ['New clients', () => page.getByLabel('Date added').selectOption('Last 90 days'), 'last 90 days'],
    ['Recent clients', () => page.getByLabel('Appointment date').selectOption('Last 7 days'), 'last 7 days'],
    [
      'First visit',
      () => page.getByRole('combobox', { name: 'First visit' }).selectOption('Within a specific period'),
      'next 30 days',
    ],
    ['Loyal clients', () => page.getByLabel('Minimum number of sales').fill('4'), '4 or more purchases'],
    ['Upcoming birthdays', () => page.getByLabel('Days before the birthday').fill('45'), 'next 45 days'],
  ];
  for (const [name, change, description] of changes) {
    await button(page, name).click();
    await change();
    await save(page);
    await expect(card(page, name)).toContainText(description);
  }
  // Opens the first segment again after the others were saved. The option was chosen by its label,
  // "Last 90 days", but `toHaveValue` compares the option's value, "last_90_days".
  await button(page, 'New clients').click();
  await expect(page.getByLabel('Date added')).toHaveValue('last_90_days');
});

test('high spenders count all products but one, and can be customized', async ({ page }) => {
  await page.goto('/clients/segments');
  await button(page, 'High spenders').click();
  await page.getByLabel('Minimum amount spent').fill('20.555');
  // `fill` replaces the whole text, so this second amount is the one that is saved, and the card
  // shows 20.5 as £20.50.
  await page.getByLabel('Minimum amount spent').fill('20.5');
  const editItems = () => button(page, 'Edit').click();
  // Products come last on purpose of the steps below, which carry on with that picker. In each
  // round the picker accepts an empty choice, and the form then asks for at least one item.
  for (const kind of ['services', 'memberships', 'products']) {
    await page.getByLabel('Spent on').selectOption(`Selected ${kind}`);
    await editItems();
    await page.getByRole('checkbox', { name: new RegExp(`^All ${kind}`) }).uncheck();
    await button(page, 'Apply').click();
    await expect(page.getByText('Select at least one item')).toBeVisible();
  }
  await editItems();
  await page.getByRole('checkbox', { name: 'All products' }).check();
  // `nth` counts from zero, so this clears the second checkbox and leaves the selection short of
  // complete.
  await page.getByRole('checkbox').nth(1).uncheck();
  // The locator has already matched a digit, so `exec` cannot return null here. The number stays a
  // string, such as "57", because it is used again inside a text.
  const [chosen] = /\d+/.exec(await page.getByText(/\d+ selected products/).innerText())!;
  await button(page, 'Apply').click();
  const count = await audience(page);
  await save(page);
  await expect(card(page, 'High spenders')).toContainText('£20.50 or more on selected products');

  await button(page, 'High spenders').click();
  await expect(page.getByText(`${chosen} selected`, { exact: true })).toBeVisible();
  await button(page, 'Customize as a new segment').click();
  await expect(condition(page, 3).getByLabel('Attribute')).toHaveValue('PURCHASED_PRODUCT');
  // The copy expresses the standard segment as separate conditions, so it has to reach exactly as
  // many clients as before.
  expect(await audience(page)).toBe(count);
  await button(page, 'Next').click();
  await save(page);
  await expect(card(page, 'High spenders (copy)')).toContainText(`${count} client`);
});

test('a segment built by keyboard filters the list and marks its members', async ({ page, world }) => {
  const { keyboard } = page;
  // Presses strictly in turn, since each key acts on whatever the one before it left focused.
  async function keys(...all: string[]) {
    for (const key of all) await keyboard.press(key);
  }

  await page.goto('/clients/segments');
  await button(page, 'Add segment').press('Enter');
  await tabTo(condition(page, 1).getByLabel('Attribute'));
  // Typing on a focused select picks the option that begins with these letters, so no list has to
  // be opened.
  await keyboard.type('Total');
  // Two tabs lead past the comparison to the amount. The minus sign is typed to show that the
  // field drops it: "-300" becomes "300".
  await keys('Tab', 'Tab', '-', '3', '0', '0');
  await expect(condition(page, 1).getByRole('textbox')).toHaveValue('300');
  const spenders = await audience(page);

  await keys('Tab', 'Enter');
  await expect(condition(page, 2).getByLabel('Attribute')).toBeFocused();
  await keyboard.type('Gender');
  await keys('Tab', 'Tab', 'Enter');
  await tabTo(button(page, 'Female'));
  await keys('Enter', 'Escape');
  // Closing the picker has to return focus to the button that opened it, whose name now includes
  // the choice.
  await expect(condition(page, 2).getByRole('button', { name: 'Gender Female' })).toBeFocused();
  const count = await audience(page);
  expect(count).toBeGreaterThan(0);
  // A second condition in the same group narrows the audience, so the count must fall below that
  // of the spenders alone.
  expect(count).toBeLessThan(spenders);

  await tabTo(button(page, 'Add rule group'));
  await keys('Enter');
  await tabTo(button(page, 'Next'));
  // The new group starts with an empty condition. Going on is refused, and focus lands on the
  // field that needs an answer.
  await keys('Enter');
  await expect(condition(page, 3).getByText('Select an attribute')).toBeVisible();
  await expect(condition(page, 3).getByLabel('Attribute')).toBeFocused();
  expect(await violations(page, '[role="dialog"]')).toEqual([]);
  await tabTo(button(page, 'Remove condition 3'));
  await keys('Enter');
  // The focused button vanished with its condition, so focus has to move to a neighbour for the
  // keyboard to remain useful.
  await expect(condition(page, 2).getByLabel('Attribute')).toBeFocused();
  await tabTo(button(page, 'Next'));
  await keys('Enter');
  await expect(page.getByLabel('Segment name')).toBeFocused();
  await keyboard.type('Women who spend');
  await keys('Tab', 'Space', 'Tab', 'Enter');
  await expect(page.getByText('Enter a badge name')).toBeVisible();
  // No Tab comes before the typing, so this also relies on focus being in the field for the badge
  // name after the refusal.
  await keyboard.type('Golden');
  await keys('Enter');
  await expect(card(page, 'Women who spend')).toContainText(`${count} clients`);
  await expect(button(page, 'Add segment')).toBeFocused();
  // Up to here the segment was built and counted without a single client search.
  expect(await world.log('customer-search')).toEqual([]);

  await page.getByRole('link', { name: 'Client list' }).click();
  await page.getByRole('button', { name: /^Filters/ }).click();
  await page.getByRole('dialog').getByRole('button', { name: 'Client segments' }).click();
  await page.getByRole('checkbox', { name: 'Women who spend' }).check();
  await button(page, 'Apply').click();
  await expect(button(page, 'Remove Women who spend')).toBeVisible();
  // `toHaveText` compares the whole text for a string, so a count of 12 would not pass on "112".
  await expect(qa(page, 'list-count')).toHaveText(String(count));

  // The list is still filtered by the segment, so the first row is one of its members and carries
  // the badge.
  await page.locator('tbody').getByRole('rowheader').first().click();
  await button(page, 'Golden').click();
  await expect(page.getByText('Total spent is at least £300.00 and gender is any of female')).toBeVisible();
  await button(page, 'Edit segment').click();
  await expect(page.getByRole('link', { name: 'Manage client segments' })).toBeVisible();
  // Raises the threshold from 300 far enough that this client no longer belongs, which is why the
  // badge has to disappear after saving.
  await condition(page, 1).getByRole('textbox').fill('999999');
  await button(page, 'Next').click();
  await button(page, 'Save').click();
  // Waits for the segment's own field to go, while the client's details must still be there.
  await expect(page.getByLabel('Segment name')).toHaveCount(0);
  await expect(page.getByText(/^Client since/)).toBeVisible();
  await expect(page.getByText('Golden')).toHaveCount(0);
});

test('dates, services, team members and clients are picked for a rule', async ({ page }) => {
  await page.goto('/clients/segments/create');
  const first = condition(page, 1);
  await first.getByLabel('Attribute').selectOption('Date added');
  await first.getByLabel('Comparison').selectOption('Is before');
  await first.getByRole('combobox', { name: 'Date' }).click();
  // A pattern lets the name of the day's button hold more than the date. The field then shows the
  // shorter form, "Mar 2, 2026".
  await page.getByRole('button', { name: /March 2, 2026/ }).click();
  await expect(first.getByRole('combobox', { name: 'Date' })).toHaveValue('Mar 2, 2026');
  expect(await audience(page)).toBeGreaterThan(0);

  await first.getByLabel('Attribute').selectOption('Team member');
  await first.getByRole('combobox', { name: 'Team member' }).last().click();
  await page.getByRole('checkbox').nth(1).check();
  // This list takes a choice at once and is closed with Escape, whereas the pickers in the loop
  // below need Apply.
  await page.keyboard.press('Escape');
  expect(await audience(page)).toBeGreaterThan(0);

  for (const attribute of ['Booked service', 'Referred by']) {
    await first.getByLabel('Attribute').selectOption(attribute);
    // Edit is looked up inside the condition, but the picker's checkboxes and Apply are looked up
    // on the whole page.
    await button(first, 'Edit').click();
    await page.getByRole('checkbox').nth(1).check();
    await button(page, 'Apply').click();
    await expect(first.getByText('1 selected')).toBeVisible();
    // Any number will do here, even zero; the call merely waits for a total to be shown.
    await audience(page);
  }
});

test.describe('when things go wrong', () => {
  test('leaving with changed rules asks, and a failed save keeps them', async ({ page, world }) => {
    await page.goto('/clients/segments');
    await open(page, 'Best clients');
    // A locator is resolved anew at each use, so this one keeps working after the editor is closed
    // and opened again.
    const amount = condition(page, 1).getByRole('textbox');
    await amount.focus();
    // Focusing the amount is no change, so Cancel closes at once without a question.
    await button(page, 'Cancel').click();
    await expect(page.getByRole('dialog')).toHaveCount(0);

    await open(page, 'Best clients');
    await amount.fill('750');
    // A click at the left edge neither asks nor discards anything; the loop below could not focus
    // the amount if the editor had closed.
    await page.mouse.click(5, 400);
    const question = page.getByRole('dialog', { name: 'Unsaved changes' });
    await expect(question).toHaveCount(0);
    for (const leave of [() => page.keyboard.press('Escape'), () => page.evaluate(() => history.back())]) {
      await amount.focus();
      await leave();
      // Cancel is sought inside the question because the editor has a button of that name too. It
      // must lead back to the unsaved 750.
      await button(question, 'Cancel').click();
      await expect(question).toHaveCount(0);
      await expect(amount).toHaveValue('750');
    }

    // No later call lifts this rule, yet the second save is expected to succeed, so the test
    // relies on the failure being used up by one request.
    await world.rule({ operation: 'UpdateCustomSegmentDefinitionMutation', status: 500 });
    await button(page, 'Next').click();
    await button(page, 'Save').click();
    await expect(page.getByText('The segment couldn’t be saved.')).toBeVisible();
    await button(page, 'Back').click();
    await expect(amount).toHaveValue('750');
    await button(page, 'Next').click();
    await save(page);
    await expect(card(page, 'Best clients')).toContainText('£750.00');

    await open(page, 'Best clients');
    await amount.fill('1');
    await button(page, 'Cancel').click();
    // Continue gives up the change, so the card must keep £750.00 and not show the 1 that was
    // typed.
    await button(question, 'Continue').click();
    await expect(page.getByRole('dialog')).toHaveCount(0);
    await expect(card(page, 'Best clients')).toContainText('£750.00');
  });

  test('a taken name is refused, and a lost answer makes one copy', async ({ page, world }) => {
    await page.goto('/clients/segments');
    await open(page, 'Best clients', 'Duplicate');
    await button(page, 'Next').click();
    // Differs from the existing name in its capital alone, so names are compared without regard to
    // case.
    await page.getByLabel('Segment name').fill('best clients');
    await button(page, 'Save').click();
    await expect(page.getByText('A segment with this name already exists')).toBeVisible();

    await page.getByLabel('Segment name').fill('Twins');
    // The first attempt ends without an answer, so the user has to save again. The single card
    // named Twins shows that the repeated request did not create a second segment.
    await world.rule({ operation: 'CreateCustomSegmentDefinitionMutation', lost: true });
    await button(page, 'Save').click();
    await expect(page.getByText('The segment couldn’t be saved.')).toBeVisible();
    await save(page);
    await expect(card(page, 'Twins')).toHaveCount(1);
    await open(page, 'Twins', 'View clients');
    await expect(button(page, 'Remove Twins')).toBeVisible();
    await tabTo(button(page, 'Twins'));
    await expect(button(page, 'Twins')).toHaveAccessibleDescription('Total spent is at least £1,500.00');
    await page.keyboard.press('Tab');
    await expect(page.getByRole('tooltip')).toBeHidden();
    // Hovering has an effect when the pointer arrives, so each try first moves it away. The short
    // inner timeout ends a failed try early enough for another.
    await expect(async () => {
      await page.mouse.move(0, 0);
      await button(page, 'Twins').hover();
      await expect(page.getByRole('tooltip')).toHaveText('Total spent is at least £1,500.00', {
        timeout: 2000,
      });
    }).toPass();
  });

  test('a failed list offers to refresh', async ({ page, world }) => {
    await world.rule({ operation: 'SegmentDefinitionListQuery', status: 500 });
    await page.goto('/clients/segments');
    await expect(page.getByText('Unable to load data')).toHaveCount(1);
    await button(page, 'Refresh page').click();
    await expect(card(page, 'New clients')).toBeVisible();
  });

  test('rules that this version does not know are not opened', async ({ page }) => {
    await page.route('**/graphql*', async (route) => {
      // Other requests fall through to the handlers registered before. The list's query does not
      // contain this text, so the cards still load unchanged.
      if (!route.request().postData()?.includes('query SegmentDefinitionQuery')) return route.fallback();
      const response = await route.fetch();
      // With a string as its pattern, `replace` alters the first occurrence, and one unknown
      // attribute is enough to make the rules unreadable.
      return route.fulfill({ response, body: (await response.text()).replace('TOTAL_SPENT', 'MOOD') });
    });
    await page.goto('/clients/segments');
    await open(page, 'Best clients');
    await expect(page.getByText('Something went wrong. Please update the app.')).toHaveCount(1);
    // The address still ends in the list, so the editor was never entered with rules it cannot
    // show.
    await expect(page).toHaveURL(/segments$/);
  });
});

test.describe('a stylist', () => {
  test.use({ person: 'stylist' });
  test('is not let in', async ({ page, world }) => {
    await page.goto('/clients/segments/create');
    await expect(page.getByText(/permission|access/i).first()).toBeVisible();
    // The refusal has to come before the list is requested, not after its data has arrived.
    expect(await world.log('SegmentDefinitionListQuery')).toEqual([]);
  });
});
