// Whoever asks, and wherever they look, they read the same.
import type { Laws } from '#sandbox/laws/Field.ts';
import { addDays } from '#sandbox/laws/numbers.ts';
import { SALON } from '#sandbox/laws/requests.ts';
import { PLACES, type Salon } from '#sandbox/laws/Salon.ts';
import type { OtherPages } from './otherPages.ts';
import { areApart, DATED, type Reader, type ReportId, REPORTS, shown, slackOf } from './questions.ts';
import { toldTwice } from './toldTwice.ts';

/**
 * The first place is the one whose figures the manager's reading is held against.
 */
const [MAIN] = PLACES;
/** What a stylist or a manager may group by. */
const GROUPINGS: Record<ReportId, string[]> = {
  sales_summary: ['type', 'day', 'service_name', 'channel'],
  payments_summary: ['method', 'day'],
  appointments: ['day', 'service_name', 'status'],
  working_hours: ['day'],
  stock_on_hand: ['product', 'category'],
};

/** All but the widget that compares locations, of which a manager has one. */
const figuresIn = (widgets: any[]) =>
  JSON.stringify(
    widgets
      .filter(({ id }) => id !== 'locations')
      .map(({ id, value, header, items }) => [
        id,
        value?.value ?? header?.value,
        items?.map((item: any) => [item.label, item.value.value]),
      ]),
  );

/**
 * Each law is a generator that yields a pair, what disagreed and the details, for every mismatch.
 * A law that yields nothing has held.
 */
export function agreementLaws(
  salon: Salon,
  reader: Reader,
  pages: OtherPages,
): NonNullable<Laws['evenings']> {
  const {
    random: { below, pick },
    read,
  } = reader;
  const tell = toldTwice(salon, reader, pages);

  return {
    // Reads a report once as the person, without a filter, and once as the default reader with a
    // filter that cuts out that person's part. Access rules and filters must then give the same
    // total.
    async *'what a person reads is their part of the whole'({ date }) {
      // What a closed location has left behind belongs to the one that took over.
      const places = salon.tables
        .locationsOf(SALON)
        .filter((place) => [place.id, place.successorId].includes(MAIN))
        .map((place) => place.id);
      // The comparison makes sense only if the stylist signs in as this member and the manager is
      // bound to the main location.
      const people = {
        stylist: { id: 'employee_id', value: salon.member('Amara') },
        manager: { id: 'location_id', value: places.join() },
      };
      for (const [person, filter] of Object.entries(people)) {
        // A stylist is asked only about the reports in DATED, while a manager may draw from all in
        // REPORTS.
        const id = pick(person === 'manager' ? REPORTS : DATED);
        const question = { id, groupBy: pick(GROUPINGS[id]), from: addDays(date, -below(8)), to: date };
        // Both reads use the same question object, so only the reader and the filter differ.
        const own = (await salon.as(person, () => read(question))).total;
        const part = (await read({ ...question, filters: [filter] })).total;
        // How far the totals may differ depends on the report.
        if (areApart(own, part, slackOf(id)))
          yield [
            `${person}: ${id} by ${question.groupBy}`,
            `${question.from}..${date}: reads ${shown(own)}, has ${shown(part)}`,
          ];
      }
      // No locations are passed for the manager, whose own access has to do the narrowing.
      const own = figuresIn(await salon.as('manager', () => pages.insights('week')));
      const part = figuresIn(await pages.insights('week', places));
      // Compared as JSON text, so the order of widgets and items must match as well as the values.
      // The message is cut to 300 characters a side.
      if (own !== part)
        yield ['manager: performance insights', `${own.slice(0, 300)} | ${part.slice(0, 300)}`];
    },
    async *'two places that tell the same say the same'({ date }) {
      // A set of the figures has more than one member as soon as any two places differ. That works
      // for plain values, not for objects, which would differ by identity.
      for (const { what, figures } of await tell(date))
        if (new Set(Object.values(figures)).size > 1) yield [what, `${date} ${JSON.stringify(figures)}`];
    },
  };
}
