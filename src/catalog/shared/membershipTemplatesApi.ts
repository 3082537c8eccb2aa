/*
 * Reads and writes membership templates through the memberships client, and offers two helpers
 * that load the full list. Queries are written in camelCase and translated to the server's
 * parameter names by `toQuery`. Since the index call returns one page at a time,
 * `readAllMemberships` calls it repeatedly until the reported total is covered, and
 * `readMembershipNames` reduces that result to ids and names.
 */
import type { PaidPlanValidityPeriod } from '#src/catalog/wire.ts';
import type { JsonApiResource } from '#src/core/json-api/jsonApiDocument.ts';
import { membershipsClientCore as core } from '#src/core/rest/apiClient.ts';
import type { PaidPlan } from './prepaidModels.ts';

export interface MembershipTemplatesQuery {
  search?: string;
  sessionsLimit?: 'unlimited' | 'limited' | '';
  recurrence?: 'recurring' | 'one_off' | '';
  onlyAllServicesPaidPlans?: boolean;
  expirationPeriod?: PaidPlanValidityPeriod | '';
  limit?: number;
  offset?: number;
  includingServiceId?: string;
  onlyAvailableOnline?: boolean;
  sortBy?: string;
  sortOrder?: string;
  includingServicePricingLevelId?: string;
  includeAllServicePricingLevels?: boolean;
  excludeAllServicesPaidPlans?: boolean;
}

type Template = JsonApiResource<Omit<PaidPlan, 'id'>>;
interface One {
  data: Template;
}
interface Page {
  data: Template[];
  /** How many match the filters, and how many the business has in all. */
  meta?: { totalCount?: number | string; totalEntries?: number | string };
}

/**
 * Each parameter is mapped by hand, so a filter added to `MembershipTemplatesQuery` isn't sent
 * until it is listed here too, and the compiler doesn't report the omission. Filters that are not
 * set are passed on as undefined.
 */
const toQuery = (query: MembershipTemplatesQuery) => ({
  search: query.search,
  'sessions-limit': query.sessionsLimit,
  recurrence: query.recurrence,
  'only-all-services-paid-plans': query.onlyAllServicesPaidPlans,
  'expiration-period': query.expirationPeriod,
  limit: query.limit,
  offset: query.offset,
  'including-service-id': query.includingServiceId,
  'only-available-online': query.onlyAvailableOnline,
  'sort-by': query.sortBy,
  'sort-order': query.sortOrder,
  'including-service-pricing-level-id': query.includingServicePricingLevelId,
  'include-all-service-pricing-levels': query.includeAllServicePricingLevels,
  'exclude-all-services-paid-plans': query.excludeAllServicesPaidPlans,
});

const ALL = '/paid-plans';
/**
 * The id is encoded so that it stays a single path segment.
 */
const pathOf = (id: string) => `${ALL}/${encodeURIComponent(id)}`;

/** Everything loaded or saved is stored in the tables. */
export const membershipTemplatesApi = {
  // The query is handed over twice: translated for the address, and in its original form as the
  // request that belongs to the action.
  indexMembershipTemplates: (query: MembershipTemplatesQuery = {}, options?: RequestInit) =>
    core.call<Page>('indexMembershipTemplates', { path: ALL, query: toQuery(query) }, query, options),

  createMembershipTemplate: (request: { body: object }, options?: RequestInit) =>
    core.call<One>(
      'createMembershipTemplate',
      { method: 'POST', path: ALL, body: request.body },
      request,
      options,
    ),

  indexMembershipTemplate: (request: { id: string }, options?: RequestInit) =>
    core.call<One>('indexMembershipTemplate', { path: pathOf(request.id) }, request, options),

  updateMembershipTemplate: (request: { id: string; body: object }, options?: RequestInit) =>
    core.call<One>(
      'updateMembershipTemplate',
      { method: 'PATCH', path: pathOf(request.id), body: request.body },
      request,
      options,
    ),

  deleteMembershipTemplate: ({ id }: { id: string }, options?: RequestInit) =>
    core.send({ method: 'DELETE', path: pathOf(id) }, options),

  // Sorting has its own path beside `/paid-plans`, not below it, so it can't be mistaken for a
  // template's id.
  sortMembershipTemplates: ({ body }: { body: object }, options?: RequestInit) =>
    core.send({ method: 'PATCH', path: '/paid-plans-batch-sorting', body }, options),
};

const PAGE = 100;
type Wanted = Pick<MembershipTemplatesQuery, 'onlyAvailableOnline'>;

/** All of them, whatever their number. */
export async function readAllMemberships(query: Wanted = {}, offset = 0): Promise<Template[]> {
  const { data, meta } = await membershipTemplatesApi.indexMembershipTemplates({
    ...query,
    limit: PAGE,
    offset,
  });
  // The next page starts at a fixed step, not at the number of rows received, so `PAGE` must not
  // exceed what the server returns for one request.
  const next = offset + PAGE;
  // With a total of 250, pages are read at offsets 0, 100 and 200, and 300 ends the recursion.
  // Pages load one after another and keep their order. The total may arrive as a string, hence
  // `Number`; without a total, reading stops after the first page.
  return next < Number(meta?.totalCount ?? 0) ? [...data, ...(await readAllMemberships(query, next))] : data;
}

/**
 * A template without attributes gets an empty name, so callers can rely on a string.
 */
export const readMembershipNames = async (query?: Wanted) =>
  (await readAllMemberships(query)).map(({ id, attributes }) => ({ id, name: attributes?.name ?? '' }));
