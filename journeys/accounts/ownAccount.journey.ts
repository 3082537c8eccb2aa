/*
 * Drives a browser through a person's own account pages: personal details, trusted devices, a
 * connected social account and the deletion of the account. Tests announce the 422 answers they
 * are about to provoke with world.expectFailure, act through the page, and then check what the
 * page shows and often what commands were sent. The helpers between the tests hold shared steps,
 * and each leaves the page at a point from which its caller carries on. Faults are set up with
 * world.rule ahead of the request that should meet them, so the order of lines within a test
 * matters.
 */
import type { Page } from '@playwright/test';
import { violations } from '#journeys/accessibility.ts';
import { expect, test, type World } from '#journeys/harness.ts';
import { askForCode, choose, enterCode, passSecondFactor, row, sentCommands } from './accountSteps.ts';
import {
  codeField,
  emailField,
  giveEmail,
  latestCode,
  latestLink,
  passwordField,
  signInAs,
  signOut,
} from './signInSteps.ts';
import { button, heading } from '#journeys/locators.ts';

const DETAILS = '/user-account/personal-details';
const SECURITY = '/user-account/security';
const UPDATE = 'profile-update-requests';

const field = (page: Page, name: string) => page.getByRole('textbox', { name });

test.describe('personal details', () => {
  test.use({ person: 'two-factor' });

  test('Leila changes her name and address with a code, confirms the new one by its link, and signs in with it', async ({
    page,
    world,
  }) => {
    // A save first goes out without a second-factor token and is refused with 422, which is what
    // brings up the dialog. That refusal is part of the normal path here, so it has to be
    // announced; the sign-in at the end does the same on its own address.
    world.expectFailure('422 POST /api/profile-update-requests');
    world.expectFailure('422 POST /api/sign-in-requests');
    const scripts: string[] = [];
    // Attached before the first goto, so the scripts of the initial load are recorded too.
    page.on('request', (request) => request.resourceType() === 'script' && scripts.push(request.url()));
    await page.goto('/user-account/workspaces');
    await page.getByRole('banner').getByRole('button', { name: 'Leila Haddad' }).click();
    await page.getByRole('menuitem', { name: 'Personal settings' }).click();
    await page.getByRole('link', { name: 'Personal details' }).click();
    await expect(heading(page, 'Which info can be edited?')).toBeVisible();
    expect(await violations(page)).toEqual([]);
    // Runs before Edit is clicked, so it covers just the scripts requested for reading the
    // details. It goes by URL and can only notice a script whose file name contains one of these
    // words.
    expect(
      scripts.filter((url) => /professional|portfolio|CalendarSync|Security|DeleteAccount/i.test(url)),
    ).toEqual([]);

    await page.getByRole('link', { name: 'Edit' }).click();
    await field(page, 'First name').fill('Layla');
    await emailField(page).fill('layla@fern-and-fold.example');
    expect(await violations(page)).toEqual([]);
    await button(page, 'Save').click();
    await passSecondFactor(page, world);
    await expect(page).toHaveURL(DETAILS);
    // Two commands are expected: one without the token, then the same one with the token added.
    // Spreading `first` into the expected value proves that the retry carries the same fields, and
    // `...more` makes a third command fail the comparison.
    const [first, second, ...more] = await sentCommands(world, UPDATE);
    expect(first).toMatchObject({ firstName: 'Layla', email: 'layla@fern-and-fold.example' });
    expect(first).not.toHaveProperty('twoFactorRunToken');
    expect([second, ...more]).toEqual([{ ...first, twoFactorRunToken: expect.any(String) }]);

    const main = page.getByRole('main');
    await expect(main).toContainText('Until you do, we’ll keep using leila@fern-and-fold.example.');
    expect(await violations(page)).toEqual([]);
    // Cancelling drops the pending address but not the first name saved along with it. That is why
    // the next edit fills in the email alone and the sign-out below is given the new name. The
    // check looks for `layla@` in lower case with the at sign, so the new first name doesn't trip
    // it.
    await button(page, 'Cancel the change').click();
    await expect(main).not.toContainText('layla@');

    await page.getByRole('link', { name: 'Edit' }).click();
    await emailField(page).fill('layla@fern-and-fold.example');
    await button(page, 'Save').click();
    await passSecondFactor(page, world);
    // The notice is awaited before latestLink runs, so that the link isn't read before the new one
    // has been sent.
    await button(page, 'Send a new link').click();
    await expect(page.getByText('We’ve sent you a new link.')).toBeVisible();
    await page.goto(await latestLink(world));
    await expect(page.getByText('Your email address is confirmed')).toBeVisible();

    await signOut(page, 'Layla Haddad');
    // Signs in with the new address but the old password: confirming an address leaves the
    // password as it was.
    await giveEmail(page, 'layla');
    await passwordField(page).fill('leila-demo');
    await passwordField(page).press('Enter');
    await passSecondFactor(page, world);
    await expect(page.getByRole('banner').getByRole('button', { name: 'Layla Haddad' })).toBeVisible();
  });

  test('a new mobile number must be free, and takes a code', async ({ page, world }) => {
    world.expectFailure('422 POST /api/profile-update-requests');
    await page.goto(`${DETAILS}/edit?field=mobileNumber`);
    const number = field(page, 'Mobile number');
    await expect(number).toBeFocused();
    // The first number is taken and is refused with a message on the form. The free one gets as
    // far as the second factor.
    await number.fill('7700900101');
    await number.press('Enter');
    await expect(page.getByText('This is already in use')).toBeVisible();
    await number.fill('7700900999');
    await number.press('Enter');
    await passSecondFactor(page, world);
    await expect(page).toHaveURL(DETAILS);
    await expect(page.getByText(/Until you do, we’ll keep using \+44/)).toBeVisible();
    // Passing the second factor leaves the number pending. A further code, asked for here,
    // confirms the number itself. No Enter follows the typing: the form is expected to go on by
    // itself once the code is complete.
    await button(page, 'Get a code').click();
    await button(page, 'Send code').click();
    await expect(codeField(page)).toBeFocused();
    await page.keyboard.type(await latestCode(world));
    await expect(page).toHaveURL(DETAILS);
    await expect(page.getByRole('main')).toContainText(/\+44 7700 ?900999/);
    // With nothing left to confirm, the offer of a code must be gone.
    await expect(button(page, 'Get a code')).toBeHidden();
  });

  // One form stays in use through a series of refusals, each step starting from the values the
  // last one left. The text typed into "About you" at the start is saved only by the final submit,
  // so the blocks can't be reordered or run alone.
  test('refusals, a closed dialog and an expired run all keep the form', async ({ page, world }) => {
    world.expectFailure('422 POST /api/profile-update-requests');
    await page.setViewportSize({ width: 360, height: 740 });
    await page.goto(DETAILS);
    await page.getByRole('main').getByRole('link', { name: 'Add' }).press('Enter');
    await expect(field(page, 'About you')).toBeFocused();
    await page.keyboard.type('Brows since 2015');
    // An empty first name and a last name of 31 characters, one over the limit of 30, are both
    // caught in the browser: the empty command log below shows that nothing was sent.
    await field(page, 'First name').fill('');
    await field(page, 'Last name').fill('x'.repeat(31));
    await page.keyboard.press('Enter');
    await expect(field(page, 'First name')).toHaveAccessibleDescription('First name required');
    await expect(field(page, 'Last name')).toHaveAccessibleDescription('Enter at most 30 characters');
    expect(await sentCommands(world, UPDATE)).toEqual([]);

    await field(page, 'First name').fill('Leila');
    // Unlike the first name, the last name may be empty. This command therefore does go out, and
    // is refused for its address alone.
    await field(page, 'Last name').fill('');
    await emailField(page).fill('amara@fern-and-fold.example');
    await page.keyboard.press('Enter');
    await expect(emailField(page)).toHaveAccessibleDescription('This is already in use');

    await emailField(page).fill('new@mail.example');
    await page.keyboard.press('Enter');
    await expect(page.getByRole('dialog', { name: 'Confirm it’s you' })).toBeVisible();
    await page.keyboard.press('Escape');
    await expect(emailField(page)).toHaveValue('new@mail.example');
    // The two are the command refused for the address in use and the one that opened the dialog.
    // Closing the dialog with Escape sends nothing more.
    expect(await sentCommands(world, UPDATE)).toHaveLength(2);

    await button(page, 'Save').click();
    await askForCode(page);
    // Set after the code has been asked for and before it is entered. Set before Save, the rule
    // would answer the first command, and the dialog would not open.
    await world.rule({
      address: UPDATE,
      status: 422,
      body: { jsonapi: {}, errors: [{ code: 'two-factor-token-invalid' }] },
    });
    await enterCode(page, world);
    await expect(page.getByText('Two-factor authentication token expired. Please try again.')).toBeVisible();
    await expect(emailField(page)).toHaveValue('new@mail.example');

    // The second factor may also expire while its dialog is open.
    await button(page, 'Save').click();
    await askForCode(page);
    // Moves the time on by 31 minutes between asking for the code and entering it. The dialog must
    // close while the form behind it keeps its values.
    await world.advance('PT31M');
    await enterCode(page, world);
    await expect(codeField(page)).toBeHidden();
    await expect(emailField(page)).toHaveValue('new@mail.example');

    // Returning to the address already in use needs no second factor, so this submit goes straight
    // through. The URL pattern allows a query after `personal-details` but not a further path, so
    // still being on `/edit` fails.
    await emailField(page).fill('leila@fern-and-fold.example');
    await page.keyboard.press('Enter');
    await expect(page).toHaveURL(/personal-details(\?|$)/);
    await expect(page.getByRole('main')).toContainText('Brows since 2015');
    // The last name was saved empty, so the Add link now leads to it, whereas at the start it led
    // to "About you". Playwright's strict locators also make this click fail if more than one Add
    // link is left.
    await page.getByRole('main').getByRole('link', { name: 'Add' }).click();
    await expect(field(page, 'Last name')).toBeFocused();
  });
});

