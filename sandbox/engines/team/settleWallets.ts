// Nobody opens their wallet once they have deleted their account, so what is in it is paid out with the next pay run.
import { addToNextPay } from '#sandbox/engines/wages/addToNextPay.ts';
import { dependent } from '#sandbox/http/dependents.ts';
import { dependentsOfPeople, replacementsFor } from './departures.ts';
import { keepWallets } from '#sandbox/engines/wallets/keepWallets.ts';
import { isPositive } from '#sandbox/engines/prices/amounts.ts';
import { balanceOf, bookEntry, netOf, walletFor, walletIdOf } from '#sandbox/engines/wallets/wallets.ts';
import type { Visit } from '#sandbox/http/Visit.ts';
import type { Employee } from '#sandbox/model/people.ts';
import type { Wallet } from '#sandbox/model/wallets.ts';
import type { World } from '#sandbox/world/World.ts';
import { fullNameOf } from '#src/core/values/fullNameOf.ts';
import { placesOf } from '#src/localisation/money/currencyPlaces.ts';
import { addAmounts, roundAmount, subtractAmounts } from '#src/localisation/money/money.ts';
import { isSamePhoneNumber } from '#src/localisation/phones/formatPhoneNumber.ts';
import type { Dependent } from '#src/shared-ui/wire.ts';
import { appointmentsOf, upcomingBookings } from '#sandbox/engines/calendar/toCome.ts';
import { writerOf } from '#sandbox/world/author.ts';

/** Their personal wallet, and those in which they have sold on their own account at this business. */
function walletsOf({ tables }: World, { id, businessId, accountId }: Employee) {
  const merchantIds = tables
    .merchantAgreementsOf(businessId)
    .filter(({ employeeId }) => employeeId === id)
    .map(({ merchantProviderId }) => walletIdOf('merchant', merchantProviderId));
  const ids = accountId ? [...merchantIds, walletIdOf('personal', accountId)] : merchantIds;
  return [...new Set(ids)].flatMap((walletId) => tables.wallets.get(walletId) ?? []);
}

/** What clients have paid into a wallet for visits to come. It goes to the business, which has to keep them. */
function paidAheadInto({ tables }: World, { id }: Wallet) {
  const held = tables.entriesOfWallet(id).filter(({ sourceId }) => {
    const deposit = tables.deposits.get(/^deposit-(\d+)$/.exec(sourceId)?.[1]);
    return deposit && !deposit.used && !deposit.refundedAt;
  });
  return addAmounts(...held.map(netOf));
}

/** Below zero, it is owed to the business: what was refunded after it had been paid out. */
function moneyOf(world: World, employee: Employee) {
  const writer = writerOf(world);
  keepWallets(writer, world.tables.businesses.need(employee.businessId));
  return walletsOf(world, employee)
    .map((wallet) => {
      const earned = subtractAmounts(balanceOf(writer, wallet).total, paidAheadInto(world, wallet));
      const { currencyCode } = world.tables.businesses.need(wallet.businessId);
      return { wallet, amount: roundAmount(earned, placesOf(currencyCode)) };
    })
    .filter(({ amount }) => Number(amount) !== 0);
}

/** Whose phones callers are transferred to when the receptionist can’t help. */
const answeringFor = ({ tables, workspace }: Visit, team: readonly Employee[]) =>
  team.filter(({ mobileNumber, additionalMobileNumber }) =>
    tables
      .receptionistsOf(workspace.id)
      .some(({ escalationPhoneNumber: number }) =>
        [mobileNumber, additionalMobileNumber].some(
          (own) => own && number && isSamePhoneNumber(own, number, workspace.countryCode),
        ),
      ),
  );

/** What stays behind when these people leave. */
export function dependentsOfLeaving(
  visit: Visit,
  team: readonly Employee[],
  replacements?: Readonly<Record<string, string>>,
): Dependent[] {
  const { world } = visit;
  const answering = answeringFor(visit, team);
  return [
    ...dependentsOfPeople(world, team, replacements),
    ...dependent('TRANSFERRED_CALLS', answering.length, { names: answering.map(fullNameOf) }),
  ];
}

