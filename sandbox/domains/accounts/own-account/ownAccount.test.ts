/*
 * Plays whole stories about a person's own account through the same requests that a client sends:
 * changing an address or a number, and deleting the account. Each test opens a world with
 * `openAccount` and reads codes and links from that world's outbox. `control('session')` changes
 * who is signed in halfway, so the order of the steps is part of what is tested. Many steps also
 * check that the old way in is closed, not just that the new one works.
 */
import { expect, test } from 'vitest';
import { openWorld, origin } from '#sandbox/openWorld.ts';
import { ACCOUNT_ERRORS, SIGN_UP_ERRORS } from '#src/accounts/wire.ts';

const AMARA = 'amara@fern-and-fold.example';

const PNG = Buffer.from(
  'iVBORw0KGgoAAAANSUhEUgAAAAEAAAABCAYAAAAfFcSJAAAADUlEQVR42mNk+M9QDwADhgGAWjR9awAAAABJRU5ErkJggg==',
  'base64',
);

/**
 * Opens a world, signs this person in and adds the helpers to it. They all act for whoever is
 * signed in at the time of the call, not for the person named here.
 */
async function openAccount(person: string) {
  const world = await openWorld();
  const { ask, control, query } = world;
  await control('session', { person });
  // Gives back the bare response, also for a refusal, so a test that needs success has to check
  // it.
  const send = (type: string, attributes: object) =>
    ask(`/api/${type}`, { method: 'POST', body: { data: { attributes } } });
  // The newest message to anybody. Call it right after the step that sends one, before another
  // follows.
  const lastMessage = async () => ((await control('outbox')) as { to: string; text: string }[]).at(-1)!;
  const details = async () => (await (await ask('/api/user-account-profile-details')).json()).data;

  // Sends the request twice. The first time it has to be refused with a token for the second
  // factor; the code from the SMS is then submitted for that token, and the same attributes go out
  // again with it. If no second factor is demanded, reading the token throws, so each use also
  // tests that demand.
  async function sendWithCode(type: string, attributes: object) {
    const { errors } = await (await send(type, attributes)).json();
    const token = errors[0].meta['2fa-required']['two-factor-run-token'];
    await query(`mutation { Auth_sendTwoFactorCode(input: { token: "${token}", channel: SMS }) { status } }`);
    // The code is the first word of the message.
    const [code] = (await lastMessage()).text.split(' ');
    await query(
      `mutation { Auth_submitTwoFactorCode(input: { token: "${token}", code: "${code}" }) { status } }`,
    );
    expect((await send(type, { ...attributes, twoFactorRunToken: token })).ok).toBe(true);
  }
  return { ...world, send, sendWithCode, lastMessage, details };
}

test('no other request changes an address or a number past the second factor', async () => {
  const { send, details } = await openAccount('stylist');
  const before = await details();
  // This request has no business with an email address. Its answer doesn't matter; the comparison
  // at the end shows whether the address got through.
  await send('language-update-requests', { localeCode: 'en-US', email: 'eve@mail.example' });
  // Refused because the stylist's number is already confirmed, and this isn't the same one.
  expect((await send('mobile-verifications-request', { mobileNumber: '+44 7700 900999' })).status).toBe(403);
  expect(await details()).toEqual(before);
});

