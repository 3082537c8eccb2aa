/*
 * Searches services, products, memberships and packages for one text and shapes the results into a
 * common candidate for a quick sale tile. The caller then passes a test for taken items to
 * without, which returns one flat list in that fixed order.
 */
import { useFoundProducts } from '#src/checkout/items/products.ts';
import { useFoundServices } from '#src/checkout/items/useFoundServices.ts';
import { useFoundMemberships, useFoundPackages } from '#src/checkout/prepaid-items/prepaidOffers.ts';
import type { PriceType } from '#src/core/wire.ts';
import type { QuickSaleItem } from './quickSaleStore.ts';

export type Candidate = Pick<QuickSaleItem, 'itemType' | 'itemId' | 'name' | 'salePrice'> & {
  priceType?: PriceType;
};

const OF_EACH_KIND = 5;

/** The first few of everything that can have a tile. */
export function useQuickSaleCandidates(text: string) {
  const services = useFoundServices(text);
  const products = useFoundProducts(text ? { search: text } : undefined);
  const memberships = useFoundMemberships(text, Boolean(text));
  const packages = useFoundPackages(text, Boolean(text));
  const all = [services, products, memberships, packages];
  const one = (itemType: Candidate['itemType'], itemId: string, name: string, price: string | number) => ({
    itemType,
    itemId,
    name,
    salePrice: String(price),
  });
  const kinds: Candidate[][] = [
    services.items.map(({ servicePricingLevel: level, packageId, name, retailPrice, priceType }) => ({
      ...one(level ? 'SERVICE_PRICING_LEVEL' : 'SERVICE_PACKAGE', level?.id ?? packageId!, name, retailPrice),
      priceType,
    })),
    products.items.map(({ id, name, fullPrice }) => one('PRODUCT', id, name, fullPrice)),
    memberships.items.map(({ id, name, price }) => one('MEMBERSHIP', id, name, price)),
    packages.items.map(({ templateId, name, price }) => one('PACKAGE', templateId, name, price)),
  ];
  // Loading lasts while a lookup has neither a count nor an error, so a failed lookup doesn't keep
  // it going. The first error in the order of the lists is the one handed out.
  return {
    // The limit applies after taken items are gone: of 8 services with the first 2 taken, the
    // third to seventh remain. Cutting to 5 first would leave just 3.
    without: (isTaken: (candidate: Candidate) => boolean) =>
      kinds.flatMap((kind) => kind.filter((candidate) => !isTaken(candidate)).slice(0, OF_EACH_KIND)),
    isLoading: all.some(({ count, error }) => count === undefined && !error),
    failed: all.find(({ error }) => error),
  };
}
