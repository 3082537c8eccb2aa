/*
 * Describes what the accounts domain shows on the control page: two requests with example bodies,
 * and a section of HTML built from the world as it is when asked. Names of people and salons pass
 * through escapeHtml, because they are put straight into markup.
 */
import type { Controls } from '#sandbox/control/controlPage.ts';
import { invitationLinks } from '#sandbox/engines/access/invitations.ts';
import { escapeHtml, withLinks } from '#sandbox/http/clientPage.ts';
import type { Tables } from '#sandbox/world/tables.ts';
import { listPins } from './listPins.ts';

function pinTable(tables: Tables) {
  const rows = listPins(tables).map(
    ({ name, business, pin }) => `<tr><td>${escapeHtml(name)}<td>${escapeHtml(business)}<td>${pin}`,
  );
  // Without an active PIN the heading goes too, instead of standing over an empty table.
  return rows.length
    ? `<h2>PINs</h2><table><tr><th>Team member<th>Salon<th>PIN</tr>${rows.join('')}</table>`
    : '';
}

export default {
  controls: [
    ['POST magic-link', 'emails a link to sign in with', { email: 'amara@fern-and-fold.example' }],
    [
      'POST mobile-verification',
      'whether a person’s number is REQUIRED, ASKED for or CONFIRMED, and how long until they can try again',
      { person: 'owner', status: 'ASKED', wait: 'PT1M' },
    ],
  ],
  section: (world, appOrigin) =>
    `${pinTable(world.tables)}<h2>Join a team</h2><ul>${invitationLinks(world, appOrigin)
      .map((line) => `<li>${withLinks(line)}`)
      .join('')}</ul>`,
} satisfies Controls;
