// The team talks to each other: what two people see of the same channel.
import type { Locator, Page } from '@playwright/test';
import { violations } from '#journeys/accessibility.ts';
import { button, field, heading, qa } from '#journeys/locators.ts';
import { expect, test, type World } from '../harness.ts';
import { picture } from './inbox.ts';

const composer = (page: Page) => page.getByRole('textbox', { name: /^Message to / });
/**
 * Takes a page or a part of it, so that answers in a thread can be told apart from messages in the
 * channel.
 */
const messages = (place: Page | Locator) => qa(place, 'team-message');
const channel = (page: Page, name: string) => page.getByRole('link', { name });
/**
 * Hands back the promise of the assertion, so callers have to await it or the check is lost.
 */
const opened = (page: Page, name: string) => expect(heading(page, name)).toBeVisible();

/**
 * Waits for the heading because the composer looks alike in each channel, and typing too early
 * could go to the one open before.
 */
async function openChannel(page: Page, name: string) {
  await channel(page, name).click();
  await opened(page, name);
}

async function choose(page: Page, menu: string, action: string) {
  await button(page, `Actions for ${menu}`).click();
  await page.getByRole('menuitem', { name: action }).click();
}

/**
 * Builds the address of a channel without going through the list, which is needed for channels a
 * user can't see there. The id is base64 encoded and then escaped, as base64 may contain slashes,
 * plus signs and equals signs: "a:12" becomes "YToxMg==" and then "YToxMg%3D%3D". A name that is
 * not among the seeded cases throws.
 */
async function addressOf(world: World, name: string) {
  const { cases } = (await world.control('seed')) as { cases: Record<string, { cid: string }> };
  return `/messages/team/channel/${encodeURIComponent(btoa(cases[`the team’s chat: ${name}`]!.cid))}`;
}

test('a new channel, a mention with a picture, and an answer in the thread', async ({ page, openAs }) => {
  await page.goto('/messages/team');
  await opened(page, 'General');
  await button(page, 'Add').click();
  const dialog = page.getByRole('dialog', { name: 'Create channel' });
  // The space at the end doesn't make it a new name: "General " still collides with "General".
  await field(dialog, 'Name').fill('General ');
  await expect(dialog.getByText('A channel with this name already exists.')).toBeVisible();
  await field(dialog, 'Name').fill('Front desk');
  await dialog.getByRole('checkbox', { name: 'Amara Osei' }).check();
  await button(dialog, 'Create').click();
  await opened(page, 'Front desk');

  // Typed key by key, so that the list of names reacts to the "@" as it would for a person.
  await composer(page).pressSequentially('hi @ama');
  await expect(page.getByRole('option', { name: 'Amara Osei' })).toBeVisible();
  // While the list is open, Enter picks the name instead of sending. The message stays in the
  // composer, with a space after the mention.
  await composer(page).press('Enter');
  await expect(composer(page)).toHaveValue('hi @Amara Osei ');
  await page.locator('input[type=file]').first().setInputFiles(picture('fringe.png'));
  // The upload has to be over before sending, so that the picture goes with the message.
  await expect(qa(page, 'said-polite')).toHaveText('The file has been uploaded.');
  await button(page, 'Send message').click();
  await expect(messages(page)).toContainText('hi @Amara Osei');
  await expect(composer(page)).toHaveValue('');
  // The next "@" at the same place offers them again.
  await composer(page).pressSequentially('hi @ama');
  await expect(page.getByRole('option', { name: 'Amara Osei' })).toBeVisible();
  await composer(page).fill('');

  const amara = await openAs('stylist');
  await amara.goto('/messages/team');
  await openChannel(amara, 'Front desk');
  await expect(qa(amara, 'unread-separator')).toBeVisible();
  await expect(messages(amara).locator('[data-user-id]')).toHaveText('@Amara Osei');
  await expect(button(amara, 'Open picture fringe.png')).toBeVisible();
  // The pointer is moved onto the message first, to bring out its actions.
  await messages(amara).hover();
  await button(amara, 'Reply in thread').click();
  const thread = amara.getByRole('region', { name: 'Thread' });
  await field(thread, 'Reply in thread').fill('On my way');
  await field(thread, 'Reply in thread').press('Enter');
  // Exactly one, since the sender could otherwise see both the local copy and the one that comes
  // back from the service.
  await expect(messages(thread).filter({ hasText: 'On my way' })).toHaveCount(1);
  expect(await violations(amara)).toEqual([]);
  await amara.keyboard.press('Escape');
  await expect(thread).toBeHidden();
  // Closing gives the focus back to the button that opened the thread, so the Enter that follows
  // opens it again without a mouse.
  await expect(button(amara, 'Reply in thread')).toBeFocused();
  await amara.keyboard.press('Enter');

  await page.getByText('1 reply').click();
  // Both windows have the thread open by now. After a reload it must come back without another
  // click, with the answer there once.
  for (const window of [page, amara]) {
    await window.reload();
    const answers = messages(window.getByRole('region', { name: 'Thread' }));
    await expect(answers.filter({ hasText: 'On my way' })).toHaveCount(1);
  }
});

