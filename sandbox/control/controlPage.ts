import { escapeHtml } from '#sandbox/http/clientPage.ts';
import type { Account } from '#sandbox/model/people.ts';
import { SALONS } from '#sandbox/salons/salons.ts';
import type { SentMessage, World } from '#sandbox/world/World.ts';
import { listPins } from './listPins.ts';

const button = (label: string, path: string, body: unknown) =>
  `<button data-path="${path}" data-body="${escapeHtml(JSON.stringify(body))}">${escapeHtml(label)}</button>`;

/** One that somebody has typed here may be in use elsewhere. */
const shownPassword = (password: string) => (/^[a-z]+-demo$/.test(password) ? password : 'their own');

const personRow = ({
  key,
  firstName,
  email,
  mobileNumber,
  password,
  twoFactor,
  identityProviders,
}: Account) =>
  `<tr><td>${button(`${firstName} (${key})`, 'session', { person: key })}<td>${escapeHtml(email)}<br>${escapeHtml(mobileNumber)}<td>${
    password ? shownPassword(password) : `none: ${identityProviders.join(', ')}`
  }${twoFactor ? '<br>and a code' : ''}`;

const withLinks = (text: string) => escapeHtml(text).replace(/https?:\/\/\S+/g, '<a href="$&">$&</a>');

const messageRow = ({ at, to, subject = '', text }: SentMessage) =>
  `<tr><td>${at.slice(11, 19)}<td>${escapeHtml(to)}<br><code>${escapeHtml(subject)}</code><td>${withLinks(text)}`;

const WRITE_ONLY = ['push', 'magic-link', 'mobile-verification'];

function pinTable(tables: World['tables']) {
  const rows = listPins(tables).map(
    ({ name, business, pin }) => `<tr><td>${escapeHtml(name)}<td>${escapeHtml(business)}<td>${pin}`,
  );
  return rows.length
    ? `<h2>PINs</h2><table><tr><th>Team member<th>Salon<th>PIN</tr>${rows.join('')}</table>`
    : '';
}

/** What there is, with an example that works as it stands. */
const CONTROLS: [path: string, says: string, example?: unknown][] = [
  ['log', 'every request so far; ?since=NUMBER for the newest'],
  ['outbox', 'mails, texts, codes and links that the salon has sent'],
  [
    'rules',
    'what happens to the next requests: status, body, headers, delay, late, twice, lost; found by method, address, operation',
    { address: '/api/alerts', status: 500, times: 2 },
  ],
  ['clock', 'the salon’s time', { advance: 'PT2H' }],
  ['session', 'who sits in front of this browser', { person: null }],
  ['magic-link', 'mails a link that signs in', { email: 'amara@fern-and-fold.example' }],
  [
    'mobile-verification',
    'how a person’s number stands: REQUIRED, ASKED or CONFIRMED, and the wait for the next attempt',
    { person: 'owner', status: 'ASKED', wait: 'PT1M' },
  ],
  ['seed', 'salons, people, and cases worth a look', { reset: true }],
  ['flags', 'feature flags', { KRENDAL_VOUCHERS_ENABLED: true }],
  ['push', 'a message to every open page', { drop: true }],
  ['world', 'a receipt is printed after each checkout', { printReceipts: true }],
  ['world', 'Paris sells in the certified fiscal mode from now on', { fiscalActivation: true }],
  ['world', 'the bank refuses refunds to cards', { cardRefundsFail: true }],
  ['world', 'what the outside world answers', { country: 'US', subdivision: 'CA' }],
  ['world', 'what a card terminal answers: approve, decline, silent', { terminal: 'decline' }],
];

export const controlPage = ({ name, tables, clock, outbox }: World, invitations: string[]) => `<!doctype html>
<html lang="en">
<meta charset="utf-8">
<meta name="viewport" content="width=device-width">
<title>Sandbox</title>
<style>
  body { font: 16px/1.5 system-ui; max-width: 46rem; margin: 3rem auto; padding: 0 1rem; color: #0d0d0d }
  button { font: inherit; margin: 0 .25rem .5rem 0; padding: .25rem .75rem; border: 1px solid #d3d3d3; border-radius: 99px; background: none; cursor: pointer }
  button:hover { background: #f5f5f5 }
  table { border-collapse: collapse }
  td { padding: .5rem 1rem .5rem 0; border-top: 1px solid #e5e5e5; vertical-align: top }
  th { text-align: start }
  a { overflow-wrap: anywhere }
  code { font-size: .85em; color: #6b6b6b }
  output { color: #5a41dc }
</style>
<h1>The sandbox</h1>
<p>You are in the world “${escapeHtml(name)}”, where it is ${clock.now().toString().slice(0, 16).replace('T', ' ')} UTC.
Reload the application after a change. <output></output></p>
<h2>Outbox</h2>
<div id="outbox">${
  outbox.length
    ? `<table>${outbox.slice(-20).toReversed().map(messageRow).join('')}</table>`
    : '<p>Nothing has been sent yet. Codes and links appear here, the newest first.</p>'
}</div>
${pinTable(tables)}
<h2>Be somebody else</h2>
<p>Press a name, or sign in to the application with these.</p>
<table><tr><th>Person<th>Email and number<th>Password</tr>${tables.accounts.all().map(personRow).join('')}</table>
<h2>Join a team</h2>
<ul>${invitations.map((line) => `<li>${withLinks(line)}`).join('')}</ul>
<h2>Visit another salon</h2>
<p>${Object.keys(SALONS)
  .map((salon) => button(salon, 'seed', { salon }))
  .join('')}</p>
<h2>Everything else</h2>
<p>GET tells, POST changes, DELETE forgets rules.</p>
<table>${CONTROLS.map(
  ([path, says, example]) =>
    `<tr><td>${WRITE_ONLY.includes(path) ? path : `<a href="/__sandbox/${path}">${path}</a>`}<td>${says}${
      example
        ? `<br><code>${escapeHtml(JSON.stringify(example))}</code> ${button('Try it', path, example)}`
        : ''
    }`,
).join('')}</table>
<script>
  document.addEventListener('click', async ({ target }) => {
    const { path, body } = target.dataset;
    if (!path) return;
    const headers = { 'Content-Type': 'application/json' };
    const { ok } = await fetch('/__sandbox/' + path, { method: 'POST', headers, body });
    document.querySelector('output').value = target.textContent + (ok ? ': done.' : ': refused.');
  });
  // Who comes back to this tab comes for the latest code.
  addEventListener('focus', async () => {
    const fresh = new DOMParser().parseFromString(await (await fetch(location.href)).text(), 'text/html');
    const [shown, latest] = [document, fresh].map((page) => page.querySelector('#outbox'));
    if (shown.innerHTML !== latest.innerHTML) shown.replaceWith(latest);
  });
</script>
`;
