/*
 * Reads consultation form requests from the store's tables and joins them with the records they
 * refer to by id. A request leads to its form version, and the version to its sections; for lists,
 * a request leads to its client, online profile and picture, or to the name of its form
 * definition. The selectors see just what earlier requests have put into the tables and load
 * nothing themselves.
 */
import {
  ConsultationFormRequest,
  ConsultationFormSection,
  ConsultationFormVersion,
} from '#src/clients/form-filling/ConsultationFormRequest.ts';
import { byPosition, toQuestion, toVersionSectionsMap } from '#src/clients/form-filling/formQuestions.ts';
import { ConsultationFormDefinitions } from '#src/clients/forms/ConsultationFormDefinitions.ts';
import { CustomerAvatar } from '#src/core/entities/avatars.ts';
import { wrapSelectors } from '#src/core/store/ormSelectors.ts';
import type { Session } from '#src/core/store/Session.ts';
import { CustomerV2, MarketplaceProfile } from './CustomerV2.ts';

/**
 * A request holds its version as a list of ids, of which the first counts. Both the full form and
 * the version id are read through here, so they agree on the version.
 */
const versionOf = (session: Session, id: string) =>
  session.get(
    ConsultationFormVersion,
    session.get(ConsultationFormRequest, id)?.consultationFormVersion?.[0],
  );

/**
 * Replaces the client's id in `customer` with the client's record. For the picture, the separately
 * stored avatar wins over the address in the client's own record.
 */
function withClient(session: Session, request: ConsultationFormRequest) {
  const customer = session.get(CustomerV2, request.customer);
  return {
    ...request,
    customer,
    customerOnlineProfile: session.get(MarketplaceProfile, customer?.marketplaceProfile),
    avatar: session.get(CustomerAvatar, request.customer)?.avatar?.mediumUrl ?? customer?.avatarUrl,
  };
}

/**
 * Returns undefined while the request isn't in the tables. If just the version is missing, the
 * request still comes back, with an empty name and both signature flags false.
 */
function withSections(session: Session, id: string) {
  const request = session.get(ConsultationFormRequest, id);
  if (!request) return undefined;
  const version = versionOf(session, id);
  const sections = byPosition(session.many(ConsultationFormSection, version?.sections)).map((section) => ({
    ...section,
    questions: section.questions.map(toQuestion),
  }));
  // The request is spread first, so that the values taken from the version replace fields of the
  // same name. Each signature also carries its id as `presignId`.
  return {
    ...request,
    name: version?.name ?? '',
    versionId: version?.versionId,
    signatureRequired: Boolean(version?.signatureRequired),
    formSignedUsingLegacySignature: Boolean(version?.formSignedUsingLegacySignature),
    signatures: (version?.signatures ?? []).map((signature) => ({ ...signature, presignId: signature.id })),
    sections: toVersionSectionsMap({ id, sections })!.sections,
  };
}

/**
 * Derived from the function, so the type follows when a field is added there. NonNullable takes
 * out the case of an unknown request.
 */
export type RequestWithSections = NonNullable<ReturnType<typeof withSections>>;

export const consultationFormRequestSelectors = wrapSelectors({
  getConsultationFormsRequest: (session, id: string) => session.get(ConsultationFormRequest, id),

  // Goes through the stored requests and keys the client's own by request id, so callers can look
  // one up directly.
  getConsultationFormsHistory: (session, customerId: string) =>
    Object.fromEntries(
      session
        .all(ConsultationFormRequest)
        .filter(({ customer }) => customer === customerId)
        .map((request) => [request.id, request]),
    ),

  getConsultationFormsDefinitionHistory: (session, definitionId: string) =>
    session
      .all(ConsultationFormRequest)
      .filter(({ definition }) => definition === definitionId)
      .map((request) => withClient(session, request)),

  getConsultationFormsRequestWithSections: withSections,

  getConsultationFormsVersionId: (session, id: string) => versionOf(session, id)?.versionId,

  /** Each request with the name of its form. */
  getNamedFormRequests: (session, ids: readonly string[]) =>
    session.many(ConsultationFormRequest, ids).map(({ id, status, definition }) => ({
      id,
      status,
      name: session.get(ConsultationFormDefinitions, definition)?.name ?? '',
    })),
});
