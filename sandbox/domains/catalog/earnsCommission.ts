import type { Visit } from '#sandbox/http/Visit.ts';

/** Whether something earns the team a commission is pay: for whoever may not change that it stays as it was. */
export const earnsCommission = ({ may }: Visit, sent: boolean | undefined, before: boolean) =>
  may('VIEW_COMPENSATION_SETTINGS') ? (sent ?? before) : before;
