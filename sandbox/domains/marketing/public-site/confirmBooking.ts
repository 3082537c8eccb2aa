// The last step: the client reads what it costs, says who they are, and books.
import { randomUUID } from 'node:crypto';
import { onlineBookingOf } from '#sandbox/engines/calendar/onlineBooking.ts';
import type { OnlineOffer } from '#sandbox/engines/calendar/onlineOffers.ts';
import { escapeHtml } from '#sandbox/http/clientPage.ts';
import { BOOKING_COOKIE, bookingCookie, readCookie } from '#sandbox/http/cookies.ts';
import type { Deal } from '#sandbox/model/deals.ts';
import type { Tables } from '#sandbox/world/tables.ts';
import { DEAL_TYPE } from '#src/marketing/wire.ts';
import { bookOnline, type Quote, quoteFor } from './bookOnline.ts';
import { type Choice, namesOf, startIn } from './bookingChoice.ts';
import type { Wanted } from './freeDay.ts';
import { forWhom } from './salonPage.ts';
import { guestFields, readGuest, readNote, type Sent, sayWrongGuest } from './guestForm.ts';
import { button, heading, line, namesOfPlace, section, sitePage } from './sitePage.ts';

/**
 * Takes only these two fields, so that askWho can also describe a special offer, which it marks as
 * once per client itself.
 */
const describeDeal = (
  { name, oncePerClient }: Pick<Deal, 'name' | 'oncePerClient'>,
  { say }: Choice['words'],
) => (oncePerClient ? say('Discount: “$1” (once per client)', name) : say('Discount: “$1”', name));

/** Everybody reads the same, so that nobody learns who has one. */
const sellsAhead = ({ membershipTemplates, packageTemplates }: Tables, id: string) =>
  [membershipTemplates, packageTemplates].some((templates) =>
    templates.find(({ businessId }: { businessId: string }) => businessId === id),
  );

/**
 * Draws the last page before the booking, with a problem on it if there was one. The price is
 * worked out here unless the caller passes one, and passing undefined counts as not passing it. It
 * can still be missing after that, and the lines about money then stay out.
 */
function askWho(
  { business, request, answers, words, go }: Choice,
  wanted: Wanted,
  chosen: readonly OnlineOffer[],
  problem = '',
  price: Omit<Quote, 'found'> | undefined = quoteFor(request, wanted, answers.date!, startIn(answers)),
) {
  const { say } = words;
  const { marketplaceInfo } = onlineBookingOf(request.tables, business.id);
  const sent = Object(request.body) as Sent;
  // Keeps the key of a form that was sent, so a second try after a problem goes out under the same
  // key as the first.
  const key = typeof sent.key === 'string' ? sent.key : randomUUID();
  // One service with a starting price is enough to make the whole total a "from": a fixed 30 and a
  // 50 that may rise read as from 80.
  const isLeast = chosen.some(({ priceType }) => priceType === 'STARTS_AT');
  // An offer or a code that the client came with but that brought nothing is mentioned, so that
  // the total doesn't surprise them. A code counts as used when a deal of the manual type is among
  // those applied. The hint about memberships shows only when there is something to pay.
  const asked = sitePage(
    words,
    business.name,
    [
      heading(say('Your details')),
      line(namesOf(chosen), ...namesOfPlace(business, wanted.location)),
      line(...new Set(chosen.map((offer) => forWhom(offer, words)))),
      line(words.shortDay(answers.date!), answers.time),
      `<p>${button(go({ date: null, time: null }), say('Choose another time'))}</p>`,
      line(
        price &&
          (isLeast
            ? say('Total: from $1', words.price(price.total))
            : say('Total: $1', words.price(price.total))),
      ),
      line(
        price &&
          Number(price.total) > 0 &&
          sellsAhead(request.tables, business.id) &&
          say(
            'If you have a membership or package here, it counts once you’ve opened the link that we send you and confirmed that it’s you.',
          ),
      ),
      line(...(price?.deals ?? []).map((deal) => describeDeal(deal, words))),
      line(...(price?.together ?? [])),
      line(price?.offer && describeDeal({ ...price.offer, oncePerClient: true }, words)),
      line(
        price &&
          answers.offer &&
          !price.offer &&
          (price.whyNoOffer ?? say('Your offer doesn’t apply to this visit.')),
      ),
      line(
        price &&
          answers.code &&
          !price.deals.some(({ dealType }) => dealType === DEAL_TYPE.MANUAL) &&
          say('The code $1 can’t be used for this visit.', answers.code),
      ),
      marketplaceInfo
        ? section(say('Important info'), `<div class="note">${line(marketplaceInfo)}</div>`)
        : '',
      section(say('Payment policy'), (price?.policy ?? []).map((text) => line(text)).join('')),
      problem && `<p role="alert">${escapeHtml(problem)}</p>`,
      `<form method="post"><input type="hidden" name="key" value="${escapeHtml(key)}"><input type="hidden" name="price" value="${escapeHtml(price?.total ?? '')}">${guestFields(sent, words)}<button class="main">${say('Book')}</button></form>`,
    ].join('\n'),
  );
  // Before the booking, because its answer may be lost.
  const mark = !readCookie(request.headers, BOOKING_COOKIE) && { 'Set-Cookie': bookingCookie() };
  // If the browser has the cookie already, mark is false and spreads to nothing. The page's own
  // headers are kept either way.
  return { ...asked, headers: { ...asked.headers, ...mark } };
}

/** Books it, or says what is in the way. */
export function confirmBooking(choice: Choice, wanted: Wanted, chosen: readonly OnlineOffer[]) {
  const { request, business, answers, words } = choice;
  // Opening the page books nothing; only the sent form gets past this line.
  if (!choice.isSent) return askWho(choice, wanted, chosen);
  const sent = Object(request.body) as Sent;
  const guest = readGuest(sent, business);
  // The page is drawn from the same body, so the client corrects the details instead of typing
  // them all again.
  if (!guest) return askWho(choice, wanted, chosen, sayWrongGuest(words));
  // The agreed price is the total from the hidden field, so what the client saw travels with the
  // booking rather than a price worked out just now. Date and time must be among the answers by
  // this step. Any channel other than the marketplace counts as the salon's own link.
  const outcome = bookOnline(request, {
    ...wanted,
    date: answers.date!,
    start: startIn(answers),
    channel: answers.channel === 'marketplace' ? 'quorvel_marketplace' : 'book_now_link',
    guest,
    friend: answers.friend,
    note: readNote(sent),
    agreedPrice: String(sent.price ?? ''),
    key: String(sent.key || randomUUID()),
    browser: readCookie(request.headers, BOOKING_COOKIE),
  });
  // The quote that comes with the problem is shown as the new price, and its total goes into the
  // form, so the next sending agrees to that one.
  if ('problem' in outcome) return askWho(choice, wanted, chosen, outcome.problem, outcome.quote);
  // With a 303 the browser fetches the next page with a GET, so reloading it doesn't send the
  // booking again.
  return {
    status: 303,
    headers: { Location: `/booked/${encodeURIComponent(outcome.appointment.saveKey!)}` },
  };
}
