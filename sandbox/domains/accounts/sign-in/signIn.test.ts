/*
 * Tries out, over HTTP, what happens to somebody who guesses passwords, floods a mailbox or holds
 * an old cookie. The tests begin with a browser in which the owner has signed in once. A stranger
 * is a second browser in the same world, opened with the first one's name. Waiting is done by
 * moving the world's clock, so the order of guesses and clock steps is what is being tested.
 */
import { expect, test } from 'vitest';
import { openWorld } from '#sandbox/openWorld.ts';

const email = 'priya@fern-and-fold.example';
const password = 'priya-demo';

/** The owner has signed in on her own computer. */
async function openSalon() {
  const own = await openWorld();
  // Gives back a single word to compare, either "signed in" or the code of the first error. The
  // address is always the owner's.
  const tried = async (browser: typeof own, typed: string) => {
    const body = { data: { attributes: { email, password: typed } } };
    const answer = await browser.ask('/api/sign-in-requests', { method: 'POST', body });
    return answer.ok ? 'signed in' : (await answer.json()).errors[0].code;
  };
  expect(await tried(own, password)).toBe('signed in');
  return { own, tried };
}

test('whoever guesses a password waits ever longer, but nobody keeps the person out of their own browser', async () => {
  const { own, tried } = await openSalon();
  const stranger = await openWorld(undefined, own.name);
  await stranger.ask('/api/session');
  for (let guess = 0; guess < 10; guess++)
    expect(await tried(stranger, `guess ${guess}`)).toBe('invalid-credentials');
  // The password is right this time, and is refused all the same: the pause is checked first.
  expect(await tried(stranger, password)).toBe('too-many-attempts');
  // The owner's browser isn't held up by the stranger's ten guesses.
  expect(await tried(own, password)).toBe('signed in');

  // These fall into the pause and don't lengthen it. Otherwise, the try after 61 seconds would
  // still be told to wait.
  for (let guess = 0; guess < 10; guess++) await tried(stranger, 'again');
  await own.control('clock', { advance: 'PT61S' });
  expect(await tried(stranger, 'again')).toBe('invalid-credentials');
  await own.control('clock', { advance: 'PT61S' });
  // The wrong guess after the first pause began a longer one. It still holds after 61 seconds and
  // is over after 122.
  expect(await tried(stranger, password)).toBe('too-many-attempts');
  await own.control('clock', { advance: 'PT61S' });
  expect(await tried(stranger, password)).toBe('signed in');
});

test('at the salon’s tablet, nobody guesses the password of whoever has used it for ever, also between sign-ins of their own', async () => {
  const { own, tried } = await openSalon();
  const colleague = { email: 'amara@fern-and-fold.example', password: 'amara-demo' };
  const guess = async () => {
    const body = { data: { attributes: colleague } };
    // A colleague signs in before every guess. If her sign-in cleared the counts of the whole
    // browser, the guesses at the owner's password would never add up to a pause.
    expect((await own.ask('/api/sign-in-requests', { method: 'POST', body })).ok).toBe(true);
    return tried(own, 'guess');
  };
  for (let count = 0; count < 10; count++) expect(await guess()).toBe('invalid-credentials');
  // The colleague's own sign-in inside `guess` still has to succeed, so the pause holds for the
  // owner's account and not for the tablet.
  expect(await guess()).toBe('too-many-attempts');
  await own.control('clock', { advance: 'PT61S' });
  expect(await tried(own, password)).toBe('signed in');
  // The owner's sign-in has cleared her count, so this is a first wrong guess again and not the
  // eleventh.
  expect(await guess()).toBe('invalid-credentials');
});

test('whoever asks for links to somebody’s mailbox all the time neither floods it nor ends the latest one', async () => {
  const { own } = await openSalon();
  const send = (path: string, attributes: object) =>
    own.ask(`/api/${path}`, { method: 'POST', body: { data: { attributes } } });
  for (let count = 0; count < 20; count++) await send('send-reset-password-instructions-requests', { email });
  const mails = (await own.control('outbox')).filter(({ to }: { to: string }) => to === email);
  expect(mails).toHaveLength(5);
  // The token of the last mail that went out has to work after all twenty requests, though fifteen
  // of them sent nothing.
  const [, resetPasswordToken] = /password_token=([\w-]+)/.exec(mails.at(-1).text)!;
  const details = { resetPasswordToken, password: 'a-new-one-1', passwordConfirmation: 'a-new-one-1' };
  expect((await send('reset-password-requests', details)).ok).toBe(true);
  const stranger = await openWorld(undefined, own.name);
  await stranger.control('session', { person: 'stylist' });
  const resend = () =>
    stranger.ask('/api/user-email-verification-send-token-requests', { method: 'POST', body: { data: {} } });
  for (let count = 0; count < 5; count++) expect((await resend()).ok).toBe(true);
  // Five mails to confirm an address are sent, and the sixth request is refused openly. The
  // requests for a new password above don't tell that they were ignored.
  expect((await resend()).status).toBe(429);

  // It has been used, so she can ask for another.
  await send('send-reset-password-instructions-requests', { email });
  // The new mail must bring another token than the one that has been used.
  expect((await own.control('outbox')).at(-1).text).not.toContain(resetPasswordToken);
});

test('whoever knows the cookie from before a sign-in gets nothing of it', async () => {
  const { own, tried } = await openSalon();
  let cookie = '';
  const keep = (answer: Response) => {
    // Keeps the "name=value" part before the first semicolon. An answer without a cookie leaves
    // the earlier one in place.
    cookie = answer.headers.get('set-cookie')?.split(';')[0] ?? cookie;
  };
  await own.ask('/api/session', { method: 'DELETE' }).then(keep);
  expect(await tried(own, password)).toBe('signed in');
  const asStranger = { headers: { Cookie: `sandbox-world=${own.name}; ${cookie}` } };
  // The same request succeeds with the current cookie, which shows that the 401 below is due to
  // the old one.
  expect((await own.ask('/api/employees?__pid=5')).status).toBe(200);
  expect((await own.ask('/api/employees?__pid=5', asStranger)).status).toBe(401);
});
