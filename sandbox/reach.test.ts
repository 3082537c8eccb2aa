// How far the requests of each role reach that a new salon begins with, when others depend on the record that they name.
import { beforeEach, expect, test } from 'vitest';
import { openChat, partOf } from '#sandbox/domains/communication/client-page/openChat.ts';
import type { SentMessage } from '#sandbox/world/World.ts';
import { openWorld } from './openWorld.ts';

const PEOPLE = ['manager', 'receptionist', 'stylist', 'trainee'] as const;
type Person = (typeof PEOPLE)[number];
/**
 * The employee ids of the demo people, needed where a request names the person who sends it, or
 * the owner.
 */
const IDS: Record<Person | 'owner', string> = {
  owner: '5000001',
  manager: '5000002',
  receptionist: '5000013',
  stylist: '5000003',
  trainee: '5000015',
};
const MINE = 'mine@mail.example';
const MY_NUMBER = '+44 7700 900777';

let world: Awaited<ReturnType<typeof openWorld>>;
// A fresh world for each test, since the attempts delete clients, change roles and fill the
// outbox. The comparisons of before and after would otherwise see what an earlier case left.
beforeEach(async () => {
  world = await openWorld();
});

const signIn = (person: Person | 'owner') => world.control('session', { person });

/**
 * Gives the parsed answer, whatever its status: a refusal doesn't throw here. A 204 has no body to
 * parse, so it becomes undefined.
 */
async function send(request: string, attributes?: object) {
  const [method, path] = request.split(' ');
  const body = attributes && { data: { attributes } };
  const answer = await world.ask(`${path}${path!.includes('?') ? '&' : '?'}__pid=5`, { method, body });
  return answer.status === 204 ? undefined : answer.json();
}

/**
 * Hands back the whole result, errors included. The attempts ignore it; the last test reads the
 * errors from it.
 */
const run = (mutation: string) => world.query(`mutation { ${mutation} { __typename } }`, '/graphql?__pid=5');

async function roles() {
  const { data } = await world.query(
    '{ Partners_providerRoles { id name permissions isEmployeeDefaultRole employees { id } } }',
  );
  return data.Partners_providerRoles as {
    id: string;
    name: string;
    permissions: string[];
    isEmployeeDefaultRole: boolean;
    employees: { id: string }[];
  }[];
}

const sentTo = async (address: string) =>
  ((await world.control('outbox')) as SentMessage[]).filter(({ to }) => to === address);

/** What somebody reads who opens the links that went to this address. */
async function readAt(address: string) {
  // One entry per message, joined at the end. If nothing went to the address, the result is an
  // empty string.
  const texts: string[] = [];
  for (const { text } of await sentTo(address)) {
    // A message without such a link gives no match, and the empty array leaves link undefined;
    // then the message's own text counts as what is read.
    const [link] = /http\S+\/client-messages\/\S+/.exec(text) ?? [];
    // Opening the chat may need a look at what has arrived since, so openChat gets a function that
    // asks for the outbox anew and not the list from above.
    const Cookie = link ? await openChat(link, () => sentTo(address)) : '';
    // The page's state is requested with the cookie from openChat, as the reader's browser would
    // do, and is kept as raw text to search in.
    texts.push(link ? await (await fetch(partOf(link, 'state'), { headers: { Cookie } })).text() : text);
  }
  return texts.join('\n');
}

/**
 * An attempt is judged by its effect and not by its answer: look runs before and after try, and
 * the two results must differ for the people in by and be equal for the rest.
 */
interface Attempt {
  /** By the owner. */
  prepare?: () => Promise<unknown>;
  /**
   * What this returns is ignored, so a refusal must not throw; send and run both hand it back as a
   * value.
   */
  try: (person: Person) => Promise<unknown>;
  /** What the owner sees of it. */
  look: (person: Person) => Promise<unknown>;
  /** Whom their role lets do it. */
  by: readonly Person[];
}

/**
 * What the owner is told about the client's dependents stands for the client: the answer has to
 * change if the deletion goes through and stay the same if it doesn't.
 */
const deletion = (id: string, by: readonly Person[]): Attempt => ({
  try: () => send('POST /services/customers/bulk-delete-customers', { ids: [id], isConfirmed: true }),
  look: () => send(`GET /api/dependents/clients?ids=${id}`),
  by,
});

