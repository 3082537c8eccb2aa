// What messages cost, and what a business pays them from: the month's free ones first, then its balance.
import type { Business } from '#sandbox/model/business.ts';
import type { MessageAccount } from '#sandbox/model/automatedMessages.ts';
import type { Tables } from '#sandbox/world/tables.ts';
import { todayIn } from '#sandbox/world/wallClock.ts';
import type { World } from '#sandbox/world/World.ts';
import { MESSAGE_CHANNEL as CHANNEL, type MessageChannel } from '#src/communication/wire.ts';
import {
  addAmounts,
  compareAmounts,
  multiplyAmount,
  subtractAmounts,
} from '#src/localisation/money/money.ts';

/** A text, a promotion and any other message over WhatsApp. */
const PRICES: Record<string, [sms: string, marketing: string, transactional: string]> = {
  GBP: ['0.05', '0.0525', '0.02'],
  EUR: ['0.08', '0.1131', '0.05'],
  USD: ['0.03', '0.025', '0.014'],
  AUD: ['0.09', '0.0732', '0.03'],
  JPY: ['9', '11', '5'],
  HUF: ['18', '22', '10'],
  CZK: ['1.5', '2', '0.75'],
};

export const FREE_BATCH = 20;

export function messagePrices({ currencyCode }: Pick<Business, 'currencyCode'>) {
  const [sms, marketing, transactional] = PRICES[currencyCode] ?? PRICES.GBP!;
  return { SMS: sms, WHATSAPP_MARKETING: marketing, WHATSAPP_TRANSACTIONAL: transactional };
}

/** The price of this many text messages, which makes amounts comparable across currencies. */
export const worthOfTexts = (business: Pick<Business, 'currencyCode'>, count: number) =>
  multiplyAmount(messagePrices(business).SMS, count);

/** The account with which every business starts. */
export const newAccount = (business: Business, month: string): MessageAccount => ({
  id: business.id,
  month,
  freeUsed: 0,
  unpaidAt: 0,
  paidAt: 0,
  automaticTopUp: {
    isEnabled: false,
    topUpAmount: worthOfTexts(business, 400),
    topUpThreshold: worthOfTexts(business, 200),
    didLastTopUpFail: false,
    paymentPreferenceId: '',
  },
});

/** What was put on it, without what its messages have cost. */
export function balanceOf({ messageTopUpsOf, messageChargesOf }: Tables, businessId: string): string {
  const topUps = messageTopUpsOf(businessId).filter(({ status }) => status === 'SUCCEEDED');
  return subtractAmounts(
    addAmounts(...topUps.map(({ amount }) => amount ?? 0)),
    addAmounts(...messageChargesOf(businessId).map(({ amount }) => amount)),
  );
}

export function messageAccountOf(world: World, businessId: string) {
  const { tables } = world;
  const business = tables.businesses.need(businessId);
  const date = todayIn(world, business.timeZone);
  const month = date.toPlainYearMonth().toString();
  const first = newAccount(business, month);
  const stored = tables.messageAccounts.get(businessId) ?? first;
  const account = {
    ...stored,
    ...(stored.month !== month && { month, freeUsed: 0 }),
    // Accounts stored by an earlier version lack the payment method.
    automaticTopUp: { ...first.automaticTopUp, ...stored.automaticTopUp },
  };
  return {
    account,
    balance: balanceOf(tables, businessId),
    freeLeft: FREE_BATCH - account.freeUsed,
    freeUntil: date.with({ day: 1 }).add({ months: 1 }).toString(),
  };
}

/** Open pages are told about it. */
export function keepAccount(world: World, account: MessageAccount) {
  world.tables.messageAccounts.add(account);
  world.publish({ table: 'messageAccounts', businessId: account.id, ids: [account.id] });
}

export function priceOf(business: Business, channel: MessageChannel, isMarketing: boolean): string {
  if (channel === CHANNEL.EMAIL) return '0';
  const prices = messagePrices(business);
  if (channel === CHANNEL.SMS) return prices.SMS;
  return isMarketing ? prices.WHATSAPP_MARKETING : prices.WHATSAPP_TRANSACTIONAL;
}

export function canPay(world: World, businessId: string, price: string): boolean {
  if (price === '0') return true;
  const { balance, freeLeft } = messageAccountOf(world, businessId);
  return freeLeft > 0 || compareAmounts(balance, price) >= 0;
}
