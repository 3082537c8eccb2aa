/*
 * Starts the calendar watch for the visit's world; repeated calls add nothing.
 */
import type { Visit } from '#sandbox/http/Visit.ts';
import { watchCalendars } from './offerFreedSlots.ts';

export default function takeUp({ world }: Visit) {
  watchCalendars(world);
}
