/*
 * Journeys through beginning a conversation, attaching files, and what a role may see. The first
 * test writes to a client who has no conversation yet and goes on typing while the first message
 * creates it. The others start from seeded cases, which `caseNamed` finds by their names. For the
 * roles with fewer rights, `test.use` sets the person for a whole group, and those tests go to
 * addresses directly, past the buttons such a person isn't offered.
 */
import { button, field, heading, qa } from '#journeys/locators.ts';
import { expect, test } from '../harness.ts';
import { caseNamed, composer, messages, openCase, picture, row, send } from './inbox.ts';

test('a client is added and gets two messages in a hurry; what is half typed stays', async ({
  page,
  world,
}) => {
  await page.goto('/messages/clients');
  await button(page, 'New conversation').first().click();
  await page.getByRole('option', { name: 'Add new client' }).click();
  await field(page, 'First name').fill('Ada');
  await button(page, 'Save').click();
  await expect(page).toHaveURL(/\/messages\/clients\/new\/client\/\d+$/);

  // Held until both messages are written, so the second one is sent before the first has its
  // answer.
  const answer = await world.hold({ operation: 'ConnectSendMessage' });
  await send(page, 'Welcome, Ada');
  await composer(page).fill('We look for');
  // The first message turns the new client's address into that of a conversation. The draft has to
  // survive the change.
  await expect(page).toHaveURL(/\/messages\/clients\/conversation\/\d+$/);
  await expect(composer(page)).toHaveValue('We look for');
  // With the cursor at the end, "We look for" and "ward to seeing you" join into one sentence,
  // even if the field was replaced in between.
  await composer(page).press('End');
  await composer(page).pressSequentially('ward to seeing you');
  await composer(page).press('Enter');
  await answer();
  // A list of patterns checks number and order at once: two messages, the earlier one first.
  await expect(messages(page)).toHaveText([/Welcome, Ada/, /We look forward to seeing you/]);
  await expect(messages(page).last()).not.toHaveAttribute('data-state', /./);

  // Going back leads to the list and not to the address for the new client, where a second
  // conversation could be begun.
  await page.goBack();
  await expect(page).toHaveURL('/messages/clients');
  await row(page, 'Ada').click();
  await expect(messages(page)).toHaveCount(2);
});

test.describe('files', () => {
  test('go as far as their size and their content allow', async ({ page, world }) => {
    await openCase(page, world);
    const attach = (...files: { name: string; mimeType: string; buffer: Buffer }[]) =>
      page.getByLabel('Attach files').last().setInputFiles(files);

    // One byte more than 10 × 1024 × 1024 = 10,485,760.
    await attach({ name: 'large.jpg', mimeType: 'image/jpeg', buffer: Buffer.alloc(10_485_761) });
    await expect(page.getByText('A picture can be up to 10 MB.')).toBeVisible();
    // Name and type say PNG, but the bytes are text. The content decides, and Send stays disabled
    // until the file is removed.
    await attach({
      name: 'photo.png',
      mimeType: 'image/png',
      buffer: Buffer.from('<script>alert(1)</script>'),
    });
    await expect(qa(page, 'composer')).toContainText('This file can’t be read');
    await expect(button(page, 'Send')).toBeDisabled();
    await button(page, 'Remove photo.png').click();

    // The eight bytes of the PDF signature and 20,000,000 zeros. That is about twice what a
    // picture may have, and still goes through, so the limit of 10 MB isn't applied to documents.
    const list = Buffer.concat([Buffer.from('%PDF-1.7'), Buffer.alloc(20_000_000)]);
    await attach({ name: 'prices.pdf', mimeType: 'application/pdf', buffer: list });
    await send(page, 'Our prices');
    await expect(messages(page).last()).toContainText('prices.pdf');
    await expect(qa(page, 'said-polite')).toHaveText('The file has been uploaded.');
    await attach(...['1', '2', '3', '4', '5'].map((name) => picture(`${name}.png`)));
    await button(page, 'Send').click();
    const pictures = messages(page)
      .last()
      .getByRole('button', { name: /^Open picture/ });
    // Of five pictures four are shown, and "+1" stands for the fifth.
    await expect(pictures).toHaveCount(4);
    await expect(messages(page).last()).toContainText('+1');
    await expect(messages(page).last()).not.toHaveAttribute('data-state', /./);
  });
});

test('links and files of an unsafe message are hidden until somebody says otherwise', async ({
  page,
  world,
}) => {
  await openCase(page, world, 'a conversation with an unsafe link');
  await expect(messages(page).first()).toContainText('You’ve won');
  // Before the message is marked as safe, not even the address of the link may be on the page.
  await expect(page.getByText('gift-card.example')).toHaveCount(0);
  await button(page, 'Mark as safe').click();
  await expect(messages(page).getByRole('link', { name: /gift-card.example/ })).toBeVisible();
});

test.describe('who may only read', () => {
  test.use({ person: 'stylist' });

  test('reads, and is led past the picker', async ({ page, world }) => {
    const { conversationId } = await caseNamed(world, 'an unread conversation');
    await page.goto('/messages/clients/new');
    // The address for a new conversation leads this person back to the list, where the button for
    // it is missing too.
    await expect(page).toHaveURL('/messages/clients');
    await expect(button(page, 'New conversation')).toHaveCount(0);
    await page.goto(`/messages/clients/conversation/${conversationId}`);
    await expect(page.getByText('Your role has view-only access to client messages')).toBeVisible();
    await expect(composer(page)).toHaveCount(0);
  });
});

test.describe('who may not even that', () => {
  test.use({ person: 'receptionist' });

  test('is told so at every width', async ({ page, world }) => {
    const { conversationId } = await caseNamed(world, 'an unread conversation');
    // The notice has to appear in a wide window and in a narrow one.
    for (const width of [1100, 700]) {
      await page.setViewportSize({ width, height: 800 });
      await page.goto(`/messages/clients/conversation/${conversationId}`);
      await expect(heading(page, 'Vudiva Rovodir')).toBeVisible();
      await expect(page.getByText('You don’t have permission to view Vudiva Rovodir.')).toBeVisible();
    }
    // The conversation was never asked for at either width, so its content didn't reach the
    // browser.
    expect(await world.log('ConnectConversationById')).toEqual([]);
  });
});