/**
 * Expects a signed-out page and ends on the security page with this browser trusted. Opening
 * SECURITY first leads to the sign-in and, after the code, back again. The box has to be ticked
 * before the code is entered, because entering it completes the sign-in.
 */
async function signInAndTrust(page: Page, world: World) {
  await page.context().addCookies([{ name: 'cc', value: '0', domain: '127.0.0.1', path: '/' }]);
  await page.goto(SECURITY);
  await signInAs(page, 'leila');
  await askForCode(page);
  await page.getByRole('checkbox', { name: 'Trust this device' }).press('Space');
  await enterCode(page, world);
  await expect(heading(page, 'Trusted devices')).toBeVisible();
}

test.describe('trusted devices', () => {
  // Starts signed out, since a browser becomes trusted in the course of signing in.
  test.use({ person: null });

  test('a revoked browser is asked for the code again; a failure leaves the row', async ({ page, world }) => {
    world.expectFailure('422 POST /api/sign-in-requests');
    await signInAndTrust(page, world);
    const device = row(page, 'Last used: Today at');
    await expect(device).toContainText(/Chrome on \w+.*Trusted until Apr 18, 2026/);
    expect(await violations(page)).toEqual([]);

    await device.getByRole('button', { name: 'Revoke' }).click();
    const question = page.getByRole('dialog');
    // The rule answers a single request. The first Revoke fails and leaves both the row and the
    // dialog in place, so the second click, in the same dialog, goes through.
    await world.rule({ operation: 'twoFactorRevokeTrustedDevice', status: 500 });
    await question.getByRole('button', { name: 'Revoke' }).click();
    await expect(page.getByText('Your trusted devices couldn’t be updated. Please try again.')).toBeVisible();
    await expect(page.locator('[data-qa=trusted-device]')).toHaveCount(1);
    await question.getByRole('button', { name: 'Revoke' }).click();
    await expect(page.getByText('You have no trusted devices.')).toBeVisible();

    // The empty list alone wouldn't prove the revocation. Signing in again from the same browser
    // does, because the second-factor dialog comes back.
    await signOut(page, 'Leila Haddad');
    await signInAs(page, 'leila');
    await expect(page.getByRole('dialog', { name: 'Confirm it’s you' })).toBeVisible();
  });

  test('all are revoked at once', async ({ page, world, openAs }) => {
    world.expectFailure('422 POST /api/sign-in-requests');
    // The steps run on two pages, so that there is more than one device to revoke.
    await signInAndTrust(await openAs(null), world);
    await signInAndTrust(page, world);
    await button(page, 'Revoke all').click();
    await page.getByRole('dialog').getByRole('button', { name: 'Revoke all' }).click();
    await expect(page.getByText('You have no trusted devices.')).toBeVisible();
  });
});

