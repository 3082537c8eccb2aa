/*
 * Plays the ways into the app from a signed-out browser: by password, by a code to a mobile
 * number, with a second factor, through Google's window, with a phone's own login and on the way
 * to another site. The tests act through the shared sign-in steps, take codes from the sandbox's
 * outbox and count requests in its log to prove that something was sent once or not at all. Where
 * a countdown matters, the page's clock and the sandbox's clock have to move together. Codes must
 * be read only after the page shows that they were sent, because the outbox is read just once per
 * call.
 */
import type { Page } from '@playwright/test';
import { standInForPhone } from '#src/core/phone/standInForPhone.ts';
import { violations } from '#journeys/accessibility.ts';
import { findCase } from '#journeys/calendar/grid.ts';
import { expect, SANDBOX, test, type World } from '#journeys/harness.ts';
import {
  codeField,
  emailField,
  giveEmail,
  isIn,
  latestCode,
  openGoogle,
  passwordField,
  signInAs,
  signOut,
} from './signInSteps.ts';
import { button } from '#journeys/locators.ts';

const SIGN_INS = '/api/sign-in-requests';

// The tests' own page starts signed out; a test that needs somebody signed in asks openAs for a
// further page.
test.use({ person: null });
// The cookie is set on the context before a test opens its first address, so the first request to
// baseURL already carries it.
test.beforeEach(({ page, baseURL }) => page.context().addCookies([{ name: 'cc', value: '0', url: baseURL }]));

/**
 * The part of a logged body that the tests read. It is reached by a cast and not checked: an
 * attribute that was not sent reads as undefined despite the string type, which the check on
 * runToken makes use of.
 */
interface Sent {
  data: { attributes: Record<string, string> };
  meta: Record<string, string>;
}
/**
 * Other methods on the same address are dropped, so the length is the number of attempts, and the
 * order of the log is kept for those who take the first or the last one.
 */
const signIns = async (world: World) =>
  (await world.log(SIGN_INS)).filter(({ method }) => method === 'POST').map(({ body }) => body as Sent);
const dialog = (page: Page, name: string) => page.getByRole('dialog', { name });

async function passTime(page: Page, world: World, seconds: number) {
  // Both clocks move by the same span in their own units: 30 seconds are PT30S for the sandbox and
  // 30000 milliseconds for the page. Moving one alone would let the countdown on the screen and
  // the age of the code drift apart.
  await world.advance(`PT${seconds}S`);
  await page.clock.fastForward(seconds * 1000);
}

test('the owner leaves, and Amara sees only her own column', async ({ openAs }) => {
  const page = await openAs('owner');
  await page.goto('/');
  await expect(page.getByText('Tomasz Lis').first()).toBeVisible();
  await signOut(page, 'Priya Nair');
  await signInAs(page, 'amara');
  await isIn(page, 'Amara Osei');
  // Wait for Amara's column first: the check below that the others are absent would also pass on a
  // page that is still empty.
  await expect(page.getByRole('main').getByText('Amara Osei').first()).toBeVisible();
  await expect(page.getByText(/Priya Nair|Tomasz Lis/)).toHaveCount(0);
});

test("a drawer's address is where the sign-in leads, by keyboard alone at 360 px", async ({
  page,
  world,
}) => {
  // The address needs the id of an appointment that exists in the sandbox, so it is looked up and
  // not written down here.
  const { bookingIds } = await findCase(world, 'add-ons, a note and forms');
  await page.setViewportSize({ width: 360, height: 640 });
  await page.goto(`/calendar/drawer/appointments/${bookingIds[0]}`);
  await expect(emailField(page)).toBeFocused();
  await expect(emailField(page)).toHaveAttribute('inputmode', 'email');
  await page.keyboard.type('priya@fern-and-fold.example');
  await expect(button(page, '@gmail.com')).toBeVisible();
  // A scroll width equal to the 360 of the window means that nothing sticks out sideways, even
  // with the pills showing.
  expect(await page.evaluate(() => document.documentElement.scrollWidth)).toBe(360);
  expect(await violations(page)).toEqual([]);
  await page.keyboard.press('Enter');

  await expect(passwordField(page)).toBeFocused();
  await expect(passwordField(page)).toHaveAttribute('autocomplete', 'current-password');
  // The password step still has to hold the address in a username field, because password managers
  // store the two as a pair.
  await expect(page.locator('form [autocomplete=username]')).toHaveValue('priya@fern-and-fold.example');
  expect(await violations(page)).toEqual([]);
  await page.keyboard.type('priya-demo\n');
  await expect(page.getByRole('heading', { name: 'Services' })).toBeVisible();
  // The pattern has no end anchor, so the drawer may add to the address behind the id of the
  // appointment.
  await expect(page).toHaveURL(new RegExp(`/calendar/drawer/appointments/${bookingIds[0]}`));
});

