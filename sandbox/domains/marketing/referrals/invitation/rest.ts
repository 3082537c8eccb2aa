import { businessWithCode } from '#sandbox/engines/platform/referrals.ts';
import { clientPage } from '#sandbox/http/clientPage.ts';
import { restDomain, type RestRequest } from '#sandbox/http/routes.ts';
import { signIn } from '#sandbox/http/signIn.ts';
import { notHere } from '#sandbox/domains/marketing/public-site/sitePage.ts';
import { REFERRAL_CODE_COOKIE } from '#src/accounts/wire.ts';
import { USER_PATHS } from '#src/accounts/paths.ts';

const inviterOf = ({ tables, params }: RestRequest) => businessWithCode(tables, params.code);

export default restDomain(
  {
    'GET /bp/r/:code': (request) => {
      const inviter = inviterOf(request);
      if (!inviter) return notHere('This invitation isn’t valid.');
      const answer = clientPage(
        `${inviter.name} has invited you to Quorvel`,
        '<p>Manage your calendar, clients and payments in one place.</p>' +
          '<form method="post"><button>Create your business</button></form>',
      );
      const cookie = `${REFERRAL_CODE_COOKIE}=${encodeURIComponent(request.params.code!)}; Path=/; SameSite=Lax`;
      return { ...answer, headers: { ...answer.headers, 'Set-Cookie': cookie } };
    },

    /** People who accept are new to the platform, so the demo's person is signed out first. */
    'POST /bp/r/:code': (request) => {
      if (!inviterOf(request)) return notHere('This invitation isn’t valid.');
      const { headers } = signIn(request, { accountId: null, businessId: null });
      return { status: 303, headers: { ...headers, Location: request.appOrigin + USER_PATHS.SIGN_IN } };
    },
  },
  '',
);
