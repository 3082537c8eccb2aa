import type { Visit } from '#sandbox/http/Visit.ts';
import { returning } from './returning.ts';
import { reviews } from './reviews.ts';
import { sales } from './sales.ts';
import { type Stat, statsOf } from './stats.ts';
import { workingHours } from './workingHours.ts';
import type { Question } from './workOut.ts';

const NOTHING: Stat = { value: null, diff: null };

/** Who sold most, and how their days went. As everywhere, one sees one's own figures, or with the right to it all. */
export function topTeamMembers(visit: Visit, question: Pick<Question, 'period' | 'compareTo' | 'filters'>) {
  const { tables } = visit;
  const byPerson = { ...question, groupBy: 'employee_name' };
  const of = ({ rows }: ReturnType<typeof statsOf>, measure: string) => {
    const found = new Map(rows.map(({ id, stats }) => [id, stats[measure]]));
    return (id: string) => found.get(id) ?? NOTHING;
  };
  const occupancyOf = of(statsOf(visit, workingHours(visit), byPerson), 'used');
  const retentionOf = of(statsOf(visit, returning(visit), byPerson), 'retention');
  const ratingOf = of(statsOf(visit, reviews(visit), byPerson), 'rating');
  return statsOf(visit, sales(visit), { ...byPerson, sort: '-total' }).rows.flatMap(({ id, name, stats }) => {
    // A tip or charge may be nobody's. Who sold only before has fallen out of the list.
    if (!id || !stats.total?.value) return [];
    const [locationId] = tables.employees.need(id).locationIds;
    return {
      id,
      name,
      locationName: tables.locations.get(locationId)?.name ?? '',
      sales: stats.total,
      occupancy: occupancyOf(id),
      retention: retentionOf(id),
      rating: ratingOf(id),
    };
  });
}
