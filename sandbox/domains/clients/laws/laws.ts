// What clients have paid for ahead, or earned.
import { refundableOf } from '#sandbox/engines/sales/refundable.ts';
import { lawsOf } from '#sandbox/laws/Field.ts';
import { cents, pounds } from '#sandbox/laws/numbers.ts';
import { priceInMail } from '#sandbox/laws/prices.ts';
import { SALON } from '#sandbox/laws/requests.ts';
import type { Salon } from '#sandbox/laws/Salon.ts';
import type { Sale, SaleItem } from '#sandbox/model/sales.ts';
import { eveningsOf } from './evenings.ts';
import { discountsIn, isInSessions, keyOf, kindOf, readHoldings } from './holdings.ts';
import { changesIn, clientsOf, Traces } from './traces.ts';
import { countOf, readVisitPrices } from './visitPrices.ts';
import { lawsOfRenewals } from './renewals.ts';
import { soldAs, worthOf } from './worth.ts';

/** What rounding may cost, in cents. */
const TOLERANCE = 3;

/** One may be in a list several times: each takes away only one. */
const without = (list: readonly string[], taken: readonly string[]) =>
  taken.reduce((left, one) => (left.includes(one) ? left.toSpliced(left.indexOf(one), 1) : left), [...list]);

/**
 * The laws compare a snapshot from before a step with one from after it, and yield a short title
 * and a detail for each breach. Traces, merged clients, rewards still earned and days at a pause
 * live in this closure and build up from step to step, so one call must see the steps of a run in
 * their order.
 */
