/*
 * Shapes forms and their requests into the JSON:API documents that the routes send. There are two
 * kinds: `builderDocument` shows a form as the team edits it, at its current version, and
 * `requestDocument` shows one request with the questions of the version it was asked with. Both
 * put sections into the reader's language through `wordedSection` and add what they link to under
 * `included`, in an order that readers may rely on. How much of the client comes along depends on
 * whether the device is locked.
 */
import { customerDocument } from '#sandbox/domains/clients/resources.ts';
import { shownEmail, visibleDetails } from '#sandbox/engines/access/personalData.ts';
import { isLocked } from '#sandbox/engines/access/screenLock.ts';
import { clientNames } from '#sandbox/engines/access/sight.ts';
import { PREDEFINED_SECTIONS, predefinedSectionOf } from '#sandbox/engines/forms/predefinedSections.ts';
import { isOthersAnswer, readerOfForm } from '#sandbox/engines/forms/clientLink.ts';
import { dayOfAppointment } from '#sandbox/engines/forms/requestForms.ts';
import { versionOfRequest, wordedSection } from '#sandbox/engines/forms/versions.ts';
import type { Words } from '#sandbox/engines/messages/words.ts';
import { excerpt, jsonApi, link, linkTo, resource, type Resource } from '#sandbox/http/jsonApi.ts';
import type { Visit } from '#sandbox/http/Visit.ts';
import type { FormDefinition, FormRequest } from '#sandbox/model/forms.ts';
import { fileAddress } from '#sandbox/storage/storage.ts';
import type { FormStatistics } from '#src/clients/wire.ts';
import { fullNameOf } from '#src/core/values/fullNameOf.ts';

/**
 * Routes are built on this path in two ways: the team's domain passes it as its prefix, while the
 * link's domain writes it into each pattern.
 */
export const FORMS_SERVICE = '/services/consultation-forms';

/**
 * Fields are named one by one, so a new field of a form isn't sent until it is added here.
 * `versionId` is left out, and only `builderDocument` adds it.
 */
const settingsOf = (form: FormDefinition) => ({
  id: form.id,
  name: form.name,
  status: form.status,
  requestType: form.requestType,
  allServicesIncluded: form.allServicesIncluded,
  servicesIds: form.servicesIds,
  clientGroup: form.clientGroup,
  frequency: form.frequency,
  signatureRequired: form.signatureRequired,
  createdOnUtc: form.createdAt,
});

export const definitionResource = (form: FormDefinition, more?: { statistics: FormStatistics }) =>
  resource('consultation-form-definitions', { ...settingsOf(form), ...more });

/**
 * Takes the language first and the section second, so it can be bound once and mapped over a list.
 * Names, descriptions and labels go through `say`, and everything else passes as it is. A question
 * without answers to choose from keeps `answers` undefined.
 */
export const predefinedResource =
  ({ say }: Words) =>
  ({ name, description, predefinedQuestions, ...section }: (typeof PREDEFINED_SECTIONS)[number]) =>
    resource('consultation-form-predefined-sections', {
      ...section,
      name: say(name),
      description: say(description),
      predefinedQuestions: predefinedQuestions.map(({ label, answers, ...question }) => ({
        ...question,
        label: say(label),
        answers: answers?.map((answer) => ({ ...answer, label: say(answer.label) })),
      })),
    });

export function builderDocument({ tables, words }: Visit, form: FormDefinition, status = 200) {
  const included: Resource[] = [definitionResource(form)];
  const sections = tables.formVersions
    .need(form.versionId)
    .sections.map((section) => wordedSection(section, words))
    .map(({ sectionType, ...section }, position) => {
      // The type isn't among the section's own attributes below. It shows only through the link to
      // the ready-made section, which is null for one the salon made itself.
      const known = predefinedSectionOf(sectionType);
      const predefined = known && predefinedResource(words)(known);
      if (predefined) included.push(predefined);
      return resource(
        'consultation-form-builder-sections',
        { ...section, position },
        { predefinedSection: predefined ? linkTo(predefined) : null },
      );
    });
  const data = resource(
    'consultation-form-builder-definitions',
    { ...settingsOf(form), versionId: form.versionId },
    { sections: sections.map(linkTo) },
  );
  // The sections come last, after the definition and the ready-made ones. The tests find a form's
  // last section with `included.at(-1)`.
  return jsonApi(data, { included: [...included, ...sections] }, status);
}

