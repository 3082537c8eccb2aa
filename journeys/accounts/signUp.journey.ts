/*
 * Takes a newcomer through the sign-up on a narrow screen: the form, the check of the mobile
 * number, the setup of the business and the detours when a request fails, an account already
 * exists or Google is used. fillForm brings the form to the point of sending, and setUpByKeys
 * walks through the steps behind it. The result is read from the sandbox, where newcomers shows
 * whether retries and merges left exactly the people and businesses they should.
 */
import type { Page } from '@playwright/test';
import { expect, SANDBOX, test, type World } from '#journeys/harness.ts';
import {
  codeField,
  emailField,
  expectUsable,
  latestCode,
  latestLink,
  openGoogle,
  passwordField,
  pressByKeys,
  typeByKeys,
  openMagicLink,
} from './signInSteps.ts';
import { button, heading } from '#journeys/locators.ts';
import { tabTo } from '#journeys/keys.ts';

// The width of 360 is also the measure that expectUsable holds each screen against.
test.use({
  person: null,
  viewport: { width: 360, height: 700 },
});
test.beforeEach(({ page, baseURL }) => page.context().addCookies([{ name: 'cc', value: '0', url: baseURL }]));

const numberField = (page: Page) => page.getByRole('textbox', { name: 'Mobile number' });
const consent = (page: Page) => page.getByRole('checkbox', { name: /outreach texts/ });
/**
 * A piece of an address is enough to search by: 'verification-email' also finds the requests to
 * verification-email-verify-requests.
 */
const posts = async (world: World, part: string) =>
  (await world.log(part)).filter(({ method }) => method === 'POST');

/**
 * Gives the number of people and of businesses called Robin Vale, so [1, 1] is one of each. A new
 * business goes by its owner's name until the setup asks for another, so count before a business
 * name is entered.
 */
async function newcomers(world: World) {
  const { people, businesses } = (await world.control('seed')) as Record<string, { name: string }[]>;
  return [people!, businesses!].map((rows) => rows.filter(({ name }) => name === 'Robin Vale').length);
}

/**
 * Stops with the form filled in but not sent, so that the caller can still change a field or set a
 * rule before pressing the button.
 */
async function fillForm(page: Page, email: string) {
  await page.goto('/users/sign-in');
  await button(page, 'Create an account').click();
  await expect(heading(page, 'Create your account')).toBeVisible();
  await emailField(page).fill(email);
  await page.getByLabel('First name').fill('Robin');
  await page.getByLabel('Last name').fill('Vale');
  await numberField(page).fill('7911 123456');
  await passwordField(page).fill('scissors42');
  await page.getByLabel('Business type').selectOption('Barbershop');
}

async function setUpByKeys(page: Page) {
  await expect(heading(page, 'What’s your business name?')).toBeVisible();
  await expect(page.getByRole('progressbar')).toHaveAttribute('aria-valuenow', '20');
  await expectUsable(page);
  await typeByKeys(page.getByRole('textbox', { name: 'Business name' }), 'Vale & Sons\n');
  // The tick comes from the business type chosen in the sign-up, so callers must have picked
  // Barbershop there.
  await expect(page.getByRole('checkbox', { name: 'Barbershop' })).toBeChecked();
  await pressByKeys(button(page, 'Continue'));
  await tabTo(page.getByRole('radio', { name: 'It’s just me' }));
  await page.keyboard.press('Space');
  await expectUsable(page);
  await pressByKeys(button(page, 'Continue'));
  await typeByKeys(page.getByLabel('Where’s your business located?'), '112 spring');
  // The suggestions have to be there before the arrow key is pressed, or it would have nothing to
  // move to.
  await expect(page.getByRole('option', { name: /112 Spring Street/ })).toBeVisible();
  await page.keyboard.press('ArrowDown');
  await page.keyboard.press('Enter');
  await tabTo(page.getByRole('button', { name: /Location on the map/ }));
  await page.keyboard.press('ArrowRight');
  await expectUsable(page);
  // Each round leaves a step and names the one that must follow: the first Continue leaves the
  // location, the last arrives at the end of the setup.
  for (const title of [
    'What software do you use today?',
    'How did you hear about Quorvel?',
    'You’re all set',
  ]) {
    await pressByKeys(button(page, 'Continue'));
    await expect(heading(page, title)).toBeVisible();
  }
  await pressByKeys(button(page, 'Go to calendar'));
}

