/*
 * Answers the application's questions about business loans and carries one from offer to payout.
 * The terms are written for an offer and a signatory, the entity is prepared for a signatory, and
 * `takeLoan` needs both, with the same person in each; neither step checks the other, so either
 * may come first. Reading offers and loans demands VIEW_BUSINESS_LOANS, while the steps towards
 * signing, the list of signatories included, demand MANAGE_BUSINESS_LOANS. Rows leave the tables
 * with plain amounts, and the type resolvers at the end add currencies and derived sums.
 */
import { ownEntity } from '#sandbox/engines/wallets/merchants.ts';
import { accountHolderOf, entityOfHolder, legalNameOf } from '#sandbox/engines/wallets/accountHolders.ts';
import { entriesOfLoan, remainingOf, repaidOf } from '#sandbox/engines/wallets/loans.ts';
import { keepWallets } from '#sandbox/engines/wallets/keepWallets.ts';
import type { Resolvers } from '#sandbox/graphql/schema.ts';
import { Refusal } from '#sandbox/http/answers.ts';
import type { Visit } from '#sandbox/http/Visit.ts';
import type { Business } from '#sandbox/model/business.ts';
import type { LegalEntity } from '#sandbox/model/legalEntities.ts';
import type { WalletEntry } from '#sandbox/model/wallets.ts';
import type { Tables } from '#sandbox/world/tables.ts';
import { PAYMENTS_PROVIDER } from '#src/payment-processing/wire.ts';
import { type LoanRequest, takeLoan } from './takeLoan.ts';
import { minimumRepaymentOf, totalOf, writeTerms } from './loanTerms.ts';
import type { Loan, LoanDocument, LoanOffer } from '#sandbox/model/loans.ts';
import { writerOf } from '#sandbox/world/author.ts';

/** A person who runs a company may sign for it; other people sign for themselves. */
function signatoriesOf(entity: LegalEntity) {
  // Both conditions count: a child entity that isn't an INDIVIDUAL can't sign, even as a DIRECTOR.
  // If nobody is left, the entity signs for itself.
  const people = entity.childEntities.filter(
    ({ type, roles }) =>
      type === 'INDIVIDUAL' && roles.some((role) => role === 'DIRECTOR' || role === 'SIGNATORY'),
  );
  // Laying the person over the entity gives `legalNameOf` a complete entity with the person's own
  // fields. The empty `childEntities` keeps the company's people out of what it sees.
  const nameOf = (one: Pick<LegalEntity, 'fields'>) => legalNameOf({ ...entity, ...one, childEntities: [] });
  return (people.length ? people : [entity]).map((one) => ({ id: one.id, legalName: nameOf(one) ?? '' }));
}

/**
 * The id comes from the request, so it is matched against the people who may sign for this very
 * entity. Writing the terms and preparing the loan both pass through here.
 */
function signatoryOf(entity: LegalEntity, id: string) {
  const signatory = signatoriesOf(entity).find((one) => one.id === id);
  if (!signatory) throw new Refusal(422, 'This person can’t sign for this business.');
  return signatory;
}

const businessOf = (tables: Tables, { businessId }: { businessId: string }): Business =>
  tables.businesses.need(businessId);

type Row = Loan | LoanOffer;

/**
 * Builds a field resolver: `valueOf` works out the amount, and the currency is that of the
 * business the row belongs to. Any row with a `businessId` will do, which is why offers, loans and
 * wallet entries can share it.
 */
const money =
  <Of extends { businessId: string }>(valueOf: (row: Of, business: Business, tables: Tables) => string) =>
  (row: Of, _args: unknown, { tables }: Visit) => {
    const business = businessOf(tables, row);
    return { value: valueOf(row, business, tables), currency: business.currencyCode };
  };

/**
 * Spread into both offers and loans. A loan carries the offer's amount, fee and number of days, so
 * the same functions fit both.
 */
const TERMS = {
  amount: money<Row>(({ amount }) => amount),
  fee: money<Row>(({ fee }) => fee),
  minimumRepayment: money<Row>(minimumRepaymentOf),
};

/**
 * Buffer writes the JSON as UTF-8 before encoding it, so signs such as £ and Arabic text survive;
 * whoever decodes it has to read UTF-8 as well.
 */
const onWire = ({ id, terms }: LoanDocument) => ({
  id,
  content: Buffer.from(JSON.stringify(terms)).toString('base64'),
});

