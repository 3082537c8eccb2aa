// Agreements between a business and its self-employed people.
import type { MerchantAgreementFieldsFragment } from '#src/core/graphql/types.ts';
import { uploadWithPresign } from '#src/core/files/uploadWithPresign.ts';
import { dataOf } from '#src/core/graphql/answers.ts';
import { mainGraphqlClient } from '#src/core/graphql/mainGraphqlClient.ts';
import { queryAnew } from '#src/core/graphql/queryAnew.ts';
import { useNewestRead } from '#src/core/hooks/useNewestRead.ts';
import { reportError } from '#src/core/monitoring/reportError.ts';
import { toastService } from '#src/core/notices/toastService.ts';
import { bindApiActions, createApiActions } from '#src/core/rest/createApiActions.ts';
import { GONE } from '#src/core/rest/refusalOf.ts';
import { serviceAt } from '#src/core/startup/settings.ts';
import { store } from '#src/core/store/store.ts';
import { __ } from '#src/team/texts.ts';
import { getMerchantAgreements, signMerchantAgreement } from './merchantAgreements.graphql.ts';

export type MerchantAgreement = MerchantAgreementFieldsFragment;

const { createSignaturePresign } = bindApiActions(
  store,
  createApiActions(
    [
      [
        { signaturePresign: { url: 'signatures/presign', operations: ['create'] } },
        { rootUrl: `${serviceAt('MERCHANTS_API_URL')}/api/merchants`, adapter: 'raw' },
      ],
    ],
    'merchant-signatures-api',
  ),
);

/** Loads an agreement and keeps it up to date with changes in any window. */
export function useMerchantAgreement(id: string, workspaceId: string | undefined) {
  return useNewestRead({ id, workspaceId }, async () => {
    const { merchantAgreements } = dataOf(
      await queryAnew(getMerchantAgreements, { merchantAgreementIds: [id] }, { __pid: workspaceId }),
    );
    if (!merchantAgreements[0]) throw GONE;
    return merchantAgreements[0];
  });
}

/** The agreement that applies; null if there has been none. Shows an error if it can't be loaded. */
async function fetchMerchantAgreement(employeeId: string, workspaceId?: string) {
  const { data, error } = await queryAnew(
    getMerchantAgreements,
    { employeeIds: [employeeId] },
    { __pid: workspaceId },
  );
  if (error?.networkError) toastService.addErrorToast(__('Network error'));
  if (error?.graphQLErrors.length) {
    toastService.addErrorToast(__('Failed to fetch merchant data'));
    reportError(new Error(error.message), { employeeId }, { area: 'staff-accept-merchant-invitation' });
  }
  return data?.merchantAgreements[0] ?? null;
}

/** Without a person nothing is asked. */
export function useEmployeeAgreement(employeeId: string | undefined) {
  return useNewestRead(employeeId, (id) => fetchMerchantAgreement(id));
}

// The random part keeps two signatures from the same millisecond apart.
const signatureName = () => `${Date.now()}${Math.random().toString(36).slice(2)}.svg`;

/** Returns the upload's id, and an address that shows the signature. */
export async function uploadSignature(signature: File, workspaceId?: string) {
  const file = new File([signature], signatureName(), { type: signature.type });
  const [uploaded] = await uploadWithPresign([file], () => ({
    payload: { __pid: workspaceId },
    action: (options) => createSignaturePresign({}, options),
  }));
  return { presignId: uploaded!.id, url: uploaded!.url ?? '' };
}

interface Signing {
  merchantAgreementId: string;
  signatureId: string;
  signatoryName: string;
}

export const signAgreement = async (input: Signing, workspaceId?: string) =>
  dataOf(await mainGraphqlClient.mutation(signMerchantAgreement, { input }, { __pid: workspaceId }));