test('a colleague’s profile leads to a direct message, which can be hidden and comes back', async ({
  page,
}) => {
  await page.goto('/messages/team');
  await opened(page, 'General');
  await page.getByRole('link', { name: 'Robin Ashe' }).first().click();
  await button(page, 'Message').click();
  await composer(page).fill('Coffee?');
  await composer(page).press('Enter');
  await expect(messages(page).last()).toContainText('Coffee?');
  const address = page.url();
  await page.getByRole('button', { name: /^Actions for Robin/ }).click();
  await page.getByRole('menuitem', { name: 'Hide chat' }).click();
  await expect(page.getByText('Chat hidden')).toBeVisible();
  await opened(page, 'General');
  await page.getByRole('link', { name: 'Robin Ashe' }).first().click();
  await button(page, 'Message').click();
  // Messaging the same colleague again leads to the old address, so hiding kept the conversation
  // and no second one was made.
  await expect(page).toHaveURL(address);
  await expect(messages(page).last()).toContainText('Coffee?');
});

test('an archived channel takes no more messages, and goes when it is left', async ({ page, openAs }) => {
  const amara = await openAs('stylist');
  await amara.goto('/messages/team');
  // She has the channel open before it is archived, so the notice has to reach her without a
  // reload.
  await openChannel(amara, 'Supplies');
  const tomasz = await openAs('manager');
  await tomasz.goto('/messages/team');
  await openChannel(tomasz, 'Supplies');
  await choose(tomasz, 'Supplies', 'Archive channel');
  await button(tomasz.getByRole('dialog'), 'Archive').click();
  await expect(amara.getByText('This channel is archived.')).toBeVisible();
  await expect(composer(amara)).toBeHidden();
  // The archived channel stays in view while it is open. Moving to another one takes it out of her
  // list.
  await openChannel(amara, 'Wins');
  await expect(channel(amara, 'Supplies')).toBeHidden();

  // He may only manage public channels.
  await button(tomasz, 'Add').click();
  await expect(tomasz.getByRole('dialog', { name: 'Create channel' })).toBeVisible();
  // A count of zero would also hold before the dialog is drawn, so the dialog is awaited first.
  await expect(tomasz.getByRole('radio', { name: 'Private' })).toHaveCount(0);
  await page.goto('/messages/team');
  await expect(channel(page, 'Wins')).toBeVisible();
});

test('a private channel of others can’t be opened, a public one can be joined', async ({ openAs, world }) => {
  const amara = await openAs('stylist');
  await amara.goto(await addressOf(world, 'Management'));
  // The address of a private channel leads to General, and its name must not show anywhere on the
  // page.
  await opened(amara, 'General');
  await expect(amara.getByText('Management')).toHaveCount(0);

  await amara.goto(await addressOf(world, 'Colour talk'));
  await button(amara, 'Join channel').click();
  await expect(composer(amara)).toBeVisible();
  // Moving away shows that she really joined: the channel stays in her list when it is no longer
  // the open one.
  await openChannel(amara, 'General');
  await expect(channel(amara, 'Colour talk')).toBeVisible();
});