test('a newcomer from the United States opens a business, by keyboard alone', async ({ page, world }) => {
  world.expectFailure('403 POST /api/verification-email-verify-requests');
  await page.goto('/users/sign-in');
  await typeByKeys(emailField(page), 'robin@mail.example\n');
  await expect(page.getByLabel('First name')).toBeFocused();
  await page.keyboard.type('Robin');
  await typeByKeys(page.getByLabel('Last name'), 'Vale');
  // The consent is not offered until the number with +1 below makes the United States the country.
  await expect(consent(page)).toHaveCount(0);
  await typeByKeys(numberField(page), '+1 212 555 0188');
  await typeByKeys(passwordField(page), 'scissors42');
  await typeByKeys(page.getByLabel('Business type'), 'Barber');
  await tabTo(consent(page));
  await page.keyboard.press('Space');
  await expectUsable(page);
  await pressByKeys(button(page, 'Create account'));

  await expect(heading(page, 'Verify your mobile number')).toBeVisible();
  await expect(numberField(page)).toBeFocused();
  await expectUsable(page);
  // The number was carried over from the form, so Enter alone asks for the code.
  await page.keyboard.press('Enter');
  await expect(codeField(page)).toBeFocused();
  await expectUsable(page);
  await page.keyboard.type(await latestCode(world));
  await setUpByKeys(page);
  await expect(page).toHaveURL(/\/calendar/);
  await expect(page.getByRole('main').getByText('Robin Vale').first()).toBeVisible();
  // Requests made through page.request share the page's cookies, so the sandbox answers for the
  // business that was just opened.
  const provider = await page.request.get(`${SANDBOX}/api/provider`);
  expect((await provider.json()).data.attributes).toMatchObject({
    'country-code': 'US',
    'currency-code': 'USD',
    'time-zone': 'America/New_York',
  });
  expect((await posts(world, 'register-requests'))[0]!.body).toMatchObject({
    data: { attributes: { onboardingSmsConsent: true } },
  });

  // The link is opened twice: the first visit confirms the address, the second gets the announced
  // 403 and is told so kindly. The bare address after that sends nothing, which is why two
  // requests are counted at the end.
  const link = await latestLink(world);
  await page.goto(link);
  await expect(page.getByText('Your email address is confirmed')).toBeVisible();
  await page.goto(link);
  await expect(page.getByText('Email address is already verified')).toBeVisible();
  await expect(page).toHaveURL(/\/calendar/);
  await page.goto('/verifications/email');
  await expect(page).toHaveURL(/\/calendar/);
  expect(await posts(world, 'verification-email')).toHaveLength(2);
});

// In the second case the page gets no answer and cannot know whether the business was created. The
// retry must come out at one business either way.
for (const [mishap, rule] of [
  ['fails', { status: 500 }],
  ['loses its answer', { lost: true }],
] as const) {
  test(`when the registration ${mishap}, the retry ends with one account and one business`, async ({
    page,
    world,
  }) => {
    world.expectFailure('422 POST /api/external-identity-register-requests/provider');
    await fillForm(page, 'robin#vale@mail.example');
    await button(page, 'Create account').click();
    await expect(emailField(page)).toHaveAccessibleDescription('Email contains unsupported characters');
    await emailField(page).fill('robin@mail.example');

    // The rule is set only after the address was refused and corrected, so that it meets the
    // registration of the business.
    await world.rule({ method: 'POST', address: 'provider-registration-requests', ...rule });
    await button(page, 'Create account').click();
    await expect(page.getByRole('alert')).toContainText('your business couldn’t be set up');
    await expect(page.getByLabel('First name')).toHaveValue('Robin');
    await expect(passwordField(page)).toHaveValue('scissors42');
    await button(page, 'Try again').click();
    await button(page, 'Skip for now').click();
    await expect(heading(page, 'What’s your business name?')).toBeVisible();
    expect(await newcomers(world)).toEqual([1, 1]);
    const registrations = await posts(world, 'register-requests');
    // The two are the refused address and the corrected one. Had the retry registered the account
    // once more, there would be three; it repeats only the part for the business.
    expect(registrations).toHaveLength(2);
    expect(registrations[1]!.body).toMatchObject({
      data: { attributes: { currencyCode: 'GBP', timeZone: 'Europe/London' } },
    });
  });
}

