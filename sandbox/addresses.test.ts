// Every way by which an address or number gets in. Each is mistyped, used, and corrected; then its real holder, a
// stranger, tries everything that they have been sent and could ask for.
import { expect, test } from 'vitest';
import { openWorld } from '#sandbox/openWorld.ts';

/**
 * WRONG and WRONG_NUMBER are what the stranger holds, RIGHT and RIGHT_NUMBER what Nina holds.
 * Their last digits, 0777 and 0888, differ so that masked numbers can be told apart.
 */
const WRONG = 'nnia@mail.example';
const RIGHT = 'nina@mail.example';
const WRONG_NUMBER = '+44 7700 900777';
const RIGHT_NUMBER = '+44 7700 900888';
const SIGN_UP = {
  identityProvider: 'quorvel',
  email: WRONG,
  password: 'Correct-horse-9',
  firstName: 'Nina',
  countryCode: 'GB',
  mobileNumber: WRONG_NUMBER.replaceAll(' ', ''),
  primaryBusinessTypeId: '1',
  termsOfServiceAccepted: true,
  timeZone: 'Europe/London',
  currencyCode: 'GBP',
};

/**
 * Opens a world and adds helpers that share its browser session. Each helper acts as whoever is
 * signed in at that moment, so a case has to switch the session before it changes sides.
 */
