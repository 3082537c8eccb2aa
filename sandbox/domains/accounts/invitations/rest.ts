/*
 * Lets somebody with an invitation's token see what they are invited to, and then accept it. The
 * first request only reads: it finds the employee by the token and gathers their business,
 * locations and details into one resource. The second joins the employee to the account holder and
 * answers with a session.
 */
import { businessTypes } from '#sandbox/engines/locations/businessTypes.ts';
import { provenAccountOf } from '#sandbox/engines/messages/addresses.ts';
import { acceptInvitation, invitedEmployee } from '#sandbox/engines/access/invitations.ts';
import { attributesOf, jsonApi, resource } from '#sandbox/http/jsonApi.ts';
import { restDomain } from '#sandbox/http/routes.ts';
import { signIn } from '#sandbox/http/signIn.ts';

// The token travels in the body: addresses end up in logs.
export default restDomain({
  'POST /invitation-details-requests': (visit) => {
    const { world, tables, headers, body } = visit;
    const employee = invitedEmployee(world, attributesOf<{ token: string }>(body).token);
    const { id, email, firstName, lastName, mobileNumber } = employee;
    const business = tables.businesses.need(employee.businessId);
    const types = businessTypes(headers['quorvel-language'] as string | undefined);
    const businessTypeName = types.find((type) => type.id === business.primaryBusinessTypeId)?.name ?? null;
    // A deleted location can still be listed in the employee's locationIds, so both conditions are
    // needed.
    const locations = tables
      .locationsOf(business.id)
      .filter((location) => !location.deletedAt && employee.locationIds.includes(location.id))
      .map(({ name, isOnline, slug }) => ({
        name,
        isPublished: isOnline,
        slug,
        businessTypeName,
        imageBigUrl: null,
      }));
    // Tells whether a proven account already uses the invited email address.
    const hasAccount = provenAccountOf(tables, email) !== undefined;
    return jsonApi(
      resource('invitations', {
        id,
        providerName: business.name,
        countryCode: business.countryCode,
        locations,
        socialLinks: business.socialLinks ?? {},
        website: business.website ?? null,
        invitee: { email, firstName, lastName, mobileNumber, hasAccount },
      }),
    );
  },

  'POST /invitation-accept-requests': (visit) => {
    const { world, accountHolder: person, body } = visit;
    // Accepting comes first because it yields the businessId that the new session is opened in.
    const businessId = acceptInvitation(world, attributesOf<{ token: string }>(body).token ?? '', person);
    return signIn(visit, { accountId: person.id, businessId });
  },
});
