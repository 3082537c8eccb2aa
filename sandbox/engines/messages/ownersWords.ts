import type { Tables } from '#sandbox/world/tables.ts';
import { wordsIn } from './words.ts';

/** For texts that are the salon's own from then on, such as the name of its first category. */
export function ownersWords(tables: Tables, businessId: string) {
  const owner = tables.employeesOf(businessId).find(({ roleId }) => roleId === 'owner');
  return wordsIn(tables.accounts.get(owner?.accountId)?.localeCode ?? 'en');
}
