/*
 * Serves the session and the account behind it. Reading the session has three outcomes: a locked
 * screen, a person with no current workplace, and a person at work in a business. The later two
 * build on the same list of places, which also decides where a person may switch to. Changing or
 * ending a session goes through signIn, with an altered copy of the session.
 */
import { flowResource } from '#sandbox/engines/locations/accountSetup.ts';
import { pinSwitchingStateOf } from '#sandbox/engines/access/screenLock.ts';
import { employeeResource } from '#sandbox/engines/onWire/employeeResource.ts';
import { noContent, Refusal } from '#sandbox/http/answers.ts';
import { attributesOf, jsonApi, link, linkTo, links, resource } from '#sandbox/http/jsonApi.ts';
import { restDomain } from '#sandbox/http/routes.ts';
import { signIn } from '#sandbox/http/signIn.ts';
import { placesOf, userAccountResource, workspaceResource } from './resources.ts';
import { providerResource } from '#sandbox/engines/onWire/providerResource.ts';

export default restDomain({
  /** Who is signed in, where they work, and the business they are in at the moment. */
  'GET /session': (visit) => {
    const pinSwitching = pinSwitchingStateOf(visit.world, visit.session, visit.query.get('__pid'));
    const { tables } = visit;
    // Answered before the person's data is gathered, so a locked screen gets the lock state and at
    // most the business, not the account or its workplaces.
    if (pinSwitching?.isLocked) {
      // Without a form on the device no business is looked up, and the answer has neither the
      // relationship nor the included row.
      const { formId, lockedIn } = visit.session.device ?? {};
      // The form needs the business's country, clock and name.
      const provider = formId ? providerResource(tables, tables.businesses.need(lockedIn!)) : undefined;
      return jsonApi(
        resource('sessions', { id: 'locked', pinSwitching }, provider && { provider: linkTo(provider) }),
        provider && { included: [provider] },
      );
    }
    const { person } = visit;
    const places = placesOf(visit);
    // True for an empty list as well, so this covers people who never had a workplace and those
    // who have left them all. Former places are included as rows, but the session's list of
    // workspaces stays empty. It returns before a current employee or workspace is needed.
    if (places.every(({ deletedAt }) => deletedAt)) {
      const userAccount = link('user-accounts', person.id);
      const session = resource('sessions', { id: person.id }, { userAccount, workspaces: [] });
      return jsonApi(session, {
        included: [
          userAccountResource(visit, person),
          ...places.map((place) => workspaceResource(tables, place)),
        ],
      });
    }
    const { employee, workspace } = visit;
    // Setup progress goes to the owner alone; for others this is false and nothing is included.
    const flow = employee.roleId === 'owner' && tables.onboardingFlows.get(workspace.id);
    // The session itself holds links, and the rows they point to travel in included. Workspaces
    // are linked by business id, because that is the id of their resource.
    return jsonApi(
      resource(
        'sessions',
        { id: person.id, featureAnnouncements: person.featureAnnouncements, pinSwitching },
        {
          userAccount: link('user-accounts', person.id),
          provider: link('providers', workspace.id),
          employee: link('employees', employee.id),
          workspace: link('workspaces', workspace.id),
          workspaces: links(
            'workspaces',
            places.map((place) => place.businessId),
          ),
        },
      ),
      {
        included: [
          userAccountResource(visit, person),
          providerResource(tables, workspace),
          employeeResource(visit, employee),
          ...(flow ? [flowResource(visit, flow)] : []),
          ...places.map((place) => workspaceResource(tables, place)),
        ],
      },
    );
  },

  /** Switches to another of the person's businesses. */
  'PUT /session': (request) => {
    const { session, person, body } = request;
    const { providerId } = attributesOf<{ providerId: string }>(body);
    const place = placesOf(request).find((employee) => employee.businessId === providerId);
    // The list also holds businesses the person has left, so finding one isn't enough. Both cases
    // get the same refusal.
    if (!place || place.deletedAt)
      throw new Refusal(403, `${person.firstName} doesn’t work at ${providerId}.`);
    // Everything else in the session is kept, so the person and the device carry over to the other
    // business.
    return signIn(request, { ...session, businessId: place.businessId });
  },

  'DELETE /session': (request) => signIn(request, { ...request.session, accountId: null }),

  'GET /user-account-profile-details': (visit) =>
    jsonApi({ ...userAccountResource(visit, visit.person), type: 'user-account-profile-details' }),

  'GET /provider': ({ tables, workspace }) => jsonApi(providerResource(tables, workspace)),

  'POST /language-update-requests': ({ tables, person, body }) => {
    // A body without a locale writes back the present one, which changes nothing.
    const { localeCode = person.localeCode } = attributesOf<{ localeCode: string }>(body);
    tables.accounts.change(person.id, { localeCode });
    return noContent();
  },
});
