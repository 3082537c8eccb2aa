/*
 * Follows a survey from its invitation to its end: answered, interrupted, sent over a failing
 * line, declined, over or unknown. The first journey depends on its order, as each visit builds on
 * what the one before has left in the same world. Failures are set by rules just before the press
 * or visit that meets them, and the page's clock is moved by hand to bring up the invitation.
 */
import type { Page } from '@playwright/test';
import { violations } from '#journeys/accessibility.ts';
import { expect, test } from '#journeys/harness.ts';
import { button, pageTitle } from '#journeys/locators.ts';

const SURVEY = '/surveys/quorvel-payments';
const SEND = 'surveys_answerSurvey';

const next = (page: Page) => button(page, 'Continue').click();

/** While an attempt is on its way, a press does nothing. */
async function send(page: Page) {
  await expect(button(page, 'Send answers')).not.toHaveAttribute('aria-busy');
  await button(page, 'Send answers').click();
}

test('a survey is answered once, whatever happens to the line', async ({ page, world }) => {
  await page.goto(SURVEY);
  await page.getByRole('link', { name: 'Start' }).click();
  await expect(pageTitle(page, 'How do most of your clients pay?')).toBeVisible();
  const own = page.getByLabel('Something else');
  await own.fill(' other ');
  await expect(button(page, 'Add')).toBeDisabled();
  await own.fill('Barter');
  // Enter does the work of the Add button, and the new answer is chosen at once.
  await own.press('Enter');
  await expect(page.getByRole('radio', { name: 'Barter' })).toBeChecked();
  await next(page);
  await page.getByRole('checkbox', { name: 'Fewer steps' }).check();
  await next(page);
  await expect(pageTitle(page, 'How happy are you with these?')).toBeVisible();
  expect(await violations(page)).toEqual([]);
  await page.getByRole('radiogroup', { name: 'Fees' }).getByRole('radio', { name: 'Fairly' }).check();
  await next(page);

  // Somebody stops here and continues later.
  await page.goto(SURVEY);
  await page.getByRole('link', { name: 'Start' }).click();
  await expect(page.getByRole('radio', { name: 'Barter' })).toBeChecked();
  // Continue leads from question 1 to 2, 3 and 4 without a new answer, as the earlier ones were
  // kept. Waiting for each address keeps a press from hitting the question before.
  for (const question of [2, 3, 4]) {
    await next(page);
    await expect(page).toHaveURL(new RegExp(`/questions/${question}$`));
  }
  await page.getByRole('radio', { name: 'Yes' }).check();
  await next(page);
  await page.getByRole('textbox').fill('Faster receipts');

  await world.rule({ operation: SEND, status: 500 });
  await send(page);
  await expect(page.getByText('Your answers couldn’t be sent.')).toBeVisible();
  // The first attempt was refused; this one arrives and only its answer is lost. The third
  // therefore sends answers that may already be there, and still has to end in thanks.
  await world.rule({ operation: SEND, lost: true });
  await send(page);
  // The message of the first attempt may still be shown, and a locator that matches two elements
  // would fail the check.
  await expect(page.getByText('Your answers couldn’t be sent.').last()).toBeVisible();
  await expect(page.getByRole('textbox')).toHaveValue('Faster receipts');
  await send(page);
  await expect(pageTitle(page, 'Thank you')).toBeVisible();
  await button(page, 'Done').click();

  await page.goto(SURVEY);
  await expect(pageTitle(page, 'You’ve already answered this survey')).toBeVisible();
});

test('a link to a survey that is over or unknown says so', async ({ page, world }) => {
  await page.goto('/surveys/opening-hours-2025');
  await expect(pageTitle(page, 'This survey has ended')).toBeVisible();
  await page.goto('/surveys/nobody-knows');
  await expect(pageTitle(page, 'This survey doesn’t exist')).toBeVisible();
  await world.rule({ operation: 'surveys_survey', status: 500 });
  await page.goto(SURVEY);
  await button(page, 'Retry').click();
  await expect(pageTitle(page, 'How are payments working for you?')).toBeVisible();
});

test('who has worked for a while is asked once, and may decline for good', async ({ page, world }) => {
  await page.goto('/clients');
  const prompt = page.getByRole('region', { name: 'Do you have two minutes?' });
  await expect(pageTitle(page)).toBeVisible();
  // Once this request is in the log the page has got going, so the empty list below means that
  // surveys aren't asked for at the start.
  await expect.poll(() => world.log('notification-types')).not.toEqual([]);
  expect(await world.log('announcementsShared_activeSurveys')).toEqual([]);
  await page.clock.runFor(65_000);
  await expect(prompt).toBeVisible();
  // A click elsewhere only puts the prompt away. It doesn't count as declining, which is why the
  // prompt can come back after the reload.
  await pageTitle(page, 'Clients').click();
  await expect(prompt).toBeHidden();

  // The log keeps the requests from before the reload, so only a higher count shows that the new
  // page has started: after 2, it waits for a third.
  const before = (await world.log('notification-types')).length;
  await page.reload();
  await expect.poll(async () => (await world.log('notification-types')).length).toBeGreaterThan(before);
  await page.clock.runFor(65_000);
  await button(page, 'No, thanks').click();
  await expect(prompt).toBeHidden();
  await page.goto(SURVEY);
  await expect(pageTitle(page, 'You declined this survey')).toBeVisible();
});
