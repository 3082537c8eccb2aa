import type { Visit } from '#sandbox/http/Visit.ts';

/** Whether an item earns commission is part of the team's pay: without the right to change that, the value stays. */
export const earnsCommission = ({ may }: Visit, sent: boolean | undefined, before: boolean) =>
  may('VIEW_COMPENSATION_SETTINGS') ? (sent ?? before) : before;
