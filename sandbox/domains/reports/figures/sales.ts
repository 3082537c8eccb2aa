/*
 * Breaks sales and refunds into lines for items, service charges and tips, and offers them as a
 * source of report rows. `linesOf` turns one sale into lines, and `sales` decides which sales
 * count and how their lines are grouped, filtered and measured. The sources after it wrap `sales`
 * and replace its `rows`, so a change there reaches them too. All money is in minor units from
 * `linesOf` on.
 */
import { saleCell } from '#sandbox/engines/sales/listReport.ts';
import { byDay } from '#sandbox/engines/sales/byDay.ts';
import { ownersIn } from '#sandbox/engines/wallets/whoseMoney.ts';
import type { Visit } from '#sandbox/http/Visit.ts';
import type { ItemType } from '#sandbox/model/orders.ts';
import type { Sale, TakenTax, Taxed } from '#sandbox/model/sales.ts';
import { dayOnClock } from '#sandbox/world/wallClock.ts';
import { CHANNELS } from './appointments.ts';
import { minorOf } from '#sandbox/engines/prices/minorUnits.ts';
import { partiesIn } from './common.ts';
import { isIn } from './periods.ts';
import type { Source } from './Source.ts';
import { nameLine } from '#sandbox/engines/prices/nameLine.ts';

type LineType = ItemType | 'SERVICE_CHARGE' | 'TIP';

/** Products that clients have ordered without a visit. */
const ONLINE_STORE = 'online_store';

/**
 * Its keys are the possible answers of `channelOf` as well as the ids of the filter's options, so
 * a new channel needs a title here.
 */
const SALES_CHANNELS = { ...CHANNELS, [ONLINE_STORE]: 'Online store' };

/** One line of a sale, or of a refund, where everything is below zero. */
export interface Line {
  sale: Sale;
  type: LineType;
  /** The id of what was sold; all variants of a service share one. */
  itemId: string;
  name: string;
  /**
   * Null for service charges, which are nobody's own.
   */
  employeeId: string | null;
  /** The self-employed person who has invoiced it, unless the salon has. */
  issuerId: string | null;
  /**
   * Zero for service charges and tips, so that "Items sold" leaves them out.
   */
  quantity: number;
  net: number;
  gross: number;
  /**
   * Zero except in a tip's own line, where net and gross are zero instead. That lets the total add
   * up gross and tip without counting anything twice.
   */
  tip: number;
  takenTaxes: readonly TakenTax[];
}

const TYPES: Record<LineType, string> = {
  SERVICE_PRICING_LEVEL: 'Services',
  SERVICE_ADD_ON: 'Add-ons',
  PRODUCT: 'Products',
  MEMBERSHIP: 'Memberships',
  PACKAGE: 'Packages',
  VOUCHER: 'Vouchers',
  GIFT_CARD: 'Gift cards',
  APPOINTMENT_NO_SHOW: 'No-show fees',
  APPOINTMENT_CANCELLATION: 'Cancellation fees',
  SERVICE_CHARGE: 'Service charges',
  TIP: 'Tips',
};