async function openSalon() {
  const world = await openWorld();
  const { ask, control, query } = world;
  // A path with a leading slash is used as it is, any other goes below /api/: "v2/employees"
  // becomes "/api/v2/employees". A refusal doesn't throw; it shows in isOk, next to the members of
  // the answer. An empty answer isn't parsed, because JSON.parse would throw on it.
  const send = async (path: string, attributes: object, method = 'POST') => {
    const address = path.startsWith('/') ? path : `/api/${path}`;
    const response = await ask(address, { method, body: { data: { attributes } } });
    const text = await response.text();
    return { isOk: response.ok, ...(text && JSON.parse(text)) };
  };
  const run = async (mutation: string) => (await query(`mutation { ${mutation} }`)).data;
  // Recipients are compared exactly, so a number must be spelled as the outbox has it. The order
  // of the outbox is kept, and callers take the newest message from the end.
  const sentTo = async (...addresses: string[]) =>
    ((await control('outbox')) as { to: string; text: string }[])
      .filter(({ to }) => addresses.includes(to))
      .map(({ text }) => text);

  // Tries a link as its page would, by path. A truthy result means that the holder got in. Paths
  // that aren't listed here are simply fetched by whatOpens.
  const openers: Record<string, (token: string, addresses: readonly string[]) => Promise<unknown>> = {
    '/users/accept-invitation': async (token) => (await send('invitation-details-requests', { token })).isOk,
    '/verifications/email': async (verificationToken) =>
      (await send('verification-email-verify-requests', { verificationToken })).isOk,
    '/users/reset-password': async (resetPasswordToken) => {
      const password = 'stranger-1';
      const details = { resetPasswordToken, password, passwordConfirmation: password };
      return (await send('reset-password-requests', details)).isOk;
    },
    '/users/sign-in': async (token, addresses) => {
      // Resolving the link may send a code, so the outbox is read again only after this.
      const { data } = await query(`mutation { resolveMagicLink(input: { token: "${token}" }) { result } }`);
      // A token that isn't accepted has no result and falls back to "sign_up", which counts as not
      // getting in.
      const { nextStep = 'sign_up', otpFlowId: flowId } = data?.resolveMagicLink?.result ?? {};
      // Being offered a new account opens nothing that exists. Apart from the step that wants a
      // code, every other step means that the link alone was enough.
      if (nextStep !== 'verify_otp') return nextStep !== 'sign_up';
      // Only codes that went to the holder's own address or number count. If none did, 000000 is
      // entered, so that the attempt is still made.
      const code =
        (await sentTo(...addresses)).findLast((text) => /^\d{6} /.test(text))?.slice(0, 6) ?? '000000';
      const { isOk } = await send('otp-sign-in-requests', { flowId, code });
      // A code that worked has signed the holder in. Without this, the next links would be tried
      // with that session and could seem open.
      await control('session', { person: null });
      return isOk;
    },
    '/users/view-pin': async (token) =>
      (await query(`{ pinSwitchingPinByToken(token: "${token}") { pin } }`)).data?.pinSwitchingPinByToken,
  };

  /** The addresses of all that somebody gets into who isn't signed in and reads what went there. */
  async function whatOpens(email: string, number: string) {
    // Whoever is signed in after the case must not help the holder. The two requests that follow
    // come before the outbox is read, so that what a stranger could ask for is tried along with
    // what was sent earlier.
    await control('session', { person: null });
    await send('send-reset-password-instructions-requests', { email });
    // Being given a flow for the number already counts as a way in; the code itself isn't entered.
    const codes = await query(`mutation { requestOtp(input: { mobileNumber: "${number}" }) { flowId } }`);
    const opened = codes.data?.requestOtp ? ['a sign-in by code'] : [];
    // The list is fetched once, so messages that are sent while links are tried add no links of
    // their own.
    for (const text of await sentTo(email, number))
      for (const [link] of text.matchAll(/http\S+/g)) {
        const { pathname, searchParams } = new URL(link);
        // Takes the first parameter whose name ends in "token", so both ?token= and ?magic_token=
        // are found. A link without one gets an empty token.
        const token = [...searchParams].find(([name]) => name.endsWith('token'))?.[1] ?? '';
        const isOpen = openers[pathname]
          ? await openers[pathname](token, [email, number])
          : (await ask(pathname)).ok;
        // Ids of 36 characters are cut out, since they differ in each run: "/client-messages/" and
        // an id become "/client-messages/", which the expected lists can name.
        if (isOpen) opened.push(pathname.replace(/[\da-f-]{36}/, ''));
      }
    return opened;
  }

  // Adds a team member with the mistyped details, so somebody who may do that has to be signed in.
  // The id is what correct needs later.
  const newMember = async () =>
    (await send('v2/employees', { firstName: 'Nina', email: WRONG, mobileNumber: WRONG_NUMBER })).data.id;
  const correct = (id: string) =>
    send(`v2/employees/${id}`, { email: RIGHT, mobileNumber: RIGHT_NUMBER }, 'PATCH');
  /** Passes the second factor. */
  async function change(attributes: object) {
    // The first attempt is expected to be refused and to hand out the token of a two-factor run.
    // The code is requested and submitted for that token, and then the same change is sent again
    // with it.
    const refused = await send('profile-update-requests', attributes);
    // If no second factor was asked for, the change is already made.
    if (refused.isOk) return;
    const token = refused.errors[0].meta['2fa-required']['two-factor-run-token'];
    await run(`Auth_sendTwoFactorCode(input: { token: "${token}", channel: EMAIL }) { status }`);
    // Reads the newest message whoever it went to, so nothing else may be sent between the request
    // for the code and this line.
    const code = (await control('outbox')).at(-1).text.slice(0, 6);
    await run(`Auth_submitTwoFactorCode(input: { token: "${token}", code: "${code}" }) { status }`);
    await send('profile-update-requests', { ...attributes, twoFactorRunToken: token });
  }
  // Sends a client something confidential. The client cases depend on the link that this puts into
  // the outbox.
  const writeTo = (customerId: string) =>
    run(`CustomerConnect_sendMessage(input: { customerId: "${customerId}", clientMessageId: "1", attachmentIds: [],
      text: "You are allergic to PPD." }) { message { id } }`);
  return { ...world, send, run, sentTo, whatOpens, newMember, correct, change, writeTo };
}

test("a stranger's guesses don't use up the code of the number's owner", async () => {
  // The second world is opened by the name of the first, so that two separate browsers meet in the
  // same one.
  const owner = await openWorld();
  const stranger = await openWorld(undefined, owner.name);
  // Signs out, asks for a code for the one number that both use, and reads the code from the
  // newest message. The two calls must therefore run one after the other.
  const askForCode = async ({ control, query }: typeof owner) => {
    await control('session', { person: null });
    const asked = await query(
      'mutation { requestOtp(input: { mobileNumber: "+44 7700 900101" }) { flowId } }',
    );
    return { flowId: asked.data.requestOtp.flowId, code: (await control('outbox')).at(-1).text.slice(0, 6) };
  };
  const signIn = ({ ask }: typeof owner, attributes: object) =>
    ask('/api/otp-sign-in-requests', { method: 'POST', body: { data: { attributes } } });
  const right = await askForCode(owner);
  const { flowId } = await askForCode(stranger);
  // Five wrong codes are spent on the stranger's flow, after the owner has received a code but
  // before it is entered. If guesses were counted by number instead of by flow, the owner's code
  // would fail below.
  for (let guess = 0; guess < 5; guess++) await signIn(stranger, { flowId, code: 'guess' });
  expect((await signIn(owner, right)).ok).toBe(true);
});