/** What stays behind when the signed-in person leaves by themselves. */
export function dependentsOfOwnPlace(visit: Visit): Dependent[] {
  const { world, tables, employee } = visit;
  const replacements = replacementsFor(world, employee);
  const heirs = [...new Set(Object.values(replacements))];
  const inherited = upcomingBookings(world, employee).filter(({ locationId }) => locationId in replacements);
  const count = appointmentsOf(world, inherited).length;
  return [
    ...(heirs.includes('')
      ? dependent('ORPHANED_APPOINTMENTS', count, { isBlocking: true })
      : dependent('INHERITED_APPOINTMENTS', count, {
          names: heirs.map((id) => fullNameOf(tables.employees.need(id))),
        })),
    ...dependentsOfLeaving(visit, [employee], replacements),
  ];
}

/** What stays behind when the signed-in person deletes their account, at every business where they work. */
export function dependentsOfOwnAccount({ world, tables, accountHolder }: Visit): Dependent[] {
  const places = [...tables.employeesOfAccount(accountHolder.id)];
  const upcoming = places.flatMap((place) => (place.deletedAt ? [] : upcomingBookings(world, place)));
  const money = new Map(
    places
      .flatMap((place) => moneyOf(world, place))
      .filter(({ amount }) => isPositive(amount))
      .map((one) => [one.wallet.id, one]),
  );
  const byCurrency = Map.groupBy(
    money.values(),
    ({ wallet }) => tables.businesses.need(wallet.businessId).currencyCode,
  );
  return [
    ...dependent('STAYING_APPOINTMENTS', appointmentsOf(world, upcoming).length),
    ...[...byCurrency].flatMap(([currencyCode, wallets]) =>
      dependent('WALLET_MONEY', wallets.length, {
        money: { amount: addAmounts(...wallets.map(({ amount }) => amount)), currencyCode },
      }),
    ),
  ];
}

/**
 * Who pays them: the business that they leave, unless the wallet has another currency. Then it is the one where the
 * wallet was opened.
 */
function payerOf({ tables }: World, employee: Employee, { businessId }: Wallet): Employee | undefined {
  const currencyOf = (id: string) => tables.businesses.need(id).currencyCode;
  const places = tables.employeesOfAccount(employee.accountId ?? '');
  return [employee, ...places.filter((place) => place.businessId === businessId), ...places].find(
    (place) => currencyOf(place.businessId) === currencyOf(businessId),
  );
}

/** Pays out everything in their wallets with the next pay run. Call it once their agreements have ended. */
export function settleWallets(world: World, employee: Employee) {
  const { tables, clock } = world;
  const writer = writerOf(world);
  for (const { wallet, amount } of moneyOf(world, employee)) {
    const earner = payerOf(world, employee, wallet);
    const business = tables.businesses.get(earner?.businessId);
    if (!earner || !business) continue;
    const open = tables.locationsOf(business.id).filter(({ deletedAt }) => !deletedAt);
    const { id: locationId } = open.find(({ id }) => earner.locationIds.includes(id)) ?? open[0] ?? {};
    if (!locationId) continue;
    const { id: walletId } = walletFor(writer, business, 'location', locationId);
    const sourceId = `departure-${employee.id}-${clock.now().toString()}`;
    const own = { walletId: wallet.id, party: business.name };
    const salons = { walletId, party: fullNameOf(earner) };
    const [from, to] = isPositive(amount) ? [own, salons] : [salons, own];
    const size = amount.replace('-', '');
    bookEntry(writer, { ...from, type: 'transfer_sent', amount: `-${size}`, sourceId });
    bookEntry(writer, { ...to, type: 'transfer_received', amount: size, sourceId });
    addToNextPay(world, business, {
      employeeId: earner.id,
      locationId,
      type: 'WAGES',
      amount,
      note: 'Transferred from their wallet',
    });
  }
}
