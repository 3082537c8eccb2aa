/*
 * Resolves the queries and mutations of a business's message account: its balance, top-ups,
 * automatic top-up and the warning about an empty balance. The engines keep the account and handle
 * payments; the code here checks permissions and input first and then shapes the result for the
 * wire. Queries and mutations about the account share accountOnWire, and its billing fields are
 * guarded once more one by one, when a client asks for them. Limits are defined in texts and
 * turned into money in the workspace's currency. How somebody answered the warning is kept per
 * employee.
 */
import {
  FREE_BATCH,
  keepAccount,
  messageAccountOf,
  messagePrices,
  worthOfTexts,
} from '#sandbox/engines/platform/messageAccount.ts';
import {
  canPayWithCredits,
  disableAutomaticTopUp,
  settleTopUp,
  topUp,
  topUpWhenLow,
} from '#sandbox/engines/platform/messageTopUps.ts';
import { creditsId, creditsOf } from '#sandbox/engines/platform/payers.ts';
import { connection, type Paging } from '#sandbox/graphql/connection.ts';
import type { Resolvers } from '#sandbox/graphql/schema.ts';
import { Refusal } from '#sandbox/http/answers.ts';
import type { Visit } from '#sandbox/http/Visit.ts';
import type { BalanceWarning, MessageTopUp } from '#sandbox/model/automatedMessages.ts';
import {
  MESSAGE_CHANNEL,
  MESSAGE_TOP_UP_ENTRY_TYPES as ENTRY,
  type MessageTopUpEntryType,
  type TopUpEntryStatus,
  type TopUpSource,
} from '#src/communication/wire.ts';
import { placesOf } from '#src/localisation/money/currencyPlaces.ts';
import { compareAmounts } from '#src/localisation/money/money.ts';
import { withFreeMessages } from './freeMessages.ts';

const FEW_FREE = 5;

/** Bounds and offers, counted in texts, so that they make sense in every currency. */
const LIMITS = { amount: [100, 10_000], threshold: [20, 2000] } as const;

/**
 * Gathers the account as the wire shows it, without checking who asks. Callers demand a permission
 * first, and whoPays guards the fields about money.
 */
function accountOnWire({ world, tables, workspace }: Visit) {
  const { account, balance, freeLeft, freeUntil } = messageAccountOf(world, workspace.id);
  const texts = (count: number) => worthOfTexts(workspace, count);
  // Spent means no free messages left and less money than one text costs. A spent account is also
  // low, so balanceStatus below has to ask for isSpent first.
  const isSpent = !freeLeft && compareAmounts(balance, texts(1)) < 0;
  // Both must hold: with five free messages left, or money for 200 texts, the balance isn't low.
  const isLow = freeLeft < FEW_FREE && compareAmounts(balance, texts(200)) < 0;
  const [minAmount, maxAmount] = LIMITS.amount.map(texts);
  const [minThreshold, maxThreshold] = LIMITS.threshold.map(texts);
  return {
    id: workspace.id,
    messageTypes: Object.entries(messagePrices(workspace)).map(([variant, unitPrice]) => ({
      variant,
      unitPrice,
    })),
    balance,
    freeBatchBalance: freeLeft,
    freeBatchSize: FREE_BATCH,
    freeBatchExpiryDate: freeUntil,
    balanceStatus: isSpent ? 'INSUFFICIENT_FUNDS' : isLow ? 'LOW_BALANCE' : 'OK',
    creditsBalance: creditsOf(tables, workspace.id),
    automaticTopUpConfiguration: account.automaticTopUp,
    autoTopUpLimits: { minAmount, maxAmount, minThreshold, maxThreshold },
    manualTopUpLimits: { minAmount, maxAmount },
    topUpDefaults: {
      defaultAmounts: [200, 400, 1000].map(texts),
      defaultThreshold: texts(200),
    },
  };
}

/** Only people who pay the bills see the balance, but everybody who sets up messages sees the prices. */
function whoPays<Name extends keyof ReturnType<typeof accountOnWire>>(name: Name) {
  // The check runs when the field is resolved, not when the account is read. Somebody without this
  // permission can therefore still query the other fields.
  return (account: ReturnType<typeof accountOnWire>, _args: unknown, { demand }: Visit) => {
    demand('EDIT_BILLING_INFO');
    return account[name];
  };
}

/** An amount as it was sent, never a rounded one: nobody pays what they haven't seen. */
function readLimited({ workspace }: Visit, sent: string, kind: keyof typeof LIMITS): string {
  const places = placesOf(workspace.currencyCode);
  const [least, most] = LIMITS[kind].map((count) => worthOfTexts(workspace, count)) as [string, string];
  // With two places "12.5" and "12.50" pass, while "12.505", signs and spaces don't. A currency
  // without decimals has 0 places, and {1,0} would be an invalid pattern, hence the 1.
  const isAmount = new RegExp(`^\\d{1,9}(\\.\\d{1,${places || 1}})?$`).test(sent);
  // Both limits are themselves allowed. The format is checked first, so only well-formed amounts
  // are compared.
  if (!isAmount || compareAmounts(sent, least) < 0 || compareAmounts(sent, most) > 0)
    throw new Refusal(422, `“${sent}” is outside this account’s limits.`, { code: 'OUT_OF_LIMITS' });
  return sent;
}

