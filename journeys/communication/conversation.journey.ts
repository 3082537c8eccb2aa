/*
 * Journeys through a conversation while both sides use it and while the connection fails them. The
 * salon writes in `page`, the client in a window that `openAs(null)` opens and `openAsClient`
 * leads to the link sent last, so a message has to go out before the client can come in. Answers
 * are held back, refused or lost through `world`, to see that a message neither vanishes nor
 * appears twice. The last test compares the badge of unread conversations across two windows of
 * the salon.
 */
import { button } from '#journeys/locators.ts';
import { expect, test } from '../harness.ts';
import {
  caseNamed,
  composer,
  entry,
  messages,
  openAsClient,
  openBothSides,
  openCase,
  picture,
  row,
  send,
  writeAsClient,
} from './inbox.ts';

test('the salon and a client write to each other, and each sees the other type, write and read', async ({
  page,
  openAs,
  world,
}) => {
  await page.goto('/calendar?view=three-day&date=2026-03-23');
  // The page completes its own address. Read before that, `start` would lack the location and
  // could not be compared at the end.
  await expect(page).toHaveURL(/location_id/);
  const start = page.url();
  await entry(page).click();
  await row(page, 'Grace Mbeki').click();
  await send(page, 'Your scarf is still here');
  await expect(messages(page).last()).toContainText('Your scarf is still here');

  const client = await openAs(null);
  await openAsClient(client, world);
  await expect(client.getByText('Your scarf is still here')).toBeVisible();
  // The client has only opened the link, and that alone marks the message as read.
  await expect(messages(page).last()).toContainText('read');
  // Typed key by key and not sent, as the notice belongs to a message that is still being written.
  await composer(page).pressSequentially('I');
  await expect(client.getByText('Fern & Fold is typing…')).toBeVisible();

  await client.getByLabel('Message', { exact: true }).pressSequentially('Is');
  await expect(page.getByText('Grace Mbeki is typing')).toBeAttached();
  // Filling the field replaces the "Is" typed before, so the message doesn't begin twice.
  await writeAsClient(client, 'Is it this one?', picture('scarf.png'));
  const latest = messages(page).last();
  await expect(latest).toContainText('Is it this one?');
  // A screen reader gets the days in their order, and the sender's name.
  const written = page.getByRole('region', { name: 'Messages' });
  await expect(written.getByRole('heading').last()).toHaveText('Today');
  await expect(written.getByRole('group', { name: 'Grace Mbeki' }).last()).toContainText('Is it this one?');
  await expect(button(latest, 'Open picture scarf.png')).toBeVisible();
  // The arrival of the message ends the notice, which was there a moment ago.
  await expect(page.getByText('Grace Mbeki is typing')).toHaveCount(0);
  await expect(client.getByText('Read', { exact: false }).last()).toBeVisible();
  await expect(row(page, 'Grace Mbeki')).toContainText('Is it this one?');

  await button(page, 'Close').click();
  // Closing leads back to the calendar with the same view, date and location.
  await expect(page).toHaveURL(start);
});

test('what a client types while a message is under way stays, and a file that is too large says so at once', async ({
  page,
  openAs,
  world,
}) => {
  const client = await openBothSides({ page, openAs, world }, 'When would suit you?');
  const text = client.getByLabel('Message', { exact: true });

  // The answer is kept back until the returned function is called, so "Friday" is under way for as
  // long as the test needs.
  const answer = await world.hold({ method: 'POST', address: '/messages?' });
  await writeAsClient(client, 'Friday');
  // Typed into the field while "Friday" is still unanswered. The answer may settle that message
  // but must not empty the field.
  await text.pressSequentially('Or Saturday');
  await answer();
  await expect(client.getByText('Friday', { exact: true })).toBeVisible();
  await expect(text).toHaveValue('Or Saturday');
  await button(client, 'Send').click();
  await expect(messages(page).last()).toContainText('Or Saturday');

  // 10 MB are 10 × 1024 × 1024 = 10,485,760 bytes, and this file has one more.
  const huge = { name: 'huge.jpg', mimeType: 'image/jpeg', buffer: Buffer.alloc(10_485_761) };
  // Both files are chosen at once: the one that is too large is named in the alert, and the other
  // can still be sent.
  await client.getByLabel('Add files').setInputFiles([huge, picture('me.png')]);
  await expect(client.getByRole('alert')).toContainText('huge.jpg: too large. Pictures can have up to 10 MB');
  await expect(client.getByText('me.png')).toBeVisible();
  await button(client, 'Send').click();
  await expect(button(messages(page).last(), 'Open picture me.png')).toBeVisible();
});

