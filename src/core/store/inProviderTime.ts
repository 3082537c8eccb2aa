import { momentIn } from '#src/core/entities/momentIn.ts';
import type { Row } from './resourceRows.ts';

const views = new WeakMap<Row, { timeZone: string; view: Row }>();

/** Returns the row with these fields as moments in the business's time zone; the same object until either changes. */
export function inProviderTime<R extends Row>(row: R, fields: readonly string[], timeZone: string): R {
  const known = views.get(row);
  if (known?.timeZone === timeZone) return known.view as R;

  const read = (name: string, value: unknown) =>
    typeof value === 'string' && value && fields.includes(name) ? momentIn(timeZone, value) : value;
  const view = Object.fromEntries(
    Object.entries(row).map(([name, value]) => [name, read(name, value)]),
  ) as unknown as R;
  views.set(row, { timeZone, view });
  return view;
}
