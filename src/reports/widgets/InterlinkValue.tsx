/*
 * Shows a table value's ready-made text as a dotted link if its interlink gives a path, and as
 * plain text otherwise.
 */
import { Table } from '#src/design-system/table/Table.tsx';
import type { WidgetInterlink } from '#src/reports/wire.ts';
import { interlinkPath } from './interlinks.ts';

interface InterlinkValueProps {
  value: { interlink?: WidgetInterlink | null };
  formattedValue: string;
}

/** A table's value that may lead to what is behind it. */
export function InterlinkValue({ value: { interlink }, formattedValue }: InterlinkValueProps) {
  // A missing interlink and one that leads nowhere both end as a falsy path.
  const path = interlink && interlinkPath(interlink);
  if (!path) return <Table.TextCell value={formattedValue} />;
  return <Table.LinkDotted linkTo={path}>{formattedValue}</Table.LinkDotted>;
}
