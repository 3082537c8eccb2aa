import { PaidPlanEntryDetails, PaidPlanStatusActivityLog } from '#src/catalog/shared/soldModels.ts';
import type { WireResource } from '#src/core/json-api/jsonApiDocument.ts';
import { membershipsClientCore as core } from '#src/core/rest/apiClient.ts';
import { wrapSelectors } from '#src/core/store/ormSelectors.ts';
import { toRow } from '#src/core/store/resourceRows.ts';
import type { WireMeta } from '#src/core/wire.ts';

export type SoldMembershipsQuery = Record<'name' | 'status' | 'type', string> &
  Record<'limit' | 'offset', number>;

interface Page {
  data: WireResource<'sold-paid-plans'>[];
  meta: WireMeta['soldPaidPlans'];
}

const ALL = '/paid-plan-instances';
const pathOf = (id: string) => `${ALL}/${encodeURIComponent(id)}`;

/** The memberships that clients have bought. One's details and history land in the tables. */
export const membershipsApi = {
  async list(query: SoldMembershipsQuery) {
    const { data, meta } = await core.call<Page>('indexMemberships', { path: ALL, query });
    return { ...meta, rows: data.map(toRow) };
  },
  read: (id: string) => core.call('readMembership', { path: pathOf(id) }),
  pause: (id: string, body: { reason: string }) =>
    core.call('pauseMembership', { method: 'POST', path: `${pathOf(id)}/pause`, body }),
  resume: (id: string, body: { reason: string }) =>
    core.call('resumeMembership', { method: 'POST', path: `${pathOf(id)}/resume`, body }),
  /** It isn’t renewed any more, and holds until the last day that is paid. */
  cancel: (id: string, body: { reason: string }) =>
    core.call('cancelMembership', { method: 'POST', path: `${pathOf(id)}/cancel`, body }),
};

export const { getPaidPlanEntryDetails, getPaidPlanStatusActivityLogs } = wrapSelectors({
  getPaidPlanEntryDetails: (session, id: string) => session.get(PaidPlanEntryDetails, id) ?? null,

  /** With an id, the history of that membership, newest first; without one, that of all opened memberships. */
  getPaidPlanStatusActivityLogs: (session, id?: string) =>
    (id
      ? session.many(PaidPlanStatusActivityLog, session.get(PaidPlanEntryDetails, id)?.statusActivityLogs)
      : session.all(PaidPlanStatusActivityLog)
    ).map((entry) => ({ ...entry, type: PaidPlanStatusActivityLog.jsonApiType })),
});