test('a new address counts once its reader is signed in to the account; the old one is told, and its links end', async () => {
  const { control, send, sendWithCode, details } = await openAccount('stylist');
  const sentTo = async (address: string) =>
    ((await control('outbox')) as { to: string; text: string }[]).findLast(({ to }) => to === address)!.text;
  const emailNow = async () => (await details()).attributes.email;
  // Asked for before the address changes, so that there is an open link whose end can be tested
  // last.
  await send('send-reset-password-instructions-requests', { email: AMARA });
  const [, resetPasswordToken] = /reset_password_token=([\w-]+)/.exec(await sentTo(AMARA))!;
  // The first change is a mistake, which the second replaces. The link to the mistyped address
  // should end with that.
  await sendWithCode('profile-update-requests', { email: 'mistyped@mail.example' });
  await sendWithCode('profile-update-requests', { email: 'new@mail.example' });
  expect(await sentTo(AMARA)).toContain(
    'Once new@mail.example has been confirmed, it will replace this email address',
  );

  // Gives the error code for a refused form and the status for everything else, so one value can
  // be compared in each case. It takes the latest link to that address.
  async function confirm(email = 'new@mail.example') {
    const [, verificationToken] = /verification_token=([\w-]+)/.exec(await sentTo(email))!;
    const answer = await send('verification-email-verify-requests', { verificationToken });
    return answer.status === 422 ? (await answer.json()).errors[0].code : answer.status;
  }
  // The same link is tried by nobody, by a colleague and at last by its owner. That it still works
  // then shows that the refusals haven't spent it.
  await control('session', { person: null });
  expect(await confirm()).toBe(401);
  await control('session', { person: 'trainee' });
  expect(await confirm()).toBe(ACCOUNT_ERRORS.NOT_YOUR_LINK);
  await control('session', { person: 'stylist' });
  // INVALID_TOKEN shows that this link has ended. An open link to another address would give
  // NOT_YOUR_LINK.
  expect(await confirm('mistyped@mail.example')).toBe(SIGN_UP_ERRORS.INVALID_TOKEN);
  expect(await emailNow()).toBe(AMARA);
  expect(await confirm()).toBe(204);
  expect(await emailNow()).toBe('new@mail.example');
  const reset = { resetPasswordToken, password: 'taken-over-1', passwordConfirmation: 'taken-over-1' };
  // The token is checked before the passwords, so this 422 comes from the ended link.
  expect((await send('reset-password-requests', reset)).status).toBe(422);
});

test('once a new number is confirmed, a code that went to the former one opens nothing', async () => {
  const { name, send, sendWithCode, lastMessage, details } = await openAccount('stylist');
  const codeSent = async () => (await lastMessage()).text.slice(0, 6);
  // A second visitor to the same world, by its name, with a session of its own. The stylist stays
  // signed in while the phone is signed out.
  const phone = await openWorld(undefined, name);
  await phone.control('session', { person: null });
  const former = (await details()).attributes['mobile-number'];
  const { data } = await phone.query(
    `mutation { requestOtp(input: { mobileNumber: "${former}" }) { flowId } }`,
  );
  // Read at once, because later messages push this one from the end of the outbox. The code stays
  // unused until the number has changed.
  const attributes = { flowId: data.requestOtp.flowId, code: await codeSent() };

  const mobileNumber = '+44 7700 900888';
  await sendWithCode('profile-update-requests', { mobileNumber });
  // The former number is told about the new one, before that has been confirmed.
  expect(await lastMessage()).toMatchObject({ to: former, text: expect.stringContaining(mobileNumber) });
  // No second factor this time: the profile update has already made this the number to confirm.
  await send('mobile-verifications-request', { mobileNumber });
  expect((await send('mobile-confirmation-request', { verificationCode: await codeSent() })).ok).toBe(true);
  expect((await details()).attributes['mobile-number']).toBe(mobileNumber);
  const body = { data: { attributes } };
  // The flow and the code were good when they were sent. Confirming the new number has ended them.
  expect((await phone.ask('/api/otp-sign-in-requests', { method: 'POST', body })).ok).toBe(false);
});

test('a number that was given to somebody new signs them in, and not whoever had it before', async () => {
  const { control, query, send, lastMessage, details } = await openAccount('stylist');
  const codeSent = async () => (await lastMessage()).text.slice(0, 6);
  // Read while the stylist is still signed in. The new account then claims exactly this number.
  const mobileNumber = (await details()).attributes['mobile-number'];
  await control('session', { person: null });
  await send('external-identity-register-requests/user-account', {
    email: 'new@mail.example',
    password: 'Correct-horse-9',
    firstName: 'Noor',
    countryCode: 'GB',
    currencyCode: 'GBP',
    timeZone: 'Europe/London',
    mobileNumber,
    termsOfServiceAccepted: true,
  });
  // The sign-up has signed the new person in, so this code is for their account.
  await send('mobile-verifications-request', { mobileNumber });
  await send('mobile-confirmation-request', { verificationCode: await codeSent() });
  // Signed out again, so that the details at the end can only come from signing in by code.
  await control('session', { person: null });
  const { data } = await query(
    `mutation { requestOtp(input: { mobileNumber: "${mobileNumber}" }) { flowId } }`,
  );
  await send('otp-sign-in-requests', { flowId: data.requestOtp.flowId, code: await codeSent() });
  expect((await details()).attributes.email).toBe('new@mail.example');
});

