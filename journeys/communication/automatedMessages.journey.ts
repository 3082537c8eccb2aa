/*
 * Playwright journeys for the messages a salon sends by itself: reminders, confirmations, the list
 * of what was sent, and the editor with its preview. The tests change settings in the browser and
 * then look at the outcome in `world`, whose outbox holds the mails and whose clock `advance`
 * moves on. Where a test needs a message to go out, `bookHannah` makes an appointment, and the
 * settings have to be saved before that. The outbox or the list of messages then shows which
 * settings the booking met.
 */
import type { Page } from '@playwright/test';
import { violations } from '#journeys/accessibility.ts';
import { openFreeDay, pickClient, pickService, pressSlot, save } from '#journeys/appointments/booking.ts';
import { expect, test } from '#journeys/harness.ts';
import { button, field, heading, qa } from '#journeys/locators.ts';

const PAGE = '/marketing/automated-messages';
const OFFSET = 'Reminder advance notice';

/**
 * The type completes the test id: 'reminder-2' finds media-control-card-reminder-2.
 */
const card = (page: Page, type: string) => qa(page, `media-control-card-${type}`);

/**
 * Opens the actions menu of the named entry and picks from it. The item is looked up on the whole
 * page and not inside a card, so the same helper serves the message cards and the channels within
 * the editor.
 */
async function choose(page: Page, name: string, action: string) {
  await button(page, `Actions for ${name}`).click();
  await page.getByRole('menuitem', { name: action }).click();
}

/**
 * Follows the booking form in its order: day, slot, client, service, save. The type of `world` is
 * borrowed from the second parameter of `openFreeDay`. `pickClient` is given no name, but the
 * tests below rely on its picking Hannah Weiss.
 */
async function bookHannah(page: Page, world: Parameters<typeof openFreeDay>[1], hour: number) {
  await openFreeDay(page, world);
  await pressSlot(page, 'Tomasz', hour);
  await pickClient(page);
  await pickService(page, 'Cut and finish');
  await save(page);
}

test.describe('reminders', () => {
  test('a second reminder is made, and each goes out once, at its time', async ({ page, world }) => {
    await page.goto(PAGE);
    await button(page, 'Create new').first().press('Enter');
    await page.getByLabel(OFFSET).selectOption('24 hours');
    // A reminder at 24 hours exists already, so this save is refused with a 422. The failure is
    // announced before the click that causes it.
    world.expectFailure('422 PUT /api/client-notifications-notification-types-v3/:id');
    await button(page, 'Save').press('Enter');
    await expect(page.getByText('A reminder with the selected timeframe already exists.')).toBeVisible();
    await page.getByLabel(OFFSET).selectOption('2 days');
    // The rule spoils one PUT: the same save goes through further down without the rule being
    // lifted.
    await world.rule({ method: 'PUT', status: 500 });
    await button(page, 'Save').press('Enter');
    await expect(page.getByText('Your changes are still here.')).toBeVisible();
    // Two days are 2 × 24 × 3600 = 172800 seconds, which is the value of the option. The choice
    // has to outlive the failed save, or the next attempt would send something else.
    await expect(page.getByLabel(OFFSET)).toHaveValue('172800');
    expect(await violations(page)).toEqual([]);
    await button(page, 'Save').press('Enter');
    await expect(card(page, 'reminder-2')).toContainText('Goes out 2 days before the appointment.');
    expect(await violations(page)).toEqual([]);

    await bookHannah(page, world, 10);
    // The booking must have sent one mail: the first is taken apart, and what is left over has to
    // be empty. The default lets an empty outbox fail at the text comparison below and not while
    // destructuring.
    const [{ to, text } = { to: '', text: '' }, ...others] = await world.outbox();
    expect(others).toEqual([]);
    expect(text).toMatch(
      /we’ll see you on Thursday,? 16 April 2026 at 10:00 am\. .+ with \w+\. Marylebone, 14 Luxborough Street, /,
    );
    // A function, so that the outbox is read afresh after each move of the clock. The address and
    // the date keep out mails to other people and about other days.
    const subjects = async () =>
      (await world.outbox())
        .filter((mail) => mail.to === to && mail.text.includes('16 April'))
        .map(({ subject }) => subject);
    expect(await subjects()).toEqual(['Your appointment is booked']);
    // The appointment is at 10:00, four weeks after the journey's first day.
    await world.advance('P26D');
    const REMINDER = 'Your appointment is coming up';
    // After 26 of the 28 days the appointment is two days off, so the new reminder is out and the
    // one at 24 hours is not.
    expect(await subjects()).toEqual(['Your appointment is booked', REMINDER]);
    await world.advance('P1D');
    // Day 27 is one day before the appointment, which brings the 24-hour reminder.
    expect(await subjects()).toEqual(['Your appointment is booked', REMINDER, REMINDER]);
    // 26 + 1 + 5 = 32 days, past the appointment on day 28. The count stays at three, so neither
    // reminder is repeated.
    await world.advance('P5D');
    expect(await subjects()).toHaveLength(3);

    await page.goto('/marketing/notifications');
    // The spaces and the small h must not keep the search from finding Hannah Weiss. The row
    // looked for next bears Apr 14, two days before the appointment.
    await page.getByRole('searchbox').fill(' hannah ');
    // She has other appointments, too.
    await expect(
      qa(page, 'messages-list-table').getByRole('row', { name: /Hannah Weiss.*Second reminder.*Apr 14/ }),
    ).toHaveCount(1);
    expect(await violations(page)).toEqual([]);
  });
});

