// What pays for something: the wallets of locations, credits, and what is on file.
import { keepWallets } from '#sandbox/engines/wallets/keepWallets.ts';
import { cents, total } from '#sandbox/laws/numbers.ts';
import { SALON } from '#sandbox/laws/requests.ts';
import type { Salon } from '#sandbox/laws/Salon.ts';
import type { WalletEntry } from '#sandbox/model/wallets.ts';
import type { Random } from '#sandbox/world/Random.ts';
import { writerOf } from '#sandbox/world/author.ts';

/**
 * These words are also sent as the `type` of the payment preference, so they must match what that
 * mutation accepts.
 */
export const WAYS = ['balance', 'credits', 'onFile'] as const;
export type Way = (typeof WAYS)[number];

export type Purse = ReturnType<typeof purseOf>;

/**
 * In pence: an amount of 20.00 with a fee of 0.30 nets 1970. Money that leaves a wallet has a
 * negative amount, so a fee takes it further down.
 */
export const netOf = ({ amount, fee }: WalletEntry) => cents(amount) - cents(fee);

/** What a wallet can spend at a moment. */
export const settledAt = (salon: Salon, walletId: string, now: number) =>
  total(
    salon.tables.entriesOfWallet(walletId).filter(({ settlesAt }) => Date.parse(settlesAt) <= now),
    netOf,
  );

export function purseOf(salon: Salon, random: Random) {
  const { tables, world, mutate } = salon;
  const business = tables.businesses.need(SALON);
  // Reads the clock at each call, so the same wallet can have more to spend once time has moved on
  // and entries have settled.
  const settled = (walletId: string) => settledAt(salon, walletId, world.clock.milliseconds);
  /** Those of locations, after everything that is due has moved. */
  const wallets = () =>
    keepWallets(writerOf(world), business).filter(
      ({ kind, belongsTo }) => kind === 'location' && !tables.locations.need(belongsTo).deletedAt,
    );

  /** Chooses what pays from now on. */
  async function choose(way: Way): Promise<string> {
    // Ranks the wallets by settled money, so that a purchase from the balance has the best chance
    // of being covered.
    const [fullest] = wallets().toSorted((a, b) => settled(b.id) - settled(a.id));
    const [onFile] = tables.platformPaymentMethodsOf(SALON);
    // All three choices are built whichever is asked for, so the business needs at least one open
    // location even to choose credits.
    const more = {
      balance: { walletId: fullest!.id },
      credits: {},
      onFile: { paymentMethodOnFileId: onFile?.id },
    };
    // Goes through the real mutation, which also pays open invoices. One call can therefore move
    // money as well as change the preference.
    const { id } = (
      await mutate(
        'Partners_createProviderPurchasePaymentPreference',
        { type: way, ...more[way] },
        'preference: providerPurchasePaymentPreference { id }',
      )
    ).preference;
    return id;
  }

  return { salon, random, wallets, settled, choose };
}
