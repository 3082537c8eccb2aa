import { __ } from '#src/catalog/texts.ts';
import { toastService } from '#src/core/notices/toastService.ts';

/** Whether the server could read the entry: otherwise it is neither a service nor a bundle. */
export const isWholeEntry = (entry: { service?: unknown; package?: unknown }) =>
  Boolean(entry.service ?? entry.package);

export const menuGapsText = () => __('Some services couldn’t be loaded, so the menu isn’t complete.');

/** Keeps the entries that can be booked and sold, and warns that others are missing. */
export function keepWholeEntries<Entry extends Parameters<typeof isWholeEntry>[0]>(entries: Entry[]) {
  const whole = entries.filter(isWholeEntry);
  if (whole.length < entries.length) toastService.addErrorToast(menuGapsText());
  return whole;
}
