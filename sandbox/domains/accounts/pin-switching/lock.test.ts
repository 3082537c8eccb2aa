/*
 * Plays through what a shared tablet gives away while PINs are in use, by sending requests to an
 * opened world and reading the status codes. Most tests start from sharedDevice, which switches
 * the PINs on and leaves the stylist signed in. A second openWorld with the same name is another
 * browser in the same world, so one can act while the other is watched. Time passes only when the
 * clock is advanced. Throughout, 423 is a locked session that still exists, 422 on unlocking a
 * refused PIN, and 401 a session that no longer counts.
 */
import { expect, test } from 'vitest';
import { openWorld } from '#sandbox/openWorld.ts';

const PAYLOAD = '{ pinSwitchingWorkspaceConfiguration { enabled } }';
const update = (input: string) =>
  `mutation { Auth_pinSwitchingWorkspaceConfigurationUpdate(input: ${input}) ${PAYLOAD} }`;

/**
 * Returns the world together with a helper for the PIN session and the PINs. The browser has then
 * seen the owner and the stylist sign in, and the stylist is the one at the device.
 */
async function sharedDevice() {
  const world = await openWorld();
  // On a device that the salon shares, somebody who may set up PINs has signed in before.
  await world.control('session', { person: 'owner' });
  await world.query(
    update(
      '{ enabled: true, selector: { allEmployeesSelected: true }, lockWhenInactive: true, lockWhenInactiveTimeout: 30 }',
    ),
  );
  await world.control('session', { person: 'stylist' });
  const post = (action: string, body = {}) =>
    world.ask(`/api/pin-switching-session/${action}`, { method: 'POST', body });
  // A copy from this moment. After a PIN has been replaced, the list has to be fetched again.
  const pins = (await world.control('pins')) as { name: string; pin: string }[];
  return { ...world, post, pins };
}

test('a locked session gets no business data over any protocol, and no heartbeat opens it', async () => {
  const { ask, query, post } = await sharedDevice();
  await post('lock');
  // The heartbeat comes after the lock on purpose: it may keep an open session alive, but not open
  // a locked one.
  await post('heartbeat');
  expect((await ask('/api/employees')).status).toBe(423);
  expect((await ask('/api/employees?__pid=5')).status).toBe(423);
  expect((await query('{ provider { name } }')).errors[0].extensions.code).toBe('LOCKED');
  // The session itself can still be asked for while locked, so what counts is that the user's name
  // isn't in the answer.
  expect(await (await ask('/api/session')).text()).not.toContain('Amara');
});

test('on a locked tablet, a private window opens nothing either, also after ten wrong PINs', async () => {
  const { name, post } = await sharedDevice();
  // The second browser joins the same world without signing in itself.
  const { ask } = await openWorld(undefined, name);
  const open = async () => (await ask('/api/employees?__pid=5')).status;
  // Without this 200 first, the 401 below would prove nothing about the lock.
  expect(await open()).toBe(200);
  await post('lock');
  expect(await open()).toBe(401);
  // Ten wrong PINs end the locked session. The window must not open again just because the lock
  // has gone with it.
  for (let guess = 0; guess < 10; guess++) await post('unlock', { pin: 'wrong' });
  expect(await open()).toBe(401);
});

test('a session locks by itself when the heartbeats stop', async () => {
  const { ask, control, post } = await sharedDevice();
  await post('heartbeat');
  await control('clock', { advance: 'PT80S' });
  // This heartbeat starts the count afresh. At the next check 160 seconds have passed in all, but
  // just 80 since the last heartbeat, so the session is still open.
  await post('heartbeat');
  await control('clock', { advance: 'PT80S' });
  expect((await ask('/api/employees')).status).toBe(200);
  // Now it is 80 + 11 = 91 seconds since the last heartbeat, and the session has locked without
  // any request to do so.
  await control('clock', { advance: 'PT11S' });
  expect((await ask('/api/employees')).status).toBe(423);
});

