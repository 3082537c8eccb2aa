/*
 * Offers two settings under 'world', each with a description and an example value: a service that
 * fails, and a distance in metres.
 */
import type { Controls } from '#sandbox/control/controlPage.ts';

export default {
  controls: [
    [
      'world',
      'team members are saved without one of: services, locations, wagesAndTimesheets',
      { failingTeamService: 'wagesAndTimesheets' },
    ],
    [
      'world',
      'how many metres devices are from the salon when people clock in or out; null: where they say they are',
      { deviceDistance: 500 },
    ],
  ],
} satisfies Controls;
