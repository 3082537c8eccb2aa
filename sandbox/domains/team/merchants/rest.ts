/*
 * Hands out presigned uploads for signatures, marked with SIGNATURE and limited to 2 ** 20, that
 * is 1,048,576 bytes.
 */
import { jsonApi, resource } from '#sandbox/http/jsonApi.ts';
import { restDomain } from '#sandbox/http/routes.ts';
import { presign } from '#sandbox/storage/storage.ts';
import { SIGNATURE } from '#sandbox/engines/wallets/agreements.ts';

const LARGEST_SIGNATURE = 2 ** 20;

export default restDomain(
  {
    'POST /signatures/presign': (visit) =>
      jsonApi(resource('presigns', presign(visit, LARGEST_SIGNATURE, SIGNATURE))),
  },
  '/services/merchants/api/merchants',
);
