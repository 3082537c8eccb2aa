// What the team's chat does outside its own pages.
import { violations } from '#journeys/accessibility.ts';
import { button } from '#journeys/locators.ts';
import { expect, test } from '../harness.ts';
import { entry } from './inbox.ts';
import { writeToTeam } from './teamChat.ts';

test('a colleague’s message raises the badge on the calendar, which loads no chat for it', async ({
  openAs,
  world,
}) => {
  const amara = await openAs('stylist');
  // Collecting starts before the first page load, so that the check at the end covers the loading
  // of the calendar too.
  const asked: string[] = [];
  amara.on('request', (request) => asked.push(request.url()));
  await amara.goto('/calendar');
  // A count that has not come yet would be read as 0 below, so this waits for a digit first.
  await expect(entry(amara)).toHaveAccessibleName(/\d/);
  const unread = async () => Number(/\d+/.exec(await entry(amara).innerText())?.[0] ?? 0);
  const before = await unread();
  // Sent from the test's own process and not from the stylist's page, so this chat request does
  // not land in asked.
  await writeToTeam(world, 'owner', 'General', 'Who has the key?');
  await expect.poll(unread).toBe(before + 1);
  expect(asked.filter((address) => address.includes('/services/team-chat'))).toEqual([]);
});

test('who manages public channels says in which of them new people are', async ({ page, openAs }) => {
  await page.goto('/setup/team-connect');
  await button(page, 'Edit').click();
  const dialog = page.getByRole('dialog', { name: 'Default channels' });
  const box = (name: string) => dialog.getByRole('checkbox', { name });
  await expect(box('General')).toBeChecked();
  expect(await violations(page)).toEqual([]);
  await dialog.getByRole('searchbox').fill('supp');
  // General is ticked but hidden by the search. Saving from the shortened list must not drop it,
  // which the loop below checks in the reopened dialog.
  await expect(box('General')).toBeHidden();
  await box('Supplies').check();
  await button(dialog, 'Save').click();
  await expect(page.getByText('Default channels updated')).toBeVisible();
  await button(page, 'Edit').click();
  for (const name of ['General', 'Supplies']) await expect(box(name)).toBeChecked();

  const amara = await openAs('stylist');
  await amara.goto('/setup/team-connect/channels');
  await expect(button(amara, 'Edit')).toBeHidden();
});
