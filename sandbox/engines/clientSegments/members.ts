import { amountsIn } from '#sandbox/engines/sales/clientSales.ts';
import { distinct } from '#sandbox/world/distinct.ts';
import { Refusal } from '#sandbox/http/answers.ts';
import type { Visit } from '#sandbox/http/Visit.ts';
import { type Client, digitsOf } from '#sandbox/model/clients.ts';
import type { ClientSegment, SegmentRule } from '#sandbox/model/clientSegments.ts';
import type { SaleItem } from '#sandbox/model/sales.ts';
import { dayOnClock } from '#sandbox/world/wallClock.ts';
import { addAmounts } from '#src/localisation/money/money.ts';
import { conditionOf, type Fact, type FactTest, OPPOSITES } from './conditions.ts';
import { conditionIdsOf, keptBookingsOf, type Metric, METRICS, type Scope } from './metrics.ts';

type Asker = Pick<Visit, 'tables' | 'world' | 'workspace'>;
type ClientTest = (client: Client) => boolean;
/** For "not" and "none of", `opposite` looks for what mustn't be there. */
type Check = Metric & { test: FactTest; opposite?: Check };

function scopeOf({ tables, world, workspace }: Asker): Scope {
  const dayOf = dayOnClock(workspace);
  return { tables, dayOf, today: dayOf(world.clock.now().toString()) };
}

function checkOf(rule: SegmentRule, scope: Scope): Check {
  const metric = METRICS.get(rule.metricId);
  if (!metric || !conditionIdsOf(metric).includes(rule.conditionId))
    throw new Refusal(422, 'This rule doesn’t exist.');
  const conditionId = OPPOSITES[rule.conditionId];
  return {
    ...metric,
    test: conditionOf(metric.type, rule.conditionId)!(rule, Temporal.PlainDate.from(scope.today)),
    opposite: conditionId ? checkOf({ ...rule, conditionId }, scope) : undefined,
  };
}

/** Without a rule about how many or how much, one record that fits is enough. */
const addsUp = (totals: readonly Check[], count: number, totalOf: (check: Check) => Fact) =>
  totals.length ? totals.every((check) => check.test(totalOf(check))) : count > 0;

function appointmentsTest(checks: readonly Check[], scope: Scope): ClientTest {
  const totals = checks.filter(({ adds }) => adds);
  const fitsWithout = addsUp(totals, 0, () => 0);
  return ({ id }) => {
    const bookings = keptBookingsOf(scope.tables, id).filter((booking) =>
      checks.every(({ ofBooking, test }) => !ofBooking || test(ofBooking(booking, scope))),
    );
    if (!bookings.length) return fitsWithout;
    const { size } = new Set(bookings.map(({ appointmentId }) => appointmentId));
    return addsUp(totals, size, () => size);
  };
}

/**
 * If rules name items, each needs a matching purchase, and only those purchases count. Refunds reduce the amount
 * spent.
 */
function salesTest(checks: readonly Check[], scope: Scope): ClientTest {
  const itemTests = checks.flatMap(({ ofItem, test }) =>
    ofItem
      ? (item: SaleItem) => {
          const fact = ofItem(item, scope);
          return fact !== undefined && test(fact);
        }
      : [],
  );
  const isNamed = (item: SaleItem) => itemTests.some((test) => test(item));
  const totals = checks.filter(({ adds }) => adds);
  const fitsWithout = addsUp(totals, 0, () => 0);
  return ({ id }) => {
    const sales = scope.tables
      .salesOfClient(id)
      .filter(
        (sale) => !sale.voidance && checks.every(({ ofSale, test }) => !ofSale || test(ofSale(sale, scope))),
      )
      .map((sale) =>
        itemTests.length
          ? { ...sale, items: sale.items.filter(isNamed), serviceCharges: [], tips: [] }
          : sale,
      )
      .filter(({ items }) => !itemTests.length || items.length);
    if (!sales.length) return fitsWithout;
    const bought = sales.filter(({ originalSaleId }) => !originalSaleId);
    const hasEach = itemTests.every((test) => bought.some(({ items }) => items.some(test)));
    const count = hasEach ? bought.length : 0;
    return addsUp(totals, count, ({ adds }) =>
      adds === 'sales' ? count : Number(hasEach ? addAmounts(...sales.flatMap(amountsIn)) : 0),
    );
  };
}

