// A form on its client's own device. Whoever has the link can do nothing but fill it in, once. What the team has saved in it
// opens only for the client.
import { FORMS_SERVICE, requestDocument } from '#sandbox/domains/clients/forms/resources.ts';
import { sendLinkCode, takeLinkCode } from '#sandbox/engines/access/linkCodes.ts';
import { isProven, noteProof } from '#sandbox/engines/calendar/provenBrowsers.ts';
import { clientWords } from '#sandbox/engines/messages/clientWords.ts';
import { requestWithToken } from '#sandbox/engines/forms/clientLink.ts';
import { expireRequests, requestForms, tellOfAnswers } from '#sandbox/engines/forms/requestForms.ts';
import { refuseUnlessOpen, takeAnswers } from '#sandbox/engines/forms/takeAnswers.ts';
import { versionOfRequest } from '#sandbox/engines/forms/versions.ts';
import { noContent, Refusal } from '#sandbox/http/answers.ts';
import { attributesOf, excerpt, jsonApi, refusedForm, resource } from '#sandbox/http/jsonApi.ts';
import { restDomain, type RestRequest } from '#sandbox/http/routes.ts';
import { isOpen, type FormRequest } from '#sandbox/model/forms.ts';
import type { Tables } from '#sandbox/world/tables.ts';
import { presign } from '#sandbox/storage/storage.ts';
import { CLIENT_MODE_PATH } from '#src/accounts/paths.ts';
import { SIGN_IN_ERRORS } from '#src/accounts/wire.ts';
import { FORM_ERROR_CODES } from '#src/clients/wire.ts';
import { fillPattern } from '#src/core/routing/patterns.ts';

/**
 * `**` binds before `*`, so this is 2 × 1,048,576 = 2,097,152.
 */
const LARGEST_SIGNATURE = 2 * 2 ** 20;
const FORM = `${FORMS_SERVICE}/client-forms/:id/:token`;

/**
 * Looks the request up afresh on each call instead of keeping it, because `openedForm` has to ask
 * both before and after requests expire.
 */
const requestOf = ({ tables, params }: RestRequest) => requestWithToken(tables, params.id!, params.token!);

/** The form and its business, whoever is signed in on the device. */
function openedForm(visit: RestRequest) {
  const { world, tables, addressOf } = visit;
  // This first lookup serves only to learn the business, which a visit without a signed-in team
  // member can't supply. The row itself isn't kept, since expiry may change it.
  const businessId = requestOf(visit)?.businessId;
  // Stands in for a signed-in visit wherever an engine needs a workspace: the business comes from
  // the request, not from the session.
  const office = businessId && { world, tables, addressOf, workspace: tables.businesses.need(businessId) };
  // It may pass to another visit of the client’s, which somebody else has booked.
  if (office) expireRequests(office);
  // Has to come after `expireRequests`. If the request has passed to another visit, the old token
  // no longer finds it, and a row read earlier would still show the next visit to whoever holds
  // the old link.
  const request = requestOf(visit);
  if (!office || !request) throw new Refusal(404, 'This link opens no form.');
  return { office, request };
}

/** What the mail has already told whoever reads it. Other details aren't filled in for them. */
function withKnownAnswers(tables: Tables, request: FormRequest): FormRequest {
  // A draft keeps its saved answers. The route below gets here with a draft only if `isLocked` has
  // let the browser through.
  if (request.status === 'draft') return request;
  const { firstName: name, email } = tables.clients.need(request.clientId);
  const known: Record<string, string | null> = { name, email };
  const answers = versionOfRequest(tables, request)
    .sections.flatMap(({ questions }) => questions)
    .flatMap(({ id, prefilledFrom }) => {
      // A question that isn't prefilled, or whose detail is null, finds nothing here and is
      // dropped below, so it reaches the form unanswered.
      const answer = known[prefilledFrom ?? ''];
      return answer ? [[id, answer] as const] : [];
    });
  // The answers are replaced in a copy, so the stored row keeps its own.
  return { ...request, answers: Object.fromEntries(answers) };
}

