import type { Source } from '#sandbox/domains/reports/figures/Source.ts';
import { type FilterRuleType, figureRuleId } from '#src/reports/wire.ts';

/** What a rule can compare. */
export interface RuleField<Row = never> {
  title: string;
  type: FilterRuleType;
  entityType?: 'EMPLOYEE' | 'LOCATION';
  options?: readonly { id: string; title: string }[];
  /** Of a record. Null for a figure. */
  valueOf: ((row: Row) => string | number | boolean | null) | null;
  /** The column of a figure, which is compared as the report shows it, for all records of a row. */
  figure?: string;
  /** A length of time, compared in hours. */
  isDuration?: boolean;
}

const ENTITIES = { employee_id: 'EMPLOYEE', location_id: 'LOCATION' } as const;
/** Groupings by these names aren't needed, because rules choose the person or place itself. */
const NAMES = ['employee_name', 'location_name'];

/** Whatever a report can be dated, filtered, grouped and counted by, rules can be about. */
export function ruleFieldsOf<Row>(source: Source<Row>): Record<string, RuleField<Row>> {
  const fields: Record<string, RuleField<Row>> = {};
  for (const [id, { title, dayOf }] of Object.entries(source.dates))
    fields[id] = { title, type: 'date', valueOf: dayOf };
  for (const [id, { title, options, valueOf }] of Object.entries(source.filters)) {
    const entityType = Object.hasOwn(ENTITIES, id) ? ENTITIES[id as keyof typeof ENTITIES] : undefined;
    fields[id] = { title, type: entityType ? 'entity' : 'select', entityType, options, valueOf };
  }
  for (const [id, { title, keyOf, nameOf }] of Object.entries(source.groupings))
    if (!fields[id] && !NAMES.includes(id))
      fields[id] = { title, type: 'string', valueOf: (row) => (keyOf(row) === null ? null : nameOf(row)) };
  for (const [id, measure] of Object.entries(source.measures))
    if ('sum' in measure)
      fields[figureRuleId(id)] = {
        title: measure.title,
        type: measure.type === 'MONEY' ? 'currency' : 'number',
        valueOf: null,
        figure: id,
        isDuration: measure.type === 'TIME_HOURS',
      };
  for (const [id, { title, isSo }] of Object.entries(source.marks ?? {}))
    fields[id] = { title, type: 'boolean', valueOf: isSo };
  return fields;
}