async function pickGoogleAccount(page: Page, opener: string, name: string) {
  // The wait has to start before the click and is awaited after it. Started later, it could miss a
  // popup that opens at once.
  const opening = page.waitForEvent('popup');
  await button(page, opener).click();
  await (await opening).getByRole('link', { name }).click();
}

test('a social account is connected, signs in, and is disconnected', async ({ page, world }) => {
  world.expectFailure('422 POST /api/external-identity-connect-requests');
  // Makes the first read of the connected accounts fail, so the page offers Retry, and that click
  // loads the list with its Connect button.
  await world.rule({ address: 'external-identities', status: 500 });
  await page.goto(SECURITY);
  await button(page, 'Retry').click();
  await pickGoogleAccount(page, 'Connect', 'Sofia');
  await expect(
    page.getByText('This Google account is already connected to someone else’s Quorvel account.'),
  ).toBeVisible();
  await pickGoogleAccount(page, 'Connect', 'Robin');
  await passSecondFactor(page, world);
  // The row is matched as one string, so the label, the state and the address run together without
  // spaces.
  await expect(row(page, 'Google')).toContainText('GoogleConnectedrobin.vale@mail.example');
  expect((await world.outbox()).at(-1)).toMatchObject({ subject: 'Google was connected to your account' });

  await signOut(page, 'Priya Nair');
  // The account just connected must sign in the person who connected it, whose name is expected
  // back in the banner.
  await pickGoogleAccount(page, 'Continue with Google', 'Robin');
  await expect(page.getByRole('banner').getByRole('button', { name: 'Priya Nair' })).toBeVisible();
  await page.goto(SECURITY);
  await button(page, 'Disconnect').click();
  await page.getByRole('dialog').getByRole('button', { name: 'Disconnect' }).click();
  await expect(row(page, 'Google')).toContainText('Not connected');
});