test('ten wrong PINs end the session, and so does a week locked', async () => {
  const guessed = await sharedDevice();
  const statuses = [];
  for (let guess = 0; guess < 10; guess++)
    statuses.push((await guessed.post('unlock', { pin: 'wrong' })).status);
  // The first nine wrong PINs are refused and the tenth ends the session.
  expect(statuses).toEqual([...Array<number>(9).fill(422), 401]);
  // Even a right PIN is of no use now, as there is no session left to unlock.
  expect((await guessed.post('unlock', guessed.pins[0])).status).toBe(401);

  const left = await sharedDevice();
  await left.post('lock');
  // Eight days, so the week is over for certain.
  await left.control('clock', { advance: 'P8D' });
  expect((await left.post('unlock', left.pins[0])).status).toBe(401);
});

test('nobody finds out a colleague’s PIN by entering their own between the guesses', async () => {
  const { ask, control, post, pins } = await sharedDevice();
  // A name that fits nobody, such as "nobody", sends a wrong PIN instead.
  const unlock = async (name: string) =>
    (await post('unlock', pins.find((one) => one.name.startsWith(name)) ?? { pin: 'wrong' })).status;
  const guessOften = async () => {
    // Twenty wrong PINs would be enough to end the session twice, but the stylist's own PIN after
    // each one keeps it going, so the answer stays 422.
    for (let guess = 0; guess < 20; guess++)
      expect([await unlock('nobody'), await unlock('Amara')]).toEqual([422, 200]);
    // The wrong ones have still been counted against the colleagues' PINs: the owner's right PIN
    // is refused, while the stylist's own goes on working.
    expect([await unlock('Priya'), await unlock('Amara')]).toEqual([422, 200]);
  };
  await guessOften();
  // After an hour has passed, the same PIN of the owner is accepted.
  await control('clock', { advance: 'PT61M' });
  expect(await unlock('Priya')).toBe(200);

  // Or until a manager signs in there.
  await control('session', { person: 'stylist' });
  await guessOften();
  // Anybody can open a business of their own.
  expect((await ask('/api/provider-registration-requests', command({}))).status).toBe(201);
  // The guesser now owns a business, but not this one. Signing in with her password must not lift
  // the block, so the owner's PIN is still refused afterwards.
  const guesser = { email: 'amara@fern-and-fold.example', password: 'amara-demo' };
  expect((await ask('/api/sign-in-requests', command(guesser))).ok).toBe(true);
  expect(await unlock('Priya')).toBe(422);
  // The manager's sign-in does lift it, without any time passing.
  const manager = { email: 'tomasz@fern-and-fold.example', password: 'tomasz-demo' };
  expect((await ask('/api/sign-in-requests', command(manager))).ok).toBe(true);
  expect(await unlock('Priya')).toBe(200);
});

test('whoever has seen the owner’s PIN doesn’t guess her password with it', async () => {
  const { query, post, pins } = await sharedDevice();
  expect(
    (
      await post(
        'unlock',
        pins.find((one) => one.name.startsWith('Priya')),
      )
    ).status,
  ).toBe(200);
  // The password is asked for before a PIN is shown, which makes this query a place to try out
  // passwords.
  const guess = async (password: string) =>
    (await query(`{ pinSwitchingPinForSelfByPassword(password: "${password}") { pin } }`)).errors[0].message;
  for (let count = 0; count < 10; count++) expect(await guess('guess')).toBe('invalid_password');
  // This is the right password. It is refused as well, so the limit holds whatever is entered
  // after ten wrong ones.
  expect(await guess('priya-demo')).toBe('too-many-attempts');
});

test("a stylist changes neither the configuration nor a colleague's PIN", async () => {
  const { query } = await sharedDevice();
  // The whole team is selected, so the exception for one's own PIN doesn't apply and the right is
  // needed.
  const forAll = (name: string) =>
    `mutation { Auth_pinSwitchingEmployeeBulk${name}(input: { selector: { allEmployeesSelected: true } }) ${PAYLOAD} }`;
  for (const text of [update('{ enabled: false }'), forAll('RegeneratePin'), forAll('SendPinEmail')])
    expect((await query(text)).errors[0].extensions.code).toBe('FORBIDDEN');
});

