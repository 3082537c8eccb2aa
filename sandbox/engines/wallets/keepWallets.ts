// What happens in wallets automatically: card payments arrive, loans are repaid, and the rest is paid out.
import type { Business } from '#sandbox/model/business.ts';
import type { Wallet } from '#sandbox/model/wallets.ts';
import type { World } from '#sandbox/world/World.ts';
import type { PayoutFrequency } from '#src/payment-processing/wallet/wire.ts';
import { bookCardMoney } from './cardMoney.ts';
import { keepLoans } from './loans.ts';
import { balanceAt, canPayOut, payOut, walletFor } from './wallets.ts';
import { type Writer, writerOf } from '#sandbox/world/author.ts';

const PAYOUT_HOUR = 6;

const isPayoutDay = (frequency: PayoutFrequency, { dayOfWeek, day }: Temporal.PlainDate) =>
  ({ daily: dayOfWeek < 6, weekly: dayOfWeek === 1, monthly: day === 1, never: false })[frequency];

/** The payouts of the days that have passed since somebody last looked. */
function payOutByPlan(writer: Writer, wallet: Wallet, { timeZone }: Business) {
  const { tables, now } = writer;
  const last = Temporal.Instant.from(now)
    .toZonedDateTimeISO(timeZone)
    .subtract({ hours: PAYOUT_HOUR })
    .toPlainDate();
  let day = Temporal.PlainDate.from(wallet.paidOutUntil);
  if (Temporal.PlainDate.compare(day, last) >= 0) return;
  const isPayable = canPayOut(tables, wallet);
  while (Temporal.PlainDate.compare((day = day.add({ days: 1 })), last) <= 0) {
    if (!isPayable || !isPayoutDay(wallet.payoutFrequency, day)) continue;
    const at = day
      .toZonedDateTime({ timeZone, plainTime: { hour: PAYOUT_HOUR } })
      .toInstant()
      .toString();
    const { settled: amount } = balanceAt(tables, wallet, at);
    if (Number(amount) > 0) payOut(writer, wallet, { amount, sourceId: `payout-${wallet.id}-${day}`, at });
  }
  tables.wallets.change(wallet.id, { paidOutUntil: last.toString() });
}

/**
 * Opens the wallets of a business, books what cards have earned since, and makes the payouts that are due. Call it
 * before you read a wallet or move its money.
 */
export function keepWallets(writer: Writer, business: Business): Wallet[] {
  const { tables } = writer;
  for (const { id, deletedAt } of tables.locationsOf(business.id))
    if (!deletedAt) walletFor(writer, business, 'location', id);
  bookCardMoney(writer, business);
  keepLoans(writer, business);
  for (const wallet of tables.walletsOf(business.id)) payOutByPlan(writer, wallet, business);
  return tables.walletsOf(business.id);
}

/** Tables whose changes may mean that card money has moved. */
const MOVES_MONEY = ['deposits', 'orders', 'sales'];

const followed = new WeakSet<World>();

/** Once a wallet has been opened, its pages are told of each card payment. */
export function followCardMoney(world: World) {
  if (followed.has(world)) return;
  followed.add(world);
  world.onChange(({ table, businessId }) => {
    const business = MOVES_MONEY.includes(table) && world.tables.businesses.get(businessId);
    if (business) keepWallets(writerOf(world), business);
  });
}
