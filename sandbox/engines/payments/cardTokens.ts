import { refusedOrder } from '#sandbox/engines/prices/amounts.ts';
import type { Tables } from '#sandbox/world/tables.ts';

// Adyen sends its token together with other encrypted fields.
const idIn = (token = '') =>
  token.startsWith('{') ? (JSON.parse(token) as Record<string, string>).encryptedCardNumber : token;

/** The card behind a token that hasn't been used. */
export function findCardToken(tables: Tables, token: string | null | undefined) {
  const found = tables.cardTokens.get(idIn(token ?? undefined));
  if (!found || found.isUsed)
    throw refusedOrder('PAYMENT_METHOD_UNAVAILABLE', 'Please enter this card again.');
  const { brand, last4, expiresOn } = found;
  return { brand, last4, expiresOn };
}

/** The same, and afterwards the token is worth nothing. */
export function takeCardToken({ tables }: { tables: Tables }, token: string | null | undefined) {
  const card = findCardToken(tables, token);
  tables.cardTokens.change(idIn(token ?? undefined)!, { isUsed: true });
  return card;
}
