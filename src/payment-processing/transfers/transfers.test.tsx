/*
 * Checks three rules of transfers: the largest amount for a currency, who may send from which
 * wallet, and how long a password is kept.
 */
import { expect, test } from 'vitest';
import { renderInTest } from '#src/design-system/conventions/renderInTest.tsx';
import { getMaximumAmount } from '#src/payment-processing/wallet/WalletAmountField.tsx';
import { TransferPasswordProvider, useTransferPassword } from './TransferPasswordContext.tsx';
import { getTransferSourceWallets } from './transferSources.ts';

test.each([
  ['HUF', '1235'],
  ['EUR', '1234.56'],
])('everything of 1234.56 in %s is %s', (currency, amount) =>
  expect(getMaximumAmount('1234.56', currency)).toBe(amount),
);

/**
 * The closed wallet shares location 1 with one that can send, so only `canSendTransfer` can be
 * what leaves it out.
 */
const WALLETS = [
  { id: 'marylebone', locationId: '1', canSendTransfer: true },
  { id: 'hackney', locationId: '2', canSendTransfer: true },
  { id: 'closed', locationId: '1', canSendTransfer: false },
  { id: 'own', locationId: null, canSendTransfer: true },
];
// Each person belongs to location 1. All get their own wallet, but hackney takes both permissions.
test.each([
  ['every location', { allLocations: true, editBillingInfo: true }, ['marylebone', 'hackney', 'own']],
  ['their location', { allLocations: false, editBillingInfo: true }, ['marylebone', 'own']],
  ['no billing', { allLocations: true, editBillingInfo: false }, ['own']],
])('who sees to %s sends from %j: %j', (_, permissions, ids) =>
  expect(getTransferSourceWallets(WALLETS, { permissions, locationIds: ['1'] }).map(({ id }) => id)).toEqual(
    ids,
  ),
);

test('a password goes with its provider', () => {
  // Set while `Reader` renders, so that the test can use the context from outside the tree, even
  // after unmounting.
  let access!: ReturnType<typeof useTransferPassword>;
  function Reader() {
    access = useTransferPassword();
    return null;
  }
  const open = () =>
    renderInTest(
      <TransferPasswordProvider>
        <Reader />
      </TransferPasswordProvider>,
    );
  const first = open();
  access.setPassword('secret');
  expect(access.getPassword()).toBe('secret');
  first.unmount();
  // The old object can still be asked, and null shows that unmounting has cleared the password.
  expect(access.getPassword()).toBeNull();
  open();
  expect(access.getPassword()).toBeNull();
});
