/*
 * Drives the blast campaign list and the first steps of a text message campaign: drafts,
 * duplicates, filters, paging and cancelling. Most checks go by the number that the list shows,
 * which starts at 45, so a draft too many or too few is noticed at once. The helpers below open a
 * row's menu or save from the first step. Two tests also hold, lose or refuse answers through the
 * world, and those rules have to be set before the press that they are meant for.
 */
import type { Page } from '@playwright/test';
import { violations } from '#journeys/accessibility.ts';
import { expect, test } from '#journeys/harness.ts';
import { button, field, heading, qa } from '#journeys/locators.ts';

const LIST = '/marketing/blast-campaigns';
const count = (page: Page) => qa(page, 'list-count');
/**
 * How many campaigns the list has gained: 46 in the count gives 1. A text that isn't a number yet
 * gives NaN, which no expected value equals, so callers poll until the count is there.
 */
const newDrafts = async (page: Page) => Number(await count(page).textContent()) - 45;
const chooseText = (page: Page) => page.getByRole('radio', { name: /^Text message/ }).press('Space');
const firstStep = (page: Page) => heading(page, 'What do you want to tell your clients?');
/**
 * Works on the first step only, since it waits for that step's heading. The wait also keeps it
 * from opening the menu before the step is there.
 */
const saveAsDraft = async (page: Page) => {
  await expect(firstStep(page)).toBeVisible();
  await button(page, 'Actions').click();
  await page.getByRole('menuitem', { name: 'Save as draft' }).click();
};
/**
 * The button's name has to match in full, and the topmost row wins if campaigns share a name.
 */
const pick = async (page: Page, campaign: string, action: string) => {
  await button(page, `Actions for ${campaign}`).first().click();
  await page.getByRole('menuitem', { name: action }).click();
};

test('a draft is kept with all that is missing or wrong, and asks for it before it goes on', async ({
  page,
}) => {
  await page.goto(`${LIST}/new`);
  await chooseText(page);
  await button(page, 'Continue').press('Enter');
  // An arrow key moves the choice within a radio group, here from "Quick update" to "Special
  // offer".
  await page.getByRole('radio', { name: /Quick update/ }).press('ArrowDown');
  // More than the 100% that is allowed. The draft has to keep it all the same, as 120.00, and only
  // "Continue" may object.
  await field(page, 'Discount').fill('120');
  await saveAsDraft(page);
  await expect(page.getByText('Saved as draft')).toBeVisible();

  await pick(page, 'Special offer', 'Edit');
  await expect(field(page, 'Discount')).toHaveValue('120.00');
  await button(page, 'Continue').press('Enter');
  await expect(page.getByText('Enter 100% or less')).toBeVisible();
  await expect(page.getByText('Select at least one service')).toBeVisible();

  // Back to "Quick update", which leads to the step with the link. The same draft is changed here,
  // not a new one begun.
  await page.getByRole('radio', { name: /Special offer/ }).press('ArrowUp');
  await button(page, 'Continue').press('Enter');
  await page.getByLabel('Link').selectOption('Another web address');
  await field(page, 'Address').fill('fern');
  // saveAsDraft can't be used: it waits for the heading of the first step, and this is the step
  // after it.
  await button(page, 'Actions').click();
  await page.getByRole('menuitem', { name: 'Save as draft' }).click();
  // Still 45 + 1, though the draft was saved twice.
  await expect(count(page)).toHaveText('46');
  // The draft is listed by the kind of message chosen, so it is no longer found as "Special
  // offer".
  await pick(page, 'Quick update', 'Edit');
  await button(page, 'Continue').press('Enter');
  await expect(field(page, 'Address')).toHaveValue('fern');
});