export function laws(salon: Salon) {
  const { world, tables, today } = salon;
  const worth = worthOf(salon);
  const traces = new Traces();
  const mergedClients = new Set<string>();
  /** Rewards that have outlived the sale that they were given for. */
  const stillEarned = new Set<string>();
  /** By membership, the days that were left when it was paused. */
  const daysAtPause = new Map<string, number>();

  const now = () => world.clock.now().toString();
  // Counts in days only, however far off the date is: from 1 March to 8 March is 7, and a date
  // that has passed gives a negative number.
  const daysTo = (until: string) => Temporal.PlainDate.from(today()).until(until).days;
  // Without a sale there is nothing to refund. With the tolerance, 997 cents refundable are enough
  // for a gap of 1000.
  const canBeRefunded = (saleId: string | undefined, amount: number) =>
    saleId !== undefined &&
    cents(refundableOf(tables, tables.sales.need(saleId)).amount) >= amount - TOLERANCE;

  /** The sales in which a client has had a deal. */
  function salesWith(dealId: string, client: string) {
    // An item without an appointment, or whose appointment isn't found, falls back to the client
    // asked about and so counts as theirs.
    const isTheirs = ({ booked }: SaleItem) =>
      (tables.appointments.get(booked?.appointmentId ?? '')?.clientId ?? client) === client;
    const isHad = (item: SaleItem) =>
      isTheirs(item) && item.discounts.some((one) => one.type === 'PREDEFINED' && one.id === dealId);
    // A sale without refunds stands, because `every` is true for an empty list. One refund that
    // isn't voided is enough to make it fall.
    const isStanding = ({ id, voidance, originalSaleId }: Sale) =>
      !voidance && !originalSaleId && tables.refundsOf(id).every((refund) => refund.voidance);
    return tables.salesOfClient(client).filter((sale) => isStanding(sale) && sale.items.some(isHad));
  }

  return lawsOf({
    // Messages and sales are kept only as counts. The laws slice the later lists at these counts
    // to get what the step has added, which relies on new rows coming last.
    look() {
      const held = readHoldings(salon);
      return {
        held,
        gaps: worth.gaps(held),
        promised: worth.promises(),
        prices: readVisitPrices(salon),
        messages: tables.clientMessages.all().length,
        sales: tables.sales.all().length,
      };
    },
    // Works out once what several laws share: the visits and things the step was about, what
    // changed in the holdings, and which clients took part.
    compare(step, before, after) {
      const { of = [], merged } = step;
      const changes = changesIn(before.held, after.held);
      if (merged) {
        mergedClients.add(merged.kept);
        // A merge is passed on as such, and its changes are not noted as something that the keys
        // in `of` have brought about.
        traces.merge(merged);
      } else {
        traces.note(of, changes);
        traces.assignToPackages(salon, of, tables.sales.all().slice(before.sales));
      }
      return { of, changes, clients: clientsOf(salon, step) };
    },

    always: {
      // A gap above zero is value that the client is missing. Only growth counts, so an old gap
      // isn't reported again: from 500 to 503 cents passes, 504 is a breach. A gap below zero
      // before the step is treated as zero.
      *'nothing that was paid for is lost'({ step, before, after }) {
        for (const [key, gap] of after.gaps) {
          const was = before.gaps.get(key) ?? 0;
          // What the sale can still pay back isn't lost.
          if (gap > Math.max(was, 0) + TOLERANCE && !canBeRefunded(soldAs(after.held, key).saleId, gap))
            yield [`${step.did}: ${kindOf(key)}`, `${key}: ${pounds(gap - was)} of the client’s`];
        }
      },
      // The mirror image, for gaps below zero: from 0 to -3 cents passes, -4 is a breach. A step
      // that leaves sessions is excused for memberships and packages only.
      *'nothing is given twice'({ step, before, after }) {
        for (const [key, gap] of after.gaps) {
          const was = before.gaps.get(key) ?? 0;
          const keepsSessions = step.leavesSessions && isInSessions(key);
          if (gap < Math.min(was, 0) - TOLERANCE && !keepsSessions)
            yield [`${step.did}: ${kindOf(key)}`, `${key}: ${pounds(was - gap)} too much`];
        }
      },
      *'nothing falls below zero'({ step, changes }) {
        // A holding that is gone after the step has no `is` and is passed over.
        for (const { key, is } of changes)
          if (is && is.left < 0) yield [`${step.did}: ${kindOf(key)}`, `${key}: ${is.left}`];
      },
      /** Whatever happens elsewhere, as long as what the visit counts on is valid. */
      *'a visit costs what its client was told'({ step, before, after, changes, of }) {
        if (step.told) {
          const { visit, price } = step.told;
          // A visit that has no price after the step counts as costing 0.
          const asked = after.prices.get(visit)?.total ?? 0;
          if (asked !== price) yield [step.did, `${visit}: told ${pounds(price)}, ${pounds(asked)}`];
        }
        for (const [key, is] of after.prices) {
          const was = before.prices.get(key);
          // Only visits that had a price before, cost more now and weren't themselves the subject
          // of the step are looked at.
          if (!was || was.total >= is.total || of.includes(key)) continue;
          // Covers can repeat: a visit with the same membership twice that keeps it once has lost
          // it once.
          const lost = without(was.covers, is.covers);
          // Sessions go to the visit that was booked first. A reward was chosen for its visit, unless an earlier one that
          // had it is open again.
          const isWithAnother = (cover: string) =>
            (step.isVoid || !cover.startsWith('reward')) &&
            countOf(after.prices, cover) >= countOf(before.prices, cover);
          // One cover that has moved is enough to excuse the higher price.
          if (lost.some(isWithAnother)) continue;
          // The step has used the cover up while it was still valid. A cover without an end date
          // gives an empty text here, which sorts before any time, so it doesn't count.
          const isUsedElsewhere = (cover: string) =>
            !step.isVoid &&
            changes.some((one) => one.key === cover && one.by < 0) &&
            (after.held.get(cover)?.until ?? '') >= now();
          // Breaches are a rise with no cover lost, and a rise although a lost cover is still
          // usable or was used up by the step. A cover that has merely run out is a fair reason
          // for a higher price.
          if (!lost.length || lost.some((cover) => after.held.get(cover)?.isUsable || isUsedElsewhere(cover)))
            yield [
              `${step.did}: ${lost.map(kindOf).join() || 'no benefit lost'}`,
              `${key}: ${pounds(was.total)} -> ${pounds(is.total)}, lost ${lost}`,
            ];
        }
      },
      /** In each message, and when the visit is put into a cart. */
      *'the price named is the price asked'({ step, before, after }) {
        for (const { named, asked, where } of step.prices ?? [])
          if (named !== asked)
            yield [`${step.did}: ${where}`, `named ${pounds(named)}, asked ${pounds(asked)}`];
        for (const { appointmentId, channel, type, content } of tables.clientMessages
          .all()
          .slice(before.messages)) {
          // Messages without a priced visit, and those that aren't emails or name no price, can't
          // be compared and are skipped.
          const price = after.prices.get(`visit ${appointmentId}`)?.total;
          const named = channel === 'EMAIL' ? priceInMail(String(content)) : undefined;
          if (price !== undefined && named !== undefined && named !== price)
            yield [
              `${step.did}: ${type}`,
              `visit ${appointmentId}: named ${pounds(named)}, costs ${pounds(price)}`,
            ];
        }
      },
      *'nothing is promised twice'({ step, before, after }) {
        // The set makes sure that a cover shared by several visits is checked once.
        for (const cover of new Set([...after.prices.values()].flatMap(({ covers }) => covers))) {
          const [one, count] = [after.held.get(cover), countOf(after.prices, cover)];
          // If more visits counted on the cover than it had left before the step, this step isn't
          // blamed. A cover that wasn't held before counts as Infinity, so it is checked.
          const wasSo = countOf(before.prices, cover) > (before.held.get(cover)?.left ?? Infinity);
          if (one?.isUsable && count > one.left && !wasSo)
            yield [`${step.did}: ${kindOf(cover)}`, `${cover} to ${count} visits, ${one.left} left`];
        }
      },
      *'a sale uses only what is valid, and its client’s'({ step, before, after, of }) {
        // A cover that was promised, or that a visit of this step already had, may be used
        // although it is no longer valid.
        const isPromised = (key: string) =>
          before.promised.has(key) || of.some((visit) => before.prices.get(visit)?.covers.includes(key));
        for (const sale of tables.sales.all().slice(before.sales)) {
          // Refunds point to their original sale and use nothing anew.
          if (sale.businessId !== SALON || sale.originalSaleId) continue;
          const clients = [
            sale.clientId,
            ...sale.appointmentIds.map((id) => tables.appointments.need(id).clientId),
          ];
          for (const key of discountsIn(sale).map(keyOf)) {
            const was = before.held.get(key);
            // Deals and other discounts that aren't holdings have no entry, and neither has a
            // thing that first appears in this step.
            if (!was) continue;
            // The holder before or after the step will do, so a thing that changes hands in the
            // step passes if either is a client of the sale or of its visits.
            if (!clients.includes(was.client) && !clients.includes(after.held.get(key)!.client))
              yield [`${step.did}: somebody else’s ${kindOf(key)}`, key];
            if (!was.isUsable && !isPromised(key))
              yield [
                `${step.did}: a ${kindOf(key)} that isn’t valid`,
                `${key}: ${was.left} left, until ${was.until}`,
              ];
          }
        }
      },
      *'what somebody holds changes only by what they do'({ step, of, changes, clients }) {
        // When the step names neither a subject nor a person, nothing is checked.
        for (const { key, was, is, by } of of.length || step.who ? changes : []) {
          const isOver = was?.until && was.until <= now();
          const client = was?.client ?? is?.client;
          // Things that belong to nobody are left out. For the others it is enough that the old or
          // the new holder took part, or that the time was already up.
          if (client && !clients.has(client) && !clients.has(is?.client ?? '') && !isOver)
            yield [
              `${step.did}: ${kindOf(key)}`,
              `${key} of ${tables.clients.get(client)?.firstName} by ${by}`,
            ];
        }
      },
      /** Unless it has been spent. */
      *'what is undone leaves no trace in points and rewards'({ step, after }) {
        // `by` is what remains of the trace once the step is undone: above zero something earned
        // is still there, below zero something wasn't given back.
        for (const [key, by] of traces.of(step.undone)) {
          const { left = 0, until } = after.held.get(key) ?? {};
          const isOver = until && until < now();
          // Who has brought a friend keeps the reward until all that the friend has bought is undone.
          if (by > 0 && key.startsWith('reward')) stillEarned.add(key);
          if (by < 0 && !isOver && !stillEarned.has(key))
            yield [`${step.did}: ${kindOf(key)} taken away`, `${key} by ${by}`];
          // With 15 points still traced, 40 left is a breach, but 10 left means that some have
          // been spent.
          if (by > 0 && key.startsWith('points') && left >= by)
            yield [`${step.did}: ${kindOf(key)} earned`, `${key} keeps ${by} of ${left}`];
        }
      },
      *'a deal that each client has once is had once'({ step, before, clients }) {
        const newSales = new Set(
          tables.sales
            .all()
            .slice(before.sales)
            .map(({ id }) => id),
        );
        if (!newSales.size) return;
        // Who was kept in a merge has the sales of two clients, so having a deal twice proves
        // nothing there.
        for (const client of clients)
          for (const { id, oncePerClient } of mergedClients.has(client) ? [] : tables.dealsOf(SALON)) {
            const had = oncePerClient ? salesWith(id, client).map((sale) => sale.id) : [];
            // One of the sales must be new, or an old pair would be reported again at each later
            // step.
            if (had.length > 1 && had.some((sale) => newSales.has(sale)))
              yield [step.did, `client ${client}: sales ${had}`];
          }
      },
      *'what is valid until a day can be used on that day, and not later'({ after }) {
        for (const [key, { state, left, until }] of after.held) {
          // Paused, cancelled and used-up things say nothing about the date.
          if (!until || left <= 0 || !/^(active|expired)$/i.test(state)) continue;
          // The comparison with today comes first, then its result has to agree with the state.
          // Valid until 7 May means active on 7 May and expired from 8 May.
          if (until.slice(0, 10) < today() !== /expired/i.test(state))
            yield [`${kindOf(key)}: ${state}`, `${key} until ${until}, on ${today()}`];
        }
      },
      *'a pause takes no day away and gives none'({ before, after }) {
        for (const [key, { state, until }] of after.held) {
          const was = before.held.get(key)?.state;
          // Only a change of state matters. On the way back from a "_sale" state to paused, the
          // number from the first pause is kept.
          if (!until || state === was) continue;
          // After a refund that is voided, the pause goes on.
          if (state === 'paused' && !was?.endsWith('_sale')) daysAtPause.set(key, daysTo(until));
          // Paused with 5 days left, it must have 5 days left on the day it becomes active again,
          // however long the pause was.
          if (state === 'active' && was === 'paused' && daysTo(until) !== daysAtPause.get(key))
            yield [kindOf(key), `${key}: ${daysAtPause.get(key)} days left before, ${daysTo(until)} after`];
        }
      },
    },
    evenings: { ...eveningsOf(salon, worth), ...lawsOfRenewals(salon) },
  });
}
