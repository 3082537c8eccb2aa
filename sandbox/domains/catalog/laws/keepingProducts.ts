// Products that are added, edited, imported and given up, and stock that is corrected by hand.
import type { Action } from '#sandbox/laws/Field.ts';
import { cents, pounds } from '#sandbox/laws/numbers.ts';
import { SALON } from '#sandbox/laws/requests.ts';
import { STOCK_CORRECTION_REASONS as REASONS } from '#src/catalog/wire.ts';
import { type Goods, inventory, type Storeroom } from './storeroom.ts';

/**
 * Continues the header line of the file part, which is why it starts with a semicolon and brings
 * its own line break.
 */
const CSV = '; filename="products.csv"\r\nContent-Type: text/csv';
/**
 * Five percent more, rounded to whole cents: 333 becomes 349.65 and then 350.
 */
const dearer = (amount: string) => pounds(Math.round(cents(amount) * 1.05));

/**
 * The actions do something through the API and return in `goods` what should have moved, as place,
 * product, pieces and sometimes a price. The laws compare that with the books. An action that
 * returns nothing did not take place.
 */
export function keepingProducts(storeroom: Storeroom): Record<string, Action> {
  const { salon, random, places, missing, products, drawProduct, drawProducts, drawPrice } = storeroom;
  const { inBooks, onShelf, writeOff } = storeroom;
  const { tables, send } = salon;
  const { below, pick, chance } = random;

  return {
    async 'stock corrected'() {
      const place = pick(places);
      const { id: productId } = drawProduct();
      // Read before the request, because it is sent along as the quantity the person saw and also
      // limits the decrease.
      const seenQuantity = inBooks(place, productId);
      const isMore = chance(0.3);
      // These two reasons are left to the write-off below, where pieces really are missing.
      const reason = pick(
        REASONS[isMore ? 'increase' : 'decrease'].filter((one) => !['lost', 'adjustment'].includes(one)),
      );
      // The bound of a decrease follows the books: 2 pieces give `below(2)`, 10 give `below(3)`,
      // and none or fewer give `below(1)`.
      const quantity = isMore ? 1 + below(5) : -1 - below(Math.min(3, Math.max(1, seenQuantity)));
      // Only new stock has a price. Elsewhere it stays undefined, and the laws then expect no
      // change in average cost.
      const costPrice = reason === 'new_stock' ? drawPrice() : undefined;
      await send('POST', inventory('stock-corrections'), {
        productId,
        locationId: place,
        quantity,
        seenQuantity,
        reason,
        costPrice,
      });
      return { did: `corrected: ${reason}`, goods: [[place, productId, quantity, costPrice]] };
    },
    async 'missing pieces written off'() {
      // When nothing is missing there is no pick, and the empty key ends the action.
      const [key = '', pieces = 0] = pick([...missing].filter(([, count]) => count > 0)) ?? [];
      if (!key) return;
      const [place, productId] = key.split(' ') as [string, string];
      const seenQuantity = inBooks(place, productId);
      // Writing off more than the books hold would take them below zero.
      if (seenQuantity < pieces) return;
      const reason = pick(['lost', 'adjustment', 'other']);
      await send('POST', inventory('stock-corrections'), {
        productId,
        locationId: place,
        quantity: -pieces,
        seenQuantity,
        reason,
      });
      // Comes after the request, once the books have caught up with the shelf.
      writeOff(place, productId, pieces);
      return { did: `missing pieces written off: ${reason}`, goods: [[place, productId, -pieces]] };
    },
    async 'product edited'() {
      const { id, retailPrice, costPrice } = drawProduct();
      const place = pick(places);
      // The books come first, then the shelf. Sending the shelf's quantity corrects the books by
      // hand.
      const [before, quantity] = [inBooks(place, id), onShelf(place, id)];
      // One of the four is drawn, so a single field changes and its name ends up in `did`.
      const change: { quantities?: { location: string; quantity: number }[] } = pick([
        { fullPrice: dearer(retailPrice) },
        { costPrice: dearer(costPrice) },
        { quantities: [{ location: place, quantity }] },
        { category: chance(0.3) ? null : { id: pick(tables.productCategoriesOf(SALON)).id } },
      ]);
      // The product route refuses quantities below zero.
      if (change.quantities && quantity < 0) return;
      await send('PATCH', inventory(`products/${id}`), change);
      // With 10 in the books and 8 on the shelf, 2 are written off and `goods` says -2.
      if (change.quantities) writeOff(place, id, before - quantity);
      return {
        did: `product edited: ${Object.keys(change)}`,
        goods: change.quantities ? [[place, id, quantity - before, costPrice]] : [],
      };
    },
    async 'product added'() {
      const place = pick(places);
      const quantity = below(12);
      // About one product in five starts without a cost, to cover stock that is worth nothing.
      const costPrice = chance(0.8) ? drawPrice() : '0';
      const { data } = await send('POST', inventory('products'), {
        name: `New ${below(1e6)}`,
        fullPrice: drawPrice(),
        costPrice,
        quantities: [{ location: place, quantity }],
        reorderPoints: [{ location: place, threshold: 2, quantity: 6 }],
      });
      return { did: 'product added', goods: [[place, data.id, quantity, costPrice]] };
    },
    async 'products imported'() {
      const place = pick(places);
      // The order of these properties has to match the header line below, because `Object.values`
      // writes them by position.
      const rows = Array.from({ length: 2 + below(4) }, () => ({
        name: `Import ${below(1e6)}`,
        brand: 'Imported',
        category: 'Hair care',
        cost: chance(0.8) ? drawPrice() : '',
        price: drawPrice(),
        count: below(10),
      }));
      // Nothing is quoted, so a value with a comma would shift its row's columns.
      const file = [
        'Name,Brand,Category,Cost,Price,Stock',
        ...rows.map((row) => Object.values(row).join()),
      ].join('\n');
      const { data } = await send('POST', inventory('import-presigns'), {});
      // The key falls back to the id of the answer when the attributes have none.
      const { url, policy, key = data.id } = data.attributes;
      // One part of the form. The boundary x has to be the same as in the request's header.
      const part = (name: string, text: string, more = '') =>
        `--x\r\nContent-Disposition: form-data; name="${name}"${more}\r\n\r\n${text}\r\n`;
      const upload = await salon.ask(new URL(url).pathname, {
        method: 'POST',
        headers: { 'Content-Type': 'multipart/form-data; boundary=x' },
        body: `${part('key', key)}${part('policy', policy)}${part('file', file, CSV)}--x--\r\n`,
      });
      if (!upload.ok) throw new Error(`upload ${upload.status} ${await upload.text()}`);
      const columns = {
        product_name: 'Name',
        brand: 'Brand',
        category: 'Category',
        supply_price: 'Cost',
        retail_price: 'Price',
        quantity: 'Stock',
      };
      const mapping = Object.entries(columns).map(([column, fileColumn]) => ({ column, fileColumn }));
      await send('POST', inventory('imports'), { filePath: key, mapping, locationId: place });
      // Random names can repeat, so the latest product with that name is taken.
      const idOf = (name: string) => tables.products.all().findLast((one) => one.name === name)!.id;
      return {
        did: 'products imported',
        goods: rows.map(({ name, count, cost }): Goods => [place, idOf(name), count, cost || '0']),
      };
    },
    async 'edited in bulk'() {
      const productIds = drawProducts(2 + below(5));
      const changes = pick([
        { category: { id: pick(tables.productCategoriesOf(SALON)).id } },
        { supplier: { id: pick(tables.productSuppliersOf(SALON)).id } },
        { brand: null },
      ]);
      // The count has to equal the number of distinct products that still exist, or the route
      // answers with a 409.
      await send('POST', inventory('bulk-operations'), {
        action: 'update',
        operationFilters: { productIds },
        count: productIds.length,
        changes,
      });
      return { did: `edited in bulk: ${Object.keys(changes)}` };
    },
    async 'a product is given up'() {
      // The first 45 products are never given up, so the other actions don't run out of them. With
      // no more than those, nothing is picked.
      const one = pick(products().slice(45, 90));
      if (!one || chance(0.6)) return;
      await send('DELETE', inventory(`products/${one.id}`));
      return { did: 'a product is given up' };
    },
  };
}