test.describe('what the line does to a message', () => {
  test('whatever is late or refused, the client has each message once', async ({ page, world }) => {
    await openCase(page, world);
    await expect(composer(page)).toBeVisible();
    // A locator is looked up anew each time it is used, so this one also serves after the reload.
    const told = (text: string) => messages(page).filter({ hasText: text });

    // The event comes first, the answer later.
    const answer = await world.hold({ operation: 'ConnectSendMessage' });
    await send(page, 'Late');
    // The window's own copy and the one from the event have to become a single message.
    await expect(told('Late')).toHaveCount(1);
    // The event alone settles the message, as its answer is still held back. The answer must then
    // not add another.
    await expect(told('Late')).not.toHaveAttribute('data-state', 'sending');
    await answer();
    await expect(told('Late')).toHaveCount(1);

    // Refuses one request, so the retry below gets through.
    await world.rule({ operation: 'ConnectSendMessage', status: 500 });
    await send(page, 'Refused');
    await expect(told('Refused')).toContainText('Not sent');
    await button(told('Refused'), 'Retry').click();
    await expect(told('Refused')).not.toContainText('Not sent');

    // After the reload the messages come from the sandbox and no longer from what the window
    // remembered.
    await page.reload();
    for (const text of ['Late', 'Refused']) await expect(told(text)).toHaveCount(1);
  });

  test('after a lost answer a second attempt makes no second message', async ({ page, world }) => {
    // No event says that the first one has arrived.
    await page.routeWebSocket(/socket/, () => {});
    // The page is opened after the socket route is in place, since a route only catches sockets
    // that are created later. Its handler does nothing, so no event reaches the page.
    await openCase(page, world);
    await world.rule({ operation: 'ConnectSendMessage', lost: true });
    await send(page, 'Are you there?');
    const message = messages(page).filter({ hasText: 'Are you there?' });
    await expect(message).toContainText('Not sent');
    // A new draft is in the composer when the old message is retried. The retry has to send the
    // old text and leave the draft alone.
    await composer(page).fill('And the next one');
    await button(message, 'Retry').click();
    await expect(message).not.toContainText(/Not sent|Sending/);
    await expect(composer(page)).toHaveValue('And the next one');
    await page.reload();
    // The first attempt had arrived and only its answer was lost, so the retry has to be
    // recognised as the same message.
    await expect(message).toHaveCount(1);
  });
});

test.describe('after an interruption', () => {
  // Only a fresh window can go offline.
  test.use({ isFirstVisit: true });

  test('list, conversation and badge are right, and what one window reads is read in all', async ({
    page,
    openAs,
    world,
  }) => {
    const { conversationId, clientSide } = await caseNamed(world, 'an unread conversation');
    const other = await caseNamed(world, 'a conversation with an unsafe link');
    const second = await openAs('owner');
    await second.goto('/calendar');
    // Waits for a number in the badge. Read too early, `unread` would return 0, and the
    // comparisons below would start from a wrong value.
    await expect(entry(second)).toHaveAccessibleName(/\d/);
    // Takes the first number in the entry's text, or 0 if there is none.
    const unread = async () => Number(/\d+/.exec(await entry(second).innerText())?.[0] ?? 0);
    const before = await unread();

    await page.goto(`/messages/clients/conversation/${conversationId}`);
    await expect(messages(page).last()).toBeVisible();
    await expect.poll(unread).toBe(before - 1);

    // Writes as a client straight from the test process and not from a browser window, so it works
    // while the page is offline.
    const write = async (path: string, text: string) => {
      const form = new FormData();
      form.set('text', text);
      const address = `${world.origin}${path}/messages?sandbox-world=${world.name}`;
      expect((await fetch(address, { method: 'POST', body: form })).ok).toBe(true);
    };
    await page.context().setOffline(true);
    await world.push({ drop: true });
    await write(clientSide, 'While you were away');
    await write(other.clientSide, 'Me too');
    // The badge counts conversations, not messages. With 5 at the start, reading made it 4, and
    // the new message in that conversation makes it 5 again. The other conversation adds nothing,
    // so it must have counted as unread before.
    await expect.poll(unread).toBe(before);
    // Shows that the window really was cut off, or catching up below would prove nothing.
    await expect(messages(page).last()).not.toContainText('While you were away');
    await page.context().setOffline(false);
    // Reconnecting may take a while, hence the longer timeout.
    await expect(messages(page).last()).toContainText('While you were away', { timeout: 15_000 });
    await expect(row(page, 'Me too')).toHaveCount(1);
    // The conversation is open in the window that came back, so the missed message is read at
    // once, and the other window's badge drops too.
    await expect.poll(unread).toBe(before - 1);

    // This window showed no badge in the meantime.
    await button(page, 'Close').click();
    await expect(entry(page)).toContainText(String(before - 1));
  });
});