test('a page of sent messages goes on where the last one ended, though more have gone out', async ({
  page,
  world,
}) => {
  // Turns one page and returns the ids on it in their order. The offset in the awaited address
  // also checks that the list asks for the expected page.
  const turn = async (name: 'next' | 'previous', offset: number) => {
    // Not awaited here: the wait has to begin before the click, or a quick answer would be missed.
    const answer = page.waitForResponse((response) =>
      response.url().includes(`client-notifications-messages?offset=${offset}&`),
    );
    await button(page, `Go to ${name} page`).click();
    const { data } = (await (await answer).json()) as { data: { id: string }[] };
    return data.map(({ id }) => id);
  };
  await page.goto('/marketing/notifications');
  const second = await turn('next', 20);
  // More messages go out between the second page and the third. If they pushed the list down, ids
  // of the second page would turn up again on the third, and the set below would hold fewer than
  // 40.
  await world.advance('P1D');
  const third = await turn('next', 40);
  expect(new Set([...second, ...third]).size).toBe(40);
  await page.reload();
  // Twenty messages and the header row.
  await expect(qa(page, 'messages-list-table').getByRole('row')).toHaveCount(21);
  // The reload kept the third page open, and going back from there gives the same twenty ids in
  // the same order, although the list has grown since.
  expect(await turn('previous', 20)).toEqual(second);
});

test('a message without a channel is asked about, and then nobody gets it', async ({ page, world }) => {
  await page.goto(PAGE);
  await card(page, 'confirmation').getByRole('button', { name: 'New appointment', exact: true }).click();
  await expect(heading(page, 'New appointment')).toBeVisible();
  await button(page, 'Edit').click();
  // Text messages are switched on first, so that two channels have to be disabled afterwards, and
  // the card shows that a channel is saved.
  await choose(page, 'Text message', 'Enable');
  await button(page, 'Save').click();
  await expect(card(page, 'confirmation')).toContainText('Text message');
  await choose(page, 'New appointment', 'Edit');
  await choose(page, 'Text message', 'Disable');
  await choose(page, 'Email', 'Disable');
  await button(page, 'Save').click();
  // With no channel left, the first Save only brings up a question, and this second button does
  // the saving.
  await button(page, 'Save anyway').click();
  await expect(card(page, 'confirmation')).toBeVisible();
  await bookHannah(page, world, 10);
  // The outbox has to be empty altogether, since this test causes no mail but the confirmation
  // that was silenced.
  expect(await world.outbox()).toEqual([]);
});

