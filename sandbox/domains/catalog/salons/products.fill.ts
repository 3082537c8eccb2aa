/*
 * Fills a salon's shelves with products and their first stock. Products are made by combining the
 * kinds in `RANGE` with the names in `LINES`; brands and categories are created when a product
 * first needs them, suppliers beforehand. Each tracked product then gets one stock movement per
 * shop, dated like the product itself and with the same cost price, so the ledger agrees with the
 * product.
 */
import { addSupplier } from '#sandbox/engines/goods/products.ts';
import type { ProductLabel } from '#sandbox/model/products.ts';
import type { Filling } from '#sandbox/salons/Filling.ts';
import type { Table } from '#sandbox/world/Table.ts';

/**
 * Prices are in pounds here, and `fill` converts them to the currency of the business.
 */
const RANGE: [name: string, category: string, milliliters: number, pounds: number][] = [
  ['shampoo', 'Hair care', 250, 22],
  ['conditioner', 'Hair care', 250, 20],
  ['travel shampoo', 'Hair care', 75, 10],
  ['hair mask', 'Hair care', 200, 28],
  ['hair oil', 'Styling', 50, 26],
  ['styling cream', 'Styling', 150, 18],
  ['texture spray', 'Styling', 200, 19],
  ['beard balm', 'Barbering', 60, 14],
  ['shave soap', 'Barbering', 100, 12],
  ['cleanser', 'Skin', 150, 24],
  ['face serum', 'Skin', 30, 42],
  ['hand cream', 'Nails', 75, 11],
];
const LINES = 'Colour Repair Volume Curl Calm Cedar Rosemary Oat Citrus Silver'.split(' ');
const BRANDS = ['Fern & Fold', 'Alder Lane', 'North Moss'];
const SUPPLIERS = [
  ['Marlowe Salon Supply', 'Tom', 'orders@marlowe.example'],
  ['Alder Lane Wholesale', 'Ines', 'trade@alderlane.example'],
  ['North Moss Botanicals', '', 'hello@northmoss.example'],
] as const;

/** Thirteen digits with a right check digit, from the range that shops may use for themselves. */
function barcodeOf(number: number) {
  // Digits are weighted 1 and 3 in turn. For number 1 the twelve digits are 200000000001, the sum
  // is 2 + 3 = 5 and the check digit is 5. The outer remainder turns a 10 into 0 when the sum is
  // already a multiple of ten.
  const digits = String(200_000_000_000 + number);
  const sum = [...digits].reduce((total, digit, index) => total + Number(digit) * (index % 2 ? 3 : 1), 0);
  return digits + ((10 - (sum % 10)) % 10);
}

export default {
  tables: ['products', 'productBrands', 'productCategories', 'productSuppliers', 'stockMovements'],
  salons: ['main', 'Paris', 'Riyadh', 'Budapest', 'New York', 'Berlin'],
  isLarge: true,
  fill({ tables, business, salon, counts, random, day }) {
    const businessId = business.id;
    // Finds the row by business and name or adds it, so products of one brand or category share a
    // single row.
    const label = (table: Table<ProductLabel>, name: string) =>
      (
        table.find((row) => row.businessId === businessId && row.name === name) ??
        table.add({ id: table.newId(businessId), businessId, name })
      ).id;
    const shops = tables.locationsOf(businessId).slice(0, 2);
    // Currencies not listed keep the pound figures. At a rate of 5, the shampoo at 22 sells for
    // 110.00 and costs 49.50.
    const rate = { HUF: 460, SAR: 5 }[business.currencyCode] ?? 1;
    const at = `${day(-30)}T09:00:00Z`;
    const supplierIds = SUPPLIERS.map(
      ([name, firstName, email]) => addSupplier(tables, businessId, { name, firstName, email }).id,
    );

    for (let index = 0; index < (counts.products ?? (salon === 'main' ? 120 : 12)); index++) {
      const [kind, category, milliliters, pounds] = RANGE[index % RANGE.length]!;
      const line = Math.floor(index / RANGE.length);
      const edition = line < LINES.length ? '' : ` no. ${Math.floor(line / LINES.length) + 1}`;
      // Brands and suppliers are both picked by line from lists of three, so a brand keeps the
      // same supplier throughout.
      const {
        id: productId,
        trackQuantity,
        costPrice,
      } = tables.products.add({
        id: tables.products.newId(businessId),
        businessId,
        name: `${LINES[line % LINES.length]} ${kind}${edition}, ${milliliters} ml`,
        barcode: barcodeOf(index + 1),
        sku: `FF-${1001 + index}`,
        brandId: label(tables.productBrands, BRANDS[line % BRANDS.length]!),
        categoryId: label(tables.productCategories, category),
        supplierId: supplierIds[line % supplierIds.length]!,
        description: '',
        measureType: 'milliliters',
        measureAmount: String(milliliters),
        costPrice: (pounds * rate * 0.45).toFixed(2),
        retailPrice: (pounds * rate).toFixed(2),
        salesEnabled: true,
        // One product's stock isn't tracked, and of another more was sold than was in stock.
        trackQuantity: index !== 8,
        taxRateIds: {},
        reorderPoints: shops.map(({ id }) => ({
          location: id,
          threshold: index % 10 === 9 ? 12 : 4,
          quantity: 12,
        })),
        photos: [],
        createdAt: at,
        updatedAt: at,
        deletedAt: null,
      });
      // An untracked product gets no movements at all.
      for (const { id: locationId } of trackQuantity ? shops : []) {
        const id = tables.stockMovements.newId(businessId);
        // Index 11 starts at -3 in each shop, which gives the salon a product with negative stock.
        const quantity = index === 11 ? -3 : 6 + random.below(18);
        tables.stockMovements.add({
          id,
          businessId,
          productId,
          locationId,
          quantity,
          reason: 'new_stock',
          costPrice,
          sourceId: null,
          at,
        });
      }
    }
  },
} satisfies Filling;