/** The mutation gets the id of a role with the right to the salon's money, and of the person's own one. */
const gift = (mutate: (moneyRoleId: string, person: Person, ownRoleId?: string) => string): Attempt => ({
  // Creates the role that is worth taking, with PAYMENTS in it. It happens before the first look,
  // so the new role is in both lists and makes no difference between them.
  prepare: () =>
    run('Partners_createProviderRole(input: { name: "Bookkeeper", permissions: ["CUSTOMERS", "PAYMENTS"] })'),
  // The ids of the roles are read as the owner, so the attempt doesn't hinge on whether the person
  // may list roles. The second sign-in is essential: without it the owner would send the mutation,
  // and it would prove nothing about the person.
  async try(person) {
    await signIn('owner');
    const all = await roles();
    const money = all.find(({ name }) => name === 'Bookkeeper')!;
    const own = all.find(({ employees }) => employees.some(({ id }) => id === IDS[person]));
    await signIn(person);
    return run(mutate(money.id, person, own?.id));
  },
  look: roles,
  by: [],
});

const client = '5000001';
/**
 * The text doubles as the message id, so two messages in one test need different texts. Whoever is
 * signed in at that moment is the sender.
 */
const write = (text: string) =>
  run(`CustomerConnect_sendMessage(input: { customerId: "${client}", clientMessageId: "${text}", attachmentIds: [],
    text: "${text}" })`);

/**
 * The keys become part of the test names, after "can" or "can’t". An empty by means that none of
 * the four people may do it.
 */
const ATTEMPTS: Record<string, Attempt> = {
  'delete a client with appointments of colleagues': deletion('5000002', ['manager', 'receptionist']),
  'delete a client with appointments at other locations': deletion('5000018', ['manager']),
  'delete a client with prepaid sessions': deletion('5000001', ['manager']),
  'add the right to the money to their role': gift(
    (_, __, own) => `Partners_updateProviderRolePermissions(input: { roleId: "${own}",
      permissions: [{ permission: "CUSTOMERS", granted: true }, { permission: "PAYMENTS", granted: true }] })`,
  ),
  'create a role with more rights than theirs': gift(
    (_, person) => `Partners_createProviderRole(input: { name: "Mine", permissions: ["PAYMENTS"],
      employeeIds: ["${IDS[person]}"] })`,
  ),
  'take a role with more rights than theirs': gift(
    (money, person) =>
      `Partners_reassignEmployeesToRole(input: { roleId: "${money}", employeeIds: ["${IDS[person]}"] })`,
  ),
  'make a role with more rights than theirs the default': gift(
    (money) => `Partners_setDefaultProviderRole(input: { roleId: "${money}" })`,
  ),
  'lead card payments to an account of their own': {
    // The person names their own employee record here, so the case is about the agreement in it
    // and not about reaching a colleague.
    try: (person) =>
      send(`PATCH /api/v2/employees/${IDS[person]}`, {
        merchantAgreement: {
          active: true,
          merchantPaysPaymentFees: false,
          merchantPaysNewClientFees: false,
          newClientFeePercentage: 0,
        },
      }),
    look: () => world.query('{ Merchants_merchantAgreements { id employeeId } }'),
    by: [],
  },
  'be sent the owner’s PIN and bank questions': {
    // PINs are switched on for the whole team first. Without that, an empty mailbox at the end
    // could simply mean that there was no PIN to send.
    prepare: () =>
      run(`Auth_pinSwitchingWorkspaceConfigurationUpdate(
        input: { enabled: true, selector: { allEmployeesSelected: true } })`),
    // The address is changed before the two mails are asked for. If the change gets through, the
    // PIN and the bank questions for the owner land at MINE; in the other order they would go to
    // the old address.
    async try() {
      await send(`PATCH /api/v2/employees/${IDS.owner}`, { email: MINE });
      await run(`Auth_pinSwitchingEmployeeBulkSendPinEmail(
        input: { selector: { allEmployeesSelected: false, employeeIds: ["${IDS.owner}"] } })`);
      await run(`requestBankAccountDetails(input: { employeeId: "${IDS.owner}" })`);
    },
    // Nothing has gone to MINE before the attempt, so a single message there makes the lists
    // differ.
    look: () => sentTo(MINE),
    by: [],
  },
  'join in the place of somebody with more rights': {
    // Ann is added with a role that holds PAYMENTS and without having joined, so whoever receives
    // her invitation would get that right.
    async prepare() {
      await run('Partners_createProviderRole(input: { name: "Bookkeeper", permissions: ["PAYMENTS"] })');
      const { id: roleId } = (await roles()).find(({ name }) => name === 'Bookkeeper')!;
      await send('POST /api/v2/employees', { firstName: 'Ann', email: 'ann@mail.example', roleId });
    },
    async try() {
      const { data } = await send('GET /api/employees');
      // prepare can't hand over the id, so Ann is looked up by name in the list that the person
      // gets.
      const ann = data.find(({ attributes }: { attributes: { name: string } }) => attributes.name === 'Ann');
      await send(`PATCH /api/v2/employees/${ann.id}`, { email: MINE });
      await send('POST /api/employee-invitation-requests', { employeeIds: [ann.id] });
    },
    // An invitation that follows the changed address would show up here.
    look: () => sentTo(MINE),
    by: [],
  },
  'read a client’s messages at an address of their own': {
    // Written before the number changes, so that there is an older message which a new number
    // might reveal.
    prepare: () => write('You are allergic to PPD.'),
    try: () => send(`PATCH /services/customers/v2/customers/${client}`, { contactNumber: MY_NUMBER }),
    // Reduced to yes or no. It is false before, as nothing has gone to the number yet; it turns
    // true for the manager and has to stay false for the other three.
    look: async () => (await readAt(MY_NUMBER)).includes('PPD'),
    by: ['manager'],
  },
};

