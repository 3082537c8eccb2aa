/*
 * Seeds each salon in `ACCOUNTS` with a message account and a ledger whose balance comes out at
 * the listed number of texts. Top-ups for 1200 and 400 texts go in first, then one charge takes
 * away whatever exceeds the target. The payment preference has to exist before the account and the
 * top-ups, since both refer to it.
 */
import { newAccount, worthOfTexts } from '#sandbox/engines/platform/messageAccount.ts';
import type { MessageTopUp } from '#sandbox/model/automatedMessages.ts';
import type { Filling } from '#sandbox/salons/Filling.ts';
import { subtractAmounts } from '#src/localisation/money/money.ts';

/** What is left, in texts, and how many of the month's free messages are gone. */
const ACCOUNTS: Record<string, { texts: number; freeUsed: number; fillsItself?: true }> = {
  main: { texts: 1000, freeUsed: 8, fillsItself: true },
  second: { texts: 80, freeUsed: 20 },
  busy: { texts: 80, freeUsed: 20 },
  'big team': { texts: 0, freeUsed: 20 },
};

/**
 * Used for the later top-up and again in the final charge, so the two stay in step.
 */
const EARLIER = 400;

const CREDITS = '30';

/**
 * Accounts with a good balance, a low one and none: £50, £4 and £0. An account from before there was a ledger starts
 * again.
 */
export default {
  tables: ['messageTopUps', 'messageCharges', 'businessCredits'],
  salons: Object.keys(ACCOUNTS),
  fill({ tables, business, salon, today, day, counts }) {
    const { texts, freeUsed, fillsItself = false } = ACCOUNTS[salon]!;
    const { id: businessId } = business;
    const [card] = tables.platformPaymentMethodsOf(businessId);
    // A salon without a platform card still gets its top-ups, recorded as `ADMIN` and with no
    // payment method.
    const paymentPreferenceId = card
      ? tables.paymentPreferences.add({
          id: tables.paymentPreferences.newId(businessId),
          businessId,
          methodId: card.id,
          chosenAt: 0,
        }).id
      : '';
    const account = newAccount(business, today.slice(0, 7));
    tables.messageAccounts.add({
      ...account,
      freeUsed,
      automaticTopUp: { ...account.automaticTopUp, isEnabled: fillsItself, paymentPreferenceId },
    });
    if (fillsItself) tables.businessCredits.add({ id: businessId, granted: CREDITS, payForMessages: true });

    // `more` is spread last, so a caller can override the default status and source.
    const topUp = (daysAgo: number, amount: string, more: Partial<MessageTopUp> = {}) =>
      tables.messageTopUps.add({
        id: tables.messageTopUps.newId(businessId),
        businessId,
        amount,
        paymentPreferenceId,
        freeMessages: null,
        idempotencyKey: null,
        source: card ? 'MANUAL_CARD' : 'ADMIN',
        status: 'SUCCEEDED',
        createdAt: `${day(-daysAgo)}T09:00:00Z`,
        method: card ? { brand: card.brand, last4: card.last4 } : null,
        ...more,
      });
    const amount = worthOfTexts(business, EARLIER);
    // Bench and tests want a long activity.
    for (let index = counts.messageTopUps ?? 0; index > 0; index--)
      topUp(30, amount, { status: 'FAILED', source: 'AUTO_CARD' });
    topUp(25, worthOfTexts(business, 1200));
    // The automatic payment fails one day and succeeds the next. Failed top-ups stay out of the
    // charge's sum below.
    if (fillsItself) topUp(12, amount, { status: 'FAILED', source: 'AUTO_CARD' });
    // For `main` the charge is the worth of 1600 texts less that of 1000, which leaves £50.
    topUp(11, amount, fillsItself ? { source: 'AUTO_CARD' } : {});
    // A single charge for everything sent since then.
    tables.messageCharges.add({
      id: tables.messageCharges.newId(businessId),
      businessId,
      chargedAt: `${day(-1)}T09:00:00Z`,
      amount: subtractAmounts(worthOfTexts(business, 1200 + EARLIER), worthOfTexts(business, texts)),
    });
  },
} satisfies Filling;
