// However somebody asks a report, its figures are the same.
import type { Laws } from '#sandbox/laws/Field.ts';
import { addDays } from '#sandbox/laws/numbers.ts';
import { areApart, DATED, plus, type Reader, shown, slackOf } from './questions.ts';

/** How many a law asks each evening. */
const QUESTIONS = 3;
/** A grouping, and the filter that names the same. */
const FILTERS: Record<string, string> = {
  employee_name: 'employee_id',
  location_name: 'location_id',
  type: 'type',
  channel: 'channel',
};

/**
 * Gives the laws as async generators. A law yields a title and a detail for each question where
 * the figures disagree, and stays silent when they hold. The figures are lists of whole numbers in
 * the column order of read, so two lists can be compared place by place.
 */
export function questionLaws({
  random: { below, pick },
  read,
  drawQuestion,
}: Reader): NonNullable<Laws['evenings']> {
  return {
    async *'a total is the sum of its rows'({ date }) {
      for (let count = 0; count < QUESTIONS; count++) {
        const { question, title, days } = await drawQuestion(date);
        const { rows, total } = await read(question);
        const sum = plus([...rows.values()]);
        // Each row is rounded by itself, and so is the total, hence one more than the rows. Four
        // rows of stock_on_hand may be 3 * 5 = 15 apart, while the other reports must agree
        // exactly.
        if (areApart(sum, total, slackOf(question.id, rows.size + 1)))
          yield [title, `${days}: rows ${shown(sum)}, total ${shown(total)}`];
      }
    },
    async *'a total is the same however it is grouped'({ date }) {
      for (let count = 0; count < QUESTIONS; count++) {
        const { question, groupings, title, days } = await drawQuestion(date);
        const other = pick(groupings).id;
        const [one, again] = [await read(question), await read({ ...question, groupBy: other })];
        // A grouping can lack a column, and read leaves that out. Only the columns in both answers
        // are compared, each found by its name because its position may differ.
        const both = one.names.filter((name) => again.names.includes(name));
        const [a, b] = [one, again].map(({ names, total }) =>
          both.map((name) => total[names.indexOf(name)]!),
        ) as [number[], number[]];
        if (areApart(a, b, slackOf(question.id)))
          yield [`${title} and ${other}`, `${days}: ${shown(a)} | ${shown(b)}`];
      }
    },
    async *'the days of a period are the period'({ date }) {
      for (let count = 0; count < QUESTIONS; count++) {
        const { question, title, days } = await drawQuestion(date, DATED);
        const { from, to } = question;
        // A single day can't be cut in two.
        if (from === to) continue;
        // The cut is the earlier of a drawn day near the start and the day before the end, so both
        // parts keep at least one day. From 1 to 3 June, a draw of 4 gives 5 June, but the day
        // before the end is 2 June: the parts are 1 to 2 June and 3 June.
        const middle = [addDays(from, below(5)), addDays(to, -1)].toSorted()[0]!;
        const parts = [
          (await read({ ...question, to: middle })).total,
          (await read({ ...question, from: addDays(middle, 1) })).total,
        ];
        const { total } = await read(question);
        // Both parts and the whole are rounded separately, so working_hours may be 2 of its
        // smallest units apart.
        if (areApart(plus(parts), total, question.id === 'working_hours' ? 2 : 0))
          yield [title, `${days}, cut after ${middle}: ${parts.map(shown).join(' + ')} | ${shown(total)}`];
      }
    },
    async *'a filter gives whole figures'({ date }) {
      for (let count = 0; count < QUESTIONS; count++) {
        const { question, filters, title, days } = await drawQuestion(date);
        const { id } = question;
        const filter = filters.find((one) => one.id === FILTERS[question.groupBy]);
        const { rows, titles, total } = await read(question);
        const value = pick([...rows.keys()].filter(Boolean));
        // A grouping without an entry in FILTERS has no filter to try, and a report whose rows all
        // lack an id has no value to try.
        if (!filter || !value) continue;
        if (!filter.options.some((option) => option.id === value)) {
          yield [`${title}: something can’t be filtered by`, `${days} ${titles.get(value)}`];
          continue;
        }
        const row = rows.get(value)!;
        const only = (await read({ ...question, filters: [{ id: filter.id, value }] })).total;
        // The opposite question: everything but the value. Together with the filtered figures it
        // has to give the total again.
        const others = (await read({ ...question, filters: [{ id: filter.id, exclusionValue: value }] }))
          .total;
        if (areApart(only, row, slackOf(id)))
          yield [title, `${days} ${titles.get(value)}: row ${shown(row)}, filtered ${shown(only)}`];
        if (areApart(plus([only, others]), total, slackOf(id, 2)))
          yield [`${title}: with the opposite, it isn’t everything`, `${days} ${titles.get(value)}`];
      }
    },
    async *'what a report compares with is what it said then'({ date }) {
      for (let count = 0; count < QUESTIONS; count++) {
        const { question, title, days } = await drawQuestion(date, DATED);
        if (question.to === date) continue;
        const compareTo = pick(['previous_period', 'previous_year']);
        const { compared } = await read({ ...question, compareTo });
        if (!compared) continue;
        // The period is taken from the answer and not worked out here, so the law tests the
        // figures and not the choice of period.
        const { dateFrom: from, dateTo: to } = compared;
        const then = (await read({ ...question, from, to })).total;
        if (areApart(compared.total, then, 1))
          yield [title, `${days} with ${from}..${to}: ${shown(compared.total)} | ${shown(then)}`];
      }
    },
  };
}