export function requestResource(
  visit: Visit,
  request: FormRequest,
  version?: Resource<'consultation-form-versions'>,
) {
  const { tables } = visit;
  const { id, status, clientId, appointmentId, clientLink } = request;
  // Only a completed request can be unconfirmed. In that case the address its link was sent to is
  // shown, so the team can tell whose mail the answers came through.
  const isUnconfirmed = status === 'completed' && isOthersAnswer(tables, request);
  // Nobody is found for a request that no employee completed, and `completedBy` is then null.
  const employee = tables.employees.get(request.completedById);
  return resource(
    'consultation-form-requests',
    {
      id,
      status,
      appointmentId,
      appointmentDate: dayOfAppointment(tables, appointmentId) ?? null,
      createdOnUtc: request.createdAt,
      sentOnUtc: request.sentAt,
      completedOnUtc: request.completedAt,
      completedBy: employee ? fullNameOf(employee) : null,
      unconfirmedEmail: isUnconfirmed && clientLink ? shownEmail(visit, clientLink.sentTo) : null,
      canBeSent: Boolean(readerOfForm(tables, request)?.email),
    },
    {
      customer: clientId ? link('customers', clientId) : null,
      definition: link('consultation-form-definitions', request.definitionId),
      ...(version && { consultationFormVersion: [linkTo(version)] }),
    },
  );
}

/** The records of these requests' clients, each once. */
export const clientsOfRequests = (visit: Visit, requests: readonly FormRequest[]) =>
  [...new Set(requests.flatMap(({ clientId }) => clientId ?? []))].flatMap((id) => {
    // Requests without a client are gone by now, because `flatMap` turns their `[]` into nothing.
    const { data, included } = customerDocument(visit, visit.tables.clients.need(id));
    return [data, ...included];
  });

/** For the client, who holds the salon's device: what the form fills in, and nothing that the team has noted. */
function clientInForm(visit: Visit, { clientId }: FormRequest) {
  const client = visit.tables.clients.get(clientId);
  if (!client) return [];
  const { id, gender, birthday } = client;
  // Names the fields singly instead of using `customerDocument`, which would bring the record's
  // further resources along. A missing birthday gives three nulls.
  return [
    excerpt('customers', {
      id,
      name: clientNames(visit)(client),
      ...visibleDetails(visit, client),
      gender,
      birthdayDay: birthday?.day ?? null,
      birthdayMonth: birthday?.month ?? null,
      birthdayYear: birthday?.year ?? null,
    }),
  ];
}

/** A request with the questions of its own version, and what was answered and signed. */
export function requestDocument(visit: Visit, request: FormRequest, beside: readonly Resource[] = []) {
  // Uses the request's own version and not the form's current one, so a later change of the form
  // doesn't alter what somebody has already answered.
  const { id: versionId, name, signatureRequired, sections } = versionOfRequest(visit.tables, request);
  const worded = sections.map((section) => wordedSection(section, visit.words));
  // The id joins request and section, since requests of the same version would otherwise share
  // section ids while their answers differ. A question without an answer gets the value null.
  const answered = worded.map((section, position) =>
    resource('consultation-form-sections', {
      id: `${request.id}-${section.id}`,
      name: section.name,
      description: section.description,
      position,
      questions: section.questions.map((question) => ({
        ...question,
        name: question.id,
        value: request.answers[question.id] ?? null,
      })),
    }),
  );
  const signatures = request.signatures.map(({ presignId: id, ...signature }) => ({
    ...signature,
    id,
    url: fileAddress(visit, id),
  }));
  // True where a signature was required and the request is completed, yet none is stored with it.
  const formSignedUsingLegacySignature =
    signatureRequired && request.status === 'completed' && !signatures.length;
  // The resource takes the id of the request, because it carries that request's signatures. The
  // version's own id travels as `versionId`.
  const version = resource(
    'consultation-form-versions',
    { id: request.id, versionId, name, signatureRequired, formSignedUsingLegacySignature, signatures },
    { sections: answered.map(linkTo) },
  );
  // This lock is the one on the salon's device, not the one that holds back a draft opened by
  // link. While it is on, the reduced record takes the place of the full one.
  const clients = isLocked(visit.world, visit.session)
    ? clientInForm(visit, request)
    : clientsOfRequests(visit, [request]);
  // The version comes first and its sections directly after it, so `included[1]` is the first
  // section. What the caller passes as `beside`, such as the salon for a link, goes to the end.
  return jsonApi(requestResource(visit, request, version), {
    included: [version, ...answered, ...clients, ...beside],
  });
}