test('the search of a channel finds its messages alone, until the channel is taken away', async ({
  page,
}) => {
  await page.goto('/messages/team');
  await openChannel(page, 'Supplies');
  await button(page.getByRole('main'), 'Search').click();
  // Typing goes to whatever has the focus, so this relies on Search putting the cursor in its
  // field.
  await page.keyboard.type('the');
  const found = qa(page, 'connect-search-result');
  await expect(found.first()).toBeVisible();
  // The texts are read once, after the first result is visible. Each must name the channel, which
  // shows that the search stayed inside it.
  for (const text of await found.allInnerTexts()) expect(text).toContain('Supplies');
  // Takes the channel off the search and keeps the words, so results from General appear without
  // typing again.
  await button(page, 'Dismiss').click();
  await expect(found.filter({ hasText: 'General' }).first()).toBeVisible();
});

test.describe('when the service fails', () => {
  test('channels that can’t be read come with a press, and without a line none are awaited', async ({
    page,
    world,
  }) => {
    // Fails one request, so Retry gets through.
    await world.rule({ method: 'POST', address: '/channels/query', status: 500 });
    await page.goto('/messages/team');
    await expect(page.getByRole('alert')).toContainText('something went wrong');
    await expect(button(page, 'Create channel')).toBeHidden();
    await button(page, 'Retry').click();
    await opened(page, 'General');

    // Failing up to a hundred times outlasts attempts the page makes by itself, so it has to offer
    // Reconnect and stop showing that it is loading.
    await world.rule({ operation: 'PartnerConnect_generateAuthenticationToken', status: 500, times: 100 });
    await page.reload();
    await expect(button(page, 'Reconnect')).toBeVisible();
    await expect(page.getByLabel('Loading')).toHaveCount(0);
  });

  test('a refused message says so, and is there once when it is tried again', async ({ page, world }) => {
    await page.goto('/messages/team');
    await opened(page, 'General');
    await world.rule({ method: 'POST', address: '/messages', status: 500 });
    await composer(page).fill('Who has the key?');
    await composer(page).press('Enter');
    // Pressing the notice sends the message again. The reload afterwards drops what the page
    // remembers, so the count is of what the service stored.
    await page.getByText('Message failed to send').click();
    await expect(page.getByText('Message failed to send')).toBeHidden();
    await page.reload();
    await expect(messages(page).filter({ hasText: 'Who has the key?' })).toHaveCount(1);
  });

  test('a channel whose answer was lost is there once', async ({ page, world }) => {
    await page.goto('/messages/team');
    await opened(page, 'General');
    await button(page, 'Add').click();
    const dialog = page.getByRole('dialog', { name: 'Create channel' });
    await field(dialog, 'Name').fill('Front desk');
    // The answer to the request is lost, so the page can't tell from it whether the channel was
    // made. It must still open the channel and list it once.
    await world.rule({ method: 'POST', address: '/team-chat/channels', lost: true });
    await button(dialog, 'Create').click();
    await opened(page, 'Front desk');
    await expect(channel(page, 'Front desk')).toHaveCount(1);
  });
});

test.describe('with a phone', () => {
  test.use({ viewport: { width: 360, height: 740 } });

  test('one panel is there at a time, and the keyboard is enough', async ({ page }) => {
    await page.goto('/messages/team');
    // A wide window opens General by itself, but here the address stays at the list, as there is
    // room for one panel.
    await expect(page).toHaveURL(/\/messages\/team$/);
    await channel(page, 'General').press('Enter');
    await expect(composer(page)).toBeVisible();
    await expect(channel(page, 'Wins')).toBeHidden();
    expect(await violations(page)).toEqual([]);
    await button(page, 'Back').press('Enter');
    await expect(channel(page, 'Wins')).toBeVisible();
    expect(await violations(page)).toEqual([]);
  });
});

test('who may not take part is told who can change that', async ({ openAs }) => {
  // This role may not use the team chat, so the page has to name who can change that instead of
  // staying empty.
  const nell = await openAs('receptionist');
  await nell.goto('/messages/team');
  await expect(nell.getByText('ask your workspace owner to update your permissions')).toBeVisible();
});
