/*
 * Answers the account's requests for its avatar and for the reviews it has received. Reviews are
 * filtered first and then cut to a page, with the total reported beside them.
 */
import { jsonApi, resource } from '#sandbox/http/jsonApi.ts';
import { restDomain } from '#sandbox/http/routes.ts';
import { fileAddress } from '#sandbox/storage/storage.ts';
import { profileOf, reviewsOf } from '#sandbox/engines/locations/professionalProfile.ts';

const LARGEST_PAGE = 100;

export default restDomain({
  'GET /user-account-avatar': (visit) => {
    const { avatarId } = profileOf(visit.tables, visit.person.id);
    if (!avatarId) return jsonApi(null);
    // One stored file serves all three sizes.
    const url = fileAddress(visit, avatarId);
    return jsonApi(
      resource('user-account-avatars', { id: visit.person.id, thumbUrl: url, mediumUrl: url, fullUrl: url }),
    );
  },

  'GET /user-account-appointment-reviews': ({ tables, accountHolder, query }) => {
    const [workspaceId, rating] = [query.get('workspaceId'), query.get('rating')];
    // A filter that is absent or empty lets every review through; given both, a review must match
    // both.
    const found = reviewsOf(tables, accountHolder.id).filter(
      (review) =>
        (!workspaceId || review.workspaceId === workspaceId) && (!rating || review.rating === Number(rating)),
    );
    // Absent, unreadable or negative offsets start at 0.
    const offset = Math.max(Number(query.get('offset')) || 0, 0);
    // An absent limit or 0 means 20, and 500 is cut to 100.
    const limit = Math.min(Number(query.get('limit')) || 20, LARGEST_PAGE);
    // The count is taken before slicing, so a client can tell how many pages remain.
    return jsonApi(
      found
        .slice(offset, offset + limit)
        .map((review) => resource('user-account-appointment-reviews', review)),
      { meta: { reviewsCount: found.length } },
    );
  },
});
