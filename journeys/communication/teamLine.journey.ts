// The team's chat on a bad line.
import { qa } from '#journeys/locators.ts';
import { expect, test } from '../harness.ts';
import { composer } from './inbox.ts';
import { readByTeam, writeToTeam } from './teamChat.ts';

// Only a fresh window can go offline.
test.use({ isFirstVisit: true });

test('after an interruption all messages stand in order, none twice, and the half-typed one is still there', async ({
  page,
  world,
}) => {
  await page.goto('/messages/team');
  const messages = qa(page, 'team-message');
  await expect(messages.last()).toBeVisible();
  // This cuts off only the browser. writeToTeam sends from the test's process, so the stylist's
  // messages still reach the server.
  await page.context().setOffline(true);
  await composer(page).fill('Written without a line');
  await composer(page).press('Enter');
  await composer(page).fill('Half a mess');
  await expect(page.getByText('Team Connect is disconnected')).toBeVisible();
  for (const text of ['While you were away', 'And once more'])
    await writeToTeam(world, 'stylist', 'General', text);

  await page.context().setOffline(false);
  // The stylist's two messages reached the server during the interruption. The page's own message
  // can only follow once the line is back, so it stands last although it was written first.
  const texts = ['While you were away', 'And once more', 'Written without a line'];
  await expect(messages.filter({ hasText: texts[1] })).toBeVisible({ timeout: 15_000 });
  // The text was on the screen all along; now it has also reached the server.
  await expect.poll(async () => (await readByTeam(world, 'stylist', 'General')).slice(-3)).toEqual(texts);
  await expect(composer(page)).toHaveValue('Half a mess');
  const shown = () => messages.allInnerTexts();
  for (const text of texts) await expect(messages.filter({ hasText: text })).toHaveCount(1);
  // Compares the list pieced together over the interruption with the one loaded afresh: the reload
  // may change neither order nor number.
  const before = await shown();
  await page.reload();
  await expect.poll(shown).toEqual(before);
});