test('a pill completes the address, and an unknown one leads to the sign-up', async ({ page }) => {
  await page.goto('/users/sign-in');
  await emailField(page).fill('robin@gm');
  await button(page, '@gmail.com').click();
  await expect(emailField(page)).toHaveValue('robin@gmail.com');
  await page.keyboard.press('Enter');
  await expect(page.getByRole('heading', { name: 'Create your account' })).toBeVisible();
  await expect(emailField(page)).toHaveValue('robin@gmail.com');
});

test('failures keep what was typed, and a second Enter sends nothing', async ({ page, world }) => {
  // Refusals that the sandbox gives of its own accord are announced like this before they happen.
  // Statuses that a test sets with world.rule are not announced.
  world.expectFailure('422 POST /api/sign-in-requests');
  await page.goto('/users/sign-in');
  await giveEmail(page, 'amara');
  await passwordField(page).fill('x');
  await button(page, 'Sign in').click();
  await expect(passwordField(page)).toHaveAccessibleDescription('This password is incorrect.');
  await expect(passwordField(page)).toBeFocused();

  await passwordField(page).fill('amara-demo');
  // From here on the password is Amara's right one, so each failure comes from the rule of its
  // round. The field has to keep the text, because the next round sends it again with nothing but
  // Enter.
  for (const [rule, text] of [
    [{ status: 500 }, 'Something went wrong on our end'],
    [{ status: 401 }, 'This password is incorrect.'],
    [{ lost: true }, 'We couldn’t reach Quorvel'],
  ] as const) {
    await world.rule({ address: SIGN_INS, method: 'POST', ...rule });
    await passwordField(page).press('Enter');
    await expect(page.getByText(text)).toBeVisible();
    await expect(passwordField(page)).toHaveValue('amara-demo');
  }

  const before = (await signIns(world)).length;
  // The delay of 3000 keeps the first request open while the second Enter arrives. The count may
  // then grow by one only, measured from the attempts made so far.
  await world.rule({ address: SIGN_INS, method: 'POST', delay: 3000 });
  await page.keyboard.press('Enter');
  await page.keyboard.press('Enter');
  await expect(page).toHaveURL(/calendar/);
  expect(await signIns(world)).toHaveLength(before + 1);
  // The field kept the password through several failures, yet neither of the browser's storages
  // may hold it.
  expect(await page.evaluate(() => JSON.stringify([localStorage, sessionStorage]))).not.toContain(
    'amara-demo',
  );
});

async function giveNumber(page: Page, number: string) {
  await page.goto('/users/sign-in');
  await page.getByText('Mobile number').click();
  // The numbers are typed without a country prefix, so the +44 has to be there before the field is
  // filled.
  await expect(page.getByRole('button', { name: /Country code: .*\+44/ })).toBeVisible();
  await page.getByRole('textbox', { name: 'Mobile number' }).fill(number);
  await page.keyboard.press('Enter');
}

