/*
 * Builds the HTML page from which a person steers the sandbox by hand. Small functions turn
 * accounts, messages and controls into table rows, and controlPage puts these together from the
 * current state of the world. Each button carries a path and a JSON body in data attributes; one
 * click listener in the page posts them below /__sandbox/. Areas add rows and sections through
 * their own controls.ts, which are collected once, when this module loads.
 */
import { escapeHtml, withLinks } from '#sandbox/http/clientPage.ts';
import type { Account } from '#sandbox/model/people.ts';
import { demoPassword } from '#sandbox/salons/people.ts';
import { SALONS } from '#sandbox/salons/salons.ts';
import type { SentMessage, World } from '#sandbox/world/World.ts';
import { importAll } from '#sandbox/world/findFiles.ts';
import { isPassword } from '#sandbox/world/passwords.ts';

/**
 * The body is JSON inside an attribute, so its quotes have to be escaped or they would end the
 * attribute early. The path is put in as it is and has to be plain.
 */
const button = (label: string, path: string, body: unknown) =>
  `<button data-path="${path}" data-body="${escapeHtml(JSON.stringify(body))}">${escapeHtml(label)}</button>`;

/**
 * Maps a stored password to the text shown for it. The page is rendered on each visit and each
 * return to the tab, and this spares checking every password again. A changed password is stored
 * as another value, so it gets an entry of its own.
 */
const shown = new Map<string, string>();

/**
 * The demo password, or "their own": a password that somebody has chosen isn't shown, and only its hash is stored.
 */
function shownPassword(password: string, firstName: string) {
  const demo = demoPassword(firstName);
  const text = shown.get(password) ?? (isPassword(password, demo) ? demo : 'their own');
  shown.set(password, text);
  return text;
}