function readPreference({ tables, workspace }: Visit, id: string): string {
  // A missing preference and one of another business get the same answer, so nobody learns which
  // ids exist elsewhere.
  if (tables.paymentPreferences.get(id)?.businessId !== workspace.id)
    throw new Refusal(422, 'This payment method doesn’t exist.');
  return id;
}

/**
 * As a Record over TopUpSource this has to name each source, so a new one without an entry type
 * doesn't compile.
 */
const TYPES: Record<TopUpSource, MessageTopUpEntryType> = {
  ADMIN: ENTRY.AdminTopUpEntry,
  FREEMIUM: ENTRY.FreemiumTopUpEntry,
  AUTO_CARD: ENTRY.MonetaryAutoCardTopUpEntry,
  MANUAL_CARD: ENTRY.MonetaryManualCardTopUpEntry,
  MANUAL_CREDITS: ENTRY.MonetaryManualCreditsTopUpEntry,
};

const entryOnWire = ({
  id,
  source,
  status,
  createdAt,
  amount,
  freeMessages,
  method,
  idempotencyKey,
}: MessageTopUp) => ({
  __typename: TYPES[source],
  id,
  status,
  createdAt,
  amount,
  idempotencyKey,
  messagesCount: freeMessages,
  paymentBrand: method?.brand ?? null,
  paymentLast4: method?.last4 ?? null,
});

/**
 * Stands in for an employee who has never answered a warning: 0 lies before every time that the
 * clock shows.
 */
const UNHEARD = { seenAt: 0, snoozedUntil: 0 };

const DAY = 86_400_000;

/**
 * Joins business and employee, so one person's answer doesn't silence the warning for colleagues,
 * nor for the same person in another business.
 */
const warningId = ({ workspace, employee }: Visit) => `${workspace.id} ${employee.id}`;

function answerWarning(visit: Visit, answer: Partial<BalanceWarning>) {
  visit.demand('EDIT_BILLING_INFO');
  const { balanceWarnings } = visit.tables;
  const id = warningId(visit);
  // Later parts win: the defaults, then the stored answer, then the new one. A snooze thus keeps
  // an earlier seenAt, and an acknowledgement keeps snoozedUntil.
  balanceWarnings.add({ ...UNHEARD, ...balanceWarnings.get(id), ...answer, id });
  return true;
}

interface TopUpInput {
  idempotencyKey: string;
  amount: string;
  paymentType: 'CREDIT_CARD' | 'CREDITS';
  paymentPreferenceId: string;
}

/** The payment type of a top-up has to match its stored payment preference. */
function demandSameWay({ world, tables, workspace }: Visit, { paymentType, amount }: TopUpInput, id: string) {
  // Needs an id that readPreference has already accepted. Credits are recognised by the
  // preference's methodId, and the sent payment type has to say the same in both directions.
  const hasCredits = tables.paymentPreferences.need(id).methodId === creditsId(workspace.id);
  if (hasCredits !== (paymentType === 'CREDITS'))
    throw new Refusal(422, 'The payment type and the preferred payment method don’t match.');
  if (hasCredits && !canPayWithCredits(world, workspace.id, amount))
    throw new Refusal(422, 'You don’t have enough credits for messages.', { code: 'NO_CREDITS' });
}