test('a mobile number gets a code, and the next visit opens on the number', async ({ page, world }) => {
  world.expectFailure('422 POST /api/otp-sign-in-requests');
  await giveNumber(page, '07700 900103');
  // The pattern takes 0:30 and anything from 0:29 down to 0:20, which leaves room for the seconds
  // that pass before the check.
  await expect(page.getByRole('timer')).toHaveText(/^Resend code in 0:(30|2\d)$/);
  await expect(codeField(page)).toHaveAttribute('inputmode', 'numeric');
  expect(await violations(page)).toEqual([]);
  const first = await latestCode(world);
  await passTime(page, world, 30);
  // The delay keeps the first resend under way while the second press of the double click arrives,
  // so a single log entry proves that this press sent nothing.
  await world.rule({ operation: 'resendOtp', delay: 300 });
  await button(page, 'Resend code').dblclick();
  await expect(page.getByRole('timer')).toHaveText(/^Resend code in 0:(30|2\d)$/);
  expect(await world.log('resendOtp')).toHaveLength(1);
  // Two messages in all: the first code and the one that was sent again.
  expect(await world.outbox()).toHaveLength(2);

  // Sending a new code makes the earlier one invalid, so the first code now counts as incorrect.
  await codeField(page).fill(first);
  await expect(codeField(page)).toHaveAccessibleDescription('This code is incorrect.');
  await codeField(page).clear();
  const code = await latestCode(world);
  const control = await page.context().newPage();
  // The sandbox's own page lists the newest message in the first row of its outbox, where the code
  // just read has to appear.
  await control.goto(`${SANDBOX}/__sandbox/`);
  await expect(control.locator('#outbox tr').first()).toContainText(code);
  await expect(control.getByText('amara-demo')).toBeVisible();
  await control.close();
  // insertText goes to whatever has the focus, which is the code field since it was cleared, and
  // enters the code in one piece without key presses. No Enter follows: outside the two-factor
  // dialog a complete code is sent by itself.
  await page.keyboard.insertText(code);
  await signOut(page, 'Amara Osei');
  await page.reload();
  await expect(page.getByRole('textbox', { name: 'Mobile number' })).toBeFocused();
});

test('a code expires, and a new one comes another way', async ({ page, world }) => {
  world.expectFailure('422 POST /api/otp-sign-in-requests');
  await giveNumber(page, '7700 900103');
  await expect(codeField(page)).toBeFocused();
  // After 600 seconds the code is too old, but its message is still the newest in the outbox, so
  // latestCode returns the expired one.
  await passTime(page, world, 600);
  await codeField(page).fill(await latestCode(world));
  await expect(page.getByText('This code has expired.')).toBeVisible();
  await button(page, 'Send it another way').click();
  await page.getByRole('button', { name: 'WhatsApp' }).click();
  // This wait has to come before the next latestCode, which would otherwise read the expired code
  // again.
  await expect(page.getByText('on WhatsApp.')).toBeVisible();
  await codeField(page).fill(await latestCode(world));
  await isIn(page, 'Amara Osei');
});

test('Leila passes a second factor once on a device that she trusts', async ({ page, world, openAs }) => {
  world.expectFailure('422 POST /api/sign-in-requests');
  await page.goto('/users/sign-in');
  await signInAs(page, 'leila');
  await expect(page.getByRole('button', { name: 'Email' })).toBeFocused();
  expect(await violations(page)).toEqual([]);
  // The focus is on Email, so one Tab leads to the next channel and Enter chooses it. The ending
  // 0105 in the dialog shows that the code went to the phone.
  await page.keyboard.press('Tab');
  await page.keyboard.press('Enter');
  await expect(dialog(page, 'Enter verification code')).toContainText('•••• 0105');
  await expect(codeField(page)).toBeFocused();
  expect(await violations(page)).toEqual([]);
  await page.keyboard.type(await latestCode(world));
  await page.keyboard.press('Tab');
  await page.keyboard.press('Space');
  await expect(page.getByRole('checkbox', { name: 'Trust this device' })).toBeChecked();
  // The focus was left on the checkbox, so Enter is pressed in the code field, which still holds
  // the typed code.
  await codeField(page).press('Enter');
  await isIn(page, 'Leila Haddad');

  // Leila's sign-in takes two POSTs. The first is refused with 422 because a second factor is due
  // and carries no run; the second follows the accepted code and names the run by its token and
  // id.
  const runs = (await signIns(world)).map(({ data: { attributes } }) => [
    attributes.runToken,
    attributes.runId,
  ]);
  expect(runs).toEqual([
    [undefined, undefined],
    [expect.any(String), expect.any(String)],
  ]);
  const [submitted] = await world.log('submitTwoFactorCode');
  expect(submitted!.body).toMatchObject({
    variables: { input: { trustedDevice: { browserName: 'Chrome' } } },
  });

  // The trust has to outlast the sign-out: on the same page the password is now enough. The page
  // from openAs further down plays another device, where the dialog must come up again.
  await signOut(page, 'Leila Haddad');
  await signInAs(page, 'leila');
  await isIn(page, 'Leila Haddad');

  const elsewhere = await openAs(null);
  await elsewhere.goto('/users/sign-in');
  await signInAs(elsewhere, 'leila');
  await expect(dialog(elsewhere, 'Confirm it’s you')).toBeVisible();
});

