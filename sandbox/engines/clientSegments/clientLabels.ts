/*
 * Works out which labels a client carries on a given day. labelsOf gathers no-shows, debts, a near
 * birthday and memberships from the tables, and adds an entry only where there is something to
 * tell. The order of the array is the ranking, so a new label must go in at its proper place.
 */
import type { Client } from '#sandbox/model/clients.ts';
import type { Tables } from '#sandbox/world/tables.ts';
import { CUSTOMER_LABEL, type CustomerLabel } from '#src/clients/wire.ts';
import { isNewClient } from '#sandbox/engines/calendar/calendarDay.ts';
import { owedBy } from '#sandbox/engines/orders/owed.ts';
import { membershipsFor, sessionsOf } from '#sandbox/engines/prices/ledgers.ts';

const BIRTHDAY_NOTICE_IN_DAYS = 14;

/** People born on 29 February celebrate on the 28th in the other years. */
function comingBirthday({ birthday }: Client, today: string): string | undefined {
  if (!birthday) return undefined;
  const first = Temporal.PlainDate.from(today);
  // The notice can reach past New Year: on 25 December it runs to 8 January, so a birthday on 3
  // January is only found with the next year. ISO days can be compared as texts.
  return [first.year, first.year + 1]
    .map((year) => Temporal.PlainDate.from({ year, month: birthday.month, day: birthday.day }).toString())
    .find((day) => day >= today && day <= first.add({ days: BIRTHDAY_NOTICE_IN_DAYS }).toString());
}

/** What is unusual about a client today, the gravest first. */
export function labelsOf(tables: Tables, client: Client, today: string): CustomerLabel[] {
  const count = tables.noShowsOfClient(client.id).length;
  const amount = String(owedBy(tables, client.id, today));
  const date = comingBirthday(client, today);
  const newcomer = client.onlineProfile
    ? CUSTOMER_LABEL.NEW_MARKETPLACE_CUSTOMER
    : CUSTOMER_LABEL.NEW_CUSTOMER;
  // The amount stays a text in the label and is a number only for the test. An unlimited
  // membership reports 0 available and 0 total sessions, so unlimitedSessions has to be read
  // first.
  return [
    ...(client.deletedAt ? [{ label: CUSTOMER_LABEL.DELETED_CUSTOMER }] : []),
    ...(client.blocked ? [{ label: CUSTOMER_LABEL.BLOCKED_CUSTOMER }] : []),
    ...(count ? [{ label: CUSTOMER_LABEL.NO_SHOW_APPOINTMENTS, count }] : []),
    ...(Number(amount) > 0 ? [{ label: CUSTOMER_LABEL.UNPAID, amount }] : []),
    ...(isNewClient(client, today) ? [{ label: newcomer }] : []),
    ...(date ? [{ label: CUSTOMER_LABEL.BIRTHDAY, date }] : []),
    ...membershipsFor(tables, { clientId: client.id }, today).map((membership) => ({
      label: CUSTOMER_LABEL.PAID_PLAN_INSTANCE,
      paidPlanInstanceDetails: {
        paidPlanInstanceId: membership.id,
        paidPlanInstanceName: membership.name,
        unlimitedSessions: membership.sessions === null,
        availableSessions: membership.sessions === null ? 0 : sessionsOf(tables, membership),
        totalSessions: membership.sessions ?? 0,
        recurring: membership.type === 'recurring',
      },
    })),
  ];
}
