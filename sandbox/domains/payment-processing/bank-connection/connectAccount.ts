/*
 * Puts an account from the bank on a legal entity in place of its draft, keeping submitted
 * accounts first in the list. An entity that is missing or not open gives false before anything is
 * written; otherwise the change is stored first and published after.
 */
import { isDraftAccount, isOpen } from '#sandbox/engines/wallets/openEntity.ts';
import { bankFields, toFields } from '#sandbox/engines/wallets/verification.ts';
import type { World } from '#sandbox/world/World.ts';
import { BANK_ACCOUNT_FIELD_KEYS } from '#src/settings/wire.ts';

/** Replaces the account that hasn't been submitted yet by the one from the bank. False if all have been submitted. */
export function connectAccount(world: World, legalEntityId: string) {
  const { tables } = world;
  const entity = tables.legalEntities.get(legalEntityId);
  if (!entity || !isOpen(entity)) return false;
  const { businessId } = entity;
  const others = entity.bankAccounts.filter((one) => !isDraftAccount(one));
  // With two submitted accounts the id ends in `-bank-3` and `bankFields` gets 7.
  const account = {
    id: `${entity.id}-bank-${others.length + 1}`,
    fields: toFields({
      ...bankFields(tables.businesses.need(businessId), others.length + 5),
      [BANK_ACCOUNT_FIELD_KEYS.TRUSTED_SOURCE]: 'true',
    }),
    verificationStatus: { status: 'IN_PROGRESS' as const },
    verificationProblems: [],
  };
  tables.legalEntities.change(entity.id, { bankAccounts: [...others, account] });
  world.publish({ table: 'legalEntities', businessId, ids: [entity.id] });
  return true;
}
