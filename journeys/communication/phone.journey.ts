/*
 * Takes one conversation through a 360 pixel wide window, pressing keys instead of clicking. The
 * page goes from the menu to the list, the conversation, the profile and the drawer, then back out
 * in reverse order, so each step relies on the panel that the one before left open. A second
 * window plays the client, whose message has to arrive while the first stays as it is.
 */
import { button } from '#journeys/locators.ts';
import { violations } from '../accessibility.ts';
import { expect, test } from '../harness.ts';
import { composer, entry, messages, openAsClient, row, writeAsClient } from './inbox.ts';

test.use({ viewport: { width: 360, height: 740 } });

test('a narrow window shows one panel at a time, the keyboard is enough, and new messages are read out', async ({
  page,
  openAs,
  world,
}) => {
  await page.goto('/calendar/menu');
  await entry(page).press('Enter');
  await row(page, 'Grace Mbeki').press('Enter');
  await expect(row(page, 'Grace Mbeki')).toHaveCount(0);
  await expect(page.getByRole('heading', { level: 1 })).toHaveText('Grace Mbeki');
  // The first letter is a key press of its own and the rest is typed after it, so the message sent
  // must be "See you at three" with nothing lost.
  await composer(page).press('S');
  await composer(page).pressSequentially('ee you at three');
  await composer(page).press('Enter');
  await expect(messages(page).last()).toContainText('See you at three');
  expect(await violations(page)).toEqual([]);

  const client = await openAs(null);
  await openAsClient(client, world);
  await writeAsClient(client, 'Looking forward to it');
  // Attached is enough here: a live region is meant for screen readers and need not be visible.
  await expect(
    page.locator('[aria-live=polite]', { hasText: 'Grace Mbeki: Looking forward to it' }),
  ).toBeAttached();

  // What is on top closes first.
  await page.getByRole('button', { name: 'Client profile' }).press('Enter');
  await page.getByRole('button', { name: 'View client' }).press('Enter');
  const drawer = page.getByRole('dialog').filter({ hasText: 'Grace' });
  await expect(drawer).toBeVisible();
  await page.keyboard.press('Escape');
  await expect(drawer).toHaveCount(0);
  // Escape may close the drawer and nothing beneath it, so the address must still be that of the
  // conversation.
  await expect(page).toHaveURL(/\/messages\/clients\/conversation\/\d+/);
  await button(page.getByRole('complementary', { name: 'Client profile' }), 'Back').press('Enter');
  await expect(composer(page)).toBeEnabled();
  await button(page, 'Back').press('Enter');
  await expect(row(page, 'Grace Mbeki')).toBeVisible();
});
