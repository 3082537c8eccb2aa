/*
 * Lets a tester make somebody ask to join the home salon. It finds or creates the account, sends
 * the request through the same function as the real mutation, and answers with the request in its
 * wire form.
 */
import { requestOnWire, sendRequest } from '#sandbox/domains/accounts/requests-to-join/requestsToJoin.ts';
import { readCommand } from '#sandbox/control/readCommand.ts';
import { json } from '#sandbox/http/answers.ts';
import { restDomain } from '#sandbox/http/routes.ts';
import { newAccountId } from '#sandbox/salons/people.ts';

export default restDomain(
  {
    'POST /request-to-join': (visit) => {
      const { tables, world, body } = visit;
      const sent = readCommand(body, 'firstName lastName message') as Record<string, string | undefined>;
      const { firstName = 'Robin', lastName = 'Vale', message = '' } = sent;
      // The address identifies the person: the same name in other capitals gives the same address,
      // so the account is reused and not added twice.
      const email = `${firstName}.${lastName}@mail.example`.toLowerCase();
      const person =
        tables.accounts.find((account) => account.email === email) ??
        tables.accounts.add({
          id: newAccountId(tables),
          key: email,
          firstName,
          lastName,
          email,
          mobileNumber: '+44 7700 900955',
          password: null,
          localeCode: 'en-US',
          identityProviders: [],
          twoFactor: false,
          alertsReadAt: null,
          featureAnnouncements: [],
        });
      sendRequest(visit, person, world.home, message);
      // sendRequest returns nothing, so the row is looked up by person and business. A refusal
      // would have thrown before this point.
      const request = tables.joinRequests.find(
        ({ accountId, businessId }) => accountId === person.id && businessId === world.home,
      );
      return json(requestOnWire(visit, request!));
    },
  },
  '/__sandbox',
);
