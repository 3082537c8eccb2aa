import type { BookableAsset, CalendarColumn } from '#src/calendar/state/CalendarState.ts';
import { __, n__ } from '#src/calendar/texts.ts';
import { BOOKABLE_ASSET_TYPE } from '#src/calendar/wire.ts';

/** The name of a group of columns; nothing for a single column. */
export function groupLabel({ type, id }: BookableAsset): string | undefined {
  if (id === 'working') return __('Scheduled team');
  if (id !== 'all') return undefined;
  return type === BOOKABLE_ASSET_TYPE.EMPLOYEE ? __('All team members') : __('All resources');
}

/** What is shown, in a word or two. */
export function columnsLabel(
  chosen: readonly BookableAsset[],
  columns: readonly CalendarColumn[],
  shownCount: number,
): string {
  const [first] = chosen;
  if (first && chosen.length === 1) return groupLabel(first) ?? columns[0]?.name ?? '';
  return n__('%{count} column', '%{count} columns', shownCount);
}
