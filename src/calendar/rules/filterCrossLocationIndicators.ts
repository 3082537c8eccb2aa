import type { CalendarEvent } from '#src/calendar/state/CalendarEvent.ts';
import type { Timeline, TimelinePage } from '#src/calendar/state/Timeline.ts';

const tellsOfAnotherLocation = (event: CalendarEvent) =>
  event.type === 'unavailability-indicator' && event.indicatorKind === 'cross-location';

// Returns the same result for the same timeline, so that its column isn't drawn again.
const remembered = new WeakMap<Timeline, Timeline>();

function withoutOtherLocations(timeline: Timeline): Timeline {
  if (!timeline.events.some(tellsOfAnotherLocation)) return timeline;
  let rest = remembered.get(timeline);
  if (!rest) {
    rest = { ...timeline, events: timeline.events.filter((event) => !tellsOfAnotherLocation(event)) };
    remembered.set(timeline, rest);
  }
  return rest;
}

/** The pages with or without the times in which people work at another location. */
export function filterCrossLocationIndicators<Pages extends readonly TimelinePage[]>(
  pages: Pages,
  areShown: boolean,
): Pages {
  if (areShown) return pages;
  return pages.map((page) => page.map(withoutOtherLocations)) as readonly TimelinePage[] as Pages;
}
