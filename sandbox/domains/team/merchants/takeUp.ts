/*
 * Runs setUpMerchant for each agreement that is in the signed state and passes over those in other
 * states.
 */
import type { Visit } from '#sandbox/http/Visit.ts';
import { MERCHANT_AGREEMENT_STATES } from '#src/team/wire.ts';
import { setUpMerchant } from './agreements.ts';

export default function takeUp({ world, tables }: Visit) {
  for (const { id } of tables.merchantAgreements.where(
    ({ state }) => state === MERCHANT_AGREEMENT_STATES.SIGNED,
  ))
    setUpMerchant(world, id);
}
