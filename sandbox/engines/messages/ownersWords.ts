import type { Tables } from '#sandbox/world/tables.ts';
import { wordsIn } from './words.ts';

export const ownerOf = (tables: Tables, businessId: string) =>
  tables.employeesOf(businessId).find(({ roleId, deletedAt }) => roleId === 'owner' && !deletedAt);

/** For texts that are the salon's own from then on, such as the name of its first category. */
export function ownersWords(tables: Tables, businessId: string) {
  return wordsIn(tables.accounts.get(ownerOf(tables, businessId)?.accountId)?.localeCode ?? 'en');
}
