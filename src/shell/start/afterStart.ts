import { settings } from '#src/core/startup/settings.ts';
import { followHeadings } from '#src/shell/pages/followHeadings.ts';
import { addLiveRegions } from './liveRegions.ts';

/** What a page needs only once it is there. */
export async function afterStart() {
  followHeadings();
  addLiveRegions();
  if (settings.DEBUG_MODE) {
    const { quorvelPartner } = await import('./debugHandle.ts');
    Object.assign(globalThis, { quorvelPartner });
  }
}
