/*
 * Takes people back into their accounts by a password reset mail or a magic link, and checks links
 * that are used twice, replaced, expired or made up. The tests start signed out in a phone-sized
 * window. Reset links are read from the mail after the page says it was sent, while magicLinkFor
 * gets a magic link straight from the test world. Refusals that a test provokes on purpose are
 * announced with world.expectFailure before they happen.
 */
import { expect, test, type World } from '#journeys/harness.ts';
import {
  emailField,
  expectUsable,
  giveEmail,
  latestLink,
  passwordField,
  pressByKeys,
  signInAs,
  typeByKeys,
  openMagicLink,
} from './signInSteps.ts';
import { button, heading } from '#journeys/locators.ts';

test.use({
  person: null,
  viewport: { width: 360, height: 700 },
});
// Set before any page opens, so the first visit already carries it. A cookie added without a
// domain and path needs a url, hence baseURL.
test.beforeEach(({ page, baseURL }) => page.context().addCookies([{ name: 'cc', value: '0', url: baseURL }]));

const magicLinkFor = async (world: World, email: string) =>
  ((await world.control('magic-link', { email })) as { link: string }).link;

test('Amara chooses a new password; the old one and the used link are refused', async ({ page, world }) => {
  // Two refusals are intended here: signing in with the old password, and using the reset link a
  // second time.
  world.expectFailure('422 POST /api/sign-in-requests');
  world.expectFailure('422 POST /api/reset-password-requests');
  await page.goto('/users/sign-in');
  await giveEmail(page, 'amara');
  await pressByKeys(button(page, 'Forgot your password?'));
  await expect(heading(page, 'Forgot your password?')).toBeVisible();
  await expect(emailField(page)).toHaveValue('amara@fern-and-fold.example');
  await expectUsable(page);
  await page.keyboard.press('Enter');
  await expect(page.getByText('Reset email sent!')).toBeVisible();
  await expectUsable(page);
  await pressByKeys(button(page, 'Back to log in'));
  await expect(heading(page, 'Sign in')).toBeVisible();

  const link = await latestLink(world);
  // Without exact, "New password" would also match "Confirm new password", as label texts are
  // compared by part and without regard to case. Locators are looked up at each use, so this pair
  // also serves after the link is reopened.
  const [first, second] = [
    page.getByLabel('New password', { exact: true }),
    page.getByLabel('Confirm new password'),
  ];
  await page.goto(link);
  await typeByKeys(first, 'ringlets42');
  // The line break submits the form with the last character missing. Focus must stay in the field,
  // because the "2" typed below completes "ringlets42" there and submits again.
  await typeByKeys(second, 'ringlets4\n');
  await expect(second).toHaveAccessibleDescription('The passwords don’t match');
  await expectUsable(page);
  await page.keyboard.type('2\n');
  await expect(page.getByText('Your password has been changed')).toBeVisible();
  await expect(page).not.toHaveURL(/token/);
  await pressByKeys(button(page, 'Back to log in'));
  await signInAs(page, 'amara');
  await expect(passwordField(page)).toHaveAccessibleDescription('This password is incorrect.');
  await passwordField(page).fill('ringlets42');
  await page.keyboard.press('Enter');
  await expect(page).toHaveURL(/\/calendar/);

  await page.goto(link);
  await typeByKeys(first, 'another42');
  // The used link still opens the form; the refusal comes only when it is submitted.
  await typeByKeys(second, 'another42\n');
  await expect(page.getByText('It has already been used or has expired.')).toBeVisible();
  await pressByKeys(button(page, 'Get a new link'));
  await emailField(page).fill('nobody@mail.example');
  await page.keyboard.press('Enter');
  await expect(page.getByText('Reset email sent!')).toBeVisible();
  // An unknown address gets the same message as a known one, but no mail: the only one is Amara's
  // first.
  expect(await world.outbox()).toHaveLength(1);
});

test('a magic link signs in with one request, only once, and not for a mail scanner that opens it', async ({
  page,
  world,
}) => {
  world.expectFailure('400 POST /api/invitation-details-requests');
  const link = await magicLinkFor(world, 'amara@fern-and-fold.example');
  await page.goto(link);
  await expect(button(page, 'Continue')).toBeFocused();
  await expectUsable(page);
  // Merely opening the link, as a mail scanner does, must not use it up. It is resolved only when
  // the person continues.
  expect(await world.log('resolveMagicLink')).toHaveLength(0);
  await openMagicLink(page, link);
  await expect(page.getByRole('main').getByText('Amara Osei').first()).toBeVisible();
  expect(await world.log('resolveMagicLink')).toHaveLength(1);
  await openMagicLink(page, link);
  await expect(heading(page, 'This link has already been used')).toBeVisible();
  await expect(page).toHaveURL('/users/sign-in');
  await expectUsable(page);
  await pressByKeys(button(page, 'Sign in another way'));
  await expect(emailField(page)).toBeVisible();

  // A magic_token of blanks counts as none, so the other token decides and the visit is passed on
  // as an invitation.
  await page.goto('/users/sign-in?magic_token=%20%20&token=abc');
  await expect(page).toHaveURL(/\/users\/accept-invitation\?.*&token=abc/);
  await expect(heading(page, 'There is a problem with this invite')).toBeVisible();
});

test('a magic link tells why it fails, and where it leads otherwise', async ({ page, world }) => {
  // Asking again for the same address replaces the earlier link. After 16 minutes both are too
  // old, yet each must give its own reason.
  const replaced = await magicLinkFor(world, 'robin@mail.example');
  const late = await magicLinkFor(world, 'robin@mail.example');
  await world.advance('PT16M');
  for (const [link, title] of [
    [replaced, 'This sign-in has expired'],
    [late, 'This link has expired'],
    ['/users/sign-in?magic_token=made-up', 'This link isn’t valid'],
  ] as const) {
    await openMagicLink(page, link);
    await expect(heading(page, title)).toBeVisible();
  }

  // The failed request must not use up the link, since Try again resolves the same one. Robin then
  // gets to create an account, with the address already filled in.
  await world.rule({ operation: 'resolveMagicLink', status: 500 });
  await openMagicLink(page, await magicLinkFor(world, 'robin@mail.example'));
  await pressByKeys(button(page, 'Try again'));
  await expect(heading(page, 'Create your account')).toBeVisible();
  await expect(emailField(page)).toHaveValue('robin@mail.example');

  await openMagicLink(page, await magicLinkFor(world, 'leila@fern-and-fold.example'));
  await expect(emailField(page)).toHaveValue('leila@fern-and-fold.example');
});
