import type { Business } from '#sandbox/model/business.ts';

/** Without card payments, clients buy at the salon. */
export const takesCards = ({ quorvelPayStatus }: Business) => quorvelPayStatus === 'enabled';

/** In an address or a form, how many of it are wanted. */
export const fieldOf = ({ id }: { id: string }) => `item-${id}`;

export function buyPath(
  { slug }: Business,
  target: string,
  query: Record<string, string | null | undefined>,
): string {
  const given = Object.entries(query).filter((entry): entry is [string, string] => Boolean(entry[1]));
  return `/buy/${encodeURIComponent(slug)}/${target}?${new URLSearchParams(given)}`;
}

/** The store, with what is in the basket already. */
export const storePath = ({ slug }: Business, basket: Record<string, string>) =>
  `/store/${encodeURIComponent(slug)}?${new URLSearchParams(basket)}`;
