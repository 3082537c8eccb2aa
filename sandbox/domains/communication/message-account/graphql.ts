import {
  FREE_BATCH,
  messageAccountOf,
  messagePrices,
  worthOfTexts,
} from '#sandbox/engines/automatedMessages/account.ts';
import type { Resolvers } from '#sandbox/graphql/schema.ts';
import type { Visit } from '#sandbox/http/Visit.ts';
import { compareAmounts } from '#src/localisation/money/money.ts';

const FEW_FREE = 5;

function accountOnWire({ world, workspace }: Visit) {
  const { account, freeLeft, freeUntil } = messageAccountOf(world, workspace.id);
  const { balance, automaticTopUp } = account;
  const texts = (count: number) => worthOfTexts(workspace, count);
  const isSpent = !freeLeft && compareAmounts(balance, texts(1)) < 0;
  const isLow = freeLeft < FEW_FREE && compareAmounts(balance, texts(200)) < 0;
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
    automaticTopUpConfiguration: automaticTopUp,
    autoTopUpLimits: {
      minAmount: texts(100),
      maxAmount: texts(10_000),
      minThreshold: texts(20),
      maxThreshold: texts(2000),
    },
    manualTopUpLimits: { minAmount: texts(100), maxAmount: texts(10_000) },
    topUpDefaults: {
      defaultAmounts: [200, 400, 1000].map(texts),
      defaultThreshold: texts(200),
    },
  };
}

/** What is on the account is for who pays for it; the prices are for whoever sets up messages. */
function whoPays<Name extends keyof ReturnType<typeof accountOnWire>>(name: Name) {
  return (account: ReturnType<typeof accountOnWire>, _args: unknown, { demand }: Visit) => {
    demand('EDIT_BILLING_INFO');
    return account[name];
  };
}

export default {
  Query: {
    MessageAccounting_messageAccountingAccount: (_, _args, visit) => {
      visit.demand('NOTIFICATIONS');
      return accountOnWire(visit);
    },
  },

  Mutation: {
    MessageAccounting_disableAutomaticTopUp: (_, _args, visit) => {
      const { world, tables, workspace } = visit;
      visit.demand('EDIT_BILLING_INFO');
      const { account } = messageAccountOf(world, workspace.id);
      const automaticTopUp = { ...account.automaticTopUp, isEnabled: false };
      tables.messageAccounts.add({ ...account, automaticTopUp });
      world.publish({ table: 'messageAccounts', businessId: workspace.id, ids: [workspace.id] });
      return accountOnWire(visit);
    },
  },

  MessageAccounting_Account: {
    balance: whoPays('balance'),
    balanceStatus: whoPays('balanceStatus'),
    automaticTopUpConfiguration: whoPays('automaticTopUpConfiguration'),
  },
} satisfies Resolvers;
