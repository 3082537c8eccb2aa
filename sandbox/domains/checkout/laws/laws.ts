// Money and the diary.
import { earnedLines } from '#sandbox/engines/wages/payLines.ts';
import { keepWallets } from '#sandbox/engines/wallets/keepWallets.ts';
import { lawsOf } from '#sandbox/laws/Field.ts';
import { addDays, differences, pounds, sumOf, tally, timeOf, total } from '#sandbox/laws/numbers.ts';
import { SALON } from '#sandbox/laws/requests.ts';
import type { Salon } from '#sandbox/laws/Salon.ts';
import { diaryOf } from './diary.ts';
import { moneyOf } from './money.ts';
import { writerOf } from '#sandbox/world/author.ts';

/** Until when pay that is due has been offered and paid. */
const PATIENCE_IN_DAYS = 16;

/**
 * Holds two kinds of state: firstDay and firstSeen live as long as the laws, while look works out
 * a fresh set of figures each time. Most laws compare the figures of before and after a step, so a
 * gap that was already there isn't reported again, only a change to it. A breach is yielded as a
 * pair of texts: what went wrong and the details.
 */
export function laws(salon: Salon) {
  const { world, tables, today, nameOf } = salon;
  const business = tables.businesses.need(SALON);
  const money = moneyOf(salon);
  const diary = diaryOf(salon);
  // Read once, while today() is asked anew later on. Work dated before this day is left out of
  // overduePay.
  const firstDay = today();
  /** The day on which somebody could first have been paid for something. */
  const firstSeen = new Map<string, string>();

  /** What was earned and should have been paid by now. Hours may be entered late. */
  function overduePay() {
    // A line counts as paid if its key is in a payment of a pay run or is named by an adjustment.
    // Adjustments without lineKeys add nothing.
    const paid = new Set([
      ...tables
        .payRunsOf(SALON)
        .flatMap((run) => run.payments.flatMap(({ lines }) => lines.map(({ key }) => key))),
      ...tables.payAdjustmentsOf(SALON).flatMap(({ lineKeys = [] }) => lineKeys),
    ]);
    const earned = earnedLines({ tables, business }, { startDate: firstDay, endDate: today() });
    return earned.filter(({ key, date, amount }) => {
      if (date < firstDay || !Number(amount)) return false;
      // Patience runs from the day on which a line is first seen, not from the day of the work, so
      // hours entered late get the full time. A line first seen on the 7th is overdue from the
      // 23rd. The day is noted for paid lines too, and must not be overwritten later.
      const since = firstSeen.get(key) ?? today();
      firstSeen.set(key, since);
      return !paid.has(key) && addDays(since, PATIENCE_IN_DAYS) <= today();
    });
  }

  return lawsOf({
    look() {
      // What the wallets hold is worked out when somebody opens them.
      keepWallets(writerOf(world), business);
      // The wallets must be brought up to date before this, as banked, misplaced and the count of
      // entries read them. The tally is made once and shared, so unexplained and banked start from
      // the same money.
      const moved = money.moved();
      return {
        money: moved,
        sales: money.sold(),
        unexplained: money.unexplained(moved),
        banked: money.banked(moved),
        misplaced: money.misplaced(),
        diary: diary.read(),
        walletEntries: tables.walletEntries.all().length,
      };
    },

    always: {
      /** Nobody gives one on pay day. What a self-employed colleague is due from a sale moves by itself. */
      *'no money leaves a location’s wallet without a password'({ step, before }) {
        // The earlier count serves as an index: what lies behind it was added since. This relies
        // on new entries being put at the end.
        const entries = step.isPayDay ? tables.walletEntries.all().slice(before.walletEntries) : [];
        for (const { type, walletId, amount, party } of entries)
          if (type === 'transfer_sent' && walletId.startsWith('location'))
            yield [step.did, `${amount} to ${party}`];
      },
      *'wallets get what cards pay'({ step, before, after }) {
        const by = after.banked - before.banked;
        if (by) yield [`${step.did}: too ${by > 0 ? 'much' : 'little'}`, pounds(by)];
      },
      *'card money goes to whoever did the work'({ step, before, after }) {
        for (const [key, gap] of after.misplaced) {
          // A gap is reported when it appears or changes size. One that has closed is no longer in
          // the map and passes in silence.
          if (before.misplaced.get(key) === gap) continue;
          const [saleId = '', name] = key.split(' ');
          const work = tables.sales
            .need(saleId)
            .items.map((item) => `${item.name} by ${nameOf(item.employeeId)}`);
          yield [
            `${step.did}: ${name} gets too ${gap > 0 ? 'much' : 'little'}`,
            `sale ${saleId}: ${pounds(gap)} (${work.join(', ')})`,
          ];
        }
      },
      *'money that comes is in a sale, a deposit or a draft'({ step, before, after }) {
        const by = after.unexplained - before.unexplained;
        if (by && !step.isVoid) yield [`${step.did}: too ${by > 0 ? 'much' : 'little'} came`, pounds(by)];
      },
      *'money counts when, where and how it moved'({ step, before, after }) {
        if (step.isVoid) return;
        // The keys must be built just as money.moved builds them, from day, place and way, or
        // nothing would match. A step without moved expects that no money moves at all.
        const expected = tally(
          (step.moved ?? []).map(([place, way, amount]) => [`${today()} ${place} ${way}`, amount]),
        );
        const real = new Map(differences(before.money, after.money).map(({ key, by }) => [key, by]));
        const wrong = differences(expected, real);
        if (!wrong.length) return;
        const sum = total(wrong, ({ by }) => by);
        // Here the surplus and the shortfall cancel out. If 2000 was expected as CASH and came as
        // OTHER, the differences are -2000 and 2000, both on one day, so it came elsewhere. The
        // first ten characters of a key are its day.
        const isSameDay = new Set(wrong.map(({ key }) => key.slice(0, 10))).size === 1;
        const how = sum ? `too ${sum > 0 ? 'much' : 'little'}` : isSameDay ? 'elsewhere' : 'on another day';
        yield [`${step.did}: ${how}`, wrong.map(({ key, by }) => `${key}: ${pounds(by)}`).join(', ')];
      },
      *'sales of a day that is over stay'({ step, before, after }) {
        for (const { key, by } of step.isVoid ? [] : differences(before.sales, after.sales))
          if (key.slice(0, 10) < today()) yield [step.did, `${key}: ${pounds(by)}`];
      },
      /** If each period is paid once, with all that is offered. */
      *'what is earned is paid'({ step }) {
        // This is the one place that calls overduePay, so lines are first seen on a step with
        // isPayDay, not on the day they are earned.
        if (!step.isPayDay) return;
        for (const own of Map.groupBy(overduePay(), ({ employeeId }) => employeeId).values())
          // Refunds may leave nothing to pay.
          for (const { date, type, amount, employeeId } of sumOf(own) > 0 ? own : [])
            yield [`${type} of ${nameOf(employeeId)}`, `${amount} of ${date}`];
      },
      *'the price named is the price asked'({ step }) {
        for (const { named, asked, where } of step.prices ?? [])
          if (named !== asked)
            yield [`${step.did}: ${where}`, `named ${pounds(named)}, asked ${pounds(asked)}`];
      },
      *'nobody and nothing is taken twice unasked'({ step, before, after }) {
        for (const [id, { booking, takes }] of step.isVoid ? [] : after.diary) {
          // Only services that are new or take something else than before are checked. The takes
          // are text, so two lists of resources compare by what they contain.
          if (before.diary.get(id)?.takes === takes) continue;
          const { date, startInSeconds, employeeId } = booking;
          for (const conflict of diary.conflictsOf(booking))
            if (!step.asked?.has(conflict))
              yield [
                `${step.did}: ${conflict}`,
                `${date} at ${timeOf(startInSeconds)}, ${nameOf(employeeId)}`,
              ];
        }
      },
    },
  });
}
