// When an agreement begins or ends, card payments change wallets from that moment on.
import type { LegalEntity } from '#sandbox/model/legalEntities.ts';
import type { MerchantAgreement } from '#sandbox/model/merchants.ts';
import type { World } from '#sandbox/world/World.ts';
import { MERCHANT_AGREEMENT_STATES } from '#src/team/wire.ts';
import { keepWallets } from './keepWallets.ts';
import { notingWhoSells, stateOnceSigned, tellOfAgreement } from './merchants.ts';
import { writerOf } from '#sandbox/world/author.ts';

const { SIGNED } = MERCHANT_AGREEMENT_STATES;

/** First books what has been earned so far, which goes where it went under the former state. */
export function changeAgreement(
  world: World,
  { id, businessId }: MerchantAgreement,
  changes: Pick<MerchantAgreement, 'state'> & Partial<MerchantAgreement>,
): MerchantAgreement {
  keepWallets(writerOf(world), world.tables.businesses.need(businessId));
  const { merchantAgreements } = world.tables;
  notingWhoSells(world, businessId, () => merchantAgreements.change(id, changes));
  const changed = merchantAgreements.need(id);
  tellOfAgreement(world, changed);
  return changed;
}

export function followVerification(world: World, { merchantId, businessId }: LegalEntity) {
  for (const agreement of world.tables.merchantAgreementsOf(businessId)) {
    if (agreement.merchantProviderId !== merchantId || agreement.state !== SIGNED) continue;
    const state = stateOnceSigned(world.tables, agreement);
    if (state !== SIGNED) changeAgreement(world, agreement, { state });
  }
}
