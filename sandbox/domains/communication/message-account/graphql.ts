import type { Resolvers } from '#sandbox/graphql/schema.ts';

/** What a text, a promotion and any other message over WhatsApp cost in each currency. */
const PRICES: Record<string, [sms: string, marketing: string, transactional: string]> = {
  GBP: ['0.05', '0.0525', '0.02'],
  EUR: ['0.08', '0.1131', '0.05'],
  USD: ['0.03', '0.025', '0.014'],
  AUD: ['0.09', '0.0732', '0.03'],
  JPY: ['9', '11', '5'],
};

export default {
  Query: {
    MessageAccounting_messageAccountingAccount: (_, _args, { demand, workspace: { id, currencyCode } }) => {
      demand('NOTIFICATIONS');
      const [sms, marketing, transactional] = PRICES[currencyCode] ?? PRICES.GBP!;
      return {
        id,
        messageTypes: [
          { variant: 'SMS', unitPrice: sms },
          { variant: 'WHATSAPP_MARKETING', unitPrice: marketing },
          { variant: 'WHATSAPP_TRANSACTIONAL', unitPrice: transactional },
        ],
      };
    },
  },
} satisfies Resolvers;