test("on a phone of one's own no colleague's PIN works, and wrong ones count on after signing in again", async () => {
  const { name, pins } = await sharedDevice();
  // A separate browser, where nobody but the stylist signs in, and so not a shared one.
  const phone = await openWorld(undefined, name);
  const unlock = async (firstName: string) =>
    (
      await phone.ask('/api/pin-switching-session/unlock', {
        method: 'POST',
        body: pins.find((one) => one.name.startsWith(firstName)),
      })
    ).status;
  const tries = [];
  // Five tries after each of two sign-ins. If signing in began a new count, none of the ten would
  // reach the limit.
  for (const _ of [1, 2]) {
    await phone.control('session', { person: 'stylist' });
    for (let guess = 0; guess < 5; guess++) tries.push(await unlock('Priya'));
  }
  // The PIN sent is the owner's real one, yet each try counts as wrong here. The tenth, which is
  // the fifth after the second sign-in, ends the session.
  expect(tries).toEqual([...Array<number>(9).fill(422), 401]);
  // Signing in once more opens a new session, in which the stylist's own PIN still works.
  await phone.control('session', { person: 'stylist' });
  expect(await unlock('Amara')).toBe(200);
});

/**
 * Wraps attributes in the body that the REST routes read. The tests above can use it too, as their
 * functions run after the whole module has been loaded.
 */
const command = (attributes: object, method = 'POST') => ({ method, body: { data: { attributes } } });

// Each row names the case, what happens on the phone beforehand, and how the manager's access
// ends: by being archived or by a password reset.
test.each([
  ['somebody who has left', async () => {}, 'archived'],
  [
    'somebody who has left, in the role that it opened before',
    (unlock: () => Promise<unknown>) => unlock(),
    'archived',
  ],
  [
    'a locked device after its password was reset',
    (_: unknown, lock: () => Promise<unknown>) => lock(),
    'reset',
  ],
] as const)("a colleague's PIN opens nothing for %s", async (_, prepare, end) => {
  const { name, control, ask, pins } = await sharedDevice();
  await control('session', { person: 'owner' });
  // A manager may set up PINs, so the whole team can use a browser of his.
  const phone = await openWorld(undefined, name);
  await phone.control('session', { person: 'manager' });
  const { data } = await (await phone.ask('/api/session')).json();
  // The PIN is right and active in each case, so a refusal must come from the state of the phone's
  // session.
  const unlock = async () =>
    phone.ask('/api/pin-switching-session/unlock', {
      method: 'POST',
      body: pins.find((one) => one.name.startsWith('Priya')),
    });
  // Has to run while the manager still has access, as unlocking or locking is what sets the scene.
  await prepare(unlock, () => phone.ask('/api/pin-switching-session/lock', { method: 'POST', body: {} }));
  if (end === 'archived') {
    const employeeIds = [data.relationships.employee.data.id];
    await ask('/api/employee-archive-requests', command({ employeeIds, isConfirmed: true }));
  } else {
    await ask(
      '/api/send-reset-password-instructions-requests',
      command({ email: 'tomasz@fern-and-fold.example' }),
    );
    // The token stands nowhere but in the mail, so it is read from the last one in the outbox.
    const [, resetPasswordToken] = /password_token=([\w-]+)/.exec((await control('outbox')).at(-1).text)!;
    const password = 'a-new-one-1';
    const details = { resetPasswordToken, password, passwordConfirmation: password };
    expect((await ask('/api/reset-password-requests', command(details))).ok).toBe(true);
  }
  // 401 and not 422: the PIN isn't judged at all, because the phone has no session to unlock. The
  // next line checks that no data comes through either.
  expect((await unlock()).status).toBe(401);
  expect((await phone.ask('/api/employees?__pid=5')).ok).toBe(false);
});

