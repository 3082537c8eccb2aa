/*
 * Journeys through the conversation of salon and client where something changes around it:
 * settings are switched off, the team takes over, somebody leaves too early, an appointment is
 * opened. `page` is the salon's window, and `openAs` adds the client's or the owner's, all on the
 * same `world`. What is done in one window has to show in the others without a reload.
 * `world.rule` spoils answers on purpose, and `world.log` tells which requests were made.
 */
import { button } from '#journeys/locators.ts';
import { expect, test } from '../harness.ts';
import { composer, entry, messages, openBothSides, openCase, row, send } from './inbox.ts';

test('what the salon switches off, neither side sees, and the client can’t write', async ({
  page,
  openAs,
  world,
}) => {
  const client = await openBothSides({ page, openAs, world }, 'See you at three');
  // The receipt has to be there first, or its absence further down would say nothing about the
  // switch.
  await expect(messages(page).last()).toContainText('read');

  const settings = await openAs('owner');
  await settings.goto('/setup/clients/client-messages');
  // Switched in a third window, so the open conversation has to follow without being reloaded.
  for (const name of ['Read receipts', 'Typing']) await settings.getByRole('switch', { name }).click();
  await expect(messages(page).last()).not.toContainText('read');
  await composer(page).pressSequentially('Or');
  await client.getByLabel('Message', { exact: true }).pressSequentially('Fine');
  // Waits until typing has been reported at least once. Without this, the notices could be missing
  // merely because nothing had been sent yet.
  await expect.poll(async () => (await world.log('/typing')).length).toBeGreaterThan(0);
  await expect(client.getByText('is typing')).toBeHidden();
  await expect(page.getByText('is typing')).toHaveCount(0);

  // This switch goes further than the two before: the client loses the text field, and the salon
  // is told that no reply can come.
  await settings.getByRole('switch', { name: 'Client messages' }).click();
  await expect(client.getByText('Fern & Fold isn’t accepting messages at the moment.')).toBeVisible();
  await expect(client.getByLabel('Message', { exact: true })).toBeHidden();
  await expect(page.getByText(/can read your messages but can’t reply/)).toBeVisible();
});

test('the team takes over from the receptionist, and gives the conversation back', async ({
  page,
  world,
}) => {
  await openCase(page, world, 'a conversation led by the receptionist');
  await button(page, 'Take over').click();
  await expect(page.getByText('DI Vezavoriz responses paused')).toBeVisible();
  await button(page, 'Resume').click();
  await expect(page.getByText('DI Vezavoriz is handling the conversation').last()).toBeVisible();
  // Answering a client also takes over the conversation.
  await send(page, 'Priya here, I have just seen this');
  await expect(page.getByText('DI Vezavoriz responses paused')).toBeVisible();
});

test.describe('who leaves while a message is under way', () => {
  test('has it sent, or is told that it wasn’t', async ({ page, world }) => {
    await page.goto('/clients/list');
    // Sends a message and closes the conversation without waiting for the answer, which the rules
    // below delay by 1500 ms. The text shows up in the conversation before that.
    const sendAndLeave = async (text: string) => {
      await entry(page).click();
      await row(page, 'Hannah Weiss').click();
      await send(page, text);
      await expect(messages(page).last()).toContainText(text);
      await button(page, 'Close').click();
      await expect(page).toHaveURL(/\/clients\/list/);
    };
    // The second attempt is sent automatically.
    await world.rule({ operation: 'ConnectSendMessage', lost: true, delay: 1500 });
    await sendAndLeave('On my way out');
    // Two requests are the lost one and its repetition, which has to happen although the
    // conversation is closed.
    await expect.poll(async () => (await world.log('ConnectSendMessage')).length).toBe(2);
    // Twice, so that a repeated attempt would be refused as well.
    await world.rule({ operation: 'ConnectSendMessage', status: 400, delay: 1500, times: 2 });
    await sendAndLeave('And this');
    // The notice quotes the text, because the conversation is no longer on the screen.
    await expect(page.getByText('Your message wasn’t sent: “And this”')).toBeVisible();
    await entry(page).click();
    await row(page, 'Hannah Weiss').click();
    // Two requests were made for this text, yet the client has it once.
    await expect(messages(page).filter({ hasText: 'On my way out' })).toHaveCount(1);
  });
});

test('a conversation tells of the client’s appointments, and opens them', async ({ page }) => {
  await page.goto('/messages/clients');
  await row(page, 'Farah Aziz').click();
  await button(page, 'View appointment').last().click();
  // The drawer's path is added to that of the conversation, which therefore stays open beneath it.
  // Escape closes the drawer alone, and the composer is still there.
  await expect(page).toHaveURL(/\/messages\/clients\/conversation\/\d+\/drawer\/appointments\//);
  const drawer = page.getByRole('dialog').filter({ hasText: 'Farah Aziz' });
  await expect(drawer).toBeVisible();
  await page.keyboard.press('Escape');
  await expect(drawer).toHaveCount(0);
  await expect(composer(page)).toBeVisible();
});
