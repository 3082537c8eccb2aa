/*
 * Plays the consent step of an Instagram connection. The first route shows a form that carries the
 * return address and state as hidden fields, so nothing has to be stored between the two requests.
 * The second reads them back from the query, records a grant if the person agreed, and redirects
 * with either a code or an error. The last route draws a post from its shortcode.
 */
import type { Answer } from '#sandbox/http/answers.ts';
import { clientPage, escapeHtml } from '#sandbox/http/clientPage.ts';
import { returnAddress } from '#sandbox/http/returnAddress.ts';
import { restDomain } from '#sandbox/http/routes.ts';
import type { Visit } from '#sandbox/http/Visit.ts';
import { fold } from '#sandbox/world/List.ts';
import { fullNameOf } from '#src/core/values/fullNameOf.ts';
import { drawPost } from './posts.ts';

/**
 * Added to the world's clock, so a grant ages with the sandbox's time and not the machine's.
 */
const GRANT_MS = 10 * 60_000;

/**
 * Runs of a to z in the folded name are joined by dots, so a folded "maya o'neil" gives
 * maya.o.neil. A name without such letters falls back to studio and the person's id.
 */
const userNameOf = ({ person }: Visit) =>
  (fold(fullNameOf(person)).match(/[a-z]+/g) ?? ['studio', person.id]).join('.');

export default restDomain(
  {
    'GET /authorize': (visit) => {
      const carried = Object.entries({
        redirect_uri: returnAddress(visit).href,
        state: visit.query.get('state') ?? '',
      }).map(([name, value]) => `<input type="hidden" name="${name}" value="${escapeHtml(value)}">`);
      return clientPage(
        'Share your posts with Quorvel?',
        `<p>The sandbox stands in for Instagram here. You are @${userNameOf(visit)}.</p>
<form action="/instagram/answer">${carried.join('')}
<button name="allowed" value="yes">Allow</button><button>Cancel</button></form>`,
      );
    },

    'GET /answer': (visit): Answer => {
      const { tables, world, query } = visit;
      const address = returnAddress(visit);
      // Cancel sends no "allowed" field, so this is false and no grant is stored.
      const grant =
        query.has('allowed') &&
        tables.instagramGrants.add({
          id: crypto.randomUUID(),
          userName: userNameOf(visit),
          redirectUri: address.href,
          expiresAt: world.clock.milliseconds + GRANT_MS,
        });
      const outcome = grant ? ['code', grant.id] : ['error', 'access_denied'];
      // Replaces the whole query of the address. The grant has saved its redirectUri by now,
      // without the code and state.
      address.search = String(new URLSearchParams([outcome, ['state', query.get('state') ?? '']]));
      return { status: 303, headers: { Location: address.href } };
    },

    'GET /media/:shortcode': ({ params }) => drawPost(params.shortcode ?? ''),
  },
  '/instagram',
);
