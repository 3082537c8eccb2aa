import type { SharedEditors } from '#journeys/whole/twoWindows.ts';

export default {
  editors: [],
  others: {
    'PATCH /api/calendar-sync-settings/:id': 'a name and one choice of one’s own, joined with the newest',
    'PUT /api/session': 'begins a session',
    Partners_updateNotificationLocations: 'one’s own locations, joined with the newest',
  },
} satisfies SharedEditors;