/** Such a link went to somebody. */
const linkOf = ({ clientId, clientLink }: FormRequest) => ({ ...clientLink!, clientId: clientId! });

/**
 * Only a draft is locked, because it holds what was already saved. A request nobody has begun
 * opens without a code.
 */
const isLocked = (visit: RestRequest, request: FormRequest) =>
  request.status === 'draft' && !isProven(visit, linkOf(request));

const statusOf = ({ id, status }: FormRequest) => excerpt('consultation-form-requests', { id, status });

export default restDomain(
  {
    'GET /forms/:id/:token': (visit) => {
      const { tables, params, appOrigin } = visit;
      const request = requestOf(visit);
      // Unlike the other routes this one doesn't go through `openedForm`: a link that finds no
      // request is redirected too, only without `lang`.
      const client = tables.clients.get(request?.clientId);
      const query = new URLSearchParams({ key: params.token! });
      if (client) {
        const { locale } = clientWords(tables, client.businessId, client);
        // `baseName` drops Unicode extensions: `de-DE-u-hc-h23` becomes `de-DE`.
        query.set('lang', new Intl.Locale(locale).baseName);
      }
      const path = fillPattern(CLIENT_MODE_PATH, { id: params.id! });
      return { status: 303, headers: { Location: `${appOrigin}${path}?${query}` } };
    },

    [`GET ${FORM}`]: (visit) => {
      const { office, request } = openedForm(visit);
      const { id, name, countryCode } = office.workspace;
      const salon = resource('providers', { id, name, countryCode });
      // A closed or locked form gives away its id and status beside the salon, but no question and
      // no answer.
      if (!isOpen(request) || isLocked(visit, request))
        return jsonApi(statusOf(request), { included: [salon] });
      // With `clientId` null the document links no customer, and `clientsOfRequests` has no record
      // to add.
      return requestDocument(visit, { ...withKnownAnswers(office.tables, request), clientId: null }, [salon]);
    },

    [`POST ${FORM}`]: (visit) => {
      const { office, request } = openedForm(visit);
      if (isLocked(visit, request)) throw refusedForm([{ code: FORM_ERROR_CODES.CODE_NEEDED }], 403);
      const answered = takeAnswers(office, request, visit.body, null);
      // `request` was read before the answers were taken, so this is true only for the step from
      // open to completed. Sending the same answers again doesn't count as new.
      const isNew = isOpen(request) && answered.status === 'completed';
      if (isNew && answered.clientId && !isProven(visit, linkOf(request))) tellOfAnswers(office, request);
      // Behind this link may be somebody else than the client, who is then still to be asked for her own visits.
      if (answered.clientId)
        requestForms(office, office.tables.latestAppointmentsOfClient(answered.clientId));
      // Answers with the status alone, so that what was sent in isn't read back over the link.
      return jsonApi(statusOf(answered));
    },

    [`POST ${FORM}/code`]: (visit) => {
      const { office, request } = openedForm(visit);
      if (!sendLinkCode(office.world, linkOf(request)))
        throw refusedForm([{ code: SIGN_IN_ERRORS.TOO_MANY_ATTEMPTS }], 429);
      return noContent();
    },

    [`POST ${FORM}/proof`]: (visit) => {
      const { office, request } = openedForm(visit);
      const { code = '' } = attributesOf<{ code?: string }>(visit.body);
      const outcome = takeLinkCode(office.world, linkOf(request), code);
      // Any outcome but `ACCEPTED` is itself the key under which `SIGN_IN_ERRORS` holds the code
      // for the page.
      if (outcome !== 'ACCEPTED') throw refusedForm([{ code: SIGN_IN_ERRORS[outcome], field: 'code' }]);
      // The proof is noted for this very link, the same that `isLocked` asks about. Its headers
      // have to go out with this answer, or the draft stays locked on the next request.
      return { ...noContent(), headers: noteProof(visit, linkOf(request)) };
    },

    [`GET ${FORM}/signature`]: (visit) => {
      const { office, request } = openedForm(visit);
      refuseUnlessOpen(request);
      return jsonApi(resource('signature-presigns', presign(office, LARGEST_SIGNATURE)));
    },
  },
  '',
);
