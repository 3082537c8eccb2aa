/*
 * Checks the wording of gift card activity lines when some or all facts of an entry are absent;
 * null, undefined and the empty string each appear as a missing fact.
 */
import { expect, test } from 'vitest';
import { describeExpiryChange, describeSharing, describeTopUp } from './activityLines.ts';

// The lines are built while the table is set up, so each row holds a finished result, which also
// fills the %s in the test's title.
test.each([
  [describeExpiryChange('1 May', '2 June'), 'Expiry date changed from 1 May to 2 June'],
  [describeExpiryChange(null, '2 June'), 'Expiry date changed to 2 June'],
  [describeExpiryChange('1 May', null), 'Expiry date changed from 1 May'],
  [describeExpiryChange(null, null), undefined],
  [describeSharing('Jo', 'm@mail.example'), 'Sent from Jo to m@mail.example'],
  [describeSharing('', 'm@mail.example'), 'Sent to m@mail.example'],
  [describeSharing('Jo', null), 'Sent by Jo'],
  [describeSharing(null, ''), undefined],
  [describeTopUp(undefined), 'Amount refunded to gift card'],
])('an entry with some facts missing reads "%s"', (line, wanted) => expect(line).toBe(wanted));