test('an account whose answer was lost goes on, and without a business is offered one', async ({
  page,
  world,
}) => {
  world.expectFailure('422 POST /api/external-identity-register-requests/provider');
  await fillForm(page, 'mei@fern-and-fold.example');
  await button(page, 'Edit country, currency and time zone').click();
  await page.getByLabel('Country', { exact: true }).selectOption('Czechia');
  await numberField(page).fill('+1 212 555 0188');
  // A country chosen by hand stands: the American number neither changes the currency nor brings
  // up the consent.
  await expect(page.getByLabel('Currency')).toHaveValue('CZK');
  await expect(consent(page)).toHaveCount(0);
  await button(page, 'Create account').click();
  await expect(emailField(page)).toHaveAccessibleDescription(/already been invited/);
  await expectUsable(page);

  await emailField(page).fill('robin@mail.example');
  // Together the two rules leave an account without a business: the answer about the account gets
  // lost, and the request for the business fails.
  await world.rule({ method: 'POST', address: 'register-requests', lost: true });
  await world.rule({ method: 'POST', address: 'provider-registration-requests', status: 500 });
  await button(page, 'Create account').click();
  await expect(button(page, 'Try again')).toBeVisible();
  await page.goto('/mobile-verification');
  await button(page, 'Skip for now').click();
  // Without a business there is no calendar to go on to, so skipping leads to the choice of the
  // account type.
  await expect(page).toHaveURL('/account-type');
  await page.goto('/calendar');
  await pressByKeys(button(page, 'Sign out'));
  await expect(emailField(page)).toBeVisible();

  // The address was never confirmed, so who reads there needs the phone from the sign-up, too.
  await world.control('magic-link', { email: 'robin@mail.example' });
  await openMagicLink(page, await latestLink(world));
  await expect(heading(page, 'Enter your code')).toBeVisible();
  // The digits are the end of the number given in the sign-up, which proves that the code goes to
  // that phone.
  await expect(page.getByRole('main')).toContainText('•••• 0188');
  await page.goto('/users/sign-in');
  await emailField(page).fill('robin@mail.example');
  await emailField(page).press('Enter');
  await passwordField(page).fill('scissors42');
  await passwordField(page).press('Enter');
  await expect(heading(page, 'Set up your business')).toBeVisible();
  await expectUsable(page);
  await pressByKeys(button(page, 'Create a business'));
  await expect(heading(page, 'What’s your business name?')).toBeVisible();
  // The failed attempt left no business behind, so the one just created is the only one.
  expect(await newcomers(world)).toEqual([1, 1]);
});

test('who notices the wrong country at the address creates a business in the right one', async ({
  page,
  world,
}) => {
  await fillForm(page, 'robin@mail.example');
  await button(page, 'Create account').click();
  await button(page, 'Skip for now').click();
  await expect(heading(page, 'What’s your business name?')).toBeVisible();
  await page.goto('/user-account/workspaces');
  await page.getByRole('link', { name: 'Create a business' }).click();
  await expectUsable(page);
  await page.getByLabel('Country', { exact: true }).selectOption('Portugal');
  await expect(page.getByLabel('Currency')).toHaveValue('EUR');
  await button(page, 'Create a business').click();
  await expect(heading(page, 'What’s your business name?')).toBeVisible();
  // The provider is the business that the session is in now, so this also shows that the page
  // moved over to the new one.
  const provider = await page.request.get(`${SANDBOX}/api/provider`);
  expect((await provider.json()).data.attributes).toMatchObject({
    'country-code': 'PT',
    'currency-code': 'EUR',
  });
  // One person with two businesses: the one for the wrong country is kept beside the new one.
  expect(await newcomers(world)).toEqual([1, 2]);
});

