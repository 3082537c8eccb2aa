// A person asks a business to take them on, and the business answers.
import { invite } from '#sandbox/engines/access/invitations.ts';
import { demandToLetIn } from '#sandbox/engines/access/roles.ts';
import { Refusal } from '#sandbox/http/answers.ts';
import type { Visit } from '#sandbox/http/Visit.ts';
import type { JoinRequest } from '#sandbox/model/ownWorkspaces.ts';
import type { Account } from '#sandbox/model/people.ts';
import { fold } from '#sandbox/world/List.ts';
import type { Tables } from '#sandbox/world/tables.ts';
import { requestToJoinPath } from '#src/accounts/paths.ts';
import { REQUEST_TO_JOIN_MESSAGE_LENGTH } from '#src/accounts/request-to-join/wire.ts';
import { fullNameOf } from '#src/core/values/fullNameOf.ts';

/**
 * Applied after sorting by name, so a broad search loses the end of the alphabet.
 */
const FOUND = 20;

/**
 * A business counts as published when this list isn't empty. The first entry supplies the city
 * shown for it.
 */
const publishedLocations = (tables: Tables, businessId: string) =>
  tables.locationsOf(businessId).filter(({ isOnline, deletedAt }) => isOnline && !deletedAt);

/**
 * Name and first city are joined and folded, then searched for the whole text as one run. For
 * "Nine" in "Leeds", "nine leeds" matches but "leeds nine" doesn't. An empty search is contained
 * in everything, so it lists all published businesses up to the limit.
 */
export function findBusinesses(tables: Tables, search: string) {
  const words = fold(search).trim();
  return tables.businesses
    .all()
    .map(({ id, name }) => ({ id, name, places: publishedLocations(tables, id) }))
    .filter(({ name, places }) => places.length && fold([name, places[0]!.city].join(' ')).includes(words))
    .toSorted((a, b) => a.name.localeCompare(b.name))
    .slice(0, FOUND)
    .map(({ places, ...business }) => ({ ...business, city: places[0]!.city }));
}

/**
 * Also the gate for sendRequest: a business without a published location can't be asked.
 */
export function publishedBusiness(tables: Tables, businessId: string) {
  const business = tables.businesses.need(businessId);
  const [place] = publishedLocations(tables, businessId);
  if (!place) throw new Refusal(404, `There’s no business with the ID ${businessId}.`);
  return { id: business.id, name: business.name, city: place.city };
}

/** The mail that leads the owner to the answer. */
export function tellOwner(
  { world, tables, appOrigin }: Visit,
  { id, businessId, message }: JoinRequest,
  person: Account,
) {
  const { name, slug } = tables.businesses.need(businessId);
  // Without an owner the mail is sent in the business's name with no account. The general address,
  // made from the slug, also serves an owner who has no email.
  const owner = tables.employeesOf(businessId).find(({ roleId }) => roleId === 'owner');
  const address = `${appOrigin}${requestToJoinPath(id)}?ws_id_d=${businessId}`;
  world.send(owner ?? { businessId, accountId: null }, ({ say }) => ({
    kind: 'email',
    to: owner?.email ?? `hello@${slug}.example`,
    subject: say('Someone would like to join your team'),
    text: [
      say('$1 would like to join $2.', fullNameOf(person), name),
      ...(message ? [say('Their message: “$1”', message)] : []),
      say('Accept or decline: $1', address),
    ].join(' '),
  }));
}

/**
 * Keeps at most one open request for each person and business. With none open, a row is added; a
 * pending one gets the new message and time; an invited one is left alone and no mail goes out.
 * The checks come first, so a refusal changes nothing.
 */
