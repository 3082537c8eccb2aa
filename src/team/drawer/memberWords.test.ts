/*
 * Checks the wording helpers of the drawer with plain objects, without rendering anything. The
 * tables pin down which status wins and how a service count is worded; the last test covers
 * missing parts of dates, addresses and contacts.
 */
import { expect, test } from 'vitest';
import { INVITATION_STATUSES } from '#src/team/wire.ts';
import {
  formatAddress,
  formatEmergencyContact,
  formatEmploymentPeriod,
  formatServicesSummary,
  resolveTeamMemberStatusBadge,
} from './memberWords.ts';

const { ACCEPTED, EXPIRED } = INVITATION_STATUSES;

// The first three rows keep the expired invitation and clear one flag at a time, which proves the
// order archived, no access, invitation.
test.each([
  [{ invitationStatus: EXPIRED, isArchived: true, hasNoAccess: true }, 'archived'],
  [{ invitationStatus: EXPIRED, isArchived: false, hasNoAccess: true }, 'no-access'],
  [{ invitationStatus: EXPIRED, isArchived: false, hasNoAccess: false }, 'expired'],
  [{ invitationStatus: ACCEPTED, isArchived: false, hasNoAccess: false }, undefined],
])('%j shows %s', (member, badge) => expect(resolveTeamMemberStatusBadge(member)).toBe(badge));

// The last row has all 3 services assigned but takes no bookings, so the bookings flag must win
// over the count.
test.each([
  [true, ['1', '2', '3'], 'All services'],
  [true, ['1', '2'], '2 services'],
  [true, ['1'], '1 service'],
  [true, [], 'No services set up'],
  [false, ['1', '2', '3'], 'No services'],
])('bookings %s and the services %j of 3: %s', (providesServices, services, summary) =>
  expect(formatServicesSummary(3, { providesServices, services })).toBe(summary),
);

test('what is missing leaves no gap', () => {
  expect(formatEmploymentPeriod('2024-02-01')).toBe('Feb 1, 2024 - present');
  // The pattern leaves open how the two dates are separated.
  expect(formatEmploymentPeriod('2024-02-01', '2025-03-31')).toMatch(/^Feb 1, 2024.*Mar 31, 2025$/);
  const address = { kind: 'home', street: '8 Hill Rise', apartment: '', city: '', region: '' } as const;
  expect(formatAddress({ ...address, postcode: 'TW10 6UA', countryCode: 'GB' })).toBe(
    '8 Hill Rise, TW10 6UA, United Kingdom',
  );
  const contact = { fullName: 'Ada Reid', email: '', contactNumber: '' };
  expect(formatEmergencyContact({ ...contact, relationship: 'mother' })).toBe('Ada Reid, Mother');
  // A relationship without a label is left out, along with its comma.
  expect(formatEmergencyContact({ ...contact, relationship: 'neighbour' })).toBe('Ada Reid');
});
