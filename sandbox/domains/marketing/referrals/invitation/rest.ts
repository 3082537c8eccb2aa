/*
 * Serves the page behind an invitation link and the button on it. Both routes first look up the
 * inviting business by the code in the path, and an unknown code gets the same "isn't valid" page
 * from either. GET leaves the code in a cookie. POST signs the visitor out and redirects to an
 * address that doesn't name the code, so the cookie has to be set by then.
 */
import { businessWithCode } from '#sandbox/engines/platform/referrals.ts';
import { plainPageWords } from '#sandbox/engines/messages/pageWords.ts';
import { clientPage } from '#sandbox/http/clientPage.ts';
import { restDomain, type RestRequest } from '#sandbox/http/routes.ts';
import { signIn } from '#sandbox/http/signIn.ts';
import { notHere } from '#sandbox/domains/marketing/public-site/sitePage.ts';
import { REFERRAL_CODE_COOKIE } from '#src/accounts/wire.ts';
import { USER_PATHS } from '#src/accounts/paths.ts';

const inviterOf = ({ tables, params }: RestRequest) => businessWithCode(tables, params.code);

function invalidInvitation(request: RestRequest) {
  const words = plainPageWords(request);
  return notHere(words, words.say('This invitation isn’t valid.'));
}

export default restDomain(
  {
    'GET /bp/r/:code': (request) => {
      const inviter = inviterOf(request);
      if (!inviter) return invalidInvitation(request);
      const words = plainPageWords(request);
      const { say } = words;
      const answer = clientPage(
        say('$1 has invited you to Quorvel', inviter.name),
        `<p>${say('Manage your calendar, clients and payments in one place.')}</p>` +
          `<form method="post"><button>${say('Create your business')}</button></form>`,
        words,
      );
      // Encoding keeps a ";" in the code from ending the value early. Path=/ makes the cookie go
      // to pages outside /bp/r, too.
      const cookie = `${REFERRAL_CODE_COOKIE}=${encodeURIComponent(request.params.code!)}; Path=/; SameSite=Lax`;
      return { ...answer, headers: { ...answer.headers, 'Set-Cookie': cookie } };
    },

    /** People who accept are new to the platform, so the demo's person is signed out first. */
    'POST /bp/r/:code': (request) => {
      if (!inviterOf(request)) return invalidInvitation(request);
      const { headers } = signIn(request, { accountId: null, businessId: null });
      // After a 303 the browser fetches the sign-in page with GET, although the form was posted.
      return { status: 303, headers: { ...headers, Location: request.appOrigin + USER_PATHS.SIGN_IN } };
    },
  },
  '',
);