test('an offer by text message is begun, kept as a draft, changed, duplicated and deleted', async ({
  page,
}) => {
  await page.goto('/calendar');
  await page.getByRole('link', { name: 'Marketing' }).press('Enter');
  await button(page, 'New campaign').press('Enter');
  await chooseText(page);
  expect(await violations(page)).toEqual([]);
  await button(page, 'Continue').press('Enter');

  await page.getByRole('radio', { name: /Quick update/ }).press('ArrowDown');
  // Pressed with the discount still empty, to see that the step asks for it.
  await button(page, 'Continue').press('Enter');
  await expect(page.getByText('Enter a discount')).toBeVisible();
  await field(page, 'Discount').fill('20');
  await button(page, 'Edit').press('Enter');
  const services = page.getByRole('dialog', { name: 'Select services' });
  await services.getByLabel('Search services').fill('Cut and finish');
  await services.getByRole('checkbox', { name: /Cut and finish/ }).press('Space');
  await button(services, 'Apply').press('Enter');
  expect(await violations(page)).toEqual([]);

  // There are unsaved changes now, so going back opens the question instead of just leaving.
  await page.goBack();
  const question = page.getByRole('dialog', { name: 'Exit blast campaign?' });
  await button(question, 'Save as draft').press('Enter');
  await expect(count(page)).toHaveText('46');
  const first = page.locator('[data-qa^=campaign-5]').first();
  // Name, channel and status have to follow one another in the top row, where the new draft is
  // expected.
  await expect(first).toContainText(/Special offer.*SMS.*Draft/);
  expect(await violations(page, 'main')).toEqual([]);

  await pick(page, 'Special offer', 'Edit');
  await expect(page.getByRole('radio', { name: /Special offer/ })).toBeChecked();
  await expect(field(page, 'Discount')).toHaveValue('20.00');
  await expect(page.getByText('Cut and finish')).toBeVisible();
  // Nothing has changed, so the page doesn't ask whether to save.
  await page.goBack();
  await pick(page, 'Special offer', 'Duplicate');
  await expect(count(page)).toHaveText('47');
  // The copy made it 47, and one deletion brings it back to 46. The name is the same for pick, so
  // the topmost match goes.
  await pick(page, 'Special offer', 'Delete');
  await button(qa(page, 'delete-campaign-modal'), 'Delete').click();
  await expect(count(page)).toHaveText('46');
});

test('however often "Continue" is pressed, and whatever gets lost, there is one new draft', async ({
  page,
  world,
}) => {
  const address = 'initialize-campaign';
  await page.goto(LIST);
  await button(page, 'New campaign').click();
  await chooseText(page);
  // The answer is held back until answer() is called. This has to be in place before the press, or
  // the answer could arrive first.
  const answer = await world.hold({ method: 'POST', address });
  await button(page, 'Continue').dblclick();
  // The request is logged although its answer is still held, so a double click has to show up here
  // as one.
  await expect.poll(async () => (await world.log(address)).length).toBe(1);
  // The page is left before it learns that its draft was made. Going on afterwards must find that
  // draft again and not begin a second one.
  await page.reload();
  await answer();
  await page.goBack();
  await page.goForward();
  await chooseText(page);
  await button(page, 'Continue').click();
  await saveAsDraft(page);
  await expect.poll(() => newDrafts(page)).toBe(1);

  await button(page, 'New campaign').click();
  await chooseText(page);
  // The page gets no good answer and says so. Pressing again has to end with one draft for both
  // tries, so the count goes from 1 to 2 and not to 3.
  await world.rule({ method: 'POST', address, lost: true });
  await button(page, 'Continue').click();
  await expect(page.getByText(/something went wrong/i)).toBeVisible();
  await button(page, 'Continue').click();
  await saveAsDraft(page);
  await expect.poll(() => newDrafts(page)).toBe(2);

  // Leaving without saving leaves no draft behind.
  await button(page, 'New campaign').click();
  await chooseText(page);
  await button(page, 'Continue').click();
  await expect(firstStep(page)).toBeVisible();
  await button(page, 'Close').click();
  await button(page, 'Delete campaign').click();
  // Polled for 2 again: the campaign begun above must be gone. The same is then tried through the
  // "Actions" menu, as both ways out have to clean up.
  await expect.poll(() => newDrafts(page)).toBe(2);
  await button(page, 'New campaign').click();
  await chooseText(page);
  await button(page, 'Continue').click();
  await button(page, 'Actions').click();
  await page.getByRole('menuitem', { name: 'Delete' }).click();
  await button(page.getByRole('dialog', { name: 'Delete this campaign?' }), 'Delete').click();
  await expect.poll(() => newDrafts(page)).toBe(2);
});

