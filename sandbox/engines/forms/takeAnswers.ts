/*
 * Takes the answers sent for a form request and stores them on it, as a draft or as completed. The
 * body is first matched to a version of the requested form, then its answers are checked against
 * that version. A repeat of what is already stored returns early; otherwise the request has to be
 * open before anything is written.
 */
import { isDeepStrictEqual } from 'node:util';
import { camelKeys, refusedForm } from '#sandbox/http/jsonApi.ts';
import { isOpen, type FormRequest } from '#sandbox/model/forms.ts';
import { uploadedFile } from '#sandbox/storage/storage.ts';
import { FORM_ERROR_CODES, type FormAnswers } from '#src/clients/wire.ts';
import { checkAnswers } from './checkAnswers.ts';
import type { Office } from './requestForms.ts';

export function refuseUnlessOpen(request: FormRequest) {
  if (isOpen(request)) return request;
  const code = request.status === 'expired' ? FORM_ERROR_CODES.EXPIRED : FORM_ERROR_CODES.ALREADY_COMPLETED;
  throw refusedForm([{ code }], 409);
}

/** Without a team member, the client has filled it in. */
export function takeAnswers(office: Office, request: FormRequest, body: unknown, employeeId: string | null) {
  const { world, tables } = office;
  const sent = camelKeys(body) as FormAnswers | undefined;
  const version = tables.formVersions.get(String(sent?.versionId));
  // A missing body or an unknown version ends here too, as `version?.definitionId` is then
  // undefined and matches no form.
  if (!sent || !Array.isArray(sent.answers) || version?.definitionId !== request.definitionId)
    throw refusedForm([{ code: 'invalid', field: 'versionId' }]);

  const { isDraft, signatures = [] } = sent;
  const given = { versionId: version.id, answers: checkAnswers(version, sent), signatures };
  // Laying the sent values over the request changes nothing if they are the stored ones. This has
  // to come before `refuseUnlessOpen`, or sending the same completed form twice would end in a
  // 409.
  const isRepeat = request.status === 'completed' && isDeepStrictEqual({ ...request, ...given }, request);
  if (isRepeat) return request;

  refuseUnlessOpen(request);
  for (const { presignId } of signatures) uploadedFile(office, presignId);
  // A draft may still lack its signature.
  if (!isDraft && version.signatureRequired && !signatures.length)
    throw refusedForm([{ code: 'blank', field: 'signatures' }]);
  return tables.formRequests.change(request.id, {
    ...given,
    status: isDraft ? 'draft' : 'completed',
    completedAt: isDraft ? null : world.clock.now().toString(),
    completedById: isDraft ? null : employeeId,
  });
}
