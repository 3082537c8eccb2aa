import type { Controls } from '#sandbox/control/controlPage.ts';
import { invitationLinks } from '#sandbox/engines/invitations.ts';
import { escapeHtml, withLinks } from '#sandbox/http/clientPage.ts';
import type { Tables } from '#sandbox/world/tables.ts';
import { listPins } from './listPins.ts';

function pinTable(tables: Tables) {
  const rows = listPins(tables).map(
    ({ name, business, pin }) => `<tr><td>${escapeHtml(name)}<td>${escapeHtml(business)}<td>${pin}`,
  );
  return rows.length
    ? `<h2>PINs</h2><table><tr><th>Team member<th>Salon<th>PIN</tr>${rows.join('')}</table>`
    : '';
}

export default {
  controls: [
    ['POST magic-link', 'mails a link that signs in', { email: 'amara@fern-and-fold.example' }],
    [
      'POST mobile-verification',
      'how a person’s number stands: REQUIRED, ASKED or CONFIRMED, and the wait for the next attempt',
      { person: 'owner', status: 'ASKED', wait: 'PT1M' },
    ],
  ],
  section: (world, appOrigin) =>
    `${pinTable(world.tables)}<h2>Join a team</h2><ul>${invitationLinks(world, appOrigin)
      .map((line) => `<li>${withLinks(line)}`)
      .join('')}</ul>`,
} satisfies Controls;