test('a reminder is switched off, on again and removed', async ({ page }) => {
  await page.goto(PAGE);
  await choose(page, 'First reminder', 'Disable');
  // Disabling and removing are confirmed in a dialog, while enabling takes a single click on the
  // card. The button is looked up in the dialog, as its name is also that of the menu item.
  await page.getByRole('dialog').getByRole('button', { name: 'Disable' }).click();
  await expect(card(page, 'reminder-1')).toContainText('Disabled');
  await card(page, 'reminder-1').getByRole('button', { name: 'Enable', exact: true }).click();
  await expect(card(page, 'reminder-1')).toContainText('Enabled');
  await choose(page, 'First reminder', 'Remove');
  await page.getByRole('dialog').getByRole('button', { name: 'Remove' }).click();
  await expect(card(page, 'reminder-1')).toBeHidden();
});

test.describe('mails', () => {
  // The mail is shown in a frame of its own, so its text can only be found through `contentFrame`.
  // The last preview in the document is taken, should there be several.
  const letter = (page: Page) => qa(page, 'email-preview-content').last().contentFrame();

  test('a mail is written beside its preview, tried out, and found as the client got it', async ({
    page,
    world,
  }) => {
    await page.goto(`${PAGE}/configure/confirmation`);
    await button(page, 'Edit email content').click();
    await field(page, 'Subject').fill('See you soon');
    await field(page, 'Important information').fill('Please ring the lower bell.');
    await page.getByRole('switch', { name: 'Show service prices' }).press('Space');
    // A text that begins with a pound sign and a digit is a price, so the switch has taken effect
    // in the preview before anything is saved.
    await expect(letter(page).getByText(/^£\d+/).first()).toBeVisible();
    await expect(letter(page).getByText('Please ring the lower bell.')).toBeVisible();
    await button(page, 'Options').click();
    await page.getByRole('menuitem', { name: 'Send test email' }).click();
    await button(page, 'Send').click();
    await expect(page.getByText('Test email sent')).toBeVisible();
    // The test mail carries the subject from the unsaved draft. Matching against an array also
    // checks its length, so there is exactly one mail.
    expect(await world.outbox()).toMatchObject([{ subject: 'See you soon' }]);
    // Trying a mail out must not store it: up to here no PUT has gone to the settings.
    const writes = (await world.log('notification-types-v3')).filter(({ method }) => method === 'PUT');
    expect(writes).toEqual([]);
    expect(await violations(page)).toEqual([]);
    await button(page.getByRole('dialog', { name: 'Edit email content' }), 'Save').click();
    await expect(field(page, 'Subject')).toBeHidden();

    await bookHannah(page, world, 10);
    await page.goto('/marketing/notifications');
    await page.getByRole('row', { name: /Hannah Weiss.*See you soon/ }).click();
    const dialog = page.getByRole('dialog', { name: 'View message' });
    await expect(letter(page).getByText('Hannah, we’ll see you')).toBeVisible();
    // Her membership covers it.
    await expect(letter(page).getByText('£0.00', { exact: true })).toBeVisible();
    // The message is open again after a reload without another click on its row.
    await page.reload();
    await expect(letter(page).getByText('Please ring the lower bell.')).toBeVisible();
    expect(await violations(page)).toEqual([]);
    await button(dialog, 'Close').click();

    // A designer's letter, with a script and a broken picture that would run one.
    await page.getByRole('searchbox').fill('spring is');
    await page.getByRole('row', { name: /Spring is here/ }).click();
    const lastLine = letter(page).getByText('The last line of the letter');
    await lastLine.scrollIntoViewIfNeeded();
    await expect(lastLine).toBeInViewport();
    // The height of the letter that its frame does not show. Zero or less means that the frame has
    // grown to the full letter and needs no scrollbar of its own.
    const hidden = await letter(page)
      .locator('html')
      .evaluate((root) => root.scrollHeight - root.clientHeight);
    expect(hidden).toBeLessThanOrEqual(0);
    expect(await page.title()).not.toContain('The mail ran');
  });
});