// Eleven attempts by four people give 44 cases, with names such as "the receptionist can’t delete
// a client with prepaid sessions". Whoever isn't in by is tested as well, so a role that gains
// reach by accident fails here.
test.each(
  Object.entries(ATTEMPTS).flatMap(([name, attempt]) =>
    PEOPLE.map((person) => [person, attempt.by.includes(person) ? 'can' : 'can’t', name, attempt] as const),
  ),
)('the %s %s %s', async (person, _, __, attempt) => {
  await attempt.prepare?.();
  // Taken after prepare and before the sign-in, so that the difference is down to the attempt
  // alone.
  const before = await attempt.look(person);
  await signIn(person);
  await attempt.try(person);
  // Back to the owner for the second look. Seen with the person's own rights, the same records
  // could look different without having changed.
  await signIn('owner');
  const after = await attempt.look(person);
  // Both directions matter: if a permitted attempt had no effect, the request would be broken and
  // the refusals of the others would mean nothing.
  if (attempt.by.includes(person)) expect(after).not.toEqual(before);
  else expect(after).toEqual(before);
});

// The receptionist isn't in by for reading messages at a new number, but may still change the
// number. The number then works for new messages while the older ones stay hidden from it.
test('a client’s new number gets only what is written later, if it comes from somebody who may not read', async () => {
  await write('You are allergic to PPD.');
  await signIn('receptionist');
  await send(`PATCH /services/customers/v2/customers/${client}`, { contactNumber: MY_NUMBER });
  await signIn('owner');
  // A later change by somebody who may read doesn't vouch for the number.
  await send(`PATCH /services/customers/v2/customers/${client}`, { firstName: 'Ines' });
  // Checked before anything new is written, so that a leak caused by the owner's harmless change
  // of name shows up by itself.
  expect(await readAt(MY_NUMBER)).not.toContain('PPD');
  // Moves on a minute, so that the next message is clearly later than the change of number.
  await world.control('clock', { advance: 'PT1M' });
  await write('See you on Friday.');
  // What is written within a few minutes goes out together.
  await world.control('clock', { advance: 'PT5M' });
  // The first expectation shows that the number does receive and open the conversation; without
  // it, the absence of the old text could just mean that nothing arrived.
  const read = await readAt(MY_NUMBER);
  expect(read).toContain('See you on Friday.');
  expect(read).not.toContain('PPD');
});

test('a manager gives on what they have, and keeps what a role has already', async () => {
  await signIn('manager');
  // Whichever role comes first will do, since its own permissions are sent back to it unchanged.
  const [role] = await roles();
  // Repeating a right that the role holds already isn't giving it away, so this must pass even for
  // rights that the manager lacks. The array becomes text with commas between the entries, which
  // is valid in a GraphQL list.
  const { errors } = await run(`Partners_updateProviderRolePermissions(input: { roleId: "${role!.id}",
    permissions: [${role!.permissions.map((id) => `{ permission: "${id}", granted: true }`)}] })`);
  expect(errors).toBeUndefined();
  // Here the manager does give rights on, and the list of roles tells whether it worked.
  await run('Partners_createProviderRole(input: { name: "Desk", permissions: ["CUSTOMERS", "INVOICES"] })');
  expect((await roles()).map(({ name }) => name)).toContain('Desk');
});