test('Back goes one step back, and what was typed is there again', async ({ page, world }) => {
  world.expectFailure('422 POST /api/external-identity-register-requests/provider');
  await fillForm(page, 'sofia@fern-and-fold.example');
  await button(page, 'Create account').click();
  await expect(heading(page, 'You already have an account')).toBeVisible();
  await page.goBack();
  await expect(passwordField(page)).toHaveValue('scissors42');
  // Leaving by the browser and by the page's own button must have the same effect. The ways are
  // functions, so that each is taken only in its own round.
  for (const leave of [() => page.goBack(), () => button(page, 'Back').click()]) {
    await leave();
    await expect(heading(page, 'Sign in')).toBeVisible();
    await button(page, 'Create an account').click();
    await expect(emailField(page)).toHaveValue('sofia@fern-and-fold.example');
    await expect(page.getByLabel('Last name')).toHaveValue('Vale');
    await expect(passwordField(page)).toHaveValue('scissors42');
    await expect(page.getByLabel('Business type')).toHaveText(/Barbershop/);
  }
  await page.goBack();
  // The address typed last replaces the one from before, while the rest of the form is kept.
  await typeByKeys(emailField(page), 'robin@mail.example\n');
  await expect(page.getByLabel('First name')).toHaveValue('Robin');
  await expect(emailField(page)).toHaveValue('robin@mail.example');
  // A reload ends this: the page opens at the sign-in and not at the half-filled form.
  await page.reload();
  await expect(heading(page, 'Sign in')).toBeVisible();
});

test('an unknown Google account signs up without a password', async ({ page, world }) => {
  await page.goto('/users/sign-in');
  await (await openGoogle(page)).getByRole('link', { name: 'Robin Vale' }).click();
  // Google has given the names, so the focus goes straight to the number, the first thing still
  // missing.
  await expect(numberField(page)).toBeFocused();
  await page.keyboard.type('7911 123456');
  await expect(passwordField(page)).toHaveCount(0);
  await page.getByLabel('Business type').selectOption('Spa');
  await expectUsable(page);
  await button(page, 'Create account').click();
  await expect(heading(page, 'Verify your mobile number')).toBeVisible();
  expect(await newcomers(world)).toEqual([1, 1]);
});

test('a registration token begins the sign-up that it stands for, and an old one the sign-in', async ({
  page,
  world,
}) => {
  await page.goto('/users/sign-in?registration_token=old');
  await expect(page.getByText('This sign-up link no longer works.')).toBeVisible();
  // The request is awaited before the window opens, so that it cannot slip by. Its token stands
  // for Robin's Google account and serves as the registration token below.
  const asked = page.waitForRequest(/external-identity-profile-requests/);
  await (await openGoogle(page)).getByRole('link', { name: 'Robin Vale' }).click();
  const { data } = (await asked).postDataJSON() as { data: { attributes: { token: string } } };
  await expect(numberField(page)).toBeFocused();

  // A full navigation drops the form that was open, so what follows has only the token in the
  // address to start from.
  await page.goto(`/users/sign-in?registration_token=${data.attributes.token}`);
  await numberField(page).fill('7911 123456');
  // Once the sign-up has begun, the token has to be gone from the address.
  await expect(page).not.toHaveURL(/registration_token/);
  await page.getByLabel('Business type').selectOption('Spa');
  await button(page, 'Create account').click();
  await expect(heading(page, 'Verify your mobile number')).toBeVisible();
  expect(await newcomers(world)).toEqual([1, 1]);
});

test("a sign-up with Sofia's address is merged once Google confirms it", async ({ page, world }) => {
  world.expectFailure('422 POST /api/external-identity-register-requests/provider');
  world.expectFailure('422 POST /api/external-identity-merge-requests');
  await fillForm(page, 'sofia@fern-and-fold.example');
  await button(page, 'Create account').click();
  await expect(page.getByRole('button', { name: /Continue with/ })).toHaveText(['Continue with Google']);
  await expectUsable(page);
  // Robin's Google account does not belong to this address, so the merge is refused with the
  // announced 422, and the page must allow another try.
  await (await openGoogle(page)).getByRole('link', { name: 'Robin Vale' }).click();
  await expect(page.getByText('Could not confirm merging accounts.')).toBeVisible();
  // The window is opened by keyboard here, which openGoogle does not do; the wait still has to
  // start together with the key press.
  const [popup] = await Promise.all([
    page.waitForEvent('popup'),
    pressByKeys(button(page, 'Continue with Google')),
  ]);
  await popup.getByRole('link', { name: 'Sofia Reis' }).click();
  await expect(page.getByText('Your accounts have been merged')).toBeVisible();
  await pressByKeys(button(page, 'Continue'));
  await expect(page.getByRole('main').getByText('Sofia Reis').first()).toBeVisible();
  // Neither a person nor a business named Robin Vale remains, since the sign-up went into Sofia's
  // account.
  expect(await newcomers(world)).toEqual([0, 0]);
});

