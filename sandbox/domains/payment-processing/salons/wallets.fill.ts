/*
 * Gives each open location of a business a wallet and books entries into them through one ledger.
 * The order matters: the reward and the long history come first, then keepWallets works on the
 * wallets, and the top-up follows it. Entries are dated back from the sandbox's clock.
 */
import { keepWallets } from '#sandbox/engines/wallets/keepWallets.ts';
import { bookEntry, walletFor, workingDayAfter } from '#sandbox/engines/wallets/wallets.ts';
import { cardFeeOf } from '#sandbox/engines/wallets/cardFees.ts';
import type { Filling } from '#sandbox/salons/Filling.ts';
import { placesOf } from '#src/localisation/money/currencyPlaces.ts';
import type { WalletEntryType } from '#src/payment-processing/wallet/wire.ts';
import { multiplyAmount, roundAmount } from '#src/localisation/money/money.ts';

const HOUR = 3_600_000;
const TOP_UP = '1500';
const REWARD = '100';
/** A smaller branch has less of everything. */
const SHARES = ['1', '0.3', '0.1'];

/**
 * What cards have earned so far, with the payouts since; and enough that nobody has to sell before they can send
 * money. `counts.walletEntries` creates a long history.
 */
export default {
  tables: ['wallets', 'walletEntries'],
  isLarge: true,
  fill({ tables, business, clock, counts, random }) {
    // A business that hasn't set up these payments gets no wallets at all.
    if (business.quorvelPayStatus === 'not_set') return;
    const places = placesOf(business.currencyCode);
    // Nobody is listening while the tables are being filled, so publish does nothing, and no
    // employee is named as the author.
    const ledger = { tables, now: clock.now().toString(), employeeId: null, publish() {} };
    const wallets = tables
      .locationsOf(business.id)
      .filter(({ deletedAt }) => !deletedAt)
      .map(({ id }) => walletFor(ledger, business, 'location', id));

    // Books one entry in each of the first three wallets, scaled by its share: a top-up of 1500
    // gives 1500, 450 and 150. A fourth location gets none. The sourceId consists of type and
    // wallet only, so a type is given just once per wallet.
    function give(type: WalletEntryType, worth: string, hoursAgo: number, party: string) {
      const at = new Date(clock.milliseconds - hoursAgo * HOUR).toISOString();
      for (const [index, { id: walletId }] of wallets.slice(0, SHARES.length).entries())
        bookEntry(ledger, {
          walletId,
          type,
          party,
          at,
          sourceId: `${type}-${walletId}`,
          amount: roundAmount(multiplyAmount(worth, SHARES[index]!), places),
        });
    }
    give('referral_reward', REWARD, 4 * 24, 'Harbour Barbers');

    // Runs only if the salon asks for a long history, and only for the first wallet. Each payment
    // lies 50 minutes before the previous one; the count in its sourceId keeps them apart.
    for (let count = 0; wallets[0] && count < (counts.walletEntries ?? 0); count++) {
      const at = new Date(clock.milliseconds - (count + 1) * 3_000_000).toISOString();
      const amount = roundAmount(20 + random.below(8000) / 100, places);
      bookEntry(ledger, {
        walletId: wallets[0].id,
        type: 'card_payment',
        amount,
        party: 'Visa *4242',
        at,
        sourceId: `long-${wallets[0].id}-${count}`,
        settlesAt: workingDayAfter(at, business.timeZone),
        fee: cardFeeOf({ amount, paymentMethodType: 'TERMINAL' }, places),
      });
    }
    keepWallets(ledger, business);
    // After this morning's payout.
    give('top_up', TOP_UP, 1, 'Visa *4242');
  },
} satisfies Filling;