/**
 * Starts on the security page and answers the opening question before handing over to
 * answerQuestions. Tests that don't meet that question call answerQuestions directly.
 */
async function walkToConfirmation(page: Page, name: string) {
  await button(page, 'Delete account').press('Enter');
  await page
    .getByRole('dialog', { name: 'Delete account?' })
    .getByRole('button', { name: 'Delete' })
    .press('Enter');
  await answerQuestions(page, name);
}

/**
 * Works through the steps up to the last one and stops with the address typed but not submitted.
 * The caller can then inspect that step, add a password or submit. `name` is the part of the
 * address before the at sign.
 */
async function answerQuestions(page: Page, name: string) {
  // Pressed on purpose with no reason chosen: the step must ask for one and stay where it is.
  await button(page, 'Continue').press('Enter');
  await expect(page.getByText('Select a reason')).toBeVisible();
  await page.getByRole('radio', { name: 'I no longer need my account' }).press('Space');
  await field(page, 'Tell us more').fill('Moving abroad');
  await button(page, 'Continue').press('Enter');
  await expect(page.getByRole('checkbox')).toHaveCount(2);
  // `all()` doesn't wait and returns whatever boxes exist at that moment, possibly none. The count
  // checked just before guarantees that both are there to be ticked.
  for (const box of await page.getByRole('checkbox').all()) await box.press('Space');
  await button(page, 'Continue').press('Enter');
  await emailField(page).fill(`${name}@fern-and-fold.example`);
}

test('an owner is told to hand her workspace over first', async ({ page, world }) => {
  world.expectFailure('422 POST /api/user-account-delete-requests');
  await page.goto(SECURITY);
  await expect(page.getByText('You still own a workspace.')).toBeVisible();
  await expect(button(page, 'Delete account')).toBeHidden();
  // The security page hides the button from an owner, so the deletion is opened by its address.
  // This shows that the request itself is refused as well.
  await page.goto('/user-account/delete-account');
  await answerQuestions(page, 'priya');
  await passwordField(page).fill('priya-demo');
  await page.keyboard.press('Enter');
  await expect(page.getByRole('alert')).toHaveText('You still own a workspace. Transfer or delete it first.');
  await button(page, 'Close').first().click();
  await expect(page).toHaveURL(SECURITY);
});

