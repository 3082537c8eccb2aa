// Nobody opens their wallet once they have left, so what is in it is paid out with the next pay run.
import { addToNextPay } from './addToNextPay.ts';
import { heldDeposit } from '#sandbox/engines/wallets/cardMoney.ts';
import { dependent } from '#sandbox/http/dependents.ts';
import {
  appointmentsOf,
  dependentsOfPeople,
  isToCome,
  replacementsFor,
  upcomingBookings,
} from '#sandbox/engines/work/departures.ts';
import { keepWallets } from '#sandbox/engines/wallets/keepWallets.ts';
import { ledgerOf } from '#sandbox/engines/loyalty/ledger.ts';
import { isPositive } from '#sandbox/engines/prices/amounts.ts';
import { balanceOf, bookEntry, netOf, walletFor, walletIdOf } from '#sandbox/engines/wallets/wallets.ts';
import type { Visit } from '#sandbox/http/Visit.ts';
import type { Employee } from '#sandbox/model/people.ts';
import type { Wallet, WalletEntry } from '#sandbox/model/wallets.ts';
import type { World } from '#sandbox/world/World.ts';
import { fullNameOf } from '#src/core/values/fullNameOf.ts';
import { placesOf } from '#src/localisation/money/currencyPlaces.ts';
import { addAmounts, roundAmount, subtractAmounts } from '#src/localisation/money/money.ts';
import { isSamePhoneNumber } from '#src/localisation/phones/formatPhoneNumber.ts';
import type { Dependent } from '#src/shared-ui/wire.ts';

/** A personal wallet can still be opened from any other place where somebody works, unless the account ends, too. */
function walletsLeftBy({ tables }: World, { id, businessId, accountId }: Employee, isAccountEnding = false) {
  // Only a place with another id that hasn't been deleted counts. One such place is enough to keep
  // the personal wallet out of the result, so its money stays where it is.
  const worksElsewhere =
    !isAccountEnding &&
    tables.employeesOfAccount(accountId ?? '').some((place) => place.id !== id && !place.deletedAt);
  const merchantIds = tables
    .merchantAgreementsOf(businessId)
    .filter(({ employeeId }) => employeeId === id)
    .map(({ merchantProviderId }) => walletIdOf('merchant', merchantProviderId));
  const ids =
    accountId && !worksElsewhere ? [...merchantIds, walletIdOf('personal', accountId)] : merchantIds;
  // The set drops an id that two agreements with the same provider lead to, which would otherwise
  // be settled twice. An id without a wallet falls out through the empty array.
  return [...new Set(ids)].flatMap((walletId) => tables.wallets.get(walletId) ?? []);
}

/** What clients have paid into a wallet for visits to come. It belongs to the business, which has to keep them. */
function depositsIn(world: World, wallet: Wallet): WalletEntry[] {
  const { tables } = world;
  const isUpcoming = isToCome(world, wallet.businessId);
  // The ids of returned deposits begin with 'deposit-' as well, so the second test is needed to
  // keep them out.
  return tables
    .entriesOfWallet(wallet.id)
    .filter(({ sourceId }) => sourceId.startsWith('deposit-') && !sourceId.startsWith('deposit-back-'))
    .filter((entry) => {
      // What follows the prefix is the key of the deposit: 'deposit-17' leads to the deposit '17'.
      const id = entry.sourceId.slice('deposit-'.length);
      const { appointmentId = '', used, refundedAt } = tables.deposits.get(id) ?? {};
      // The entry is compared by identity, so of several entries for one deposit at most the one
      // that heldDeposit returns can pass. One booking still to come is enough to hold the
      // deposit.
      return (
        heldDeposit(tables, id) === entry &&
        !used &&
        !refundedAt &&
        tables.bookingsOf(appointmentId).some(isUpcoming)
      );
    });
}

/** Below zero, it is owed to the business: what was refunded after it had been paid out. */
function moneyLeftBy(world: World, employee: Employee, isAccountEnding?: boolean) {
  const ledger = ledgerOf(world);
  // This comes before the wallets are looked up, so that whatever it books is part of the balances
  // below.
  keepWallets(ledger, world.tables.businesses.need(employee.businessId));
  return walletsLeftBy(world, employee, isAccountEnding)
    .map((wallet) => {
      const deposits = depositsIn(world, wallet);
      // A balance of 120 with 30 in held deposits leaves 90 earned. A balance of 20 with the same
      // deposits leaves -10, which is a debt.
      const earned = subtractAmounts(balanceOf(ledger, wallet).total, addAmounts(...deposits.map(netOf)));
      const { currencyCode } = world.tables.businesses.need(wallet.businessId);
      // Deposits stay in the result even when the earned amount is 0, because settleWallets still
      // has to move them. A wallet with neither is dropped.
      return { wallet, deposits, amount: roundAmount(earned, placesOf(currencyCode)) };
    })
    .filter(({ deposits, amount }) => deposits.length > 0 || Number(amount) !== 0);
}

