import { PRICE_TYPE, type PriceType } from '#src/core/wire.ts';

type Sent = string | null | undefined;

/** REST writes a price type in lower case, GraphQL in upper case. Undefined for an unknown word. */
export const normalisePriceType = (sent: Sent): PriceType | undefined =>
  Object.values(PRICE_TYPE).find((type) => type === sent?.toLowerCase());

export const toPriceType = (sent: Sent): PriceType => normalisePriceType(sent) ?? PRICE_TYPE.FIXED;

export function parsePriceType(sent: Sent): PriceType {
  if (!sent) throw new Error('Price type is required');
  const type = normalisePriceType(sent);
  if (!type) throw new Error('Unknown price type');
  return type;
}