test("after a deletion, a team member's first PIN doesn't overwrite somebody's account", async () => {
  const { ask, control, query, sendWithCode, details } = await openAccount('stylist');
  const { id: deletedId } = await details();
  await sendWithCode('user-account-delete-requests', {
    email: AMARA,
    password: 'amara-demo',
    deleteReason: 'other',
  });
  // Takes the mail addresses from the sandbox's own page, where each stands before a line break.
  const people = async () => (await (await ask('/__sandbox/')).text()).match(/[\w.]+@[\w.-]+<br>/g)!;
  const before = await people();

  // The owner turns on PINs for the whole team, including the employee whose account has just been
  // deleted.
  await control('session', { person: 'owner' });
  await query(`mutation { Auth_pinSwitchingWorkspaceConfigurationUpdate(
    input: { enabled: true, selector: { allEmployeesSelected: true } }) { __typename } }`);
  const pins = (await control('pins')) as { name: string }[];
  const body = pins.find(({ name }) => name.startsWith('Amara'));
  await ask('/api/pin-switching-session/unlock', { method: 'POST', body });
  // The PIN opens an account with another id, so the deleted one hasn't come back.
  expect((await details()).id).not.toBe(deletedId);
  // Further addresses may appear, but none of those from before may be missing.
  expect(await people()).toEqual(expect.arrayContaining(before));
});

test('the picture of a deleted account is gone, also for who knows its address', async () => {
  const { name: world, ask, query, sendWithCode } = await openAccount('stylist');
  const { data } = await query(
    'mutation { upload: ProfessionalProfiles_professionalProfileUploadPrepare { id policy } }',
  );
  const { id, policy } = data.upload;
  const form = new FormData();
  for (const [name, value] of Object.entries({ key: id, policy, file: new File([PNG], 'cut.png') }))
    form.set(name, value as string | File);
  // Response turns the form into bytes and names their boundary in the content type. Header and
  // body have to come from the same one, or the parts can't be told apart.
  const sent = new Response(form);
  await fetch(`${origin}/storage?sandbox-world=${world}`, {
    method: 'POST',
    headers: { 'Content-Type': sent.headers.get('content-type')! },
    body: await sent.arrayBuffer(),
  });
  await query(
    `mutation { ProfessionalProfiles_professionalProfileUpdate(input: { avatarUploadId: "${id}" }) { id } }`,
  );
  const open = async () => (await ask(`/storage/${id}`)).status;
  // Shows that the picture could be opened at first; otherwise the 404 below would prove nothing.
  expect(await open()).toBe(200);
  await sendWithCode('user-account-delete-requests', {
    email: AMARA,
    password: 'amara-demo',
    deleteReason: 'other',
  });
  expect(await open()).toBe(404);
});

test('what was in the wallet of a deleted account is paid out with the next pay run', async () => {
  const { ask, control, query, send, sendWithCode } = await openAccount('owner');
  // Adds up the totals of all pay run items. They arrive as strings, so without Number they would
  // be joined, not added.
  const sumOwed = async () => {
    const { data } = await query(
      '{ payRunItems(input: {}) { amounts { total } } }',
      '/services/payruns/graphql',
    );
    const amounts: { total: string }[] = data.payRunItems.flatMap(
      (item: { amounts: object[] }) => item.amounts,
    );
    return amounts.reduce((sum, { total }) => sum + Number(total), 0);
  };
  // Taken while the owner is signed in and before the deletion, as the starting point for the sum
  // at the end.
  const before = await sumOwed();
  const credentials = { email: 'jun@fern-and-fold.example', password: 'jun-demo' };
  await control('session', { person: null });
  expect((await send('sign-in-requests', credentials)).ok).toBe(true);
  const { data: dependents } = await (await ask('/api/dependents/own-account')).json();
  // The order is fixed here because the last line reads the wallet's money from the second entry.
  expect(dependents.map(({ id }: { id: string }) => id)).toEqual(['STAYING_APPOINTMENTS', 'WALLET_MONEY']);
  await sendWithCode('user-account-delete-requests', { ...credentials, deleteReason: 'other' });
  await control('session', { person: 'owner' });
  // Sums of decimals can be off by a tiny fraction. Two digits allow a difference of less than
  // 0.005.
  expect(await sumOwed()).toBeCloseTo(before + Number(dependents[1].attributes.money.amount), 2);
});