async function guessFiveTimes(page: Page, world: World) {
  const code = Number(await latestCode(world));
  for (const attempt of [1, 2, 3, 4, 5]) {
    // Adding the attempt to the right code makes sure that the guess is wrong, and the remainder
    // keeps it to six digits: 999998 with attempt 3 gives 1000001, then 1, then '000001'.
    await codeField(page).fill(String((code + attempt) % 1e6).padStart(6, '0'));
    // In the two-factor dialog a guess is sent with Enter, while in the sign-in by number filling
    // in the sixth digit is enough.
    if (await page.getByRole('dialog', { name: 'Enter verification code' }).isVisible())
      await codeField(page).press('Enter');
    // The message keeps one guess from overtaking the other. After the fifth a different dialog
    // comes up, which the caller checks.
    if (attempt < 5) await expect(page.getByText('This code is incorrect.')).toBeVisible();
  }
}

test('wrong codes and too many requests end at their limits', async ({ page, world }) => {
  world.expectFailure('422 POST /api/sign-in-requests');
  await page.goto('/users/sign-in');
  await signInAs(page, 'leila');
  await page.getByRole('button', { name: 'Email' }).click();
  await expect(codeField(page)).toBeFocused();
  await guessFiveTimes(page, world);
  await dialog(page, 'Too many failed attempts').getByRole('button', { name: 'Resend code' }).click();
  await page.getByRole('button', { name: 'Text message' }).click();

  // Counting starts at 2: the first code went by email and was used up by the guesses, the second
  // is the text message just asked for. Each round waits out the 30 seconds and asks again, so the
  // outbox grows to five, and the press after the fifth message runs into the limit.
  for (const sent of [2, 3, 4, 5]) {
    await expect(page.getByRole('timer')).toBeVisible();
    expect(await world.outbox()).toHaveLength(sent);
    await passTime(page, world, 30);
    await button(page, 'Resend code').click();
  }
  const limit = dialog(page, 'Too many code requests');
  await expect(limit).toContainText('You can try again in 60 minutes');
  await expect(limit.getByRole('button', { name: 'Resend code' })).toBeHidden();
  await limit.getByRole('button', { name: 'Close' }).last().click();
  await expect(passwordField(page)).toHaveValue('leila-demo');
  // Just the first POST was sent. The second, which would name the run, needs an accepted code and
  // so did not happen.
  expect(await signIns(world)).toHaveLength(1);
});

test('wrong codes by number lead back to the channels, and the second factor follows', async ({
  page,
  world,
}) => {
  world.expectFailure('422 POST /api/otp-sign-in-requests');
  // This number is Leila's, so the right code for it is not the end: the second factor is asked
  // for on top.
  await giveNumber(page, '7700 900105');
  await expect(codeField(page)).toBeFocused();
  await guessFiveTimes(page, world);
  await dialog(page, 'Too many failed attempts').getByRole('button', { name: 'Resend code' }).click();
  await page.getByRole('button', { name: 'Text message' }).click();
  await expect(page.getByRole('timer')).toBeVisible();
  await codeField(page).fill(await latestCode(world));
  await page.getByRole('dialog').getByRole('button', { name: 'Email' }).click();
  // This wait also guards the next latestCode, which could otherwise still find the code of the
  // text message.
  await expect(dialog(page, 'Enter verification code').getByRole('textbox')).toBeFocused();
  await page.keyboard.type(`${await latestCode(world)}\n`);
  await isIn(page, 'Leila Haddad');
});

test('a run that fails to load is tried again, and one that is over says so', async ({ page, world }) => {
  world.expectFailure('422 POST /api/sign-in-requests');
  await world.rule({ operation: 'getTwoFactorRun', status: 500 });
  await page.goto('/users/sign-in');
  await signInAs(page, 'leila');
  await button(page, 'Try again').click();
  await expect(dialog(page, 'Confirm it’s you')).toBeVisible();
  // Only the sandbox's clock moves here. The page goes on offering the channels and learns from
  // the answer to the press that the run is over.
  await world.advance('PT31M');
  await page.getByRole('button', { name: 'Email' }).click();
  await expect(page.getByText('Two-factor authentication token expired.')).toBeVisible();
  await button(page, 'Back').click();
  await expect(emailField(page)).toHaveValue('leila@fern-and-fold.example');
});

