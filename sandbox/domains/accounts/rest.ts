import { pinSwitchingStateOf } from '#sandbox/engines/screenLock.ts';
import { noContent, Refusal } from '#sandbox/http/answers.ts';
import { attributesOf, jsonApi, link, links, resource } from '#sandbox/http/jsonApi.ts';
import { restDomain } from '#sandbox/http/routes.ts';
import { signIn } from '#sandbox/http/signIn.ts';
import { employeeResource } from '#sandbox/domains/team/resources.ts';
import { providerResource, userAccountResource, workspaceResource } from './resources.ts';

export default restDomain({
  /** Who is signed in, where they work, and the business they are in at the moment. */
  'GET /session': (visit) => {
    const pinSwitching = pinSwitchingStateOf(visit.world, visit.session);
    if (pinSwitching?.isLocked) return jsonApi(resource('sessions', { id: 'locked', pinSwitching }));
    const { tables, person } = visit;
    const places = tables.employeesOfAccount(person.id);
    if (!places.length) {
      const userAccount = link('user-accounts', person.id);
      const session = resource('sessions', { id: person.id }, { userAccount, workspaces: [] });
      return jsonApi(session, { included: [userAccountResource(person)] });
    }
    const { employee, workspace } = visit;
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
          userAccountResource(person),
          providerResource(tables, workspace),
          employeeResource(tables, employee),
          ...places.map((place) => workspaceResource(tables, place)),
        ],
      },
    );
  },

  /** Works in another of the person's businesses from now on. */
  'PUT /session': (request) => {
    const { tables, session, person, body } = request;
    const { providerId } = attributesOf<{ providerId: string }>(body);
    const place = tables.employeesOfAccount(person.id).find((employee) => employee.businessId === providerId);
    if (!place) throw new Refusal(403, `${person.firstName} does not work at ${providerId}.`);
    return signIn(request, { ...session, businessId: place.businessId });
  },

  'DELETE /session': (request) => signIn(request, { ...request.session, accountId: null }),

  'GET /user-account-profile-details': ({ person }) =>
    jsonApi({ ...userAccountResource(person), type: 'user-account-profile-details' }),

  /** Nobody has a picture of their own yet. */
  'GET /user-account-avatar': (visit) => {
    visit.admit();
    return jsonApi(null);
  },

  'GET /provider': ({ tables, workspace }) => jsonApi(providerResource(tables, workspace)),

  'POST /language-update-requests': ({ tables, person, body }) => {
    tables.accounts.change(person.id, attributesOf<{ localeCode: string }>(body));
    return noContent();
  },
});