/** The same lines that the list of sales adds up. */
export function linesOf(visit: Visit, sale: Sale): Line[] {
  const { tables, words } = visit;
  const ownerOf = ownersIn(tables, sale);
  // What the three kinds of line have in common. It is spread first in each of them, so that a
  // tip's line can put its own amount over the zero here.
  const line = (
    { employeeId, issuerId }: Pick<Line, 'employeeId' | 'issuerId'>,
    { net, gross, takenTaxes }: Taxed,
  ) => ({
    sale,
    employeeId,
    issuerId,
    net: minorOf(net),
    gross: minorOf(gross),
    tip: 0,
    takenTaxes,
  });
  const serviceOf = (levelId: string) => tables.services.get(tables.pricingLevels.get(levelId)?.serviceId);
  // A pricing level is replaced by its service, so that a short and a long variant fall into one
  // row. If the service can't be found, the level's own id keeps the line in a row of its own.
  const itemIdOf = (type: ItemType, catalogId: string) =>
    type === 'SERVICE_PRICING_LEVEL' ? (serviceOf(catalogId)?.id ?? catalogId) : catalogId;
  const wordOf = (type: LineType) => words.say(TYPES[type]);
  return [
    ...sale.items.map((item) => ({
      ...line(ownerOf(item), item),
      type: item.type,
      itemId: `${item.type} ${itemIdOf(item.type, item.catalogId)}`,
      // Variants share a row, so it can't have the name of one of them.
      name:
        (item.type === 'SERVICE_PRICING_LEVEL' && serviceOf(item.catalogId)?.name) || nameLine(item, visit),
      quantity: item.quantity,
    })),
    ...sale.serviceCharges.map((charge) => ({
      ...line({ employeeId: null, issuerId: null }, charge),
      type: 'SERVICE_CHARGE' as const,
      itemId: `SERVICE_CHARGE ${charge.templateId}`,
      name: charge.name,
      quantity: 0,
    })),
    ...sale.tips.map((tip) => ({
      ...line(ownerOf(tip), { net: '0', gross: '0', takenTaxes: [] }),
      type: 'TIP' as const,
      itemId: 'TIP',
      name: wordOf('TIP'),
      quantity: 0,
      tip: minorOf(tip.amount),
    })),
  ];
}

/** Everything that was sold. */
export function sales(visit: Visit): Source<Line> {
  const { tables, workspace, words } = visit;
  const dayOf = dayOnClock(workspace);
  const parties = partiesIn<Line>(visit, {
    employeeOf: ({ employeeId }) => employeeId,
    locationOf: ({ sale }) => sale.locationId,
    clientOf: ({ sale }) => sale.clientId,
  });
  /** How the visit behind it was booked, if there is one. */
  const channelOf = ({ sale }: Line): keyof typeof SALES_CHANNELS => {
    // A refund takes the channel of the sale that it gives back, so that both land in the same row
    // and offset each other there.
    const { id, appointmentIds, clientId } = tables.sales.get(sale.originalSaleId) ?? sale;
    const [first] = appointmentIds;
    if (tables.storeOrdersOfSale(id).length) return ONLINE_STORE;
    // Only the first appointment is asked. Without one, a sale with a client counts as offline,
    // and one without as a walk-in.
    return tables.appointments.get(first)?.channel ?? (clientId ? 'offline' : 'walk_in');
  };
  return {
    changedBy: ['sales'],
    // Voided sales go first. The period is then checked against the date of what `byDay` returns,
    // not that of the stored sale, so the order of these steps matters. Without a period,
    // everything stays.
    rows: (period) =>
      tables
        .salesOf(workspace.id)
        .filter(({ voidance }) => !voidance)
        .flatMap(byDay)
        .filter(({ createdAt }) => !period || isIn(period, dayOf(createdAt)))
        .flatMap((sale) => linesOf(visit, sale)),
    locationOf: ({ sale }) => sale.locationId,
    employeeOf: ({ employeeId }) => employeeId,
    dates: { sold: { title: 'Sale date', dayOf: ({ sale }) => dayOf(sale.createdAt) } },
    momentOf: ({ sale }) => sale.createdAt,
    groupings: {
      ...parties.groupings,
      service_name: {
        title: 'Service or product',
        type: 'TEXT',
        // The id starts with the type, so a product and a package with the same catalog id don't
        // share a row.
        keyOf: ({ itemId }) => itemId,
        nameOf: ({ name }) => name,
      },
      type: {
        title: 'Type',
        type: 'TEXT',
        keyOf: ({ type }) => type,
        nameOf: ({ type }) => words.say(TYPES[type]),
      },
      channel: {
        title: 'Channel',
        type: 'TEXT',
        keyOf: channelOf,
        nameOf: (line) => words.say(SALES_CHANNELS[channelOf(line)]),
      },
      sale: {
        title: 'Sale',
        type: 'TEXT',
        keyOf: ({ sale }) => sale.id,
        nameOf: ({ sale }) => sale.receiptNumber,
        linkOf: ({ sale }) => saleCell(sale).interlink,
        details: {
          date: { title: 'Date', type: 'DATE', valueOf: ({ sale }) => sale.createdAt },
          client: {
            title: 'Client',
            type: 'TEXT',
            // Sales without a client have no name to look up, so they get a word of their own.
            valueOf: (line) =>
              line.sale.clientId ? parties.groupings.client_name!.nameOf(line) : words.say('Walk-In'),
          },
          location: {
            title: 'Location',
            type: 'TEXT',
            valueOf: (line) => parties.groupings.location_name!.nameOf(line),
          },
        },
      },
    },
    measures: {
      items: { title: 'Items sold', type: 'INTEGER', sum: ({ quantity }) => quantity },
      net: { title: 'Net sales', type: 'MONEY', sum: ({ net }) => net },
      taxes: { title: 'Taxes', type: 'MONEY', sum: ({ gross, net }) => gross - net },
      tips: { title: 'Tips', type: 'MONEY', sum: ({ tip }) => tip },
      total: { title: 'Total sales', type: 'MONEY', sum: ({ gross, tip }) => gross + tip },
    },
    marks: { refund: { title: 'Refund', isSo: ({ sale }) => Boolean(sale.originalSaleId) } },
    filters: {
      ...parties.filters,
      type: {
        title: 'Type',
        valueOf: ({ type }) => type,
        options: Object.entries(TYPES).map(([id, title]) => ({ id, title: words.say(title) })),
      },
      channel: {
        title: 'Channel',
        valueOf: channelOf,
        options: Object.entries(SALES_CHANNELS).map(([id, title]) => ({ id, title: words.say(title) })),
      },
    },
  };
}

