// What the platform's invoices say about a legal entity. The people who run it and its bank account belong to the
// verification.
import { ownEntitiesOf } from '#sandbox/engines/wallets/merchants.ts';
import { issueInvoices } from '#sandbox/engines/platform/platformBilling.ts';
import { tellFollowers } from '#sandbox/engines/locations/fiscal.ts';
import { Refusal } from '#sandbox/http/answers.ts';
import type { Visit } from '#sandbox/http/Visit.ts';
import type { ChildEntity, LegalEntity } from '#sandbox/model/legalEntities.ts';
import type { LegalEntityType } from '#src/settings/wire.ts';
import { isOrganization } from './fieldConfigurations.ts';
import { beginOnboarding, configurationsOf, findFaults, merged, noOne } from './onboarding.ts';

type Fields = LegalEntity['fields'];

/**
 * One change to the child entities. `saveBilledEntity` applies a list of them in the order they
 * were sent.
 */
interface Operation {
  create?: { type: string; fields: Fields } | null;
  update?: { id: string; type: string; fields: Fields } | null;
  delete?: string[] | null;
}

export interface BilledAnswers {
  businessType: LegalEntityType;
  fields: Fields;
  childEntities?: Operation[] | null;
}

/**
 * Returns a new list and leaves the given one as it is, so the result of one operation can be the
 * input of the next.
 */
function withOperation(entity: LegalEntity, children: ChildEntity[], operation: Operation): ChildEntity[] {
  const { create, update, delete: removed } = operation;
  const rolesOf = (type: string) => (type === 'TRUST' ? ['TRUST'] : []);
  // Ids are checked against the list as the operations before left it, so a child that an earlier
  // one removed is unknown to a later one.
  const unknown = [...(removed ?? []), ...(update ? [update.id] : [])].find(
    (id) => !children.some((child) => child.id === id),
  );
  if (unknown) throw new Refusal(404, `This legal entity has no ${unknown}.`);
  if (create) {
    // The id comes from the entity and the type: a trust of entity "7" is "7-trust". Creating a
    // second child of the same type therefore replaces the first instead of adding another.
    const child = noOne(`${entity.id}-${create.type.toLowerCase()}`, create.type);
    return [
      ...children.filter(({ id }) => id !== child.id),
      { ...child, roles: rolesOf(create.type), fields: merged([], create.fields) },
    ];
  }
  // Removal comes first, then the update. The roles are set anew from the type, so a child that
  // stops being a trust loses that role.
  return children
    .filter(({ id }) => !removed?.includes(id))
    .map((child) =>
      child.id === update?.id
        ? {
            ...child,
            type: update.type,
            roles: rolesOf(update.type),
            // A child entity of another type doesn't keep the old name and address.
            fields: merged(child.type === update.type ? child.fields : [], update.fields),
          }
        : child,
    );
}

export function saveBilledEntity(visit: Visit, entity: LegalEntity, answers: BilledAnswers) {
  const { tables, world, workspace } = visit;
  const { businessType, fields, childEntities } = answers;
  const operations = childEntities ?? [];
  // The entity's fields and those of its created or updated children are checked together, against
  // one set of configurations for the new type of business. Deletions bring no fields.
  const sent = [...fields, ...operations.flatMap(({ create, update }) => (create ?? update)?.fields ?? [])];
  const configurations = configurationsOf(visit, businessType);
  const errors = findFaults(visit, configurations, sent);
  // Nothing has been written at this point, so refused answers leave the stored entity as it was.
  if (errors.length) return { legalEntity: entity, errors };

  // Has to come before the change, while the tables still hold the old name and address.
  issueInvoices(world, workspace);
  // New answers are merged over the stored ones, and then only keys that the new type knows are
  // kept. A company that becomes a sole proprietorship loses `organization.legalName` this way.
  const legalEntity = tables.legalEntities.change(entity.id, {
    businessType,
    type: isOrganization(businessType) ? 'ORGANIZATION' : 'INDIVIDUAL',
    // Drops answers that only another type of business needs, or they would appear on its invoices.
    fields: merged(entity.fields, fields).filter(({ key }) => configurations.some((one) => one.key === key)),
    childEntities: operations.reduce(
      (children, operation) => withOperation(entity, children, operation),
      entity.childEntities,
    ),
  });
  // Comes after the change, so that the new details are in the tables by then.
  tellFollowers(world, workspace);
  return { legalEntity, errors: [] };
}

/** Refused answers leave no entity behind. */
export function createBilledEntity(visit: Visit, answers: BilledAnswers) {
  // Must be read before `beginOnboarding`, after which an entity exists in any case. Only an
  // entity that this call brought about is removed again; one that was there before stays, even if
  // the answers are refused.
  const isNew = !ownEntitiesOf(visit).length;
  const entity = beginOnboarding(visit);
  const saved = saveBilledEntity(visit, entity, answers);
  if (isNew && saved.errors.length) visit.tables.legalEntities.remove(entity.id);
  return saved;
}
