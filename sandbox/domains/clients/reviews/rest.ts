/*
 * Answers the HTTP routes for reviews of appointments and the team's replies to them. Lists that
 * the query filters and pages go through `reviewPage`, while a set of reviews already settled by
 * the route goes straight to `reviewsAnswer`. POST and PUT meet in `saveReply`. A reply is stored
 * under the id of its review, so the reply routes find the review first and use that same id for
 * the reply. Each route demands a permission before it looks anything up, except the one for a
 * single appointment, which relies on `visibleAppointment`.
 */
import { visibleAppointment } from '#sandbox/engines/access/sight.ts';
import { noContent } from '#sandbox/http/answers.ts';
import { attributesOf, jsonApi, refusedForm } from '#sandbox/http/jsonApi.ts';
import { restDomain, type RestRequest } from '#sandbox/http/routes.ts';
import type { ReviewReply } from '#sandbox/model/reviews.ts';
import {
  REVIEW_REPLY_DISPLAY_AS as AS,
  REVIEW_REPLY_MAX_LENGTH,
  REVIEW_REPLY_VISIBLE_FOR as FOR,
} from '#src/clients/wire.ts';
import {
  locationOfReview,
  replyResource,
  reviewPage,
  reviewResource,
  reviewsAnswer,
} from './reviewDocuments.ts';

type Sent = Pick<ReviewReply, 'text' | 'displayAs' | 'visibleFor'> & { appointmentReviewId: string };

/** A second reply takes the place of the first, so one whose answer was lost can be sent again. */
function saveReply(request: RestRequest, reviewId: string | undefined, status: number) {
  const { world, tables, employee, own, body } = request;
  const review = own(tables.reviews, reviewId);
  const sent = attributesOf<Sent>(body);
  // Trimmed before both checks: a text of nothing but spaces counts as blank, and spaces at either
  // end don't count towards the maximum length.
  const text = String(sent.text ?? '').trim();
  if (!text) throw refusedForm([{ field: 'text', code: 'blank' }]);
  if (text.length > REVIEW_REPLY_MAX_LENGTH) throw refusedForm([{ field: 'text', code: 'too-long' }]);

  // A request for the marketplace is narrowed to the customer, not refused, when the location
  // isn't online.
  const isPublic = sent.visibleFor === FOR.MARKETPLACE && locationOfReview(request, review).isOnline;
  // Has to be read before `add`, which puts the new reply under the same id. A reply saved at
  // 10:00 and again at 11:00 keeps 10:00 as `createdAt` and gets 11:00 as `updatedAt`.
  const earlier = tables.reviewReplies.get(review.id);
  const now = world.clock.now().toString();
  const reply = tables.reviewReplies.add({
    id: review.id,
    businessId: review.businessId,
    employeeId: employee.id,
    text,
    displayAs: sent.displayAs === AS.BUSINESS ? AS.BUSINESS : AS.EMPLOYEE,
    visibleFor: isPublic ? FOR.MARKETPLACE : FOR.CUSTOMER,
    createdAt: earlier?.createdAt ?? now,
    updatedAt: earlier ? now : null,
  });
  return jsonApi(replyResource(request, reply), { included: [reviewResource(request, review)] }, status);
}

export default restDomain({
  'GET /appointment-reviews-search': (visit) => {
    visit.demand('MARKETING', 'APPOINTMENT_REVIEW_REPLY');
    return reviewPage(visit, visit.tables.reviewList(visit.workspace.id, { descending: true }).rows);
  },

  /** The id is the appointment's. */
  'GET /appointment-reviews-search/:id': (visit) =>
    reviewsAnswer(visit, visit.tables.reviewsOfAppointment(visibleAppointment(visit, visit.params.id).id)),

  'GET /customers/:id/appointment-reviews-search': (visit) => {
    const { tables, params, own, demand } = visit;
    demand('CUSTOMERS', 'CAN_SEE_CUSTOMER_DETAILS');
    const reviews = tables.reviewsOfClient(own(tables.clients, params.id).id);
    // `reviewPage` keeps the order it is given, so the newest have to be put first here.
    return reviewPage(
      visit,
      reviews.toSorted((a, b) => b.createdAt.localeCompare(a.createdAt)),
    );
  },

  'GET /appointment-reviews': (visit) => {
    const { tables, query, own, demand } = visit;
    demand('MARKETING', 'APPOINTMENT_REVIEW_REPLY');
    return reviewsAnswer(
      visit,
      query.getAll('reviewIds[]').map((id) => own(tables.reviews, id)),
    );
  },

  'POST /appointment-review-reply': (request) => {
    request.demand('APPOINTMENT_REVIEW_REPLY');
    return saveReply(request, attributesOf<Sent>(request.body).appointmentReviewId, 201);
  },

  'PUT /appointment-review-reply/:id': (request) => {
    request.demand('APPOINTMENT_REVIEW_REPLY');
    return saveReply(request, request.params.id, 200);
  },

  'DELETE /appointment-review-reply/:id': ({ tables, params, own, demand }) => {
    demand('APPOINTMENT_REVIEW_REPLY');
    const { id } = own(tables.reviews, params.id);
    tables.reviewReplies.remove(id);
    return noContent();
  },
});
