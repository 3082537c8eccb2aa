/*
 * Serves what a business pays the platform with: methods on file, a location's wallet or credits.
 * One mutation records the preferred way and then pays open invoices, and several queries read
 * back the latest choice. That choice names either a wallet or a method, and credits count as a
 * method with an id of their own, which the code has to recognise. Adding a method begins with a
 * tokenization, which is stored and can be asked for again by its id.
 */
import { messageAccountOf } from '#sandbox/engines/platform/messageAccount.ts';
import { creditsId, creditsOf } from '#sandbox/engines/platform/payers.ts';
import { payOpenInvoices } from '#sandbox/engines/platform/payInvoices.ts';
import { isPositive } from '#sandbox/engines/prices/amounts.ts';
import { visibleWallet } from '#sandbox/engines/wallets/walletSight.ts';
import type { Resolvers } from '#sandbox/graphql/schema.ts';
import { Refusal } from '#sandbox/http/answers.ts';
import type { Tokenization } from '#sandbox/model/platformPayments.ts';
import type { PaymentPreferenceType, TokenizablePaymentMethod } from '#src/payment-processing/wire.ts';
import {
  cardOnWire,
  choose,
  chooseWallet,
  latestChoice,
  methodsOnFile,
} from '#sandbox/engines/platform/platformMethods.ts';

interface Preference {
  type: PaymentPreferenceType;
  paymentMethodOnFileId?: string;
  walletId?: string;
}

export default {
  Query: {
    Partners_paymentMethodsOnFile: (_, _args, visit) => {
      visit.demand('EDIT_BILLING_INFO', 'MARKETING');
      // Anything on file that isn't a BANK_CARD is answered as a SEPA account, with its brand as
      // the name of the bank. A new type of method would need a branch of its own.
      return methodsOnFile(visit).map((method) =>
        method.type === 'BANK_CARD'
          ? { __typename: 'Partners_PartnerCardOnFile', ...cardOnWire(visit, method) }
          : {
              __typename: 'Partners_PartnerSepaBankAccountOnFile',
              id: method.id,
              bankName: method.brand,
              ibanLast4: method.last4,
            },
      );
    },

    Partners_paymentMethodTokenizationProcess: (_, { id }: { id: string }, { tables, own, demand }) => {
      demand('EDIT_BILLING_INFO');
      return own(tables.tokenizations, id);
    },

    Partners_lastPaymentMethodType: (_, _args, visit) => {
      visit.demand('EDIT_BILLING_INFO', 'MARKETING');
      // Null if nothing has been chosen yet, or if the latest choice is not a method on file.
      return visit.tables.platformPaymentMethods.get(latestChoice(visit)?.methodId)?.type ?? null;
    },

    AddOns_paymentPreference: (_, _args, visit) => {
      visit.demand('EDIT_BILLING_INFO', 'MARKETING');
      const latest = latestChoice(visit);
      // Null means that nothing was ever chosen, which differs from the empty list below.
      if (!latest) return null;
      const { walletId, methodId } = latest;
      // The wallet is looked at first, since a choice with a wallet is answered as a balance
      // whatever else it holds.
      if (walletId)
        return {
          paymentMethods: [{ __typename: 'AddOns_PreferredBalancePaymentMethod', type: 'BALANCE', walletId }],
        };
      // Credits are answered as an empty list, because they are neither a wallet nor a method on
      // file. Any other method is only named as on file, without its id.
      return {
        paymentMethods:
          methodId === creditsId(visit.workspace.id)
            ? []
            : [{ __typename: 'AddOns_PreferredPaymentMethodOnFile', type: 'ON_FILE' }],
      };
    },

    AddOns_hasChargeFailed: (_, _args, { world, workspace, demand }) => {
      demand('EDIT_BILLING_INFO');
      // A failed top-up no longer counts once automatic top-ups are switched off.
      const { isEnabled, didLastTopUpFail } = messageAccountOf(world, workspace.id).account.automaticTopUp;
      return isEnabled && didLastTopUpFail;
    },

    AddOns_creditsBalance: (_, _args, { tables, workspace, demand }) => {
      demand('EDIT_BILLING_INFO', 'MARKETING');
      return creditsOf(tables, workspace.id);
    },
  },

  Mutation: {
    Partners_initializePaymentMethodTokenizationProcess: (
      _,
      { input }: { input: { tokenizablePaymentMethodType: TokenizablePaymentMethod } },
      { tables, workspace, demand },
    ) => {
      demand('EDIT_BILLING_INFO');
      const type = input.tokenizablePaymentMethodType;
      // Checked before anything is stored, so a refused request leaves no tokenization behind.
      if (type === 'IDEAL' && workspace.currencyCode !== 'EUR')
        throw new Refusal(422, 'You can only pay in euros with iDEAL.');
      const begun = tables.tokenizations.add({
        id: tables.tokenizations.newId(workspace.id),
        businessId: workspace.id,
        type,
        paymentId: crypto.randomUUID(),
        status: 'INITIATED',
      });
      return { paymentMethodTokenizationProcess: begun };
    },

    Partners_createProviderPurchasePaymentPreference: (
      _,
      { input: { type, paymentMethodOnFileId, walletId } }: { input: Preference },
      visit,
    ) => {
      const { world, tables, workspace, demand, own } = visit;
      const { id: businessId } = workspace;
      demand('EDIT_BILLING_INFO', 'MARKETING');
      // Either records a choice and returns it, or throws. The return type of a refusal never
      // reaches the lines below, so nothing is paid after one.
      function readChoice() {
        if (type === 'balance') {
          const wallet = visibleWallet(visit, walletId);
          // Other kinds of wallet can be visible to this person too, but they are refused as
          // payers.
          if (wallet.kind === 'location') return chooseWallet(world, wallet);
          throw new Refusal(422, 'You can only pay for the business from a location’s wallet.');
        }
        // The method is looked up among those of this business, so the id of another business's
        // card can't be chosen.
        if (type === 'onFile')
          return choose(world, own(tables.platformPaymentMethods, paymentMethodOnFileId));
        // Credits must be above zero. A balance of 0 falls through to the refusal, as does a
        // `type` that none of the branches handle.
        if (type === 'credits' && isPositive(creditsOf(tables, businessId)))
          return choose(world, { id: creditsId(businessId), businessId });
        throw new Refusal(422, 'This business doesn’t have any credits.');
      }
      // The choice has to be recorded before open invoices are paid, so that they are paid in the
      // new way. Choosing can therefore move money at once.
      const preference = readChoice();
      payOpenInvoices(world, businessId);
      return { providerPurchasePaymentPreference: preference };
    },
  },

  Partners_PaymentMethodTokenizationProcess: {
    // The stored row calls this field `paymentId`, so without this resolver the schema's field
    // would find no value.
    tokenizationPaymentId: ({ paymentId }: Tokenization) => paymentId,
  },
} satisfies Resolvers;