/** Without what self-employed people have invoiced. */
export function salonSales(visit: Visit): Source<Line> {
  const source = sales(visit);
  // Service charges have no issuer, so they always stay with the salon.
  return { ...source, rows: (period) => source.rows(period).filter(({ issuerId }) => !issuerId) };
}

/** Only that. */
export function merchantSales(visit: Visit): Source<Line> {
  const source = sales(visit);
  // The opposite test to that of `salonSales`, so each line is in exactly one of the two and
  // together they make up `sales`.
  return { ...source, rows: (period) => source.rows(period).filter(({ issuerId }) => issuerId) };
}

interface TaxedLine extends Line {
  /**
   * The line that the tax was taken from. The rows are copies, so this is the one object that a
   * line's taxes still share.
   */
  line: Line;
  tax: TakenTax;
}

/** The taxes in the salon's lines, one by one. */
export function taxes(visit: Visit): Source<TaxedLine> {
  const { words } = visit;
  const source = salonSales(visit);
  return {
    ...source,
    // A line with two taxes becomes two rows, and a line without any disappears.
    rows: (period) =>
      source.rows(period).flatMap((line) => line.takenTaxes.map((tax) => ({ ...line, line, tax }))),
    groupings: {
      tax: {
        title: 'Tax',
        type: 'TEXT',
        // With the rate in the key, one tax at two rates makes two rows.
        keyOf: ({ tax }) => `${tax.name} ${tax.rate}`,
        nameOf: ({ tax }) => `${tax.name} ${words.percent(tax.rate)}`,
      },
    },
    measures: {
      taxed: {
        title: 'Taxable sales',
        type: 'MONEY',
        // A tax on the whole price is measured against gross, the others against net.
        sum: ({ net, gross, tax }) => (tax.isOnWholePrice ? gross : net),
        // A line of 100.00 with two taxes has two rows here, and adding up both would make 200.00
        // of it. The shared line object tells that they are the same sale.
        onceFor: ({ line }) => line,
      },
      taxes: { title: 'Taxes', type: 'MONEY', sum: ({ tax }) => minorOf(tax.amount) },
    },
  };
}
