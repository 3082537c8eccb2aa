/*
 * Answers GraphQL queries about merchant agreements and lets people sign or terminate their own.
 * Every agreement leaves through asAnswered, which adds whether it is in force and what card
 * payments cost. Signing takes an initialized agreement to the state that stateOnceSigned picks,
 * and terminating takes it to the terminated state; changeAgreement carries out both.
 */
import { changeAgreement } from '#sandbox/engines/wallets/agreementStates.ts';
import { isInForce, ownAgreements, stateOnceSigned } from '#sandbox/engines/wallets/merchants.ts';
import { CARD_PRICES } from '#sandbox/engines/wallets/cardFees.ts';
import type { Resolvers } from '#sandbox/graphql/schema.ts';
import { Refusal } from '#sandbox/http/answers.ts';
import type { Visit } from '#sandbox/http/Visit.ts';
import type { MerchantAgreement } from '#sandbox/model/merchants.ts';
import { uploadedFile } from '#sandbox/storage/storage.ts';
import { MERCHANT_AGREEMENT_STATES } from '#src/team/wire.ts';
import { SIGNATURE } from '#sandbox/engines/wallets/agreements.ts';

/**
 * A filter that is null or left out lets everything through, whereas an empty list matches
 * nothing.
 */
interface Question {
  employeeIds?: string[] | null;
  merchantAgreementIds?: string[] | null;
  onlyEffective?: boolean | null;
}

const { INITIALIZED, SIGNED, TERMINATED } = MERCHANT_AGREEMENT_STATES;
/**
 * Taken by position, so the order of CARD_PRICES decides which fees are shown as which.
 */
const [ONLINE, IN_PERSON] = CARD_PRICES;

/**
 * The finance account is named only while the agreement is in force; before and after that it is
 * null.
 */
const asAnswered = (agreement: MerchantAgreement) => ({
  ...agreement,
  providerId: agreement.businessId,
  active: isInForce(agreement),
  merchantFinanceAccountId: isInForce(agreement) ? agreement.merchantProviderId : null,
  fees: {
    percentageRate: Number(IN_PERSON.onlineTransactionFeePercentageRate),
    fixedRate: IN_PERSON.onlineTransactionFeeFixedRate,
    tapToPayBasePrice: ONLINE.commissionBase,
  },
});

/** Everybody may see their own agreements; other people's need a right for selling or for managing the team. */
function visibleAgreements({ tables, workspace, employee, may }: Visit) {
  // The order below comes from reversing and then a stable sort: stored as A signed, B
  // initialized, C terminated, the list becomes C, B, A and then B, A, C.
  const seesAll = may('CAN_CHECKOUT_SALES', 'INVOICES', 'EMPLOYEES', 'MANAGE_MERCHANT_AGREEMENTS');
  return (
    tables
      .merchantAgreementsOf(workspace.id)
      .filter(({ employeeId }) => seesAll || employeeId === employee.id)
      // The current one comes first, so callers can take the first agreement of a person.
      .toReversed()
      .toSorted((a, b) => Number(a.state === TERMINATED) - Number(b.state === TERMINATED))
  );
}

export default {
  Query: {
    Merchants_merchantAgreements: (_, asked: Question, visit) =>
      visibleAgreements(visit)
        .map(asAnswered)
        .filter(({ id }) => asked.merchantAgreementIds?.includes(id) ?? true)
        .filter(({ employeeId }) => asked.employeeIds?.includes(employeeId) ?? true)
        .filter(({ active }) => active || !asked.onlyEffective),
    // Covers only the visitor's own agreements, whatever rights they have. Terminated ones are
    // included, as only the initialized state is left out.
    Merchants_signedMerchantAgreements: (_, _args, visit) =>
      ownAgreements(visit)
        .filter(({ state }) => state !== INITIALIZED)
        .map(asAnswered),
  },
  Mutation: {
    Merchants_signMerchantAgreement(
      _,
      { input }: { input: Record<'merchantAgreementId' | 'signatureId' | 'signatoryName', string> },
      visit,
    ) {
      const { tables, world, employee, own } = visit;
      const agreement = own(tables.merchantAgreements, input.merchantAgreementId);
      // The right to see other people's agreements doesn't extend to signing them.
      if (agreement.employeeId !== employee.id)
        throw new Refusal(403, 'Only the person named in this agreement can sign it.');
      // Signed again, it stays as it was signed first.
      if (agreement.state === SIGNED || isInForce(agreement))
        return { merchantAgreement: asAnswered(agreement) };
      // Signed agreements and those in force have been answered above, so this refuses the
      // remaining states, such as terminated.
      if (agreement.state !== INITIALIZED) throw new Refusal(409, 'This agreement can no longer be signed.');
      // Looked up after the checks on the state, so a repeated request succeeds without needing
      // its upload again.
      const { id: fileId } = uploadedFile(visit, input.signatureId, SIGNATURE);
      const signature = { fileId, name: input.signatoryName.slice(0, 80), at: world.clock.now().toString() };
      const state = stateOnceSigned(tables, agreement);
      return { merchantAgreement: asAnswered(changeAgreement(world, agreement, { state, signature })) };
    },
    Merchants_terminateMerchantAgreement(_, { input }: { input: { merchantAgreementId: string } }, visit) {
      // Searches only the visitor's own agreements, so somebody else's id gets the same 404 as one
      // that doesn't exist.
      const agreement = ownAgreements(visit).find(({ id }) => id === input.merchantAgreementId);
      if (!agreement) throw new Refusal(404, 'This agreement doesn’t exist.');
      const ended = changeAgreement(visit.world, agreement, { state: TERMINATED });
      return { merchantAgreement: asAnswered(ended) };
    },
  },
} satisfies Resolvers;
