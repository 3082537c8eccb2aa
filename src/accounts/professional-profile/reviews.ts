/*
 * Turns an answer about appointment reviews into one page of ids with the total, and puts review
 * filters into words. Paging goes by offset: the `newOffset` of one page serves as the `offset` of
 * the next for as long as `newHasMore` is true.
 */
import { type PROFILE_REVIEW_FILTER_KEYS, userAccountsApi } from '#src/accounts/access/userAccountsApi.ts';
import { n__ } from '#src/accounts/texts.ts';
import type { JsonApiDocument, JsonApiResource } from '#src/core/json-api/jsonApiDocument.ts';
import type { EmployeeWorkspace } from './services.ts';

/** An empty text means no filter. */
export type ProfileReviewFilters = Record<(typeof PROFILE_REVIEW_FILTER_KEYS)[number], string>;

export const getProfileReviewFilterLabel =
  (workspaces: readonly Pick<EmployeeWorkspace, 'providerId' | 'name'>[]) =>
  (key: string, value: unknown) => {
    if (key === 'rating') return n__('%{count} star', '%{count} stars', Number(value));
    // Compares strictly, so the number 5 wouldn't match the id '5'.
    if (key === 'workspaceId') return workspaces.find(({ providerId }) => providerId === value)?.name ?? '';
    return '';
  };

type ReviewsAnswer = JsonApiDocument<JsonApiResource[], { reviewsCount?: number }>;

export async function fetchProfileReviewsPage(
  params: Partial<ProfileReviewFilters> & { offset: number; limit: number },
) {
  const { body } = await userAccountsApi.listAppointmentReviews<ReviewsAnswer>(params);
  // A missing total counts as 0, which ends the paging after this page.
  const reviewsCount = body.meta?.reviewsCount ?? 0;
  // Advances by the limit, not by the number of reviews received, so a short page still moves a
  // full step.
  const newOffset = params.offset + params.limit;
  return {
    newOffset,
    newHasMore: newOffset < reviewsCount,
    newItemIds: body.data.map(({ id }) => String(id)),
    meta: { reviewsCount },
  };
}
