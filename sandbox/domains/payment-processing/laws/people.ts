// What a business does with its money: it is sent on and paid out, borrowed, and spent with the platform.
import { addDays } from '#sandbox/laws/numbers.ts';
import type { People } from '#sandbox/laws/Field.ts';
import { SALON } from '#sandbox/laws/requests.ts';
import type { Salon } from '#sandbox/laws/Salon.ts';
import type { Random } from '#sandbox/world/Random.ts';
import { buying } from './buying.ts';
import { movingMoney } from './movingMoney.ts';
import { purseOf } from './purse.ts';

/** The business has signed up, so that it owes its invoices. It has credits, and a card that soon expires. */
export function prepare({ tables, today }: Salon) {
  tables.businesses.change(SALON, { signedUpOn: addDays(today(), -400) });
  tables.businessCredits.add({ id: SALON, granted: '120', payForMessages: true });
  for (const { id } of tables.platformPaymentMethodsOf(SALON))
    tables.platformPaymentMethods.change(id, { expiresOn: addDays(today(), 9) });
}

export function people(salon: Salon, random: Random): People {
  const purse = purseOf(salon, random);
  return {
    actions: { ...movingMoney(purse), ...buying(purse) },
    often: { 'the wallets are looked at': 2, 'paid out by hand': 2 },
  };
}