test("Sofia signs in through Google's window, and nobody else is heard", async ({ page, world }) => {
  await page.goto('/users/sign-in');
  await expect(button(page, 'Continue with Facebook')).toBeDisabled();
  // A busy button would mean that a login is running; this one has to be disabled without that.
  await expect(button(page, 'Continue with Facebook')).not.toHaveAttribute('aria-busy');
  // Robin's Google account is unknown here, so the window leads to the sign-up with his name
  // filled in.
  await (await openGoogle(page)).getByRole('link', { name: 'Robin Vale' }).click();
  await expect(page.getByLabel('First name')).toHaveValue('Robin');
  await button(page, 'Back').click();

  await giveEmail(page, 'sofia');
  await expect(page.getByText('don’t need a password to sign in')).toBeVisible();
  // With a list, toHaveText also checks the number of buttons, so for Sofia the one for Facebook
  // has to be gone.
  await expect(page.getByRole('button', { name: /Continue with/ })).toHaveText(['Continue with Google']);
  await expect(button(page, 'Forgot your password?')).toBeVisible();
  const closed = await openGoogle(page);
  const state = new URL(closed.url()).searchParams.get('state');
  // The message has the right state but is posted by the page itself, not by Google's window, so
  // it has to be ignored. The log then still holds one request, the one from Robin's choice above.
  await page.evaluate((message) => postMessage(message, '*'), { state, token: 'forged' });
  await closed.close();
  await expect(page.locator('[aria-busy=true]')).toHaveCount(0);
  expect(await world.log('external-identity-profile-requests')).toHaveLength(1);

  await (await openGoogle(page)).getByRole('link', { name: 'Sofia Reis' }).click();
  await isIn(page, 'Sofia Reis');
});

test('on the phone two quick presses start one social login', async ({ page, world }) => {
  world.expectFailure('422 POST /api/external-identity-profile-requests');
  // An init script runs ahead of the page's own scripts, so the app finds the phone's plugins from
  // its start. The sandbox does not know the token that this login returns and refuses it with the
  // 422 announced above.
  await page.addInitScript(standInForPhone, {
    App: {},
    Keyboard: {},
    SplashScreen: { hide: null },
    SocialLogin: {
      initialize: null,
      logout: null,
      login: { provider: 'google', result: { idToken: 'unknown' } },
    },
  });
  // The hold keeps the first login unfinished while the second button is pressed.
  const release = await world.hold({ address: 'external-identity-profile-requests', method: 'POST' });
  await page.goto('/users/sign-in');
  await button(page, 'Continue with Google').click();
  await button(page, 'Continue with Facebook').click();
  await release();
  await expect(page.getByText('We couldn’t sign you in with Google.')).toBeVisible();
  const calls = await page.evaluate(
    () => (window as unknown as { phone: ReturnType<typeof standInForPhone> }).phone.calls,
  );
  expect(calls.filter(([method]) => method === 'SocialLogin.login')).toHaveLength(1);
});

test('a phone without its bot check signs in all the same, and keeps the session', async ({
  page,
  world,
}) => {
  await page.addInitScript(standInForPhone, {
    App: {},
    Keyboard: {},
    SplashScreen: { hide: null },
    PushNotifications: { checkPermissions: { receive: 'denied' } },
    QuorvelCookies: { flush: null },
  });
  await page.goto('/users/sign-in');
  await signInAs(page, 'amara');
  await isIn(page, 'Amara Osei');
  // A function and not a value, because it is read again later and the last check hands it to a
  // poll.
  const flushes = () =>
    page.evaluate(
      () =>
        (window as unknown as { phone: ReturnType<typeof standInForPhone> }).phone.calls.filter(
          ([method]) => method === 'QuorvelCookies.flush',
        ).length,
    );
  // There is no poll here: by the time the name is in the banner, the session's cookies must
  // already have been flushed.
  expect(await flushes()).toBe(1);
  // Without a bot check the attribute has to be absent altogether, not sent with an empty value.
  expect((await signIns(world)).at(-1)!.data.attributes).not.toHaveProperty('recaptchaToken');
  await signOut(page, 'Amara Osei');
  await expect(emailField(page)).toBeVisible();
  // The flush after the sign-out may come later than the email field, so this one is polled for.
  await expect.poll(flushes).toBe(2);
});

