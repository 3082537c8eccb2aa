/*
 * Reads the referral program over the REST API and builds the invite link from its code.
 * `useReferralProgram` is what the pages call: it checks the flag, and only then lets
 * `readReferralProgram` run.
 */
import { useFlag } from '#src/core/flags/useFlag.ts';
import { useNewestRead } from '#src/core/hooks/useNewestRead.ts';
import type { JsonApiResource } from '#src/core/json-api/jsonApiDocument.ts';
import { bindApiActions, createApiActions } from '#src/core/rest/createApiActions.ts';
import { settings } from '#src/core/startup/settings.ts';
import { store } from '#src/core/store/store.ts';
import type { ReferralProgram } from '#src/marketing/wire.ts';

const api = bindApiActions(
  store,
  createApiActions(
    [
      [
        {
          referralProgram: {
            url: 'referral-program',
            operations: [['single-read', { queryParams: ['merchantId'] }]],
          },
        },
        { rootUrl: settings.API_URL, adapter: 'jsonapi' },
      ],
    ],
    'referrals-api',
  ),
);

async function readReferralProgram({ merchantId }: { merchantId?: string }): Promise<ReferralProgram> {
  const { body } = await api.readReferralProgram<{ data: JsonApiResource<ReferralProgram> }>({
    merchantId,
    updateStore: false,
  });
  // Callers get the bare attributes, without the JSON:API envelope. The cast checks nothing at run
  // time.
  return body.data.attributes as ReferralProgram;
}

/** Where the program isn't offered, nothing is asked. */
export function useReferralProgram(merchantId?: string) {
  const isOffered = useFlag('B2B_REFERRAL_PROGRAM_ENABLED');
  const program = useNewestRead(isOffered ? { merchantId } : undefined, readReferralProgram);
  // `isOffered` goes along because missing data alone could also mean loading or a failure.
  return { ...program, isOffered };
}

/**
 * Encoding keeps the code within one path segment: `a/b` becomes `a%2Fb`. The page's own origin
 * stands in only for a null or undefined setting.
 */
export const getReferralInviteLink = (code: string) =>
  `${settings.QUORVEL_SPA_URL ?? location.origin}/bp/r/${encodeURIComponent(code)}`;
