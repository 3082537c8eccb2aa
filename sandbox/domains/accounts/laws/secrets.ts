/*
 * Lists what not everybody may read, and gives each such thing a mark that can be found again in
 * any text. `put` makes the fields that carry the mark for one row, and `secretsIn` later picks
 * the marks out of a text and leads each back to its entry by the letter. The entry then says who
 * may read it: holders of one of its rights, or those for whom `isTheirs` is true, with `hasPlace`
 * as a further limit. So the letter in a mark and the key in the list have to agree.
 */
import type { Tables } from '#sandbox/world/tables.ts';
import type { PermissionId } from '#src/accounts/wire.ts';
import { holderOf, type Member, type RowOf, type TableName } from './rightsNeeded.ts';

/**
 * The table's name fixes the row type, so `put` can only return fields that this table has.
 */
interface SecretOf<Name extends TableName> {
  what: string;
  table: Name;
  /** Marks a row. */
  put(id: string, row: RowOf<Name>): Partial<RowOf<Name>> | undefined;
  /**
   * One of them is enough. An empty list means that no right opens the secret, which leaves
   * `isTheirs` as the way in.
   */
  rights: readonly PermissionId[];
  /** Only for people who can open the place that it belongs to. */
  hasPlace?: boolean;
  /**
   * Where it is left out, even the person whom the row is about needs one of the rights.
   */
  isTheirs?(who: Member, row: RowOf<Name>, tables: Tables): boolean;
}
/** A secret of any table. Its functions get rows of just that table. */
export type Secret = Omit<SecretOf<TableName>, 'put' | 'isTheirs'> & {
  /**
   * A function that takes the rows of one table also fits a parameter of type never. That lets
   * entries of different tables share one record, but whoever calls it has to cast the row.
   */
  put(id: string, row: never): object | undefined;
  isTheirs?(who: Member, row: never, tables: Tables): boolean;
};
/**
 * Does nothing at run time. It infers the table from `table`, checks the functions against its
 * rows, and hands the entry on as the wider type.
 */
const secret = <Name extends TableName>(one: SecretOf<Name>): Secret => one;

/**
 * A row without an employee has null here and so belongs to nobody.
 */
const isOfThem = (who: Member, { employeeId }: { employeeId: string | null }) => employeeId === who.id;
/**
 * `mark('a', '12')` gives 'zqa12'. `secretsIn` reads digits after the letter, so an id has to
 * consist of digits to be found whole.
 */
const mark = (letter: string, id: string) => `zq${letter}${id}`;
/**
 * A key has to be the letter that its `put` passes to `mark`. The wage, `w`, has no letter in its
 * mark and is recognised by its number.
 */