test('somebody who had to begin their sign-up anew gets back into their salon, with and without the password', async () => {
  const { ask, control, query, send, sentTo } = await openSalon();
  // Registers twice with the same email and password but another number. The first attempt is left
  // unfinished, and only the second, with RIGHT_NUMBER, goes on to open a salon.
  for (const mobileNumber of [SIGN_UP.mobileNumber, RIGHT_NUMBER]) {
    await control('session', { person: null });
    await send('external-identity-register-requests/provider', { ...SIGN_UP, mobileNumber });
  }
  await send('provider-registration-requests', {});
  await control('session', { person: null });
  const { email, password } = SIGN_UP;
  // Both accounts match these details. The one workspace expected below shows that the account
  // with the salon was chosen, not the abandoned one.
  await send('sign-in-requests', { email, password });
  const { data } = await (await ask('/api/session')).json();
  expect(data.relationships.workspaces.data).toHaveLength(1);
  await control('session', { person: null });
  await send('send-reset-password-instructions-requests', { email });
  const [, token] = /magic_token=([\w-]+)/.exec((await sentTo(email)).at(-1)!)!;
  await query(`mutation { resolveMagicLink(input: { token: "${token}" }) { result } }`);
  // Resolving the link must have sent its code to the number of the account that has the salon.
  expect(await sentTo(RIGHT_NUMBER)).toHaveLength(1);
});

test('a stranger who has opened a salon with somebody’s address doesn’t keep them out of their own', async () => {
  const { control, query, send, sentTo } = await openSalon();
  const signUp = async (mobileNumber: string) => {
    await control('session', { person: null });
    const { data } = await send('external-identity-register-requests/provider', { ...SIGN_UP, mobileNumber });
    await send('provider-registration-requests', {});
    return data.id;
  };
  // Two finished salons share one email address and differ by number. They are created in this
  // order, which is also the order of the masked numbers below.
  const accounts = { [WRONG_NUMBER]: await signUp(WRONG_NUMBER), [RIGHT_NUMBER]: await signUp(RIGHT_NUMBER) };
  await control('session', { person: null });
  await send('send-reset-password-instructions-requests', { email: WRONG });
  const [, token] = /magic_token=([\w-]+)/.exec((await sentTo(WRONG)).at(-1)!)!;
  const { data } = await query(`mutation { resolveMagicLink(input: { token: "${token}" }) { result } }`);
  const { otpFlowId: flowId, mobileNumber } = data.resolveMagicLink.result;
  // Since the address alone can't tell the accounts apart, both numbers are offered, with only the
  // last four digits readable.
  expect(mobileNumber).toBe('•••• 0777, •••• 0888');

  // Both numbers have received a code for the same flow. Which code is entered decides which
  // account is opened.
  const enterCodeOf = async (number: string) =>
    send('otp-sign-in-requests', { flowId, code: (await sentTo(number)).at(-1)!.slice(0, 6) });
  // The code from the number ending in 0888 must open that account and not the stranger's. After
  // that, the other code is refused for the same flow, although it was really sent.
  expect((await enterCodeOf(RIGHT_NUMBER)).data.id).toBe(accounts[RIGHT_NUMBER]);
  expect((await enterCodeOf(WRONG_NUMBER)).isOk).toBe(false);
});

type Salon = Awaited<ReturnType<typeof openSalon>>;

/**
 * Clients are kept under another route than the team, and their number is called contactNumber.
 * The leading slash keeps send from adding /api/.
 */
const correctClient = ({ send }: Salon, id: string) =>
  send(`/services/customers/v2/customers/${id}`, { email: RIGHT, contactNumber: RIGHT_NUMBER }, 'PATCH');

