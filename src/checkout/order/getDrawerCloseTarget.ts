import { currentHistory } from '#src/core/routing/history.ts';

const CALENDAR_KEYS = [
  'view',
  'date',
  'resource',
  'room_id',
  'employee_id',
  'location_id',
  'calendar_selected_resources',
];

/** The page below the open drawer, with the listed keys of its query. */
export function getDrawerCloseTarget(
  fallback: string,
  keys: readonly string[] = CALENDAR_KEYS,
  { pathname, search }: { pathname: string; search: string } = currentHistory().location,
) {
  const at = pathname.search(/\/drawer\/./);
  if (at < 0) return fallback;
  const query = new URLSearchParams(search);
  const kept = new URLSearchParams(keys.flatMap((key) => query.getAll(key).map((value) => [key, value])));
  return pathname.slice(0, at) + (kept.size ? `?${kept}` : '');
}
