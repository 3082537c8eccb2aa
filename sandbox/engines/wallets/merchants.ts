import { Refusal } from '#sandbox/http/answers.ts';
import type { Visit } from '#sandbox/http/Visit.ts';
import type { LegalEntity } from '#sandbox/model/legalEntities.ts';
import type { MerchantAgreement } from '#sandbox/model/merchants.ts';
import type { Employee } from '#sandbox/model/people.ts';
import type { Tables } from '#sandbox/world/tables.ts';
import type { World } from '#sandbox/world/World.ts';
import { MERCHANT_AGREEMENT_STATES } from '#src/team/wire.ts';

const { FULL_SETUP, SIGNED, TERMINATED } = MERCHANT_AGREEMENT_STATES;

/** Sales go through the merchant's account only once everything is set up. */
export const isInForce = ({ state }: MerchantAgreement) => state === FULL_SETUP;

/** Whether somebody sells on their own account now: they are in the team, too. */
function isSelling(tables: Tables, agreement: MerchantAgreement) {
  const employee = tables.employees.get(agreement.employeeId);
  return isInForce(agreement) && Boolean(employee?.accountId) && !employee!.deletedAt;
}

/** Whether somebody sold on their own account at that moment. */
export function wasSelling(tables: Tables, agreement: MerchantAgreement, at: string) {
  const moment = Date.parse(at);
  const isIn = ({ from, to }: { from?: string; to?: string }) =>
    (!from || Date.parse(from) <= moment) && (!to || moment < Date.parse(to));
  return agreement.periods?.some(isIn) ?? isSelling(tables, agreement);
}

/** Wrap it around whatever changes agreements or who is in the team: it notes who sells on their own account from now on. */
export function notingWhoSells({ tables, clock }: World, businessId: string, change: () => void) {
  const now = clock.now().toString();
  const before = tables
    .merchantAgreementsOf(businessId)
    .map((one) => ({ id: one.id, wasSelling: isSelling(tables, one) }));
  change();
  for (const { id, wasSelling: was } of before) {
    const agreement = tables.merchantAgreements.need(id);
    const is = isSelling(tables, agreement);
    if (was === is) continue;
    const known = agreement.periods ?? (was ? [{}] : []);
    const periods = is
      ? [...known, { from: now }]
      : known.map((period) => ({ ...period, to: period.to ?? now }));
    tables.merchantAgreements.change(id, { periods });
  }
}

/** Of several, the one that counts: the latest that hasn't ended. */
export const agreementOf = (tables: Tables, { id, businessId }: Pick<Employee, 'id' | 'businessId'>) => {
  const own = tables.merchantAgreementsOf(businessId).filter(({ employeeId }) => employeeId === id);
  return own.findLast(({ state }) => state !== TERMINATED) ?? own.at(-1);
};

/** Includes ended agreements, because merchants keep their account and its documents. */
export const agreementsOfAccount = (tables: Tables, accountId: string) => [
  ...tables
    .employeesOfAccount(accountId)
    .flatMap(({ id, businessId }) =>
      tables.merchantAgreementsOf(businessId).filter(({ employeeId }) => employeeId === id),
    ),
  ...tables.merchantAgreements.where((one) => one.accountId === accountId),
];

/** The person's agreements, if `__pid` names their own merchant account. */
export const agreementsAimedAt = ({ tables, person, query, opens }: Visit) =>
  agreementsOfAccount(tables, person.id).filter(
    (agreement) => agreement.merchantProviderId === query.get('__pid') && opens(agreement),
  );

/** Refuses everybody but that merchant. */
export function ownAgreements(visit: Visit) {
  const agreements = agreementsAimedAt(visit);
  if (!agreements.length) throw new Refusal(403, 'This isn’t your merchant account.');
  return agreements;
}

/** The merchant whose account a request is about. Undefined if it is about the business. */
export const merchantAimedAt = (visit: Visit) => agreementsAimedAt(visit)[0]?.merchantProviderId;

/** The legal entities of that merchant or business. Only merchants see their own. */
export const ownEntitiesOf = (visit: Visit) =>
  visit.tables.legalEntitiesOf(merchantAimedAt(visit) ?? visit.workspace.id);

export function ownEntity(visit: Visit, id: string | null | undefined): LegalEntity {
  const entity = ownEntitiesOf(visit).find((one) => one.id === id);
  if (!entity) throw new Refusal(404, `Legal entity ${id} doesn’t exist.`);
  return entity;
}

/** Merchants look after their own account. */
export function demandBilling(visit: Visit) {
  if (!merchantAimedAt(visit)) visit.demand('EDIT_BILLING_INFO');
}
export const maySeeBilling = (visit: Visit) =>
  Boolean(merchantAimedAt(visit)) || visit.may('EDIT_BILLING_INFO');

/** The agreement also appears in the person's own menu, so it counts as a change of the person. */
export function tellOfAgreement(world: World, { id, businessId, employeeId }: MerchantAgreement) {
  world.publish({ table: 'merchantAgreements', businessId, ids: [id] });
  world.publish({ table: 'employees', businessId, ids: [employeeId] });
}

/** A signed agreement comes into force once the merchant is verified: at once if they were for an earlier one. */
export const stateOnceSigned = ({ legalEntitiesOf }: Tables, { merchantProviderId }: MerchantAgreement) =>
  legalEntitiesOf(merchantProviderId).some(({ verificationStatus }) => verificationStatus.status === 'VALID')
    ? FULL_SETUP
    : SIGNED;