test('nobody who has only a PIN can be handed the business, as they could never sign in', async () => {
  const { control, query, post, pins } = await sharedDevice();
  // Signs the owner in each time, because the unlocking in between leaves somebody else at the
  // device.
  const candidates = async () => {
    await control('session', { person: 'owner' });
    const { data } = await query('{ Partners_ownershipTransferOptions { candidates { name } } }');
    return data.Partners_ownershipTransferOptions.candidates;
  };
  // The list is compared from before and after a PIN was used, as using it could otherwise turn
  // its holder into a candidate.
  const before = await candidates();
  await post(
    'unlock',
    pins.find(({ name }) => name.startsWith('Mei')),
  );
  expect(await candidates()).toEqual(before);
});

test('nobody who has only a PIN is paid into a wallet, which they could never open', async () => {
  const { ask, control, query, post, pins } = await sharedDevice();
  const mei = pins.find(({ name }) => name.startsWith('Mei'))!;
  // The PIN list holds names but no employee ids, so the id is taken from the session that her PIN
  // opens.
  await post('unlock', mei);
  const { data } = await (await ask('/api/session')).json();
  const employeeId = data.relationships.employee.data.id;
  await control('session', { person: 'owner' });

  const answer = await query(
    '{ payRunItems(input: {}) { employeeId paymentMethodAvailabilities { name value } } }',
    '/services/payruns/graphql',
  );
  const pay = answer.data.payRunItems.find((one: { employeeId: string }) => one.employeeId === employeeId);
  // The payment method is listed for her but marked as not available, so the entry itself must be
  // there.
  expect(pay.paymentMethodAvailabilities).toContainEqual({ name: 'wallet_transfer', value: false });

  const recipients = await ask('/services/wallet-transfers/transfer-recipients?walletId=location-5000001');
  const names = (await recipients.json()).data.map(
    ({ attributes }: { attributes: { name: string } }) => attributes.name,
  );
  // Somebody who can be paid has to show up, or an empty list would pass the next check.
  expect(names).toContain('Amara Osei');
  expect(names).not.toContain(mei.name);
});

test("the owner's PIN on a colleague's device opens this workspace, and neither her others nor her account", async () => {
  const { ask, query, post, pins } = await sharedDevice();
  const ownersPin = pins.find(({ name }) => name.startsWith('Priya'));
  // The second time, as after a lost answer, must not pass for her own sign-in.
  for (let time = 0; time < 2; time++) await post('unlock', ownersPin);
  // The status alone says that this workspace is open. The two checks after it make sure that her
  // other one appears neither in the list nor in the session.
  expect((await ask('/api/employees?__pid=5')).status).toBe(200);
  expect((await query('{ workspaces { id } }')).data.workspaces).toEqual([{ id: '5' }]);
  expect(await (await ask('/api/session')).text()).not.toContain('Vltava');

  // The commands are sent almost empty on purpose. A 403 shows that the way of signing in is
  // checked before the contents; a complaint about a field would fail the test.
  for (const [path, init] of [
    ['employees?__pid=7', {}],
    ['session', command({ providerId: '7' }, 'PUT')],
    ['user-account-appointment-reviews', {}],
    ['profile-update-requests', command({ firstName: 'Eve' })],
    ['external-identity-connect-requests', command({})],
    ['mobile-verifications-request', command({})],
    ['invitation-accept-requests', command({})],
    ['provider-registration-requests', command({})],
    ['ownership-transfer-requests', command({})],
    ['user-account-delete-requests', command({})],
  ] as const)
    expect((await ask(`/api/${path}`, init)).status, path).toBe(403);
  // The same over GraphQL, where the refusal is a code in the errors and not the status.
  for (const text of [
    '{ Auth_twoFactorTrustedDevices { id } }',
    'mutation { Partners_deleteCurrentWorkspace(input: { reason: "other" }) { success } }',
    'mutation { ProfessionalProfiles_professionalProfileUpdate(input: { headline: "Eve" }) { id } }',
  ])
    expect((await query(text)).errors[0].extensions.code, text).toBe('FORBIDDEN');
});

