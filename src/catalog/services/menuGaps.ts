import { __ } from '#src/catalog/texts.ts';
import { toastService } from '#src/core/notices/toastService.ts';

/** An entry that is neither a service nor a bundle is one that the server failed to read. */
export const isWholeEntry = (entry: { service?: unknown; package?: unknown }) =>
  Boolean(entry.service ?? entry.package);

export const menuGapsText = () => __('Some services couldn’t be loaded, so the menu isn’t complete.');

/** What can be booked and sold all the same; that there is more is said. */
export function keepWholeEntries<Entry extends Parameters<typeof isWholeEntry>[0]>(entries: Entry[]) {
  const whole = entries.filter(isWholeEntry);
  if (whole.length < entries.length) toastService.addErrorToast(menuGapsText());
  return whole;
}
