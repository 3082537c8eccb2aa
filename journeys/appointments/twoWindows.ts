import type { SharedEditors } from '#journeys/whole/twoWindows.ts';

export default {
  editors: [],
  others: {
    'PATCH /api/bookings/:id': 'moves one booking',
    AppointmentProtection_updateAppointmentProtectionEnforcement: 'a step of one fee',
    Appointments_setAppointmentNote: 'one text, to which a colleague’s is joined',
    Appointments_setAppointmentStatusLabel: 'one choice',
    Appointments_updateAppointment: 'carries a version; the drawer joins, and asks (together.journey.ts)',
    Waitlists_updateWaitlistProviderSettings:
      'joined with the newest settings; who changes one later is asked',
    Waitlists_saveWaitlistEntry: 'joined with the newest entry; who changes the same later is asked',
  },
} satisfies SharedEditors;