export default {
  Query: {
    MessageAccounting_messageAccountingAccount: (_, _args, visit) => {
      visit.demand('NOTIFICATIONS', 'EDIT_BILLING_INFO');
      return accountOnWire(visit);
    },

    MessageAccounting_messageAccountingTopUpEntry: (_, { id }: { id: string }, visit) => {
      visit.demand('EDIT_BILLING_INFO');
      // The entry is settled before it is shown, so a client that asks again sees the settled
      // status.
      return entryOnWire(settleTopUp(visit.world, visit.own(visit.tables.messageTopUps, id)));
    },

    MessageAccounting_messageAccountingTopUpEntries: (
      _,
      { statuses, ...paging }: Paging & { statuses?: readonly TopUpEntryStatus[] | null },
      visit,
    ) => {
      visit.demand('EDIT_BILLING_INFO');
      // Newest first, and among stored entries of the same moment the higher id first. The ids of
      // free batches aren't numbers, so a tie with one gives NaN, which sorting treats as equal,
      // and the order of the joined list stays.
      const entries = withFreeMessages(visit)
        .filter(({ status }) => !statuses || statuses.includes(status))
        .toSorted((a, b) => Date.parse(b.createdAt) - Date.parse(a.createdAt) || Number(b.id) - Number(a.id));
      // Pages are cut after filtering and sorting, and only the entries on the page are shaped for
      // the wire.
      const page = connection(entries, paging);
      return { ...page, edges: page.edges.map(({ node, cursor }) => ({ node: entryOnWire(node), cursor })) };
    },

    MessageAccounting_isZeroBalanceWarningDue: (_, _args, visit) => {
      visit.demand('EDIT_BILLING_INFO');
      const { world, tables, workspace } = visit;
      const { account } = messageAccountOf(world, workspace.id);
      // Say the warning was seen at 100 and messages couldn't be paid at 150. It is due again if
      // one was paid at 120, but not if the last payment was at 90. With seenAt 0 no payment in
      // between is needed. A running snooze or a balance that isn't spent holds it back in either
      // case.
      const { seenAt, snoozedUntil } = tables.balanceWarnings.get(warningId(visit)) ?? UNHEARD;
      // Shows the warning again if messages could be paid in the meantime and then couldn't any more.
      return (
        account.unpaidAt > seenAt &&
        (!seenAt || account.paidAt > seenAt) &&
        world.clock.milliseconds > snoozedUntil &&
        accountOnWire(visit).balanceStatus === 'INSUFFICIENT_FUNDS'
      );
    },

    CustomerNotifier_emailsSentThisMonth: (_, _args, { world, tables, workspace, demand }) => {
      demand('EDIT_BILLING_INFO');
      const now = world.clock.now().toZonedDateTimeISO(workspace.timeZone);
      // On 15 March at 14:30 this is 1 March at 00:00 in the workspace's time zone.
      const month = now.startOfDay().with({ day: 1 }).epochMilliseconds;
      return tables.clientMessages.where(
        ({ businessId, channel, createdAt }) =>
          businessId === workspace.id && channel === MESSAGE_CHANNEL.EMAIL && Date.parse(createdAt) >= month,
      ).length;
    },
  },

  Mutation: {
    MessageAccounting_disableAutomaticTopUp: (_, _args, visit) => {
      visit.demand('EDIT_BILLING_INFO');
      disableAutomaticTopUp(visit.world, visit.workspace.id);
      return accountOnWire(visit);
    },

    MessageAccounting_setAutomaticTopUp: (
      _,
      { input }: { input: { topUpAmount: string; topUpThreshold: string; paymentPreferenceId: string } },
      visit,
    ) => {
      const { world, workspace } = visit;
      visit.demand('EDIT_BILLING_INFO');
      // Each reader throws on bad input, so nothing has been stored or paid when a request is
      // refused.
      const automaticTopUp = {
        isEnabled: true,
        didLastTopUpFail: false,
        topUpAmount: readLimited(visit, input.topUpAmount, 'amount'),
        topUpThreshold: readLimited(visit, input.topUpThreshold, 'threshold'),
        paymentPreferenceId: readPreference(visit, input.paymentPreferenceId),
      };
      const { account } = messageAccountOf(world, workspace.id);
      // The settings as they were before this request; the comparison below would be meaningless
      // with the new ones.
      const before = account.automaticTopUp;
      // The same settings again mean a repeat after a lost answer, which has already been paid.
      const isOnAlready =
        before.isEnabled &&
        !before.didLastTopUpFail &&
        before.topUpAmount === automaticTopUp.topUpAmount &&
        before.topUpThreshold === automaticTopUp.topUpThreshold;
      // Stored before topUpWhenLow, which gets only the business's id and so depends on what is
      // kept.
      keepAccount(world, { ...account, automaticTopUp });
      // Only the state, the amount and the threshold decide this. Another payment method alone is
      // stored without starting a top-up, while a failed last top-up is tried again.
      if (!isOnAlready) topUpWhenLow(world, workspace.id);
      return accountOnWire(visit);
    },

    MessageAccounting_topUp: (_, { input }: { input: TopUpInput }, visit) => {
      visit.demand('EDIT_BILLING_INFO');
      // The preference is checked first because demandSameWay looks it up with need and expects it
      // to exist. All three checks come before topUp, which may charge.
      const preferenceId = readPreference(visit, input.paymentPreferenceId);
      const amount = readLimited(visit, input.amount, 'amount');
      demandSameWay(visit, { ...input, amount }, preferenceId);
      return entryOnWire(
        topUp(visit.world, {
          businessId: visit.workspace.id,
          source: input.paymentType === 'CREDITS' ? 'MANUAL_CREDITS' : 'MANUAL_CARD',
          amount,
          paymentPreferenceId: preferenceId,
          idempotencyKey: input.idempotencyKey,
        }),
      );
    },

    // Silences the warning for 24 hours. As seenAt stays as it was, it can come back afterwards
    // without a payment in between.
    MessageAccounting_snoozeZeroBalanceWarning: (_, _args, visit) =>
      answerWarning(visit, { snoozedUntil: visit.world.clock.milliseconds + DAY }),

    // Unlike a snooze, this has no end in time: the warning returns only after a message could be
    // paid and a later one couldn't.
    MessageAccounting_acknowledgeZeroBalanceWarning: (_, _args, visit) =>
      answerWarning(visit, { seenAt: visit.world.clock.milliseconds }),
  },

  MessageAccounting_Account: {
    balance: whoPays('balance'),
    balanceStatus: whoPays('balanceStatus'),
    creditsBalance: whoPays('creditsBalance'),
    automaticTopUpConfiguration: whoPays('automaticTopUpConfiguration'),
  },
} satisfies Resolvers;
