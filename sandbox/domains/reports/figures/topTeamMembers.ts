import type { Visit } from '#sandbox/http/Visit.ts';
import { teamNameOf } from '#sandbox/model/business.ts';
import { returning } from './returning.ts';
import { reviews } from './reviews.ts';
import { sales } from './sales.ts';
import { type Stat, statsOf } from './stats.ts';
import { workingHours } from './workingHours.ts';
import type { Question } from './workOut.ts';

const NOTHING: Stat = { value: null, diff: null };

/**
 * The people who sold most, and how busy they were. Without the right to everybody's figures, people only see their
 * own.
 */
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
    // Leaves out tips and charges that belong to nobody, and people who only sold in the earlier period.
    if (!id || !stats.total?.value) return [];
    const location = tables.locations.get(tables.employees.need(id).locationIds[0]);
    return {
      id,
      name,
      locationName: location ? teamNameOf(location) : '',
      sales: stats.total,
      occupancy: occupancyOf(id),
      retention: retentionOf(id),
      rating: ratingOf(id),
    };
  });
}