test('who signed in themselves has everything again after their own PIN', async () => {
  const { ask, control, post, pins } = await sharedDevice();
  await control('session', { person: 'owner' });
  await post('lock');
  await post(
    'unlock',
    pins.find(({ name }) => name.startsWith('Priya')),
  );
  // Workspace 7 is the one that stays closed when her PIN is used on a colleague's device. Here
  // she had signed in herself before the lock, so it opens again.
  expect((await ask('/api/employees?__pid=7')).status).toBe(200);
});

test('the log keeps no PIN, no password and no token', async () => {
  const { ask, control, post, pins } = await sharedDevice();
  await post('unlock', { pin: pins[0]!.pin });
  await ask('/api/sign-in-requests', command({ email: 'a@b.example', password: 'hunter22' }));
  await ask('/services/support-chat/refreshToken', { method: 'POST', body: { token: 'chat-42' } });
  const log = JSON.stringify(await control('log'));
  // Shows that the sign-in was logged in the first place; without it, an empty log would pass.
  expect(log).toContain('a@b.example');
  // The PIN is searched for within quotes, so the same digits inside a longer number don't count
  // as a find.
  expect(log).not.toMatch(new RegExp(`"${pins[0]!.pin}"|hunter22|chat-42`));
});

test('who has used their PIN before their invitation can still accept it', async () => {
  const { ask, control, post, pins } = await sharedDevice();
  // The order matters: the PIN is used first, and the invitation is accepted afterwards by the
  // same person.
  await post(
    'unlock',
    pins.find(({ name }) => name.startsWith('Mei')),
  );
  const { token, employeeId } = (await control('seed')).cases['valid invitation'];
  await control('session', { person: `pin-${employeeId}` });
  expect((await ask('/api/invitation-accept-requests', command({ token }))).status).toBe(204);
});

test('in client mode, only the form gets through; a PIN ends it, and no idle time adds a lock', async () => {
  const { ask, query, control, post, pins } = await sharedDevice();
  await control('session', { person: 'owner' });
  const requests = await (await ask('/services/consultation-forms/requests?status=not_completed')).json();
  // Two open forms are needed: one to hand over, and one that must stay closed meanwhile.
  const [form, other] = requests.data.map(({ id }: { id: string }) => id);
  const status = async (path: string) => (await ask(`/services/consultation-forms/${path}?__pid=5`)).status;
  expect((await post('client-mode', { formId: 'unknown' })).status).toBe(404);
  expect((await post('client-mode', { formId: form })).status).toBe(200);

  // Ten minutes without a heartbeat would lock an ordinary session, as 30 seconds are set. In
  // client mode the form still opens.
  await control('clock', { advance: 'PT10M' });
  const shown = await ask(`/services/consultation-forms/forms/${form}/edit?__pid=5`);
  expect(shown.status).toBe(200);
  // The first part demands the client's data and the second forbids the fields meant for the team.
  // The s flag lets the dot cross line breaks, so the whole text is searched.
  expect(await shown.text()).toMatch(/^(?=.*"type":"customers")(?!.*(block-note|tag-ids|referred-by))/s);
  expect(await status('signature/presign')).toBe(200);
  expect(await status(`forms/${other}/edit`)).toBe(423);
  expect(await status('requests')).toBe(423);
  // From inside client mode, nobody can switch to another form, although this one exists.
  expect((await post('client-mode', { formId: other })).status).toBe(423);
  expect((await query('{ provider { name } }')).errors[0].extensions.code).toBe('LOCKED');
  const { included } = await (await ask('/api/session')).json();
  // The session names the business, but no employee or account.
  expect(included.map(({ type }: { type: string }) => type)).toEqual(['providers']);

  // A lock on top of client mode closes even the form that was handed over.
  await post('lock');
  expect(await status(`forms/${form}/edit`)).toBe(423);
  expect((await post('unlock', pins[0])).status).toBe(200);
  // The list of requests was locked in client mode, so this 200 shows that the PIN has ended that
  // mode and not just the lock.
  expect(await status('requests')).toBe(200);
});

