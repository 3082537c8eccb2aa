import { uploadWithPresign } from '#src/core/files/uploadWithPresign.ts';
import { bindApiActions, createApiActions } from '#src/core/rest/createApiActions.ts';
import { settings } from '#src/core/startup/settings.ts';
import { store } from '#src/core/store/store.ts';
import { __ } from '#src/payment-processing/texts.ts';
import { DOCUMENT_LIMIT } from '#src/payment-processing/wire.ts';
import { detectUploadFileType } from './detectUploadFileType.ts';

const { createDocumentUpload } = bindApiActions(
  store,
  createApiActions(
    [
      [
        { documentUpload: { url: 'legal-entity-documents/presign', operations: ['create'] } },
        { rootUrl: settings.API_URL, adapter: 'jsonapi' },
      ],
    ],
    'legal-entity-documents-api',
  ),
);

/** What is wrong with a file, in words for the person who chose it. */
export class UnfitDocumentError extends Error {
  override name = 'UnfitDocumentError';
}

/** Returns the key with which the answers refer to the document. */
export async function uploadDocument(
  file: File,
  onProgress: (share: number) => void,
  /** The merchant whose document it is, if it isn't the business's. */
  merchantId?: string,
): Promise<string> {
  if (file.size > DOCUMENT_LIMIT) throw new UnfitDocumentError(__('Choose a file of up to 10 MB.'));
  const type = await detectUploadFileType(file);
  if (!type) throw new UnfitDocumentError(__('Choose a PNG, JPG or PDF file.'));
  // Named after its real type: the provider looks at that, not at the file's ending.
  const [uploaded] = await uploadWithPresign(
    [new File([file], file.name, { type })],
    ({ name: fileName }) => ({
      payload: { data: { type: 'presigns', attributes: { fileName, fileType: type } } },
      action: (sent) => createDocumentUpload(sent, { __pid: merchantId }),
    }),
    { onProgress: (_, share) => onProgress(share) },
  );
  return uploaded!.id;
}
