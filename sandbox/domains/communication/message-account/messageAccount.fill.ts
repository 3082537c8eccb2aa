import { worthOfTexts } from '#sandbox/engines/automatedMessages/account.ts';
import type { Filling } from '#sandbox/salons/Filling.ts';

/** One account that is well filled, and one that runs low. */
export default {
  tables: ['messageAccounts'],
  salons: ['main', 'second'],
  fill({ tables, business, salon, today }) {
    const isMain = salon === 'main';
    tables.messageAccounts.add({
      id: business.id,
      balance: worthOfTexts(business, isMain ? 1000 : 80),
      month: today.slice(0, 7),
      freeUsed: isMain ? 8 : 20,
      automaticTopUp: {
        isEnabled: isMain,
        topUpAmount: worthOfTexts(business, 400),
        topUpThreshold: worthOfTexts(business, 200),
        didLastTopUpFail: false,
      },
    });
  },
} satisfies Filling;
