// Whose a sale is: cards pay self-employed people into their own wallets, and the salon gets the rest.
import { walletPartsOf } from './cardMoney.ts';
import { earnerIn } from './whoseMoney.ts';
import type { Sale, Taxed } from '#sandbox/model/sales.ts';
import type { Tables } from '#sandbox/world/tables.ts';
import { shareOut } from '#src/localisation/money/shareOut.ts';

interface Takings {
  salon: Sale;
  /** What went into other wallets than the salon's, with the amounts of that part. */
  own: { merchantId: string; sale: Sale }[];
}

/**
 * Expects whole units, so that sums stay exact.
 */
const totalOf = (amounts: readonly number[]) => amounts.reduce((sum, amount) => sum + amount, 0);

/** Takes that much off a sale: first from what the person has sold, then from charges, then from the rest. */
function splitOff(
  sale: Sale,
  amount: number,
  isOwn: (line: Sale['items'][number] | Sale['tips'][number]) => boolean,
): [Sale, Sale] {
  const { items, serviceCharges, tips, places } = sale;
  // Everything is counted in the currency's smallest unit. Rounding is needed because 19.99 * 100
  // falls just short of 1999 in floating point.
  const unitsOf = (text: string) => Math.round(Number(text) * 10 ** places);
  const written = (units: number) => (units / 10 ** places).toFixed(places);
  // The rank is the order in which lines are used up. Items, charges and tips stand in this order
  // in `taken`, too, and the indexes below depend on it.
  const lines = [
    ...items.map((item) => ({ units: unitsOf(item.gross), rank: isOwn(item) ? 0 : 2 })),
    ...serviceCharges.map(({ gross }) => ({ units: unitsOf(gross), rank: 1 })),
    ...tips.map((tip) => ({ units: unitsOf(tip.amount), rank: isOwn(tip) ? 0 : 2 })),
  ];
  const taken = lines.map(() => 0);
  let left = amount;
  for (const rank of [0, 1, 2]) {
    const worths = lines.map((line) => (line.rank === rank ? line.units : 0));
    const most = totalOf(worths);
    // With 5000 to take, own lines of 3000, charges of 500 and 6500 of other lines, the three
    // rounds take 3000, 500 and 1500.
    const part = Math.abs(most) < Math.abs(left) ? most : left;
    // On a refund both are negative and still match. Lines whose sum has the opposite sign are
    // passed over, since taking from them would make the gap larger.
    if (!part || Math.sign(most) !== Math.sign(left)) continue;
    for (const [index, share] of shareOut(String(part), worths, 0).entries()) taken[index]! += Number(share);
    left -= part;
  }

  function split<Line extends Taxed>(line: Line, units: number): [Line, Line] {
    const whole = unitsOf(line.gross);
    const taxes = line.takenTaxes.map((tax) => {
      const all = unitsOf(tax.amount);
      // Only one side is rounded and the other gets the difference, so no unit is lost. Taking 400
      // of a gross 1200 with 200 tax gives 67 and 133 tax, and so 333 and 667 net.
      const own = whole ? Math.round((all * units) / whole) : 0;
      return { tax, own, rest: all - own };
    });
    const part = (gross: number, side: 'own' | 'rest'): Line => ({
      ...line,
      gross: written(gross),
      net: written(gross - totalOf(taxes.map((one) => one[side]))),
      takenTaxes: taxes.map((one) => ({ ...one.tax, amount: written(one[side]) })),
    });
    return [part(units, 'own'), part(whole - units, 'rest')];
  }
  const parts = [...items, ...serviceCharges].map((line, index) => split<Taxed>(line, taken[index]!));
  const side = (place: 0 | 1): Sale => ({
    ...sale,
    items: items.map((item, index) => {
      // The quantity goes with the part that has the whole item. If an item is divided, it stays
      // with the rest, so that nothing is counted twice.
      const isWhole = taken[index] !== 0 && taken[index] === lines[index]!.units;
      return { ...item, ...parts[index]![place], quantity: isWhole === (place === 0) ? item.quantity : 0 };
    }),
    serviceCharges: serviceCharges.map((charge, index) => ({
      ...charge,
      ...parts[items.length + index]![place],
    })),
    tips: tips.map((tip, index) => {
      const own = taken[parts.length + index]!;
      return { ...tip, amount: written(place ? unitsOf(tip.amount) - own : own) };
    }),
  });
  return [side(0), side(1)];
}

/** Splits sales of one business by the wallets that their payments went into. Both parts have the lines of the sale. */
export function takingsIn(tables: Tables, businessId: string): (sale: Sale) => Takings {
  // Looked up once for all sales. Without agreements, each sale is returned untouched as the
  // salon's.
  const isShared = tables.merchantAgreementsOf(businessId).length > 0;
  return (sale) => {
    const takings: Takings = { salon: sale, own: [] };
    if (!isShared) return takings;
    const parts = tables
      .paymentsOfSale(sale.id)
      .filter(({ status }) => status === 'COMPLETED')
      .flatMap((payment) => walletPartsOf(tables, payment));
    const earnerOf = earnerIn(tables, sale);
    for (const [merchantId, own] of Map.groupBy(parts, (part) => part.merchantId)) {
      const amount = totalOf(own.map((part) => Math.round(Number(part.amount) * 10 ** sale.places)));
      // Parts without a merchant stay in the salon's sale.
      if (!merchantId || !amount) continue;
      // Each merchant's part comes off what the ones before have left, so the parts and the
      // salon's rest still add up to the sale.
      const [part, rest] = splitOff(takings.salon, amount, (line) => earnerOf(line) === merchantId);
      takings.own.push({ merchantId, sale: part });
      takings.salon = rest;
    }
    return takings;
  };
}
