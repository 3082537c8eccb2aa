export class Tally extends Map<string, number> {
  add(key: string, amount: number) {
    this.set(key, (this.get(key) ?? 0) + amount);
  }
}

/** "12.50" in pence. */
export const pence = (amount: unknown) => Math.round(Number(amount) * 100);
export const pounds = (amount: number) => (amount / 100).toFixed(2);

/** What a draft, a sale or a refund has moved, as those at the tills have seen it. */
export class Bill {
  /** Set once the order is a sale. */
  saleId?: string;
  isRefund = false;
  /** Whether it has paid for a visit to come. */
  isPaidAhead = false;
  total = 0;
  /** Paid with money, without gift cards. */
  money = 0;
  /** As much of it as went over a card terminal. */
  cardMoney = 0;
  cash = 0;
  /** Whether somebody is refunding it step by step, which nobody else may disturb. */
  isReserved = false;
  /** Gift cards that have paid, by code. */
  readonly cards = new Tally();
  /** What has left the shelf, by product. */
  readonly pieces = new Tally();
  /** Sessions of memberships that have been used. */
  readonly sessions = new Tally();
  /** The product and the membership that each item has used. */
  readonly sources = new Map<string, { productId?: string | null; membershipId?: string | null }>();
  /** Gift cards that it has sold, with their values. */
  readonly soldCards = new Tally();
}

export interface Visit {
  id: string;
  date: string;
  startInSeconds: number;
  employeeId: string;
  note: string;
  version: number;
  isCancelled: boolean;
  /** Whether the person who placed it was warned that the team member is already booked at that time. */
  isWarned: boolean;
  /** Where it has been checked out. What was paid there goes back when it is canceled. */
  readonly orderIds: Set<string>;
}

/** What everybody was told at their till. The services' totals must agree with it. */
export class Books {
  /** By order; a refund by its own id. */
  readonly bills = new Map<string, Bill>();
  readonly points = new Tally();
  readonly visits = new Map<string, Visit>();
  /** For the report. */
  readonly done = new Tally();
  readonly refusals = new Tally();
  readonly faults: string[] = [];
  readonly #undone = new Set<string>();

  billOf(id: string): Bill {
    const bill = this.bills.get(id) ?? new Bill();
    // The answer may arrive after the order was undone.
    if (!this.#undone.has(id)) this.bills.set(id, bill);
    return bill;
  }

  undo(id: string) {
    this.#undone.add(id);
    this.bills.delete(id);
  }

  /** A canceled visit has given back what was paid for it. Cash stays in the till if the person may hand none out. */
  returnPrepayment(id: string, handsOutCash: boolean) {
    const cash = handsOutCash ? 0 : (this.bills.get(id)?.cash ?? 0);
    this.undo(id);
    if (cash) this.bills.set(id, Object.assign(new Bill(), { money: cash, isPaidAhead: true }));
  }

  sum = (part: (bill: Bill) => number) => [...this.bills.values()].reduce((sum, bill) => sum + part(bill), 0);

  sumUp(part: (bill: Bill) => Tally): Tally {
    const total = new Tally();
    for (const bill of this.bills.values()) for (const [key, amount] of part(bill)) total.add(key, amount);
    return total;
  }
}
