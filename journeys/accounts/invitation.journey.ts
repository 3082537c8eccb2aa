/*
 * Drives the acceptance of a team invitation on a narrow, signed-out screen: with a new password,
 * through Google, with an existing account and from a session that is already open. The tests take
 * a seeded token, put it in the query and follow that query from step to step, so a redirect that
 * dropped it would fail them. Three of the ways in end in the same check of the calendar. Refusals
 * that the server is meant to give are announced with expectFailure before the page causes them.
 */
import type { Page } from '@playwright/test';
import { expect, test, type World } from '#journeys/harness.ts';
import {
  emailField,
  expectUsable,
  giveEmail,
  openGoogle,
  passwordField,
  pressByKeys,
  signInAs,
  typeByKeys,
} from './signInSteps.ts';
import { button, heading } from '#journeys/locators.ts';

// Without a person the tests begin signed out, so one that needs an account signs in by itself.
test.use({
  person: null,
  viewport: { width: 360, height: 700 },
});
// The cookie goes into the context before a test opens its first address, so even the first
// request carries it.
test.beforeEach(({ page, baseURL }) => page.context().addCookies([{ name: 'cc', value: '0', url: baseURL }]));

const ROAD = '/users/accept-invitation';

/**
 * The seed files its cases under full names, while callers give the first word: 'valid' looks up
 * 'valid invitation' and, for a token abc, gives '?token=abc'. An unknown name throws here, so no
 * test goes on with a query that has no token.
 */
async function queryOf(world: World, name: string) {
  const { cases } = (await world.control('seed')) as { cases: Record<string, { token: string }> };
  return `?token=${cases[`${name} invitation`]!.token}`;
}

/**
 * Call this right after the invitation is accepted, because it starts from the focused mobile
 * number field and walks through the welcome dialog and the profile. The calendar must show Mei
 * Chen even when Robin Vale accepted: the account takes the invited place, whatever its own name.
 */
async function expectInTheSalonAsMei(page: Page) {
  await expect(page.getByRole('textbox', { name: 'Mobile number' })).toBeFocused();
  await pressByKeys(button(page, 'Skip for now'));
  await expect(heading(page, 'Welcome to Fern & Fold')).toBeVisible();
  await expect(page.getByText('2 of 5 tasks completed')).toBeVisible();
  await expectUsable(page);
  await pressByKeys(button(page, 'Close'));
  await expect(page).toHaveURL('/user-account/professional-profile');
  await expect(page.getByRole('link', { name: 'Start: The basics' })).toBeVisible();
  await page.goto('/calendar');
  await expect(page.getByRole('main').getByText('Mei Chen').first()).toBeVisible();
}

test('Mei accepts by keyboard, and her link serves once', async ({ page, world }) => {
  // The 400 belongs to the second visit with the same token, after the invitation has been used.
  world.expectFailure('400 POST /api/invitation-details-requests');
  const query = await queryOf(world, 'valid');
  await page.goto(ROAD + query);
  await expect(heading(page, 'Join Marylebone')).toBeVisible();
  await expectUsable(page);
  await pressByKeys(button(page, 'Continue with email'));
  await expect(page.getByText('Mei Chen')).toBeVisible();
  await expectUsable(page);
  await pressByKeys(button(page, 'Continue'));
  await expect(page).toHaveURL(`${ROAD}/password${query}`);
  // A reload on the password step goes back to the details step, with the token still in the
  // query.
  await page.reload();
  await expect(page).toHaveURL(`${ROAD}/details${query}`);

  // The next validation fails and the one after it gets through, though nothing lifts the rule. In
  // between, the first name must still be filled in.
  await world.rule({ method: 'POST', address: 'validate-user-account', status: 500 });
  await pressByKeys(button(page, 'Continue'));
  await expect(page.getByText('Please make sure that provided data are correct')).toBeVisible();
  await expect(page.getByLabel('First name')).toHaveValue('Mei');
  await pressByKeys(button(page, 'Continue'));
  await typeByKeys(passwordField(page), 'facials42');
  await expectUsable(page);
  await pressByKeys(button(page, 'Accept invite'));
  await expectInTheSalonAsMei(page);

  await page.goto(ROAD + query);
  await expect(heading(page, 'You’ve already joined this team')).toBeVisible();
  // The session from the acceptance is still open, so this button leads to the calendar without
  // asking for an email.
  await button(page, 'Sign in').click();
  await expect(heading(page, 'Thu, Mar 19')).toBeVisible();
});