test.describe('a sign-in with Quorvel', () => {
  // URLSearchParams encodes the address, so its own question marks and ampersands stay inside
  // redirect_uri and do not become parameters of the sign-in page.
  const from = (address: string) =>
    `/users/sign-in-with-quorvel/password?${new URLSearchParams({ redirect_uri: address })}`;

  test('returns to Meta with the extras', async ({ page }) => {
    // The test answers for this host itself, so that nothing leaves the machine; the route has to
    // stand before the redirect happens.
    await page.route('https://m.facebook.com/**', (route) =>
      route.fulfill({ contentType: 'text/html', body: 'Meta' }),
    );
    await page.goto(from('https://m.facebook.com/x?a=1'));
    await expect(page.getByRole('heading', { name: 'Sign in with Quorvel' })).toBeVisible();
    await signInAs(page, 'amara');
    await page.waitForURL('https://m.facebook.com/**');
    // The parameter a=1 of the given address survives, and the extras arrive as one JSON string in
    // a single parameter.
    expect(Object.fromEntries(new URL(page.url()).searchParams)).toEqual({
      a: '1',
      extras: '{"user_account_id":"3"}',
    });
  });

  test('stays here for any other host, and tells marketing no token', async ({ page, world }) => {
    // The second token sits inside the value of redirectTo, so leaving out the parameter named
    // token would not be enough. Both have the same value, and one search covers the two.
    const tokens = new URLSearchParams({ token: 'secret', redirectTo: '/calendar?magic_token=secret' });
    // The host is evil.test, and Facebook appears only in the query. The decision therefore has to
    // rest on the host and not on a search through the text.
    await page.goto(`${from('https://evil.test/?u=https://www.facebook.com')}&${tokens}`);
    await signInAs(page, 'amara');
    await isIn(page, 'Amara Osei');
    const [sent] = await signIns(world);
    expect(JSON.stringify(sent!.meta)).toContain('sign-in-with-quorvel');
    expect(JSON.stringify(sent!.meta)).not.toContain('secret');
  });

  test('is no place to come back to', async ({ page }) => {
    await page.goto('/maintenance');
    await page.goto('/users/sign-in-with-quorvel');
    await signInAs(page, 'amara');
    await isIn(page, 'Amara Osei');
    // One step back has to skip the sign-in pages, so they may not remain in the history between
    // the maintenance page and the app.
    await page.goBack();
    await expect(page).toHaveURL('/maintenance');
  });
});

test('the status of a disconnection is told', async ({ page, openAs, world }) => {
  world.expectFailure('404 GET /api/external-identity-disconnect-statuses/apple');
  // The first two addresses name an account by its id and get different answers. The last has no
  // id and runs into the announced 404.
  for (const [address, text] of [
    ['google?external_identity_id=google-6', 'Google is still connected'],
    ['facebook?external_identity_id=facebook-6', 'Facebook is disconnected'],
    ['apple', 'We don’t recognize this account'],
  ] as const) {
    await page.goto(`/external-identities/disconnect/${address}`);
    await expect(page.getByText(text)).toBeVisible();
  }
  expect(await violations(page)).toEqual([]);

  await (await openAs('google')).goto('/external-identities/disconnect/google?external_identity_id=google-6');
  // The list must match in length as well, so the signed-in person's details have to be asked for
  // exactly once and with success.
  await expect.poll(() => world.log('user-account-profile-details')).toMatchObject([{ status: 200 }]);
});

test('a signed-in person steps up', async ({ openAs, world }) => {
  const page = await openAs('owner');
  await page.goto('/dev/gallery/two-factor-auth');
  await button(page, 'Ask for a second factor').click();
  await page.getByRole('dialog').getByRole('button', { name: 'WhatsApp' }).click();
  await expect(codeField(page)).toBeFocused();
  await page.keyboard.type(`${await latestCode(world)}\n`);
  // The exact match keeps a longer text that merely contains the word from passing.
  await expect(page.getByText('Verified', { exact: true })).toBeVisible();
});