test('the list fills its pages, starts anew with a filter, and turns back when its last row goes', async ({
  page,
  world,
}) => {
  // Set before the page is opened, so that the first load fails and offers "Retry".
  await world.rule({ method: 'GET', address: 'blast-marketing-campaigns', status: 500 });
  await page.goto(`${LIST}?blast-campaigns-list-offset=40`);
  await button(page, 'Retry').click();
  // 45 campaigns less the offset of 40 leave 5 rows. A full page has 10.
  await expect(page.getByRole('button', { name: /^Actions for/ })).toHaveCount(5);
  await button(page, 'First').click();
  await expect(page.getByRole('button', { name: /^Actions for/ })).toHaveCount(10);
  // Leaves the first page, so that there is an offset for the filter to reset. Were it kept,
  // offset=10 would still be in the address and the check below would fail.
  await button(page, 'Next page').click();
  await button(page, 'Filters').click();
  await page.getByRole('combobox', { name: 'Status' }).selectOption('Draft');
  await button(page, 'Apply').click();
  await expect(count(page)).toHaveText('7');
  await expect(page).not.toHaveURL(/offset=1/);

  // Eleven drafts, so the last one is on a second page.
  for (let copies = 8; copies <= 11; copies++) {
    await pick(page, 'Spring colour week', 'Duplicate');
    // Each copy has to be counted before the next is made. From 7 drafts the four rounds lead to
    // 8, 9, 10 and 11.
    await expect(count(page)).toHaveText(String(copies));
  }
  await button(page, 'Next page').click();
  await expect(page.getByRole('button', { name: /^Actions for/ })).toHaveCount(1);
  await page.getByRole('button', { name: /^Actions for/ }).click();
  await page.getByRole('menuitem', { name: 'Delete' }).click();
  await button(qa(page, 'delete-campaign-modal'), 'Delete').click();
  // With the eleventh draft gone the second page would be empty, so ten rows mean that the list
  // has turned back to the first.
  await expect(page.getByRole('button', { name: /^Actions for/ })).toHaveCount(10);
});

test('a campaign shows its recipients, and who was too late to cancel it hears so', async ({
  page,
  world,
}) => {
  // Both failures are brought about on purpose: the 409 by cancelling after the campaign has gone
  // out, the 404 by opening number 999.
  world.expectFailure('409 POST /api/blast-marketing-cancel-campaign-requests');
  world.expectFailure('404 GET /api/blast-marketing-campaigns/:id');
  const title = 'We open in Hackney';
  await page.goto(LIST);
  await page.getByRole('link', { name: title }).click();
  await page.getByRole('tab', { name: 'Recipients' }).click();
  await expect(page.getByRole('row').nth(1)).toContainText('-');
  await expect(page.getByText('Delivered')).toBeHidden();
  await page.getByRole('row').nth(1).click();
  await expect(page.getByRole('dialog')).toBeVisible();
  await page.goBack();
  await page.getByRole('tab', { name: 'Overview' }).click();
  // Kept to compare with the list later: the number of recipients has to be the same in both
  // places.
  const sentTo = await qa(page, 'sent-to-statistic').textContent();
  expect(await violations(page, 'main')).toEqual([]);

  await button(page, 'Blast campaigns').click();
  const row = page.locator('[data-qa^=campaign-5]', { hasText: title });
  // The texts of neighbouring cells run together without a space, so for 120 recipients this looks
  // for "Scheduled120".
  await expect(row).toContainText(`Scheduled${sentTo}`);
  await pick(page, title, 'Cancel campaign');
  const question = qa(page, 'cancel-scheduled-campaign-modal');
  // The first try fails on the server. The dialog has to stay open and the row unchanged, since
  // the campaign will still go out.
  await world.rule({ method: 'POST', address: 'cancel-campaign', status: 500 });
  await button(question, 'Cancel campaign').click();
  await expect(question).toContainText('It will still be sent');
  await expect(row).toContainText('Scheduled');

  // The list behind the dialog is updated as time passes.
  await world.advance('P4D');
  await expect(row).toContainText('Sent');
  await button(question, 'Cancel campaign').click();
  await expect(page.getByText('This campaign has already gone out.')).toBeVisible();
  await expect(question).toBeHidden();

  await page.goto(`${LIST}/campaign/999/overview`);
  await expect(page.getByText('This campaign no longer exists')).toBeVisible();
});