test('broken invitations say so, and one that fails to load can be tried again', async ({ page, world }) => {
  world.expectFailure('400 POST /api/invitation-details-requests');
  await page.goto(ROAD + (await queryOf(world, 'expired')));
  await expect(heading(page, 'Your invite has expired')).toBeVisible();
  await expectUsable(page);
  await page.goto(ROAD + (await queryOf(world, 'accepted')));
  await expect(heading(page, 'You’ve already joined this team')).toBeVisible();
  // Nobody has signed in here, so the same button asks for the email.
  await pressByKeys(button(page, 'Sign in'));
  await expect(emailField(page)).toBeVisible();

  // The failure is made by a rule and needs no expectFailure. The address below has an unknown
  // last part, and Retry must still end on the invitation's first page.
  await world.rule({ method: 'POST', address: 'invitation-details', status: 500 });
  await page.goto(`${ROAD}/elsewhere${await queryOf(world, 'valid')}`);
  await expect(page.getByText('Something went wrong', { exact: true }).first()).toBeVisible();
  await expectUsable(page);
  await button(page, 'Retry').click();
  await expect(heading(page, 'Join Marylebone')).toBeVisible();
});

test('an unknown Google account joins with its own details', async ({ page, world }) => {
  const query = await queryOf(world, 'valid');
  await page.goto(ROAD + query);
  // Google brings this person straight to the details. No password step follows, and the button
  // there joins at once.
  await (await openGoogle(page)).getByRole('link', { name: 'Robin Vale' }).click();
  await expect(page).toHaveURL(`${ROAD}/details${query}`);
  await page.getByRole('textbox', { name: 'Mobile number' }).fill('7911 123456');
  await button(page, 'Join Quorvel').click();
  await expectInTheSalonAsMei(page);
});

test('the token stays over a sign-in and a change of language; a member cannot join twice', async ({
  page,
  world,
}) => {
  // Amara is in the team already, so her acceptance is refused. The address must stay on the join
  // step with its token, or the next account would have nothing to accept.
  world.expectFailure('400 POST /api/invitation-accept-requests');
  const query = await queryOf(world, 'valid');
  await page.goto(`/users/sign-in${query}`);
  await button(page, 'Sign in').click();
  await signInAs(page, 'amara');
  await button(page, 'Accept invite').click();
  await expect(page.getByText('already on this business’s team')).toBeVisible();
  await expect(page).toHaveURL(`${ROAD}/join${query}`);
  await button(page, 'Use another account').click();
  await (await openGoogle(page)).getByRole('link', { name: 'Sofia Reis' }).click();
  await expect(page.getByText('You’re signed in as sofia@')).toBeVisible();

  // The change of language leaves the join step for the start of the invitation, and the token has
  // to come along.
  await page.locator('[data-qa=language-link]').click();
  await page.getByRole('option', { name: /Deutsch/ }).click();
  await expect(page.locator('html')).toHaveAttribute('lang', 'de-DE');
  await expect(page).toHaveURL(ROAD + query);
});

test('who has forgotten the password comes back to the invitation', async ({ page, world }) => {
  const query = await queryOf(world, 'valid');
  await page.goto(ROAD + query);
  await button(page, 'Sign in').click();
  await giveEmail(page, 'amara');
  await button(page, 'Forgot your password?').click();
  await button(page, 'Reset password').click();
  await button(page, 'Back to log in').click();
  // The token has to outlast the whole detour through the password reset, as nothing here opens
  // the invitation a second time.
  await expect(page).toHaveURL(`${ROAD}/join${query}`);
  await signInAs(page, 'amara');
  await expect(button(page, 'Accept invite')).toBeVisible();
});

test('somebody with a business of their own accepts while signed in', async ({ page, world }) => {
  await page.goto('/users/sign-in');
  await (await openGoogle(page)).getByRole('link', { name: 'Robin Vale' }).click();
  await page.getByRole('textbox', { name: 'Mobile number' }).fill('7911 123456');
  await page.getByLabel('Business type').selectOption('Spa');
  await button(page, 'Create account').click();
  // Waiting for this button makes sure that the account exists before the next address is opened,
  // which would otherwise cut the request short.
  await expect(button(page, 'Send code')).toBeVisible();
  await page.goto(ROAD + (await queryOf(world, 'valid')));
  await expect(page.getByText('You’re signed in as robin.vale@')).toBeVisible();
  await expectUsable(page);
  await pressByKeys(button(page, 'Accept invite'));
  await expectInTheSalonAsMei(page);
});
