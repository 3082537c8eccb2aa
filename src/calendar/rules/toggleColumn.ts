import type { BookableAsset } from '#src/calendar/state/CalendarState.ts';

const isSame = (a: BookableAsset, b: BookableAsset) => a.type === b.type && a.id === b.id;
const isGroup = ({ id }: BookableAsset) => id === 'all' || id === 'working';

/** The chosen columns after an entry was pressed. A group and single columns of the same kind exclude each other. */
export function toggleColumn(chosen: readonly BookableAsset[], pressed: BookableAsset): BookableAsset[] {
  const others = chosen.filter((asset) => !isSame(asset, pressed));
  // At least one column always stays chosen.
  if (others.length < chosen.length) return others.length ? others : [...chosen];
  const fits = (asset: BookableAsset) =>
    asset.type !== pressed.type || (!isGroup(asset) && !isGroup(pressed));
  return [...chosen.filter(fits), pressed];
}
