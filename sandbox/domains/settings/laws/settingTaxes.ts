// Taxes, alone and in groups: for a location, or for one service or add-on.
import type { Action } from '#sandbox/laws/Field.ts';
import { SALON } from '#sandbox/laws/requests.ts';
import { PLACES, type Salon } from '#sandbox/laws/Salon.ts';
import type { Random } from '#sandbox/world/Random.ts';

/**
 * At four taxes one may still be deleted, at three none is. The other actions pick from this list
 * and need it not to run empty.
 */
const FEWEST = 4;
/**
 * Limits taxes and groups together, since both are in `taxRatesOf`.
 */
const MOST = 10;

export function settingTaxes(salon: Salon, random: Random): Record<string, Action> {
  const { tables, send, rest } = salon;
  const { pick, chance, below } = random;
  // Read anew on each call, because other actions add and delete taxes in between.
  const rates = () => tables.taxRatesOf(SALON);
  const someTax = () => ({ data: { type: 'tax-rates', id: pick(rates()).id } });
  const addOns = () => tables.addOns.where((one) => one.businessId === SALON && !one.isDeleted);

  return {
    async 'a tax is added'() {
      if (rates().length >= MOST) return;
      await send('POST', '/api/tax-rates', {
        name: `Tax ${below(1e5)}`,
        rate: pick(['5', '7.5', '10', '12.25', '19', '20']),
      });
      return { did: 'a tax is added' };
    },
    async 'a tax group is added'() {
      // A group takes single taxes with a rate other than zero, so groups are never nested here.
      // It is made of the first two in the table and needs both.
      const single = rates().filter(({ memberIds, rate }) => !memberIds.length && Number(rate));
      if (single.length < 2 || rates().length >= MOST) return;
      const data = single.slice(0, 2).map(({ id }) => ({ type: 'tax-rates', id }));
      await send('POST', '/api/tax-groups', { name: `Group ${below(1e5)}` }, { taxRates: { data } });
      return { did: 'a tax group is added' };
    },
    async 'a tax is deleted'() {
      if (rates().length < FEWEST) return;
      // Groups and single taxes share a table but are deleted at different addresses; having
      // members is what marks a group.
      const { id, memberIds } = pick(rates());
      await send('DELETE', `/api/tax-${memberIds.length ? 'groups' : 'rates'}/${id}?isConfirmed=true`);
      return { did: 'a tax is deleted' };
    },
    async 'a default tax is set'() {
      // Two separate draws, so services and products may get different defaults or the same one.
      const relationships = { defaultServiceTaxRate: someTax(), defaultProductTaxRate: someTax() };
      await send('PATCH', `/api/locations/${pick(PLACES)}/default-tax-rates`, {}, relationships);
      return { did: 'a default tax is set' };
    },
    async 'a service charge gets a tax'() {
      const { id } = pick(tables.serviceChargeTemplatesOf(SALON));
      // Written straight to the table, without a request.
      tables.serviceChargeTemplates.change(id, { taxRateId: pick(rates()).id });
      return { did: 'a service charge gets a tax' };
    },
    async 'a service or an add-on gets its own tax'() {
      // In about three of ten runs the tax is null. That is a setting of its own, "no tax at this
      // location", and the laws expect it to win over the location's default.
      const [locationId, taxRateId] = [pick(PLACES), chance(0.3) ? null : pick(rates()).id];
      if (chance(0.5))
        tables.services.change(pick(tables.servicesOf(SALON)).id, {
          taxRateIds: { [locationId]: taxRateId },
        });
      else tables.addOns.change(pick(addOns()).id, { itemLocationTaxRates: [{ locationId, taxRateId }] });
      return { did: 'a service or an add-on gets its own tax' };
    },
    async 'prices are with or without tax'() {
      // Seven of ten runs change nothing, and the others may send the value that is already set.
      if (chance(0.7)) return;
      await send('PUT', '/api/provider/prices-include-tax', { pricesIncludeTax: chance(0.5) });
      return { did: 'prices are with or without tax' };
    },
    async 'receipts are numbered anew'() {
      // A number that was given before is refused.
      const sequence = { prefix: pick(['A-', 'B-', '']), nextValue: 1 + below(4000) };
      // The answer isn't looked at. The number starts at 1 at the lowest, and the prefix may be
      // empty.
      await rest('PATCH', `/api/invoice-sequences/${pick(PLACES)}`, sequence);
      return { did: 'receipts are numbered anew' };
    },
  };
}
