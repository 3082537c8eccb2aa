import { followHeadings } from '#src/shell/pages/followHeadings.ts';
import { closeLayersFirst } from './closeLayersFirst.ts';
import { keepFieldInView } from './keepFieldInView.ts';
import { addLiveRegions } from './liveRegions.ts';

/** Adds what a page needs only once it is there. */
export function afterStart() {
  closeLayersFirst();
  followHeadings();
  addLiveRegions();
  keepFieldInView();
}