test('a client can send their form after the colleague who handed them the tablet was archived', async () => {
  const { name, ask, post, pins } = await sharedDevice();
  await post(
    'unlock',
    pins.find((one) => one.name.startsWith('Leila')),
  );
  const { data } = await (await ask('/api/session')).json();
  const employeeId = data.relationships.employee.data.id;
  // The owner works in a browser of her own, so the tablet keeps its session while she changes the
  // role and archives the colleague.
  const desk = await openWorld(undefined, name);
  await desk.control('session', { person: 'owner' });
  const { data: roles } = await desk.query('{ Partners_providerRoles { id employees { id } } }');
  // The roles are searched for the one that holds this employee, because the session gives her id
  // but not her role here.
  const role = roles.Partners_providerRoles.find(({ employees }: { employees: { id: string }[] }) =>
    employees.some(({ id }) => id === employeeId),
  );
  await desk.query(`mutation { Partners_updateProviderRolePermissions(input: { roleId: "${role.id}",
    permissions: [{ permission: "EDIT_CLIENT_RESPONSES", granted: true }] }) { id } }`);
  const forms = '/services/consultation-forms';
  const open = await (await desk.ask(`${forms}/requests?status=not_completed`)).json();
  const [form, other] = open.data.map(({ id }: { id: string }) => id);
  expect((await post('client-mode', { formId: form })).status).toBe(200);
  await desk.ask('/api/employee-archive-requests', command({ employeeIds: [employeeId], isConfirmed: true }));

  const read = await ask(`${forms}/forms/${form}/edit?__pid=5`);
  expect(read.status).toBe(200);
  const sent = await ask(`${forms}/v2/forms/${form}/client-responses?__pid=5`, { method: 'POST', body: {} });
  // The body is empty, so 422 is the good answer: the request has reached the check of the form,
  // where a locked session would give 423.
  expect(sent.status).toBe(422);
  // Archiving the colleague widens nothing: the other form stays locked.
  expect((await ask(`${forms}/forms/${other}/edit?__pid=5`)).status).toBe(423);
});

// Archiving must lead to the same result whether the tablet was in use or already locked.
test.each(['open', 'locked'])(
  'the salon’s %s tablet locks when its user is archived, and opens to colleagues',
  async (state) => {
    const { name, ask, post, pins } = await sharedDevice();
    const pinOf = (firstName: string) => pins.find((one) => one.name.startsWith(firstName));
    await post('unlock', pinOf('Leila'));
    const { data } = await (await ask('/api/session')).json();
    if (state === 'locked') await post('lock');

    const desk = await openWorld(undefined, name);
    await desk.control('session', { person: 'owner' });
    const employeeIds = [data.relationships.employee.data.id];
    const archived = await desk.ask(
      '/api/employee-archive-requests',
      command({ employeeIds, isConfirmed: true }),
    );
    expect(archived.status).toBe(200);

    // 423 and not 401, as the session has to survive for the colleagues. The archived user's own
    // PIN is refused, and the manager's opens the tablet.
    expect((await ask('/api/employees?__pid=5')).status).toBe(423);
    expect((await post('unlock', pinOf('Leila'))).status).toBe(422);
    expect((await post('unlock', pinOf('Tomasz'))).status).toBe(200);
    expect((await ask('/api/employees?__pid=5')).status).toBe(200);
  },
);