export const SECRETS: Record<string, Secret> = {
  a: secret({
    what: 'the note of a colleague’s appointment',
    table: 'appointments',
    put: (id) => ({ note: mark('a', id) }),
    rights: ['ALL_CALENDARS', 'VIEW_NOTES', 'CAN_SEE_CUSTOMER_DETAILS'],
    // An appointment has no single employee. It is theirs as soon as one of its bookings is.
    isTheirs: (who, { id }, tables) => tables.bookingsOf(id).some((one) => isOfThem(who, one)),
  }),
  b: secret({
    what: 'a payment into a wallet',
    table: 'walletEntries',
    put: (id) => ({ party: mark('b', id) }),
    rights: ['EDIT_BILLING_INFO', 'PAYMENTS'],
    isTheirs: (who, { walletId }, tables) => holderOf(tables, walletId) === who.id,
  }),
  c: secret({
    what: 'what a client has written',
    table: 'conversationMessages',
    // A message without text has nothing to mark, so it is left as it is. The spread keeps the
    // other parts of the body.
    put: (id, { body }) => (body.text ? { body: { ...body, text: mark('c', id) } } : undefined),
    rights: ['MANAGE_CUSTOMER_CONNECT', 'VIEW_CUSTOMER_CONNECT_AT_ALL_LOCATIONS'],
  }),
  e: secret({
    what: 'a colleague’s own mail address',
    table: 'employees',
    put: (id) => ({ email: `${mark('e', id)}@team.example` }),
    rights: ['EMPLOYEES'],
    isTheirs: (who, { id }) => id === who.id,
  }),
  f: secret({
    what: 'a client’s answers to a form',
    table: 'formRequests',
    // Answers that aren't strings keep their value, and with it their type. The strings of one
    // request all get the same mark.
    put: (id, { answers }) => ({
      answers: Object.fromEntries(
        Object.entries(answers).map(([key, value]) => [
          key,
          typeof value === 'string' ? mark('f', id) : value,
        ]),
      ),
    }),
    rights: ['DISPLAY_CLIENT_RESPONSES'],
  }),
  g: secret({
    what: 'the code of a gift card',
    table: 'giftCards',
    put: (id) => ({ code: mark('g', id) }),
    rights: ['DISPLAY_VOUCHER_LIST', 'INVOICES', 'CAN_CHECKOUT_SALES'],
  }),
  h: secret({
    what: 'the owner’s notes about a colleague',
    table: 'employees',
    // Without `isTheirs`, because these notes are to stay hidden from the very colleague they are
    // about.
    put: (id) => ({ notes: mark('h', id) }),
    rights: ['EMPLOYEES'],
  }),
  i: secret({
    what: 'why a colleague is away',
    table: 'timesOff',
    put: (id) => ({ note: mark('i', id) }),
    rights: ['ROSTER'],
    isTheirs: isOfThem,
  }),
  j: secret({
    what: 'a colleague’s commission',
    table: 'commissionCampaigns',
    put: (id) => ({ name: mark('j', id) }),
    rights: ['VIEW_COMPENSATION_SETTINGS', 'MANAGE_PAY_RUNS'],
    isTheirs: isOfThem,
  }),
  l: secret({
    what: 'what the owner told the bank',
    table: 'legalEntities',
    // Only fields with one of these words in their key are marked, in upper or lower case. The
    // others stay readable.
    put: (id, { fields }) => ({
      fields: fields.map((one) =>
        /street|firstName|birth/i.test(one.key) ? { ...one, value: mark('l', id) } : one,
      ),
    }),
    rights: ['EDIT_BILLING_INFO', 'VIEW_BUSINESS_LOANS'],
  }),
  m: secret({
    what: 'a client’s mail address',
    table: 'clients',
    put: (id) => ({ email: `${mark('m', id)}@mail.example` }),
    rights: ['CAN_SEE_CUSTOMER_CONTACT_DETAILS'],
  }),
  n: secret({
    what: 'a client’s last name',
    table: 'clients',
    put: (id) => ({ lastName: mark('n', id) }),
    rights: ['CAN_SEE_CUSTOMER_FULL_NAME'],
  }),
  o: secret({
    what: 'a note about a client',
    table: 'clientNotes',
    put: (id) => ({ body: mark('o', id) }),
    rights: ['VIEW_NOTES'],
  }),
  r: secret({
    what: 'a client’s phone call',
    table: 'receptionistCalls',
    put: (id, { transcript }) => ({ transcript: transcript.map((one) => ({ ...one, text: mark('r', id) })) }),
    rights: ['BUSINESS_SETTINGS'],
    hasPlace: true,
  }),
  s: secret({
    what: 'a colleague’s sale',
    table: 'sales',
    put: (id, { items }) => ({ items: items.map((item) => ({ ...item, description: mark('s', id) })) }),
    rights: ['INVOICES'],
    hasPlace: true,
    // One item of theirs opens the whole sale, also the lines that colleagues have sold.
    isTheirs: (who, { items }) => items.some((one) => isOfThem(who, one)),
  }),
  t: secret({
    what: 'a team chat without them',
    table: 'teamMessages',
    put: (id) => ({ text: mark('t', id) }),
    rights: [],
    // No right helps here, so this decides alone: the channel is public, or a membership row joins
    // this person to this channel.
    isTheirs: (who, { channelId }, tables) =>
      tables.teamChannels.need(channelId).type === 'messaging_public' ||
      tables.teamChannelMembers.all().some((one) => one.channelId === channelId && isOfThem(who, one)),
  }),
  w: secret({
    what: 'a colleague’s wage',
    table: 'employees',
    // An amount can't contain letters.
    put: (id, { wagesAndTimesheets: pay }) =>
      pay?.wages
        ? { wagesAndTimesheets: { ...pay, wages: { ...pay.wages, hourlyRate: `11.${id}` } } }
        : undefined,
    rights: ['VIEW_COMPENSATION_SETTINGS', 'MANAGE_PAY_RUNS'],
    isTheirs: (who, { id }) => id === who.id,
  }),
  x: secret({
    what: 'a message to a client',
    table: 'clientMessages',
    put: (id) => ({ subject: mark('x', id) }),
    rights: ['NOTIFICATIONS', 'MARKETING', 'CAN_SEE_CUSTOMER_DETAILS', 'CAN_SEE_CUSTOMER_CONTACT_DETAILS'],
  }),
  y: secret({
    what: 'a client’s allergy',
    table: 'allergies',
    put: (id) => ({ description: mark('y', id) }),
    rights: ['CUSTOMERS', 'CAN_SEE_CUSTOMER_DETAILS'],
  }),
};

/** The secrets in a text, without those that the reader has typed. */
export const secretsIn = (text: string, typed = '') =>
  [...new Set(text.match(/zq[a-z]\d+|11\.5\d{6}/g))]
    .filter((token) => !typed.includes(token))
    .map((token) => {
      // A wage has no letter, so the first group is undefined and 'w' steps in: '11.5000012' gives
      // 'w' and '5000012', while 'zqa12' gives 'a' and '12'. The match can't fail, as both forms
      // that were searched for fit this pattern.
      const [, letter = 'w', id = ''] = /^(?:zq(.)|11\.)(\d+)/.exec(token)!;
      return { token, id, ...SECRETS[letter]! };
    });

/** Without all rights of one of these, somebody can't read one of the secrets. */
export const READING_RIGHTS = Object.values(SECRETS)
  .map(({ rights }) => rights)
  .filter(({ length }) => length);
