/*
 * Serves two pages that play an account chooser in a popup window. `GET /auth` lists accounts as
 * links, and `GET /grant` stores a token for the chosen one and posts it to the window that opened
 * the popup. The two share nothing but the query: the link hands it on whole, and `/grant` builds
 * the same list again to find the email in it.
 */
import { socialEmailOf } from '#sandbox/engines/access/socialAccounts.ts';
import { page, Refusal } from '#sandbox/http/answers.ts';
import { escapeHtml } from '#sandbox/http/clientPage.ts';
import { restDomain } from '#sandbox/http/routes.ts';
import type { Visit } from '#sandbox/http/Visit.ts';
import { fullNameOf } from '#src/core/values/fullNameOf.ts';

const STRANGER = { firstName: 'Robin', lastName: 'Vale', email: 'robin.vale@mail.example' };

/**
 * Decides both who is listed and whether scopes are kept with the token.
 */
const isOffline = ({ query }: Visit) => query.get('access_type') === 'offline';

/**
 * The people with a Google account in this world: those who sign in with it, and somebody whom Quorvel doesn't know.
 */
function googleUsers(visit: Visit) {
  const { tables } = visit;
  // People who connect their calendar are assumed to have one.
  if (isOffline(visit)) return [visit.person, STRANGER];
  // The Google address replaces the account's own `email`. An account that uses the stranger's
  // address is dropped, so that looking up this address in `/grant` finds the stranger.
  const known = tables.accounts.all().flatMap((account) => {
    const email = socialEmailOf(account, 'google');
    return email && email !== STRANGER.email ? [{ ...account, email }] : [];
  });
  return [...known, STRANGER];
}

const windowPage = (body: string) =>
  page(`<!doctype html>
<html lang="en">
<meta charset="utf-8">
<meta name="viewport" content="width=device-width">
<link rel="icon" href="data:,">
<title>Choose an account</title>
<style>
  body { font: 16px/1.5 system-ui; margin: 2rem; color: #0d0d0d }
  a { display: block; padding: .75rem 0; border-top: 1px solid #e5e5e5; color: inherit; text-decoration: none }
  a:hover { background: #f5f5f5 }
  small { display: block; color: #6b6b6b }
</style>
${body}`);

export default restDomain(
  {
    'GET /auth': (visit) => {
      const choices = googleUsers(visit).map(({ firstName, lastName, email }) => {
        // `/grant` reads `origin`, `state`, `scope` and `access_type` from its own query, so every
        // pair has to travel along.
        const query = new URLSearchParams([...visit.query, ['email', email]]);
        const name = escapeHtml(fullNameOf({ firstName, lastName }));
        return `<a href="/google/grant?${escapeHtml(String(query))}">${name} <small>${escapeHtml(email)}</small></a>`;
      });
      return windowPage(
        `<h1>Choose an account</h1><p>The sandbox stands in for Google here.</p>${choices.join('')}`,
      );
    },

    'GET /grant': (visit) => {
      const { world, tables, query } = visit;
      const user = googleUsers(visit).find(({ email }) => email === query.get('email'));
      // `URL.parse` gives null for a malformed address instead of throwing, so a missing or broken
      // origin ends in the 400 below. A path after the host is cut off.
      const origin = URL.parse(query.get('origin') ?? '')?.origin;
      if (!user || !origin) throw new Refusal(400, 'Send a known account and the origin of the request.');
      const { email, firstName, lastName } = user;
      // Scopes are split at spaces, so "a b" is kept as two entries; without offline access the
      // field is undefined.
      const { id: token } = tables.socialTokens.add({
        id: crypto.randomUUID(),
        provider: 'google',
        email,
        firstName,
        lastName,
        issuedAt: world.clock.milliseconds,
        confirmedBy: null,
        offlineScopes: isOffline(visit) ? query.get('scope')?.split(' ') : undefined,
      });
      // `dataset` undoes the escaping, so the script parses the JSON exactly as it was written
      // here. A request without `state` sends null.
      const message = escapeHtml(JSON.stringify({ state: query.get('state'), token }));
      return windowPage(`<p data-origin="${escapeHtml(origin)}" data-message="${message}">You can close this window.</p>
<script>
  const { message, origin } = document.querySelector('p').dataset;
  opener?.postMessage(JSON.parse(message), origin);
</script>`);
    },
  },
  '/google',
);