/**
 * "Not" and "none of" mean that there is no such visit or sale among those that the other rules describe. Only beside a
 * total, "none of" chooses what counts: "£500 on anything but gift wrap".
 */
function recordsTest(
  checks: readonly Check[],
  makeTest: (checks: readonly Check[]) => ClientTest,
): ClientTest {
  const hasTotal = checks.some(({ adds }) => adds);
  const [wanted, unwanted] = [true, false].map((isWanted) =>
    checks.filter(({ type, opposite }) => (!opposite || (type === 'LIST' && hasTotal)) === isWanted),
  ) as [Check[], Check[]];
  const described = wanted.filter(({ adds }) => !adds);
  const fits = wanted.length ? makeTest(wanted) : () => true;
  const hindrances = unwanted.map(({ opposite }) => makeTest([...described, opposite!]));
  return (client) => fits(client) && !hindrances.some((isThere) => isThere(client));
}

function groupTest(rules: readonly SegmentRule[], scope: Scope): ClientTest {
  if (!rules.length) throw new Refusal(422, 'Add at least one rule to each group.');
  const checks = rules.map((rule) => checkOf(rule, scope));
  const ofAppointments = checks.filter(({ ofBooking, adds }) => ofBooking || adds === 'appointments');
  const ofSales = checks.filter((check) => !check.ofClient && !ofAppointments.includes(check));
  const tests: ClientTest[] = [
    (client) => checks.every(({ ofClient, test }) => !ofClient || test(ofClient(client, scope))),
    recordsTest(ofAppointments, (some) => appointmentsTest(some, scope)),
    recordsTest(ofSales, (some) => salesTest(some, scope)),
  ];
  return (client) => tests.every((test) => test(client));
}

/** Tells who is a member today. Rules that make no sense are refused at once. */
export function memberTest(asker: Asker, groups: ClientSegment['groups']): ClientTest {
  const scope = scopeOf(asker);
  const tests = groups.map((rules) => groupTest(rules, scope));
  return (client) => !client.deletedAt && tests.some((test) => test(client));
}

/** A filter by segments; nothing when none is named. */
export function inAnySegment(asker: Asker, ids: readonly string[]) {
  if (!ids.length) return undefined;
  const segments = asker.tables.clientSegmentsOf(asker.workspace.id).filter(({ id }) => ids.includes(id));
  return memberTest(
    asker,
    segments.flatMap(({ groups }) => groups),
  );
}

const isThere = ({ blocked, deletedAt }: Client) => !blocked && !deletedAt;
/** Whether marketing may be sent to the client by email. */
export const isReachableByEmail = (client: Client) =>
  isThere(client) && Boolean(client.email) && client.marketingConsent.email;
export const isReachableBySms = (client: Client) =>
  isThere(client) && Boolean(client.mobileNumber) && client.marketingConsent.sms;

/** Where a campaign goes. Several records may share an address or a number, which gets it once. */
export const mailedTo = ({ email }: Client) => email?.trim().toLowerCase() ?? '';
export const textedTo = ({ mobileNumber }: Client) => digitsOf(mobileNumber);

export const reachedByEmail = (clients: readonly Client[]) =>
  distinct(clients.filter(isReachableByEmail), mailedTo);
export const reachedBySms = (clients: readonly Client[]) =>
  distinct(clients.filter(isReachableBySms), textedTo);
/** Those who get a text message in place of a mail, because no mail reaches anybody with their number. */
export function reachedOnlyBySms(clients: readonly Client[]) {
  const mailed = new Set(clients.filter(isReachableByEmail).map(textedTo));
  return reachedBySms(clients).filter((client) => !mailed.has(textedTo(client)));
}

export function sizeOf(asker: Asker, groups: ClientSegment['groups']) {
  const members = asker.tables.clientsOf(asker.workspace.id).filter(memberTest(asker, groups));
  return {
    customerCount: members.length,
    reachableByEmailCount: reachedByEmail(members).length,
    reachableBySmsCount: reachedBySms(members).length,
    reachableCount: reachedByEmail(members).length + reachedOnlyBySms(members).length,
    computedAt: asker.world.clock.now().toString(),
  };
}
