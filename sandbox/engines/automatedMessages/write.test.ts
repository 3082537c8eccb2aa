/*
 * Runs one reminder through writeMessages and expects the text message and the mail's plain text
 * to come out as the same string. The salon's name is added unless the text already ends with it,
 * so an earlier mention doesn't count.
 */
import { expect, test } from 'vitest';
import { Visit } from '#sandbox/http/Visit.ts';
import { writeMessages } from './write.ts';

test.each([
  ['see you soon. Blow-dry with Ann. The Salon.', 'Eve, see you soon. Blow-dry with Ann. The Salon.'],
  [
    'see you soon. The Salon, 3 High Street, Leeds.',
    'Eve, see you soon. The Salon, 3 High Street, Leeds. The Salon',
  ],
  ['see you soon.', 'Eve, see you soon. The Salon'],
])('a text that says “%s” names the salon at its end once', (text, whole) => {
  const { tables, workspace } = new Visit(`/?sandbox-world=${crypto.randomUUID()}`, {});
  tables.businesses.change(workspace.id, { name: 'The Salon' });
  const messages = writeMessages(tables, workspace.id, 'REMINDER_1', { firstName: 'Eve', text });
  expect([messages.text, messages.mail.text]).toEqual([whole, whole]);
});
