// What somebody earns on a service is set in two places: with the service, and with their commission.
import type { Page } from '@playwright/test';
import { edit, MENU, press, row, select } from '#journeys/catalog/menuPage.ts';
import { expect, test } from '#journeys/harness.ts';
import { button, field } from '#journeys/locators.ts';

/**
 * Dialogs open on top of each other here, and the last one in the document is taken as the
 * uppermost.
 */
const top = (page: Page) => page.getByRole('dialog').last();

/** Sets the rate in the service, without saving it yet. */
async function setRate(page: Page, rate: string) {
  // Loading the menu again makes the form start from the stored rate, so what an earlier call left
  // on the page has no influence.
  await page.goto(MENU);
  await edit(page, 'Restyle', 'Commissions');
  await press(page, /^Priya Nair/);
  await select(page, 'Commission').selectOption('Custom rate');
  await field(page, 'Rate').last().fill(rate);
  // Closes only the inner dialog. The rate then waits in the service's form until `saveService` or
  // a click on Save sends it, which lets a test put a colleague's save in between.
  await press(page, 'Apply');
}

async function saveService(page: Page) {
  await press(page, 'Save');
  // Waiting for the message matters to the callers: the colleague's next step must come after this
  // write, not race with it.
  await expect(page.getByText('Service updated')).toBeVisible();
}

async function expectRate(page: Page, rate: string) {
  // Reads the rate from a newly loaded page. With "40%" the row must contain "40% commission
  // rate".
  await page.goto(MENU);
  await edit(page, 'Restyle', 'Commissions');
  await expect(row(page, 'Priya Nair')).toContainText(`${rate} commission rate`);
}

/** Opens the list of special rates in the team member's commission. */
async function openRates(page: Page) {
  await page.goto('/team/5000001/edit?section=commissions');
  await button(page, /^Actions for .*%/)
    .first()
    .click();
  await page.getByRole('menuitem', { name: 'Change', exact: true }).click();
  // The services have a dialog of their own above the commission. Callers have to press Apply in
  // it before `saveCommission`, which works on the dialog beneath.
  await button(top(page), /^Services/).click();
  await expect(field(page, 'Commission on Restyle')).toBeVisible();
}

async function saveCommission(page: Page) {
  // Two steps lie between the first page of the commission and its Save button. The function
  // doesn't wait for a result, because either a confirmation or the question about a colleague's
  // change may follow.
  for (let step = 0; step < 2; step++) await button(top(page), 'Continue').click();
  await button(top(page), 'Save').click();
}

const question = (page: Page) => page.getByRole('dialog', { name: 'Someone else has changed this, too' });

test('a service keeps its new rate while a colleague sets that of another', async ({ openAs }) => {
  const [ours, theirs] = [await openAs('owner'), await openAs('owner')];
  await setRate(ours, '50');
  await saveService(ours);
  await openRates(theirs);
  // Matches "50" however the field writes it out, and makes sure that this window has loaded 50
  // before the other one saves 40.
  await expect(field(theirs, 'Commission on Restyle')).toHaveValue(/^50/);

  await setRate(ours, '40');
  await saveService(ours);
  // This window still holds the outdated 50 for Restyle but changes another service only. If it
  // sent its whole list, the 50 would overwrite the 40 that is expected at the end.
  await field(theirs, 'Commission on Cut and finish').fill('15');
  await button(theirs, 'Apply').click();
  await saveCommission(theirs);
  await expect(theirs.getByText('Commission saved')).toBeVisible();
  await expectRate(ours, '40%');
});

test('who sets the same rate later is asked, in either place', async ({ openAs }) => {
  const [ours, theirs] = [await openAs('owner'), await openAs('owner')];
  await openRates(theirs);
  await field(theirs, 'Commission on Restyle').fill('30');
  await button(theirs, 'Apply').click();
  // Both windows have now started from the same stored rate, 30 in one and 45 in the other, and
  // neither has saved. Loading the service after the other save would leave nothing to ask about.
  await setRate(ours, '45');
  await saveCommission(theirs);
  await expect(theirs.getByText('Commission saved')).toBeVisible();
  await press(ours, 'Save');
  // One's own value comes first and the colleague's second, here 45% and then 30%.
  await expect(question(ours)).toContainText(/Priya Nair.*45% commission rate.*30% commission rate/);
  await question(ours).getByRole('button', { name: 'Save' }).click();
  await expect(ours.getByText('Service updated')).toBeVisible();

  // The second round swaps the places: the service is saved first, and the commission is the one
  // that has to ask.
  await openRates(theirs);
  await setRate(ours, '35');
  await saveService(ours);
  await field(theirs, 'Commission on Restyle').fill('20');
  await button(theirs, 'Apply').click();
  await saveCommission(theirs);
  await expect(question(theirs)).toContainText(/20%.*35%/);
  // Choosing the colleague's value drops the 20 entered here, so the service must still show 35%
  // afterwards.
  await question(theirs).getByRole('radio', { name: 'Their change' }).check();
  await question(theirs).getByRole('button', { name: 'Save' }).click();
  await expect(theirs.getByText('Commission saved')).toBeVisible();
  await expectRate(ours, '35%');
});