/**
 * A debt and a wallet that holds nothing but deposits both drop out. Next to an amount of 50, a
 * debt of -10 therefore doesn't lower the total that is shown.
 */
const earnedOnly = (money: ReturnType<typeof moneyLeftBy>) =>
  money.filter(({ amount }) => isPositive(amount));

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
  // Nothing is passed for isAccountEnding, so the personal wallet of a member who works elsewhere
  // isn't counted.
  const money = earnedOnly(team.flatMap((member) => moneyLeftBy(world, member)));
  const amount = addAmounts(...money.map((one) => one.amount));
  const { currencyCode } = visit.workspace;
  const answering = answeringFor(visit, team);
  return [
    ...dependentsOfPeople(world, team, replacements),
    ...dependent('WALLET_MONEY', money.length, { money: { amount, currencyCode } }),
    ...dependent('TRANSFERRED_CALLS', answering.length, { names: answering.map(fullNameOf) }),
  ];
}

/** What stays behind when the signed-in person leaves by themselves. */
export function dependentsOfOwnPlace(visit: Visit): Dependent[] {
  const { world, tables, employee } = visit;
  const replacements = replacementsFor(world, employee);
  // One person can take over at several locations, and the set has them named once.
  const heirs = [...new Set(Object.values(replacements))];
  // Bookings at a location without an entry in replacements are left out of the count.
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
  // A place that was left earlier adds no visits, but its wallets are still looked at below.
  const upcoming = places.flatMap((place) => (place.deletedAt ? [] : upcomingBookings(world, place)));
  // Each place of the account leads to the same personal wallet. Keyed by wallet id, 80 seen from
  // two places counts as 80 and not as 160.
  const money = new Map(
    earnedOnly(places.flatMap((place) => moneyLeftBy(world, place, true))).map((one) => [one.wallet.id, one]),
  );
  // Amounts in different currencies can't be added up, so each currency gets a total of its own.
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
  // The first match wins: the place being left, then the one at the wallet's business, then the
  // others. For a wallet in euros, a place paying in pounds is passed over. With no match the
  // result is undefined, and settleWallets leaves the wallet alone.
  return [employee, ...places.filter((place) => place.businessId === businessId), ...places].find(
    (place) => currencyOf(place.businessId) === currencyOf(businessId),
  );
}

/** Call it before somebody leaves. */
export function settleWallets(world: World, employee: Employee, isAccountEnding?: boolean) {
  const { tables, clock } = world;
  const ledger = ledgerOf(world);
  // The list is complete before the first transfer is booked, so the entries written in this loop
  // don't change the amounts it works with.
  for (const { wallet, deposits, amount } of moneyLeftBy(world, employee, isAccountEnding)) {
    const earner = payerOf(world, employee, wallet);
    const business = tables.businesses.get(earner?.businessId);
    if (!earner || !business) continue;
    const open = tables.locationsOf(business.id).filter(({ deletedAt }) => !deletedAt);
    // An open location where the earner works comes first, then the first open one. Without an
    // open location the wallet keeps its money.
    const { id: locationId } = open.find(({ id }) => earner.locationIds.includes(id)) ?? open[0] ?? {};
    if (!locationId) continue;
    const { id: walletId } = walletFor(ledger, business, 'location', locationId);
    // Books both halves of a transfer under one sourceId and with equal sizes, so that together
    // they add up to zero.
    const move = (moved: string, sourceId: string) => {
      const isBack = !isPositive(moved);
      // A negative amount turns the direction round: the location's wallet pays, and the
      // employee's wallet is filled up.
      const [sent, received] = isBack ? [walletId, wallet.id] : [wallet.id, walletId];
      const [sender, receiver] = isBack
        ? [business.name, fullNameOf(earner)]
        : [fullNameOf(earner), business.name];
      // The direction already carries the sign. For '-12.50' the size is '12.50', booked as
      // '-12.50' for the sender and '12.50' for the receiver.
      const size = moved.replace('-', '');
      bookEntry(ledger, {
        walletId: sent,
        type: 'transfer_sent',
        amount: `-${size}`,
        sourceId,
        party: receiver,
      });
      bookEntry(ledger, {
        walletId: received,
        type: 'transfer_received',
        amount: size,
        sourceId,
        party: sender,
      });
    };
    // Each deposit moves by itself under its old sourceId, because that id is what ties an entry
    // to its deposit. Deposits never reach the pay run.
    for (const deposit of deposits) move(netOf(deposit), deposit.sourceId);
    // A wallet that held only deposits is finished here, without a departure transfer or a line of
    // pay.
    if (!Number(amount)) continue;

    move(amount, `departure-${employee.id}-${clock.now().toString()}`);
    // The amount keeps its sign. With 120 in the wallet and 30 of it in deposits, 30 and 90 are
    // moved, 90 is added to the pay and the wallet ends at 0. A debt of -10 lowers the pay by 10.
    addToNextPay(world, business, {
      employeeId: earner.id,
      locationId,
      type: 'WAGES',
      amount,
      note: 'Transferred from their wallet',
    });
  }
}
