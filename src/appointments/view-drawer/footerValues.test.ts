/*
 * Checks the rules behind the drawer's footer with plain values, without rendering anything: which
 * quick pay method comes first, where the link to the sale stands, and when a deposit counts.
 */
import { expect, test } from 'vitest';
import {
  getConfirmedDepositAmount,
  getInvoiceControlPlacement,
  pickDefaultQuickPayMethod,
} from './footerValues.ts';

// The second row differs from the first only in the permission. A lone "tap to pay" stays the
// choice even when not allowed, and an empty list gives undefined, not null.
test.each([
  [['TAP_TO_PAY', 'CARD'], false, 'CARD'],
  [['TAP_TO_PAY', 'CARD'], true, 'TAP_TO_PAY'],
  [['TAP_TO_PAY'], false, 'TAP_TO_PAY'],
  [['CASH', 'CARD'], false, 'CASH'],
  [[], true, undefined],
])('of %j, tap to pay allowed: %s, quick pay begins with %s', (types, isAllowed, first) => {
  expect(
    pickDefaultQuickPayMethod(
      types.map((type) => ({ type })),
      isAllowed,
    )?.type,
  ).toBe(first);
});

// Either right is enough, as the last two rows show.
test.each([
  [false, false, true, null],
  [false, true, true, 'button'],
  [true, false, false, 'dropdown'],
])('rights %s and %s, paid %s: the sale stands at %s', (canView, canSee, isSalePaid, place) => {
  const rights = { canViewInvoicePermission: canView, canSeeInvoicesWithoutInvoicesPermission: canSee };
  expect(getInvoiceControlPlacement({ ...rights, isSalePaid })).toBe(place);
});

test('a deposit counts only while the appointment is confirmed', () => {
  const appliedProtection = {
    __typename: 'AppointmentProtection_AppliedProtectionForDeposit',
    cancellationFeeAmount: '20.00',
  };
  // The protection names no currency, so the fallback "GBP" is used.
  expect(getConfirmedDepositAmount({ status: 'CONFIRMED', appliedProtection }, 'GBP')).toEqual({
    depositAmount: '20.00',
    currencyCode: 'GBP',
  });
  expect(getConfirmedDepositAmount({ status: 'ARRIVED', appliedProtection }, 'GBP')).toBeNull();
});