export function sendRequest(visit: Visit, person: Account, providerId: string, message: string) {
  const { world, tables } = visit;
  const { id: businessId } = publishedBusiness(tables, providerId);
  const places = tables.employeesOfAccount(person.id);
  // A membership that has ended doesn't count, so former staff may ask again.
  if ([...places].some((place) => place.businessId === businessId && !place.deletedAt))
    throw new Refusal(422, 'You already work there.', { code: 'HAS_ACTIVE_WORKSPACE' });
  if (message.length > REQUEST_TO_JOIN_MESSAGE_LENGTH) throw new Refusal(422, 'This text is too long.');
  // A declined request isn't open, so asking again adds a new row and keeps the old answer.
  const isOpen = ({ status }: JoinRequest) => status === 'PENDING' || status === 'INVITED';
  const open = tables.joinRequests.find(
    (one) => one.accountId === person.id && one.businessId === businessId && isOpen(one),
  );
  // It has been accepted: the invitation is what to wait for.
  if (open?.status === 'INVITED') return;
  const sentAt = world.clock.now().toString();
  const request = open
    ? tables.joinRequests.change(open.id, { message, sentAt })
    : tables.joinRequests.add({
        id: tables.joinRequests.newId(businessId),
        businessId,
        accountId: person.id,
        status: 'PENDING',
        message,
        sentAt,
      });
  // Also sent when a pending request was renewed, so the owner gets the newer message.
  tellOwner(visit, request, person);
}

/**
 * The team member whom the team form has already created for this person, when the answer to the request never
 * arrived.
 */
function employeeFor({ tables }: Visit, { businessId, accountId, employeeId }: JoinRequest) {
  const { email } = tables.accounts.need(accountId);
  // Matched by email among members who aren't deleted and have no account linked yet, so somebody
  // else's linked place isn't offered.
  const made = tables
    .employeesOf(businessId)
    .find((one) => one.email === email && !one.deletedAt && !one.accountId);
  // The employee recorded with the answer wins over the one found by email.
  return employeeId ?? made?.id ?? null;
}

/**
 * Name and contact details are read from the account at each call, so they show its present state
 * and not that of the day of asking.
 */
export function requestOnWire(visit: Visit, request: JoinRequest) {
  const { id, firstName, lastName, email, mobileNumber } = visit.tables.accounts.need(request.accountId);
  return {
    id: request.id,
    status: request.status,
    message: request.message ?? '',
    employeeId: employeeFor(visit, request),
    userAccount: {
      id,
      firstName,
      lastName,
      email,
      mobileNumber,
      fullName: fullNameOf({ firstName, lastName }),
      avatar: null,
    },
  };
}

/**
 * The employee matters for an invitation or acceptance, the message for a refusal.
 */
interface Answer {
  id: string;
  status: JoinRequest['status'];
  employeeId?: string | null;
  message?: string | null;
}

/**
 * Moves a pending request to its answer. INVITED and ACCEPTED both invite the given employee and
 * store INVITED; any other status stores DECLINED and mails the person. The request and the
 * employee are both fetched through own.
 */
export function answerRequest(visit: Visit, { id, status, employeeId, message }: Answer) {
  const { world, tables, workspace, own } = visit;
  const request = own(tables.joinRequests, id);
  // Repeating the same answer is allowed, because the first response may have been lost.
  if (request.status === status) return request;
  // Must follow the check for a repeated answer, or a retry would be refused.
  if (request.status !== 'PENDING')
    throw new Refusal(422, 'This request has already been answered.', { code: 'REQUEST_ANSWERED' });
  const person = tables.accounts.need(request.accountId);
  if (status === 'INVITED' || status === 'ACCEPTED') {
    const employee = own(tables.employees, employeeId);
    // Comes before the person's email is written to the employee, so if this throws, the employee
    // is unchanged.
    if (!employee.email) demandToLetIn(visit, employee);
    // Without an address the invitation would reach nobody, though it counts as sent.
    invite(visit, employee.email ? employee : tables.employees.change(employee.id, { email: person.email }));
    // Written after the invitation, so if inviting fails the request stays pending and can be
    // answered again.
    tables.joinRequests.change(id, { status: 'INVITED', employeeId: employee.id });
    // Published once both rows are written, so whoever reloads on this news finds the finished
    // state.
    world.publish({ table: 'employees', businessId: workspace.id, ids: [employee.id] });
  } else {
    tables.joinRequests.change(id, { status: 'DECLINED' });
    // Addressed to the person's account. A message of nothing but spaces is left out.
    world.send({ businessId: workspace.id, accountId: person.id }, ({ say }) => ({
      kind: 'email',
      to: person.email,
      subject: say('Your request to join $1', workspace.name),
      text: [
        say('$1 can’t add you to the team at the moment.', workspace.name),
        ...(message?.trim() ? [say('Their message: “$1”', message.trim())] : []),
      ].join(' '),
    }));
  }
  // Read afresh, so the caller gets the new status and employee id.
  return tables.joinRequests.need(id);
}
