// The names of salons in the addresses at which clients find them.
import type { Tables } from '#sandbox/world/tables.ts';
import { foldText } from '#src/core/values/foldText.ts';

/** Letters that are more than another one with an accent. */
const SPELLED_OUT: Record<string, string> = { ß: 'ss', æ: 'ae', œ: 'oe', ø: 'o', ł: 'l', đ: 'd' };

/** "Chez Zoë & Søren" as "chez-zoe-soren". */
export const slugOf = (name: string) =>
  (foldText(name).match(/[\p{L}\p{N}]+/gu) ?? [])
    .join('-')
    .replaceAll(/[^a-z]/g, (letter) => SPELLED_OUT[letter] ?? letter);

/** The address of a business until it has a name. */
export const namelessSlug = (id: string) => `business-${id}`;

/** An address for this name that no other business has or could get. */
export function freeSlug({ businesses }: Tables, { id, name }: { id: string; name: string }): string {
  const slug = slugOf(name);
  if (!slug) return namelessSlug(id);
  const isFree = (wanted: string) =>
    !/^business-\d+$/.test(wanted) && !businesses.find((one) => one.slug === wanted && one.id !== id);
  let free = slug;
  for (let count = 2; !isFree(free); count++) free = `${slug}-${count}`;
  return free;
}
