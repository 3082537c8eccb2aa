/*
 * Builds one page of a workspace's clients from the query string. The search text is tidied first,
 * then each filter that was sent becomes a test, and a client has to pass all of them. The table's
 * own list does the sorting and paging. Visitors who may not see names or contact details get one
 * more test on top.
 */
import { inAnySegment } from '#sandbox/engines/clientSegments/members.ts';
import type { Visit } from '#sandbox/http/Visit.ts';
import { digitsOf, type Client } from '#sandbox/model/clients.ts';
import { fold } from '#sandbox/world/List.ts';
import type { ClientSortKey } from '#src/clients/wire.ts';

type Test = (client: Client) => boolean;

const LARGEST_PAGE = 100;
/** Every subscriber's number has at least this many digits. */
const WHOLE_NUMBER = 8;

/** "07700 900 118" is one word, and finds +44 7700 900118. */
function wordsOf(text: string): string {
  // Text with a letter in it stays as it is. Otherwise the separators go, then the leading zeros,
  // which leaves 7700900118, a part of 447700900118. The lookahead keeps a last digit, so "00"
  // becomes "0", and `|| text` keeps a lone "+" from turning into an empty search.
  if (!/^[\d\s+()./-]+$/.test(text)) return text;
  return digitsOf(text).replace(/^0+(?=\d)/, '') || text;
}

/** Hidden details are only found by their full value, so that nobody can guess them letter by letter. */
function onlyWhatIsSeen({ may }: Visit, search: string): Test | undefined {
  const seesName = may('CAN_SEE_CUSTOMER_FULL_NAME');
  const seesContact = may('CAN_SEE_CUSTOMER_CONTACT_DETAILS');
  if (!search || (seesName && seesContact)) return undefined;
  const words = fold(search).split(/\s+/);
  return ({ firstName, lastName, email, mobileNumber }) => {
    const [family, mail, digits] = [fold(lastName), fold(email ?? ''), digitsOf(mobileNumber)];
    const seen = `${fold(firstName)} ${seesName ? family : ''} ${seesContact ? `${mail} ${digits}` : ''}`;
    // Without either permission, "smi" doesn't find Ann Smith, but "smith" does. "7700900118"
    // finds +44 7700 900118 as the end of its digits, while "900118" is too short to count.
    return words.every(
      (word) =>
        seen.includes(word) ||
        [...family.split(' '), mail].includes(word) ||
        (word.length >= WHOLE_NUMBER && digits.endsWith(word)),
    );
  };
}

function filtersOf(visit: Visit): (Test | undefined)[] {
  const { query } = visit;
  const [gender, type, blocked] = ['genders', 'customerType', 'blocked'].map((name) => query.get(name));
  // Empty values are dropped, so `tagIds[]=` means no filter rather than one that nobody passes.
  const tagIds = query.getAll('tagIds[]').filter(Boolean);
  const ids = query.getAll('ids[]').filter(Boolean);
  return [
    gender ? (client) => client.gender === gender : undefined,
    type ? (client) => (client.onlineProfile !== null) === (type === 'marketplace') : undefined,
    blocked ? (client) => String(client.blocked) === blocked : undefined,
    ids.length ? (client) => ids.includes(client.id) : undefined,
    tagIds.length ? (client) => client.tagIds.some((id) => tagIds.includes(id)) : undefined,
    inAnySegment(visit, query.getAll('segmentIds[]').filter(Boolean)),
  ];
}

/** One page of the clients that the query asks for, without an order the best matches first. Any one of several tags or segments is enough. */
export function searchClients(visit: Visit) {
  const { tables, workspace, query, may } = visit;
  const search = wordsOf(query.get('query')?.trim() ?? '');
  const tests = [onlyWhatIsSeen(visit, search), ...filtersOf(visit)].filter((test) => test !== undefined);
  const sortBy = query.get('sortBy') as ClientSortKey | null;
  // Ordering by a hidden last name would give it away, so the first name is used instead. A limit
  // that is missing, zero or no number becomes 30, and 500 becomes 100; a missing offset becomes
  // 0.
  return tables.clientList(workspace.id, {
    search,
    where: tests.length ? (client) => tests.every((test) => test(client)) : undefined,
    bestFirst: !sortBy,
    orderBy:
      !sortBy || (sortBy === 'last-name' && !may('CAN_SEE_CUSTOMER_FULL_NAME')) ? 'first-name' : sortBy,
    descending: query.get('sortOrder') === 'desc',
    offset: Number(query.get('offset')),
    limit: Math.min(Number(query.get('limit')) || 30, LARGEST_PAGE),
  });
}
