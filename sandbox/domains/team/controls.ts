import type { Controls } from '#sandbox/control/controlPage.ts';

export default {
  controls: [
    [
      'world',
      'team members are saved without one of: services, locations, wagesAndTimesheets',
      { failingTeamService: 'wagesAndTimesheets' },
    ],
  ],
} satisfies Controls;
