/*
 * Browser tests for the pages on which one business invites another. The inviter, in `page`, takes
 * the invite link and its QR code; a friend in a second page follows the link and opens an
 * account. Back at the inviter, the friend has to be listed with the first step done. The last
 * test signs in as a stylist, who is led away from these pages to the calendar.
 */
import { violations } from '#journeys/accessibility.ts';
import { expect, test } from '#journeys/harness.ts';
import { button, field, heading, qa } from '#journeys/locators.ts';

test('whoever signs up by the invite link counts as invited', async ({ page, openAs, baseURL }) => {
  await page.goto('/referrals/invite');
  await expect(page.getByRole('listitem').filter({ hasText: 'The Corner Chair' })).toContainText('2 of 3');
  expect(await violations(page)).toEqual([]);
  await button(page, 'Invite').press('Enter');
  const link = await field(page, 'Invite link').inputValue();

  await button(page, 'Generate QR code').press('Enter');
  await expect(qa(page, 'qr-code')).toHaveAttribute('data-link', link);
  await page.reload();
  // The code is still open after a reload, so the address must hold that state. Escape then leads
  // back to the address of the link alone.
  await expect(qa(page, 'qr-code')).toBeVisible();
  await page.keyboard.press('Escape');
  await expect(page).toHaveURL(/\/referrals\/invite\/link$/);

  const friend = await openAs(null);
  await friend.goto(link);
  await expect(heading(friend, 'Fern & Fold has invited you to Quorvel')).toBeVisible();
  await button(friend, 'Create your business').click();
  // A cookie can be added only with an address or domain to belong to, so `baseURL` supplies it.
  await friend.context().addCookies([{ name: 'cc', value: '0', url: baseURL }]);
  await button(friend, 'Create an account').click();
  // `as const` keeps each entry a pair of label and text for the type checker, so both can be
  // taken apart in the loop.
  for (const [label, text] of [
    ['Email', 'robin@mail.example'],
    ['First name', 'Robin'],
    ['Last name', 'Vale'],
    ['Mobile number', '7911 123456'],
    ['Password', 'scissors42'],
  ] as const)
    await friend.getByRole('textbox', { name: label }).fill(text);
  await friend.getByLabel('Business type').selectOption('Barbershop');
  await button(friend, 'Create account').click();
  await button(friend, 'Skip for now').click();
  await expect(heading(friend, 'What’s your business name?')).toBeVisible();

  await button(page, 'Refer a business').click();
  // The friend never told the inviter of the sign-up. Being listed here by name shows that the
  // link carried the connection.
  await page.getByRole('listitem').filter({ hasText: 'Robin Vale' }).getByRole('link').click();
  const steps = page.getByRole('list', { name: 'Steps' }).getByRole('listitem');
  // Having an account completes the first step, but the last one is still open, so an invitation
  // isn't finished by signing up.
  await expect(steps.first()).toContainText('Done');
  await expect(steps.last()).toContainText('To do');
});

test.describe('who may not see bills', () => {
  test.use({ person: 'stylist' });
  test('is led to the calendar', async ({ page }) => {
    await page.goto('/referrals');
    await expect(page).toHaveURL(/\/calendar/);
  });
});