test.each([
  ['a PIN', 'stylist'],
  ['a PIN, where she had signed in herself', 'owner'],
])('what the owner has opened with %s closes with her PIN', async (_, signedIn) => {
  const { name, ask, control, post, pins } = await sharedDevice();
  const pinOf = (firstName: string) => pins.find((one) => one.name.startsWith(firstName));
  const open = async () => (await ask('/api/employees?__pid=5')).status;
  await control('session', { person: signedIn });
  // The lock makes sure that it is the owner's PIN that opens the device, also in the case where
  // she had signed in herself.
  await post('lock');
  await post('unlock', pinOf('Priya'));
  expect(await open()).toBe(200);

  const office = await openWorld(undefined, name);
  await office.control('session', { person: 'manager' });
  const { data } = await (await office.ask('/api/session')).json();
  const manager = data.relationships.employee.data.id;
  // Names the manager alone, which disables the PINs of everybody else, the owner's included.
  const selector = `{ allEmployeesSelected: false, employeeIds: ["${manager}"] }`;
  await office.query(update(`{ enabled: true, selector: ${selector} }`));
  // Somebody still has an active PIN, so the screen locks and waits for it.
  expect(await open()).toBe(423);
  expect((await post('unlock', pinOf('Priya'))).status).toBe(422);
  expect((await post('unlock', pinOf('Tomasz'))).status).toBe(200);
  expect(await open()).toBe(200);

  await office.query(update('{ enabled: false }'));
  // With PINs switched off, no PIN could open a locked screen any more, so the session ends
  // instead of locking.
  expect(await open()).toBe(401);
});

test('whoever gets a new PIN stays where she asked for it, and every other screen that the old one opened locks', async () => {
  const { name, ask, query, control, post, pins } = await sharedDevice();
  const priya = pins.find((one) => one.name.startsWith('Priya'));
  await post('lock');
  await post('unlock', priya);
  const seen = await openWorld(undefined, name);
  const seenStatus = async () => (await seen.ask('/api/employees?__pid=5')).status;
  const unlockSeen = async (body?: object) =>
    (await seen.ask('/api/pin-switching-session/unlock', { method: 'POST', body })).status;
  // The owner signs in first because a browser takes the PINs of the team once somebody who may
  // set up PINs has used it. The stylist then takes over, and the owner's PIN opens it.
  await seen.control('session', { person: 'owner' });
  await seen.control('session', { person: 'stylist' });
  expect([await unlockSeen(priya), await seenStatus()]).toEqual([200, 200]);

  const { data } = await (await ask('/api/session')).json();
  const selector = `{ allEmployeesSelected: false, employeeIds: ["${data.relationships.employee.data.id}"] }`;
  await query(
    `mutation { Auth_pinSwitchingEmployeeBulkRegeneratePin(input: { selector: ${selector} }) ${PAYLOAD} }`,
  );
  // The new PIN was asked for on the first screen, which stays open; the second, opened with the
  // old PIN, locks.
  expect([(await ask('/api/employees?__pid=5')).status, await seenStatus()]).toEqual([200, 423]);
  expect(await unlockSeen(priya)).toBe(422);
  // The list from sharedDevice still has the old PIN, so it is fetched anew.
  const now = (await control('pins')) as typeof pins;
  expect(await unlockSeen(now.find((one) => one.name.startsWith('Priya')))).toBe(200);
});

test('a screen that has locked by itself doesn’t open because its PIN is gone', async () => {
  const { name, ask, control, post } = await sharedDevice();
  const office = await openWorld(undefined, name);
  await control('session', { person: 'owner' });
  await post('heartbeat');
  // No request tells the screen to lock. Two minutes without a heartbeat do it, and the line below
  // makes sure of that before the PINs are switched off.
  await control('clock', { advance: 'PT2M' });
  expect((await ask('/api/employees?__pid=5')).status).toBe(423);
  await office.control('session', { person: 'manager' });
  await office.query(update('{ enabled: false }'));
  // The idle lock depends on the settings, which are now off. It has to last all the same, or
  // switching off would open a screen that nobody has unlocked.
  expect((await ask('/api/employees?__pid=5')).status).toBe(423);
});

test('whoever switches off all PINs from the shared tablet is asked for a password there', async () => {
  const { ask, query, post, pins } = await sharedDevice();
  await post(
    'unlock',
    pins.find(({ name }) => name.startsWith('Priya')),
  );
  // The change ends the very session that asks for it, and still gets its answer without an error,
  // because the session ends as the last step.
  expect((await query(update('{ enabled: false }'))).errors).toBeUndefined();
  expect((await ask('/api/employees?__pid=5')).status).toBe(401);
});
