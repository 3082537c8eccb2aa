/*
 * Sets up one invitation for each stage that a link can be in: open, expired and already accepted.
 * The status goes on the employee and the token on a row of its own, and `cases` publishes both
 * ids under names such as "expired invitation".
 */
import type { Filling } from '#sandbox/salons/Filling.ts';

const DAY = 86_400_000;

const INVITED = [
  ['valid', 'Mei', 'pending', 7],
  ['expired', 'Dayo', 'expired', -2],
  ['accepted', 'Amara', 'accepted', -200],
] as const;

export default {
  tables: ['invitations'],
  salons: ['main'],
  fill({ tables, business, clock, cases }) {
    tables.businesses.change(business.id, {
      primaryBusinessTypeId: '1',
      website: 'https://fern-and-fold.example',
      socialLinks: { instagramPage: 'https://instagram.example/fernandfold' },
    });
    for (const [name, firstName, invitationStatus, daysLeft] of INVITED) {
      // Each first name in the list must belong to an employee of this salon.
      const { id, email, accountId } = tables
        .employeesOf(business.id)
        .find((row) => row.firstName === firstName)!;
      tables.employees.change(id, { invitationStatus });
      // A negative number of days puts the end into the past: -2 expires two days before the
      // sandbox's present time.
      const { id: token } = tables.invitations.add({
        id: crypto.randomUUID(),
        employeeId: id,
        sentTo: email,
        expiresAt: clock.milliseconds + daysLeft * DAY,
        acceptedBy: accountId,
      });
      cases[`${name} invitation`] = { token, employeeId: id };
    }
  },
} satisfies Filling;
