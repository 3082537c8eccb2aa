/*
 * Answers with a presign for uploading a verification document, made from the shared limit and
 * document rules. `demandBilling` runs first, so a visitor it refuses gets no presign.
 */
import { demandBilling } from '#sandbox/engines/wallets/merchants.ts';
import { VERIFICATION_DOCUMENT } from '#sandbox/engines/wallets/verificationDocuments.ts';
import { jsonApi, resource } from '#sandbox/http/jsonApi.ts';
import { restDomain } from '#sandbox/http/routes.ts';
import { presign } from '#sandbox/storage/storage.ts';
import { DOCUMENT_LIMIT } from '#src/payment-processing/wire.ts';

export default restDomain({
  'POST /legal-entity-documents/presign': (visit) => {
    demandBilling(visit);
    return jsonApi(resource('presigns', presign(visit, DOCUMENT_LIMIT, VERIFICATION_DOCUMENT)));
  },
});