test.describe('the mobile verification', () => {
  test.use({ person: 'stylist' });

  test('is skipped to a safe place, even when the request fails', async ({ page, world }) => {
    const visited: string[] = [];
    // Paths are recorded as they pass, because '/' is only a stop on the way to the calendar and
    // would be gone when checked afterwards.
    page.on('framenavigated', (frame) => visited.push(new URL(frame.url()).pathname));
    for (const fails of [false, true]) {
      if (fails) await world.rule({ method: 'POST', address: 'skip-requests', status: 500 });
      // The value begins with a slash like a path of the app, but browsers read two slashes as the
      // start of another host. It has to be dropped in favour of '/'.
      await page.goto('/mobile-verification?redirectTo=//evil.test/x');
      await pressByKeys(button(page, 'Skip for now'));
      await expect(page).toHaveURL(/\/calendar/);
      // splice(0) returns the recorded paths and empties the list, so the second round cannot pass
      // on a visit from the first.
      expect(visited.splice(0)).toContain('/');
    }
    await page.goto('/mobile-verification?redirectTo=/clients/list');
    await button(page, 'Skip for now').click();
    await expect(page).toHaveURL(/\/clients\/list/);
  });

  test('waits for the next attempt, unless it is required', async ({ page, world }) => {
    world.expectFailure('422 POST /api/mobile-confirmation-request');
    await world.control('mobile-verification', { person: 'stylist', status: 'ASKED', wait: 'PT1M' });
    // While the wait lasts, the steps entered directly by address all have to end on the same
    // page.
    for (const step of ['', '/code', '/failure', '/not-available']) {
      await page.goto(`/mobile-verification${step}`);
      await expect(page.getByText('try again later.')).toBeVisible();
      await expect(page).toHaveURL('/mobile-verification/not-available');
    }
    await expectUsable(page);
    await pressByKeys(button(page, 'Continue'));
    await expect(page).toHaveURL(/\/calendar/);

    // The wait is the same as before, but for a required verification a code can be sent all the
    // same.
    await world.control('mobile-verification', { person: 'stylist', status: 'REQUIRED', wait: 'PT1M' });
    await page.goto('/mobile-verification/not-available');
    await button(page, 'Send code').click();
    // Looping over the text gives one digit at a time: 000001 to 000004 are refused in place, and
    // the fifth wrong code, 000005, leads to the failure page.
    for (const digit of '1234') {
      await codeField(page).fill(`00000${digit}`);
      await expect(codeField(page)).toHaveAccessibleDescription('This code is incorrect.');
    }
    await codeField(page).fill('000005');
    await expect(page).toHaveURL('/mobile-verification/failure');
    await pressByKeys(button(page, 'Continue'));
    await expect(page).toHaveURL(/\/calendar/);
  });
});

test('country, currency and time zone are chosen by keyboard', async ({ page }) => {
  const choice = (name: string) => page.getByRole('combobox', { name, exact: true });
  await fillForm(page, 'robin@mail.example');
  await pressByKeys(button(page, 'Edit country, currency and time zone'));
  await expect(choice('Country')).toBeFocused();
  await page.keyboard.type('Portugal');
  // The currency follows the country until it is chosen by itself; the GBP picked next has to last
  // to the end, beside Portugal as the country.
  await expect(choice('Currency')).toHaveValue('EUR');
  await typeByKeys(choice('Currency'), 'GBP');
  await tabTo(choice('Time zone'));
  // The proposal is read before the arrow key, so that the check can tell a real change from the
  // value that was there already.
  const proposed = await choice('Time zone').inputValue();
  await page.keyboard.press('ArrowDown');
  await expect(choice('Time zone')).not.toHaveValue(proposed);
  await expectUsable(page);
  await pressByKeys(button(page, 'Create account'));
  await expect(heading(page, 'Verify your mobile number')).toBeVisible();
  const provider = await page.request.get(`${SANDBOX}/api/provider`);
  expect((await provider.json()).data.attributes).toMatchObject({
    'country-code': 'PT',
    'currency-code': 'GBP',
  });
});
