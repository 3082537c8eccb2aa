/*
 * Lists the standard reports and connects each to the sources it reads. A definition names one or
 * more parts, and `opened` wraps the source of a part so that sources with different rows can
 * stand side by side. Nothing is read when this module loads: `answerReport` picks a definition by
 * its id, opens its parts for a visit and calls `workOut` on each.
 */
import { type RuleField, ruleFieldsOf } from '#sandbox/domains/reports/rules/ruleFields.ts';
import type { Visit } from '#sandbox/http/Visit.ts';
import type { PermissionId } from '#src/accounts/wire.ts';
import { MERCHANT_PAYMENTS_REPORT } from '#src/reports/wire.ts';
import { appointments } from './appointments.ts';
import { merchantPayments } from './merchantPayments.ts';
import { fromSalesToPayments } from './fromSalesToPayments.ts';
import { payments, soldPayments } from './payments.ts';
import { merchantSales, sales, salonSales, taxes } from './sales.ts';
import type { Filter, Source } from './Source.ts';
import { stock } from './stock.ts';
import { workingHours } from './workingHours.ts';
import { AS_GIVEN, type Question, workOut } from './workOut.ts';

type Titles = Record<string, { title: string }>;

/** A source without the type of its rows, which only matters inside it. */
interface OpenedSource extends Pick<Source<never>, 'changedBy'> {
  dates: Titles;
  groupings: Titles;
  /**
   * Leaves out `valueOf`, which needs a row and so is of no use outside the source.
   */
  filters: Record<string, Pick<Filter<never>, 'title' | 'options'>>;
  ruleFields: Record<string, RuleField>;
  workOut: (question: Question) => ReturnType<typeof workOut>;
}

/**
 * Takes a visit only in the second step, so definitions can be written down before anybody asks.
 * The type of the rows is known inside this function alone, where `source` and `workOut` have to
 * agree on it.
 */
const opened =
  <Row>(open: (visit: Visit) => Source<Row>) =>
  (visit: Visit): OpenedSource => {
    const source = open(visit);
    return {
      ...source,
      ruleFields: ruleFieldsOf(source),
      // Hands over the original `source`, because the opened one no longer shows how to read a
      // row.
      workOut: (question) => workOut(visit, source, question),
    };
  };

/** One table of a report. */
interface Part {
  title: string;
  open: (visit: Visit) => OpenedSource;
  /**
   * Has to be a grouping of the part's own source. `answerReport` falls back to it without
   * checking.
   */
  groupBy: string;
  /** Unless the person names another. */
  sort: string;
  /** Everybody sees it, unless this says otherwise. */
  isFor?: (visit: Visit) => boolean;
}

export interface Definition {
  /** It isn't in any list: self-employed people find their own payments in their account. */
  isPersonal?: boolean;
  name: string;
  description: string;
  /** Needed in addition to the right to reports; one of them is enough. */
  rights?: PermissionId[];
  /** Days to come can be chosen, too. */
  hasFuture?: boolean;
  /** One is a table whose grouping can be chosen, several are sections. */
  parts: [Part, ...Part[]];
}

const [openSales, openPayments] = [opened(sales), opened(payments)];

/**
 * The keys are the ids in questions, and custom reports refer to them in `basedOn`. If one is
 * renamed, reports saved under the old id are no longer found.
 */
export const DEFINITIONS: Record<string, Definition> = {
  sales_summary: {
    name: 'Sales summary',
    description: 'Sales by day, team member, location or item',
    parts: [{ title: 'Sales', open: openSales, groupBy: 'employee_name', sort: '-total' }],
  },
  payments_summary: {
    name: 'Payments summary',
    description: 'Payments and refunds by payment method',
    parts: [{ title: 'Payments', open: openPayments, groupBy: 'method', sort: '-total' }],
  },
  finance_summary: {
    name: 'Finance summary',
    description: 'Sales, taxes and payments on one page',
    parts: [
      { title: 'Sales', open: opened(salonSales), groupBy: 'type', sort: '-total' },
      { title: 'Taxes', open: opened(taxes), groupBy: 'tax', sort: '-taxes' },
      { title: 'Payments', open: opened(soldPayments), groupBy: 'method', sort: '-total' },
      { title: 'From sales to payments', open: opened(fromSalesToPayments), groupBy: 'step', sort: AS_GIVEN },
      {
        title: 'Sales of self-employed team members',
        open: opened(merchantSales),
        groupBy: 'employee_name',
        sort: '-total',
        // Without such agreements the section is left out. Four parts remain, so the report is
        // still shown as sections.
        isFor: ({ tables, workspace }) => tables.merchantAgreementsOf(workspace.id).length > 0,
      },
    ],
  },
  appointments: {
    name: 'Appointments',
    description: 'Every booked service and its value',
    hasFuture: true,
    parts: [{ title: 'Appointments', open: opened(appointments), groupBy: 'appointment', sort: '-date' }],
  },
  working_hours: {
    name: 'Working hours',
    description: 'Working hours, and how much of that time was booked',
    hasFuture: true,
    parts: [
      { title: 'Working hours', open: opened(workingHours), groupBy: 'employee_name', sort: '-worked' },
    ],
  },
  [MERCHANT_PAYMENTS_REPORT]: {
    name: 'Payments',
    description: 'Payments for your sales',
    isPersonal: true,
    parts: [{ title: 'Payments', open: opened(merchantPayments), groupBy: 'payment', sort: '-date' }],
  },
  stock_on_hand: {
    name: 'Stock on hand',
    description: 'Quantity and value of each product in stock',
    rights: ['PRODUCTS'],
    parts: [{ title: 'Stock', open: opened(stock), groupBy: 'product', sort: 'product' }],
  },
};