export default {
  Query: {
    AdyenPlatform_capitalSettings: (_, _args, { workspace }) => ({
      capitalEnabled:
        workspace.paymentsProvider === PAYMENTS_PROVIDER.ADYEN && workspace.quorvelPayStatus !== 'not_set',
    }),

    AdyenPlatform_grantOffers: (_, _args, { tables, workspace, demand }) => {
      demand('VIEW_BUSINESS_LOANS');
      // Amounts are strings, and as text "9000.00" would come after "10000.00", hence the numbers.
      // `toSorted` leaves the list it was given untouched.
      return tables.loanOffersOf(workspace.id).toSorted((a, b) => Number(a.amount) - Number(b.amount));
    },

    // Nobody may choose an amount of their own yet.
    AdyenPlatform_dynamicOffers: (_, _args, { demand }) => {
      demand('VIEW_BUSINESS_LOANS');
      return [];
    },

    AdyenPlatform_grants: (_, _args, { world, tables, workspace, demand }) => {
      demand('VIEW_BUSINESS_LOANS');
      // This query can write: `keepWallets` gets a writer and has to run before the loans are
      // read, so that the answer reflects what it did.
      keepWallets(writerOf(world), workspace);
      return tables.loansOf(workspace.id).toReversed();
    },

    AdyenPlatform_grant: (_, { id }: { id: string }, { world, tables, workspace, own, demand }) => {
      demand('VIEW_BUSINESS_LOANS');
      keepWallets(writerOf(world), workspace);
      return own(tables.loans, id);
    },

    LegalEntities_signatoryLegalEntities: (_, { legalEntityId }: { legalEntityId: string }, visit) => {
      visit.demand('MANAGE_BUSINESS_LOANS');
      return signatoriesOf(ownEntity(visit, legalEntityId));
    },
  },

  Mutation: {
    AdyenPlatform_createTermsOfServiceDocument: (
      _,
      { input }: { input: { grantOfferId: string; signatoryLegalEntityId: string } },
      { tables, workspace, words, own, demand },
    ) => {
      demand('MANAGE_BUSINESS_LOANS');
      const offer = own(tables.loanOffers, input.grantOfferId);
      // The offer knows only the account holder, so the entity is found through it. The signatory
      // is then checked against that entity, not against one named by the client.
      const entity = entityOfHolder(tables, workspace.id, offer.accountHolderId);
      if (!entity) throw new Refusal(409, 'This loan is no longer available.');
      const { id: signatoryId, legalName: signatory } = signatoryOf(entity, input.signatoryLegalEntityId);
      // The document keeps the ids of the offer and the signatory. `takeLoan` finds the offer by
      // the first and compares the second with the person the loan was prepared for.
      const borrower = legalNameOf(entity) ?? workspace.name;
      return onWire(
        tables.loanDocuments.add({
          id: tables.loanDocuments.newId(workspace.id),
          businessId: workspace.id,
          offerId: offer.id,
          signatoryId,
          terms: writeTerms(offer, workspace, { borrower, signatory }, words),
        }),
      );
    },

    AdyenPlatform_prepareAdyenCapitalFeature: (
      _,
      {
        input,
      }: {
        input: { rootLegalEntityId: string; adyenCapitalTermsOfServiceSignatoryLegalEntityId: string };
      },
      visit,
    ) => {
      const { world, tables, workspace, words, demand } = visit;
      demand('MANAGE_BUSINESS_LOANS');
      const entity = ownEntity(visit, input.rootLegalEntityId);
      const { id: signatoryId } = signatoryOf(entity, input.adyenCapitalTermsOfServiceSignatoryLegalEntityId);
      // Answered as data, not as a Refusal. Nothing has been stored at this point, so the same
      // call can succeed later, once the control is back to ready.
      if (world.outside.capital === 'fail' || !accountHolderOf(entity))
        return {
          success: false,
          error: words.say('The payments provider can’t lend to this business right now.'),
        };
      // The row takes the entity's id as its own, which is how `takeLoan` finds it.
      tables.capitalFeatures.add({ id: entity.id, businessId: workspace.id, signatoryId });
      return { success: true, error: null };
    },

    AdyenPlatform_requestGrant: (_, { input }: { input: LoanRequest }, visit) => {
      visit.demand('MANAGE_BUSINESS_LOANS');
      return { grant: takeLoan(visit, input) };
    },
  },

  AdyenPlatform_GrantOffer: { ...TERMS, total: money<LoanOffer>(totalOf) },

  AdyenPlatform_Grant: {
    ...TERMS,
    repaid: money<Loan>((loan, business, tables) => repaidOf(tables, loan, business)),
    remaining: money<Loan>((loan, business, tables) => remainingOf(tables, loan, business)),
    transactions: (loan: Loan, _args, { tables }) => entriesOfLoan(tables, loan).toReversed(),
    termsOfService: ({ documentId }: Loan, _args, { tables }) => {
      // A loan may have no document, like the seeded one in Sydney; `&&` then keeps `onWire` from
      // reading a missing row.
      const document = tables.loanDocuments.get(documentId);
      return document && onWire(document);
    },
    // The country of the business picks the account number, not its currency. The reference
    // contains the loan's id, so it differs from loan to loan.
    repaymentAccount: ({ id, businessId }: Loan, _args, { tables }) => ({
      holder: 'Quorvel Capital',
      number:
        tables.businesses.need(businessId).countryCode === 'GB'
          ? '20-00-40 60118274'
          : 'DE02 1001 0010 0060 1182 74',
      reference: `LOAN-${id}`,
    }),
  },

  AdyenPlatform_GrantTransaction: {
    // Every entry type other than "loan" counts as a repayment. The direction lies in this type
    // alone, since the amount loses its minus sign: "-54.00" becomes "54.00".
    type: ({ type }: WalletEntry) => (type === 'loan' ? 'PAYOUT' : 'REPAYMENT'),
    amount: money<WalletEntry>(({ amount }) => amount.replace('-', '')),
  },
} satisfies Resolvers;
