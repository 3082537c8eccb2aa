import { Refusal } from '#sandbox/http/answers.ts';
import type { Visit } from '#sandbox/http/Visit.ts';
import type { MerchantAgreement } from '#sandbox/model/merchants.ts';
import type { Employee } from '#sandbox/model/people.ts';
import type { Tables } from '#sandbox/world/tables.ts';
import { MERCHANT_AGREEMENT_STATES } from '#src/team/wire.ts';

const { FULL_SETUP, TERMINATED } = MERCHANT_AGREEMENT_STATES;

/** Sales go through the merchant's account only once everything is set up. */
export const isInForce = ({ state }: MerchantAgreement) => state === FULL_SETUP;

/** Of several, the one that counts: the latest that hasn't ended. */
export const agreementOf = (tables: Tables, { id, businessId }: Pick<Employee, 'id' | 'businessId'>) => {
  const own = tables.merchantAgreementsOf(businessId).filter(({ employeeId }) => employeeId === id);
  return own.findLast(({ state }) => state !== TERMINATED) ?? own.at(-1);
};

/** Those that have ended, too: a merchant keeps their account and its papers. */
export const agreementsOfAccount = (tables: Tables, accountId: string) =>
  tables
    .employeesOfAccount(accountId)
    .flatMap(({ id, businessId }) =>
      tables.merchantAgreementsOf(businessId).filter(({ employeeId }) => employeeId === id),
    );

/** The person's agreements, if `__pid` names their own merchant account. */
export const agreementsAimedAt = ({ tables, person, query, opens }: Visit) =>
  agreementsOfAccount(tables, person.id).filter(
    (agreement) => agreement.merchantProviderId === query.get('__pid') && opens(agreement),
  );

/** Refuses everybody but that merchant. */
export function ownAgreements(visit: Visit) {
  const agreements = agreementsAimedAt(visit);
  if (!agreements.length) throw new Refusal(403, 'That is not your merchant account.');
  return agreements;
}
