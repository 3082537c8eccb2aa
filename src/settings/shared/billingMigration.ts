// Whether the platform bills the business by its legal entities, or still by one older record.
import { useFlag } from '#src/core/flags/useFlag.ts';
import { useNewestRead } from '#src/core/hooks/useNewestRead.ts';
import { useStableCallback } from '#src/core/hooks/useStableCallback.ts';
import { reportError } from '#src/core/monitoring/reportError.ts';
import { ApiRequestError } from '#src/core/rest/ApiRequestError.ts';
import { useActiveWorkspace, workspaceChangeEvents } from '#src/core/session/currentWorkspace.ts';
import { getFetchDefaults, readJsonBody } from '#src/core/startup/http.ts';
import { settings } from '#src/core/startup/settings.ts';
import { onDataReset } from '#src/core/store/dataEpoch.ts';
import type { BillingMigrationStatus } from '#src/settings/wire.ts';

type Statuses = readonly BillingMigrationStatus[];

const FIFTEEN_MINUTES = 900_000;

/**
 * The last answer, for one workspace at a time. Asking about another replaces it once that answer
 * has come.
 */
let kept: { workspaceId: string; statuses: Statuses; readAt: number } | undefined;
/**
 * The newest request that hasn't been answered. Callers who ask about the same workspace in the
 * meantime share its promise.
 */
let underWay: { workspaceId: string; answer: Promise<Statuses> } | undefined;

/**
 * Clearing underWay also disowns a running request: those who wait for it still get its answer,
 * but it is no longer kept.
 */
function forget() {
  kept = undefined;
  underWay = undefined;
}
// Both events can make the kept answer wrong before its time is up.
onDataReset(forget);
workspaceChangeEvents.on('changed', forget);

async function requestStatuses(workspaceId: string): Promise<Statuses> {
  // Drops one slash at the end, so that the path doesn't begin with two. Without the setting the
  // address is relative to the page.
  const root = settings.LEGACY_API_URL?.replace(/\/$/, '') ?? '';
  const address = `${root}/api/billing-migration-statuses?__pid=${encodeURIComponent(workspaceId)}`;
  const response = await fetch(address, getFetchDefaults());
  if (!response.ok)
    throw new ApiRequestError(`billing-migration-statuses responded with HTTP ${response.status}`, {
      status: response.status,
      body: null,
    });
  // An answer without statuses counts as an empty list.
  const { statuses = [] } = (await readJsonBody(response)) as { statuses?: Statuses };
  return statuses;
}

/** One request in a quarter of an hour, however many ask. A late answer about another workspace isn't kept. */
export function readMigrationStatuses(workspaceId: string): Promise<Statuses> {
  if (kept?.workspaceId === workspaceId && Date.now() - kept.readAt < FIFTEEN_MINUTES)
    return Promise.resolve(kept.statuses);
  if (underWay?.workspaceId === workspaceId) return underWay.answer;
  // The object itself serves as the mark of this request. Comparing it, not the workspace, also
  // tells apart two requests about the same workspace, as after a refetch.
  const request = {
    workspaceId,
    answer: requestStatuses(workspaceId).then(
      (statuses) => {
        // If a newer request has taken over, or everything was forgotten, the answer goes to its
        // callers and changes nothing here.
        if (underWay === request) {
          kept = { workspaceId, statuses, readAt: Date.now() };
          underWay = undefined;
        }
        return statuses;
      },
      (error: unknown) => {
        // A failure must not stay under way, or later callers would get the same rejected promise
        // instead of a new try.
        if (underWay === request) underWay = undefined;
        throw error;
      },
    ),
  };
  // This runs before either handler above can, since promise handlers are called later, even for a
  // request that settles at once.
  underWay = request;
  return request.answer;
}

/**
 * The statuses that count as billed by legal entities.
 */
const DONE = ['confirmed', 'migrated'];

async function readOrReport(workspaceId: string) {
  try {
    return await readMigrationStatuses(workspaceId);
  } catch (error) {
    reportError(error, { context: 'useLegalEntitiesBillingEnabled - fetch failed' });
    // Thrown again after the report, so that the hook can return it as its error.
    throw error;
  }
}

/** `enabled` says whether the business is billed through its legal entities. */
export function useLegalEntitiesBillingEnabled() {
  const isOffered = useFlag('TALMOR_BILLING_LEGAL_ENTITIES');
  const { activeProvider } = useActiveWorkspace();
  // Without the flag there is no workspace to ask about.
  const { data, error, isLoading, reload } = useNewestRead(
    isOffered ? activeProvider : undefined,
    readOrReport,
  );
  // Forgetting comes first; otherwise reload could be given the kept answer, up to fifteen minutes
  // old.
  const refetch = useStableCallback(() => {
    forget();
    return reload();
  });
  // Also 'none' while there is no data, so enabled is false until an answer has come. Look at
  // loading or error to tell these cases apart.
  const statusOf = (type: BillingMigrationStatus['migration_type']) =>
    data?.find(({ migration_type }) => migration_type === type)?.status ?? 'none';
  const billingOnlyStatus = statusOf('billing_only');
  const adyenQuorvelPayStatus = statusOf('adyen_quorvel_pay');
  return {
    enabled: isOffered && [billingOnlyStatus, adyenQuorvelPayStatus].some((status) => DONE.includes(status)),
    billingOnlyStatus,
    adyenQuorvelPayStatus,
    loading: isLoading,
    error,
    refetch,
  };
}