// Each row has a name, the steps that mistype, use and correct the details, and the paths that
// must open for Nina afterwards. The paths are compared in the order of the outbox, duplicates
// included, so a link sent twice would fail the row.
test.each<[string, (salon: Salon) => Promise<unknown>, string[]]>([
  [
    'a sign-up',
    async ({ control, send, change }) => {
      await control('session', { person: null });
      await send('external-identity-register-requests/user-account', SIGN_UP);
      await change({ email: RIGHT, mobileNumber: RIGHT_NUMBER });
    },
    ['/users/sign-in'],
  ],
  ...[{ mobileNumber: RIGHT_NUMBER.replaceAll(' ', '') }, { email: RIGHT }].map(
    (right): [string, (salon: Salon) => Promise<unknown>, string[]] => [
      `a sign-up that nobody corrects, with the right ${Object.keys(right)}`,
      async ({ control, send }) => {
        // Made once with the right number and once with the right email, the other half staying
        // wrong. Neither holder may get in, because each has only half of what belongs to the
        // account.
        await control('session', { person: null });
        await send('external-identity-register-requests/user-account', { ...SIGN_UP, ...right });
      },
      [],
    ],
  ),
  [
    'a sign-up that opens a salon, with a PIN',
    async ({ control, send, run, change }) => {
      await control('session', { person: null });
      await send('external-identity-register-requests/provider', SIGN_UP);
      await send('provider-registration-requests', {});
      // PINs are switched on while the wrong address still stands. After the correction, a PIN
      // link has to work for Nina but not for the stranger.
      await run(`Auth_pinSwitchingWorkspaceConfigurationUpdate(
        input: { enabled: true, selector: { allEmployeesSelected: true } }) { __typename }`);
      await change({ email: RIGHT, mobileNumber: RIGHT_NUMBER });
    },
    ['/users/view-pin', '/users/sign-in'],
  ],
  [
    'a request to join',
    async ({ control, send, run, query, newMember, change }) => {
      await control('session', { person: null });
      await send('external-identity-register-requests/user-account', SIGN_UP);
      const salons = await query('{ Partners_businessesToJoin(search: "Fern") { id } }');
      await run(`Partners_sendRequestToJoin(
        input: { providerId: "${salons.data.Partners_businessesToJoin[0].id}" }) { success }`);
      // The owner has to answer the request, so the session changes here and goes back to the
      // applicant before the correction.
      await control('session', { person: 'owner' });
      const requests = await query('{ Partners_requestsToJoin { id userAccount { email } } }');
      // Other people may have asked to join as well, so the request is found by the mistyped
      // address.
      const { id } = requests.data.Partners_requestsToJoin.find(
        (one: { userAccount: { email: string } }) => one.userAccount.email === WRONG,
      );
      // Ties the request to a new team member who has the same wrong details, so the invitation
      // goes astray as well.
      await run(`Partners_updateRequestToJoin(
        input: { id: "${id}", status: INVITED, employeeId: "${await newMember()}" }) { __typename }`);
      await send('sign-in-requests', SIGN_UP);
      await change({ email: RIGHT, mobileNumber: RIGHT_NUMBER });
    },
    ['/users/accept-invitation', '/users/sign-in'],
  ],
  [
    'personal details',
    async ({ change }) => {
      // Nobody is signed out first: the person with whom the world opens changes their own details
      // twice, each time through the second factor.
      await change({ email: WRONG, mobileNumber: WRONG_NUMBER });
      await change({ email: RIGHT, mobileNumber: RIGHT_NUMBER });
    },
    [],
  ],
  [
    'the team form, for an invitation',
    async ({ send, newMember, correct }) => {
      const id = await newMember();
      // The invitation goes to the wrong address. Nothing in this row sends another one, yet Nina
      // must end up with one that works, so the correction itself has to see to that.
      await send('employee-invitation-requests', { employeeIds: [id] });
      await correct(id);
    },
    ['/users/accept-invitation'],
  ],
  [
    'an invitation that is accepted with a mistyped number',
    async ({ control, send, sentTo, change }) => {
      const details = { firstName: 'Nina', email: RIGHT, mobileNumber: RIGHT_NUMBER };
      const { data } = await send('v2/employees', details);
      await send('employee-invitation-requests', { employeeIds: [data.id] });
      // The invitation went to the right address, and its token is read from the first message
      // there.
      const [, confirmationToken] = /token=([\w-]+)/.exec((await sentTo(RIGHT))[0]!)!;
      await control('session', { person: null });
      // SIGN_UP brings the wrong email along with the wrong number. Only the number is corrected
      // afterwards, so the reset link that Nina expects shows that the invited address was kept.
      await send('external-identity-register-requests/employee', { ...SIGN_UP, confirmationToken });
      await change({ mobileNumber: RIGHT_NUMBER });
    },
    ['/users/reset-password'],
  ],
  [
    'the team form, for bank details',
    async ({ run, newMember, correct }) => {
      const id = await newMember();
      // The request for bank details goes out before the correction, so the link that the stranger
      // holds has to stop working.
      await run(`requestBankAccountDetails(input: { employeeId: "${id}" }) { employeeId }`);
      await correct(id);
    },
    ['/bank-details/'],
  ],
  [
    'the team form, for a PIN that is used before the correction',
    async ({ ask, control, run, newMember, correct, send }) => {
      const id = await newMember();
      await run(`Auth_pinSwitchingWorkspaceConfigurationUpdate(
        input: { enabled: true, selector: { allEmployeesSelected: true } }) { __typename }`);
      const pins = (await control('pins')) as { name: string; pin: string }[];
      // The whole entry, name and PIN, is later posted to unlock the session.
      const body = pins.find(({ name }) => name === 'Nina');
      await control('session', { person: 'owner' });
      // Makes sure that the PIN really was used; otherwise this row would pass without testing its
      // case.
      expect((await ask('/api/pin-switching-session/unlock', { method: 'POST', body })).ok).toBe(true);
      // Unlocking with the PIN may leave Nina signed in, so the owner is put back before the team
      // form is used.
      await control('session', { person: 'owner' });
      await correct(id);
      await send('employee-invitation-requests', { employeeIds: [id] });
    },
    ['/users/view-pin', '/users/accept-invitation'],
  ],
  [
    'the client form',
    async (salon) => {
      const details = { firstName: 'Nina', email: WRONG, contactNumber: WRONG_NUMBER };
      const { data } = await salon.send('/services/customers/v2/customers', details);
      // The message is sent before the correction, so its first link goes to the stranger.
      await salon.writeTo(data.id);
      await correctClient(salon, data.id);
    },
    ['/client-messages/'],
  ],
  [
    'an import',
    async (salon) => {
      const { send, ask, control, writeTo } = salon;
      // Presigning returns the id of the file together with the address and form fields for its
      // upload. The file is uploaded straight to that address, and the import then refers to it by
      // id.
      const { id, attributes } = (await send('/services/customers/customer-imports/presign', {})).data;
      const form = new FormData();
      form.set('key', attributes.key);
      form.set('policy', attributes.policy);
      form.set('file', new File([`Name,Email,Mobile\nNina,${WRONG},${WRONG_NUMBER}`], 'clients.csv'));
      expect((await fetch(attributes.url, { method: 'POST', body: form })).ok).toBe(true);
      const columns = { first_name: 'Name', email: 'Email', mobile_number: 'Mobile' };
      // Turns the record into a list, beginning with { field: "first_name", column: "Name" }. The
      // column names must match the header of the CSV.
      const mapping = Object.entries(columns).map(([field, column]) => ({ field, column }));
      await send('/services/customers/customer-imports', { fileId: id, mapping });
      // Moves the salon's time on by a minute before the imported client is looked up.
      await control('clock', { advance: 'PT1M' });
      const found = await (await ask(`/services/customers/v2/customer-search?query=${WRONG}`)).json();
      await writeTo(found.data[0].id);
      await correctClient(salon, found.data[0].id);
    },
    ['/client-messages/'],
  ],
])('%s opens nothing for the holder of a mistyped address', async (_, mistype, forNina) => {
  const salon = await openSalon();
  await mistype(salon);
  // The stranger goes first, in the same world. Their requests and failed attempts therefore
  // mustn't spoil what Nina is to open on the next line.
  expect(await salon.whatOpens(WRONG, WRONG_NUMBER)).toEqual([]);
  expect(await salon.whatOpens(RIGHT, RIGHT_NUMBER)).toEqual(forNina);
});