// Registers the same test at two widths. The width in the group's title keeps the full titles
// distinct, as Playwright rejects duplicates within a file.
for (const width of [1280, 360]) {
  test.describe(`at ${width} px`, () => {
    test.use({ person: 'google', viewport: { width, height: 740 } });

    test('Sofia keeps her only way in, until she deletes her account', async ({ page, world }) => {
      world.expectFailure('422 DELETE /api/external-identities/:id');
      world.expectFailure('422 POST /api/user-account-delete-requests');
      await page.goto(SECURITY);
      await button(page, 'Disconnect').click();
      await page.getByRole('dialog').getByRole('button', { name: 'Disconnect' }).click();
      await expect(
        page.getByText('This is your only way to sign in, so it can’t be disconnected.'),
      ).toBeVisible();
      await expect(page.getByRole('dialog')).toBeHidden();

      await walkToConfirmation(page, 'sofia');
      // Someone who signs in only through a social account is asked for no password, and the
      // command below accordingly carries `password: null`.
      await expect(passwordField(page)).toBeHidden();
      expect(await violations(page)).toEqual([]);
      await emailField(page).press('Enter');
      await passSecondFactor(page, world);
      await expect(heading(page, 'Your account has been deleted')).toBeVisible();
      await expect(page.getByRole('dialog').getByRole('button')).toHaveText(['Done']);
      // Takes the last command, because an earlier one without the token was refused. `toEqual`
      // also fails on an additional field with a value.
      expect((await sentCommands(world, 'user-account-delete-requests')).at(-1)).toEqual({
        email: 'sofia@fern-and-fold.example',
        password: null,
        deleteReason: 'do_not_need_account',
        description: 'Moving abroad',
        twoFactorRunToken: expect.any(String),
      });

      await button(page, 'Done').press('Enter');
      await expect(page).toHaveURL('/users/sign-in');
      await giveEmail(page, 'sofia');
      // Polls because the lookup may not have been logged yet; `?.` covers a log that is still
      // empty. The lookup is answered with 200 even though the account is gone.
      await expect.poll(async () => (await world.log('identity-lookup-requests')).at(-1)?.status).toBe(200);
      await page.goto(SECURITY);
      await expect(page).toHaveURL(/users\/sign-in/);
      const opening = page.waitForEvent('popup');
      await button(page, 'Continue with Google').press('Enter');
      // Given an array, `toHaveText` demands exactly one link, so the deleted person's account may
      // no longer be offered.
      await expect((await opening).getByRole('link')).toHaveText([/Robin/]);
    });
  });
}

test.describe('without a workspace', () => {
  test.use({ person: 'stylist' });

  test('who has left their only one still has an account, and deletes it without the question', async ({
    page,
    world,
  }) => {
    world.expectFailure('422 POST /api/user-account-delete-requests');
    await page.goto('/user-account/workspaces');
    await choose(page, 'Fern & Fold', 'Leave workspace');
    await expect(page.getByText('This is your only workspace.')).toBeVisible();
    await button(page, 'Leave workspace').click();
    await expect(heading(page, 'You’re not part of any workspace')).toBeVisible();
    await expect(heading(page, 'Active')).toBeHidden();

    await page.goto('/calendar');
    await page.getByRole('link', { name: 'Account settings' }).click();
    await page.getByRole('link', { name: 'Sign-in and security' }).click();
    await button(page, 'Delete account').click();
    // Without a workspace, the "Delete account?" question doesn't appear, so the reasons come up
    // right after the click.
    await answerQuestions(page, 'amara');
    // A wrong password is reported on its field, before any second factor is asked for.
    await passwordField(page).fill('wrong');
    await page.keyboard.press('Enter');
    await expect(passwordField(page)).toHaveAccessibleDescription('This password is incorrect');
    await passwordField(page).fill('amara-demo');
    await page.keyboard.press('Enter');
    await passSecondFactor(page, world);
    await expect(heading(page, 'Your account has been deleted')).toBeVisible();
    // Going back in the history must not bring the form of a deleted account back. Escape then
    // leaves for the sign-in page, just as Done does.
    await page.goBack();
    await expect(heading(page, 'Your account has been deleted')).toBeVisible();
    await page.keyboard.press('Escape');
    await expect(page).toHaveURL('/users/sign-in');
  });
});
