/*
 * Answers the routes for sold memberships: a searchable list, the details of one, and pausing,
 * resuming or cancelling it. Each route demands its permission first and looks up a single
 * membership through the request's own check. Pause and resume share one handler, which changes
 * the status and writes to the client. These and the cancellation answer with the same details as
 * a plain read.
 */
import { asReached } from '#sandbox/engines/calendar/unprovenEmail.ts';
import { numberIn, readText } from '#sandbox/http/sentFields.ts';
import { membershipOnWire, nameOfLevel } from '#sandbox/engines/onWire/soldOnWire.ts';
import {
  isMembershipValid,
  membershipStatusOf,
  periodsWith,
  setMembershipStatus,
} from '#sandbox/engines/prepaid/memberships.ts';
import { cancelMembership } from '#sandbox/engines/orders/renewMemberships.ts';
import { renewalOf } from '#sandbox/engines/prices/periods.ts';
import { Refusal } from '#sandbox/http/answers.ts';
import { jsonApi, linkTo, resource } from '#sandbox/http/jsonApi.ts';
import { restDomain, type RestRequest } from '#sandbox/http/routes.ts';
import type { Visit } from '#sandbox/http/Visit.ts';
import { teamNameOf } from '#sandbox/model/business.ts';
import type { Membership } from '#sandbox/model/memberships.ts';
import { fold } from '#sandbox/world/List.ts';
import type { WireMeta } from '#src/core/wire.ts';
import { historyOf } from './history.ts';
import { authorOf } from '#sandbox/world/author.ts';

/**
 * Builds the history anew on each call. The entries travel beside the details as included
 * resources, and the details link to them.
 */
function detailsOf(visit: Visit, membership: Membership) {
  const { tables } = visit;
  const { saleId, locationId, pricingLevelIds, termsAndConditions } = membership;
  const included = historyOf(authorOf(visit), membership).map((entry) =>
    resource('paid-plan-status-activity-logs', entry),
  );
  const details = resource(
    'paid-plan-entry-details',
    {
      ...membershipOnWire(visit, membership),
      saleId,
      termsAndConditions,
      receiptNumber: tables.sales.need(saleId).receiptNumber,
      locationName: teamNameOf(tables.locations.need(locationId)),
      serviceNames: pricingLevelIds?.map((levelId) => nameOfLevel(tables, levelId)) ?? null,
    },
    { statusActivityLogs: included.map(linkTo) },
  );
  return jsonApi(details, { included });
}

/**
 * A missing body or reason counts as an empty note, so the client may leave it out.
 */
const noteIn = ({ body }: RestRequest) =>
  readText((body as { reason?: unknown } | undefined)?.reason ?? '', 'reason', 1000);

/** Asking twice changes it once, and tells the client once. */
const turnTo = (status: 'PAUSED' | 'ACTIVE') => (request: RestRequest) => {
  const { tables, world, workspace, params } = request;
  request.demand('PAID_PLAN_SALES', 'PAID_PLANS');
  const author = authorOf(request);
  const membership = request.own(tables.memberships, params.id);
  const note = noteIn(request);
  const now = membershipStatusOf(author, membership);
  // A membership that is no longer valid is refused, with one exception: if its sessions are used
  // up but it still renews, pausing and resuming make sense for the periods to come.
  if (!isMembershipValid(author, membership) && !(now === 'used' && renewalOf(tables, membership)))
    throw new Refusal(422, `This membership is ${now}.`);
  if (membership.status === status) return detailsOf(request, membership);

  // The change covers the periods that belong together, not just the one asked for. Those already
  // in the wanted status are skipped, so they get no second event.
  for (const one of periodsWith(author, membership))
    if (one.status !== status) setMembershipStatus(author, one, status, note);
  const client = tables.clients.need(membership.clientId);
  const { email } = asReached(tables, client);
  const isPaused = status === 'PAUSED';
  // A client without an email to reach gets no message, but the status has changed all the same.
  if (email)
    world.send(client, ({ say }) => ({
      kind: 'email',
      to: email,
      subject: say(
        isPaused ? 'Your $1 membership has been paused' : 'Your $1 membership has been resumed',
        membership.name,
      ),
      text: [
        say(
          isPaused
            ? 'Your $1 membership has been paused by $2.'
            : 'Your $1 membership has been resumed by $2.',
          membership.name,
          workspace.name,
        ),
        note,
      ]
        .join('\n\n')
        .trim(),
    }));
  // Read again from the table, so the answer shows the new status.
  return detailsOf(request, tables.memberships.need(membership.id));
};

/** It holds until the last day that is paid. */
function cancel(request: RestRequest) {
  const { tables, params } = request;
  request.demand('PAID_PLAN_SALES', 'PAID_PLANS');
  const membership = request.own(tables.memberships, params.id);
  const renewal = renewalOf(tables, membership);
  // Without a renewal there is nothing to cancel, and the request just answers with the details.
  if (renewal) cancelMembership(authorOf(request), renewal, { note: noteIn(request) });
  return detailsOf(request, membership);
}

export default restDomain(
  {
    'GET /paid-plan-instances': (request) => {
      const { tables, workspace, query } = request;
      request.demand('PAID_PLAN_SALES');
      // The search is split into words that must all occur in the membership's or the client's
      // name, in any order. Without a search every row passes.
      const words = fold(query.get('name') ?? '').split(/\s+/);
      // A filter that is absent or empty lets everything through; otherwise the value must match
      // exactly.
      const allows = (name: string, value: string) => !query.get(name) || query.get(name) === value;
      const all = tables.membershipsOf(workspace.id);
      // Sorted from the latest sale, on a copy. The rows are turned into their wire form before
      // filtering, because the filters use the status and client name found there.
      const found = all
        .toSorted((a, b) => Date.parse(b.soldAt) - Date.parse(a.soldAt))
        .map((membership) => membershipOnWire(request, membership))
        .filter(({ status, type }) => allows('status', status) && allows('type', type))
        .filter(({ name, client }) => words.every((word) => fold(`${name} ${client.name}`).includes(word)));
      // A negative offset counts as 0. With an offset of 25 and no limit, the page holds rows 26
      // to 50.
      const offset = Math.max(numberIn(query, 'offset') ?? 0, 0);
      // The first total counts what the filters left, before paging; the second counts all
      // memberships of the business.
      return jsonApi(
        found
          .slice(offset, offset + (numberIn(query, 'limit') ?? 25))
          .map((row) => resource('sold-paid-plans', row)),
        {
          meta: {
            totalCount: found.length,
            totalEntries: all.length,
          } satisfies WireMeta['soldPaidPlans'],
        },
      );
    },

    'GET /paid-plan-instances/:id': (request) => {
      request.demand('PAID_PLAN_SALES');
      return detailsOf(request, request.own(request.tables.memberships, request.params.id));
    },

    'POST /paid-plan-instances/:id/pause': turnTo('PAUSED'),
    'POST /paid-plan-instances/:id/resume': turnTo('ACTIVE'),
    'POST /paid-plan-instances/:id/cancel': cancel,
  },
  '/services/memberships',
);