/**
 * An account without a password lists its identity providers instead. Cells and rows are left
 * open, as HTML allows: the next one closes them.
 */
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
    password ? shownPassword(password, firstName) : `none: ${identityProviders.join(', ')}`
  }${twoFactor ? '<br>and a code' : ''}`;

/**
 * A missing or empty value leaves out the whole line, label included.
 */
const senderLine = (says: string, value?: string) => (value ? `<br>${says} ${escapeHtml(value)}` : '');

/**
 * Cuts the time of day out of an ISO moment: 2026-03-19T11:38:00Z gives 11:38:00. withLinks
 * returns markup, so escaping its result would show the tags as text.
 */
const messageRow = ({ at, to, subject = '', senderName, replyTo, text }: SentMessage) =>
  `<tr><td>${at.slice(11, 19)}<td>${escapeHtml(to)}${senderLine('from', senderName)}${senderLine('answers to', replyTo)}<br><code>${escapeHtml(subject)}</code><td>${withLinks(text)}`;

/** An address below /__sandbox/, with an example that works as it is. "POST push" has nothing to read. */
type Control = [address: string, says: string, example?: unknown];

/** What an area adds to the control page: the default export of its `controls.ts`. A `rest.ts` answers. */
export interface Controls {
  /**
   * The descriptions go into the page unescaped, so they have to be valid HTML.
   */
  controls: Control[];
  /** HTML: escape what goes into it. */
  section?: (world: World, appOrigin: string) => string;
}

/**
 * Whoever imports this module waits until all areas are loaded. Their order here is the order of
 * their sections and rows on the page.
 */
const modules = await importAll<{ default: Controls }>('domains/**/controls.ts');
const AREAS = modules.map((module) => module.default);

/**
 * An example is both shown and posted as it stands by its "Try it" button, so it must be a body
 * that the address accepts.
 */
const CONTROLS: Control[] = [
  ['log', 'every request so far; ?since=NUMBER for the newest'],
  ['outbox', 'emails, texts, codes and links that the salon has sent'],
  [
    'rules',
    'what happens to the next requests: status, body, headers, delay, late, twice, lost; found by method, address, operation',
    { address: '/api/alerts', status: 500, times: 2 },
  ],
  ['clock', 'the salon’s time', { advance: 'PT2H' }],
  ['session', 'who is using this browser', { person: null }],
  ['seed', 'salons, people, and special cases worth a look', { reset: true }],
  ['flags', 'feature flags', { KRENDAL_VOUCHERS_ENABLED: true }],
  ['rows/clients', 'a table; to change one of its rows in another window, POST to rows/clients/ID'],
  ['POST push', 'a message to every open page', { drop: true }],
  ['world', 'how the outside world responds', { country: 'US', subdivision: 'CA' }],
  ...AREAS.flatMap(({ controls }) => controls),
];

/**
 * "log" is left unchanged by the replacement and becomes a link. "POST push" becomes "push",
 * differs from its address and stays plain text, because a link would send a GET. A control
 * without an example gets no button.
 */
const controlRow = ([address, says, example]: Control) => {
  const path = address.replace('POST ', '');
  const name = path === address ? `<a href="/__sandbox/${path}">${path}</a>` : path;
  const trial = escapeHtml(JSON.stringify(example ?? null));
  return `<tr><td>${name}<td>${says}${example ? `<br><code>${trial}</code> ${button('Try it', path, example)}` : ''}`;
};

/** Tells where entries are stored. */
const KEPT = `<p>What you enter is kept when the sandbox stops.
<button data-path="seed" data-body='{"reset":true}' data-ask="Start over with the demo salon? Everything you’ve entered will be put aside.">Start over</button></p>`;

/**
 * Shows the last 20 messages, newest first, and offers to start over only if the world has a
 * keeper. The script swaps the element with the id "outbox" when the tab gets focus, so that id
 * must stay in both branches; the time and the other tables change only on reload. The click
 * listener sits on the document and ignores whatever has no data-path.
 */
export const controlPage = (world: World, appOrigin: string) => `<!doctype html>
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
<p>You are in the world “${escapeHtml(world.name)}”, where it is ${world.clock.now().toString().slice(0, 16).replace('T', ' ')} UTC.
Reload the application after a change. <output></output></p>
${world.keeper ? KEPT : ''}
<h2>Outbox</h2>
<div id="outbox">${
  world.outbox.length
    ? `<table>${world.outbox.slice(-20).toReversed().map(messageRow).join('')}</table>`
    : '<p>Nothing has been sent yet. Codes and links appear here, newest first.</p>'
}</div>
<h2>Sign in as someone else</h2>
<p>Choose a name, or sign in to the application with these details.</p>
<table><tr><th>Person<th>Email and number<th>Password</tr>${world.tables.accounts.all().map(personRow).join('')}</table>
<h2>Visit another salon</h2>
<p>${Object.keys(SALONS)
  .map((salon) => button(salon, 'seed', { salon }))
  .join('')}</p>
${AREAS.map(({ section }) => section?.(world, appOrigin) ?? '').join('')}
<h2>Everything else</h2>
<p>GET reads, POST changes, DELETE removes rules.</p>
<table>${CONTROLS.map(controlRow).join('')}</table>
<script>
  document.addEventListener('click', async ({ target }) => {
    const { path, body, ask } = target.dataset;
    if (!path || (ask && !confirm(ask))) return;
    const headers = { 'Content-Type': 'application/json' };
    const { ok } = await fetch('/__sandbox/' + path, { method: 'POST', headers, body });
    document.querySelector('output').value = target.textContent + (ok ? ': done.' : ': refused.');
  });
  // People who return to this tab want the latest code, so the outbox is refreshed.
  addEventListener('focus', async () => {
    const fresh = new DOMParser().parseFromString(await (await fetch(location.href)).text(), 'text/html');
    const [shown, latest] = [document, fresh].map((page) => page.querySelector('#outbox'));
    if (shown.innerHTML !== latest.innerHTML) shown.replaceWith(latest);
  });
</script>
`;
