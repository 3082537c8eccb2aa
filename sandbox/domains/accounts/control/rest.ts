/*
 * Serves three requests under /__sandbox: one reads the active PINs, one makes a sign-in link, and
 * one sets how far a person's mobile verification has come.
 */
import { readCommand, readTime } from '#sandbox/control/readCommand.ts';
import { mailLink } from '#sandbox/engines/access/accountTokens.ts';
import { accountsClaiming } from '#sandbox/engines/messages/addresses.ts';
import { json, noContent, Refusal } from '#sandbox/http/answers.ts';
import { restDomain } from '#sandbox/http/routes.ts';
import type { Account } from '#sandbox/model/people.ts';
import { listPins } from './listPins.ts';

export default restDomain(
  {
    'GET /pins': ({ tables }) => json(listPins(tables)),

    'POST /magic-link': (visit) => {
      const { email } = readCommand(visit.body, 'email') as { email?: string };
      if (!email) throw new Refusal(400, 'Enter an email address.');
      // An address that no account claims still gets a link, with English as its language.
      const [reader = { localeCode: 'en' }] = accountsClaiming(visit.tables, email);
      return json({ link: mailLink(visit, 'magic-link', reader, email.toLowerCase()) });
    },

    'POST /mobile-verification': ({ world, tables, body }) => {
      const sent = readCommand(body, 'person status wait') as {
        person?: string;
        status?: Account['mobileVerificationStatus'];
        wait?: string;
      };
      // The wait counts from the world's clock, not the machine's: PT1M sent at 10:00 there allows
      // the next try at 10:01, and no wait allows it at once.
      const nextAttempt = world.clock.now().add(readTime(Temporal.Duration, sent.wait ?? 'PT0S'));
      tables.accounts.change(world.person(sent.person ?? 'owner')?.id ?? '', {
        mobileVerificationStatus: sent.status,
        mobileVerificationNextAttempt: nextAttempt.toString(),
      });
      return noContent();
    },
  },
  '/__sandbox',
);
