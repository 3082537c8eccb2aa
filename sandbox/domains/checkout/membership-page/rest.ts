// The page of a recurring membership, for its holder: what it costs, paying for the next period, and canceling it.
import type { Telling } from '#sandbox/engines/messages/clientWords.ts';
import { askForLinkCode } from '#sandbox/engines/access/linkCodes.ts';
import { isProven, noteProof } from '#sandbox/engines/calendar/provenBrowsers.ts';
import { invalidLink } from '#sandbox/engines/messages/invalidLink.ts';
import { pageWords, type PageWords } from '#sandbox/engines/messages/pageWords.ts';
import { addCardOnFile, describeCard, recogniseCard, TEST_CARDS } from '#sandbox/engines/payments/cards.ts';
import { cancelMembership, renewByCard } from '#sandbox/engines/orders/renewMemberships.ts';
import { daysAfter, isDue, latestPeriodOf, type Period } from '#sandbox/engines/prices/periods.ts';
import { cardOf, nextOffer, type Offer } from '#sandbox/engines/prepaid/renewals.ts';
import { describeRhythm, opensMembership } from '#sandbox/engines/prepaid/tellMember.ts';
import { clientPage, escapeHtml } from '#sandbox/http/clientPage.ts';
import { restDomain, type RestRequest } from '#sandbox/http/routes.ts';
import type { MembershipRenewal } from '#sandbox/model/memberships.ts';
import { takesCards } from '#sandbox/engines/payments/takesCards.ts';
import { type Author, authorFor } from '#sandbox/world/author.ts';

/**
 * The paying form lists these, and `pay` accepts only digits that are among them.
 */
const CARDS = Object.values(TEST_CARDS);

/**
 * What one request needs to know about the membership, looked up once in `find` and passed on. It
 * isn’t updated by a payment or a cancellation, which is why `show` looks everything up again.
 */
interface Found {
  author: Author;
  renewal: MembershipRenewal;
  period: Period;
  offer: Offer | undefined;
  words: PageWords;
  /** Others may have got the link from the client: they read what the message with it has told. */
  isClient: boolean;
}

/**
 * Undefined for an unknown token, for a renewal without a period, and for a link that no longer
 * opens the period. `show` answers all three with the same invalid link. The business comes from
 * the renewal, so the token alone decides whose page this is.
 */
function find(request: RestRequest): Found | undefined {
  const { tables, params } = request;
  const [renewal] = tables.membershipRenewalsWithToken(params.token!);
  const period = renewal && latestPeriodOf(tables, renewal);
  if (!period || !opensMembership(tables, period, renewal)) return undefined;
  const author = authorFor(request.world, renewal.businessId, null);
  return {
    author,
    renewal,
    period,
    offer: nextOffer(tables, period),
    words: pageWords(request, renewal.businessId),
    isClient: isProven(request, { clientId: period.clientId, sentTo: renewal.sentTo }),
  };
}

/**
 * Leaves out empty lines, so callers can pass conditions directly. It escapes each line, so forms
 * have to be appended to its result and not passed in.
 */
const paragraphs = (lines: readonly (string | false | undefined)[]) =>
  lines.map((line) => (line ? `<p>${escapeHtml(line)}</p>` : '')).join('');

/**
 * Pressing it doesn’t cancel yet: without a code, `end` answers with the page that asks for one.
 */
const cancelForm = ({ words: { say } }: Found) =>
  `<form method="post"><button class="quiet" name="answer" value="cancel">${say('Cancel membership')}</button></form>`;

/** What the client agrees to by paying: a form that was opened before something changed pays for nothing. */
const termsOf = ({ period, offer }: Found) =>
  [period.id, period.validUntil, offer?.price, offer?.template.expirationPeriod].join(' ');

/**
 * Called only when a payment is due. The new end follows the rhythm that the plan has now, not the
 * one the last period was sold with. The consent box starts unticked, and an unticked box isn’t
 * sent at all, so paying without it renews once.
 */
function payingForm(found: Found, { template, price }: Offer) {
  const { words } = found;
  const { say } = words;
  const amount = words.price(price);
  const { validUntil } = daysAfter(found.author, found.period, template.expirationPeriod);
  const cards = CARDS.map(
    (card) => `<option value="${card.last4}">${describeCard(card)} ${card.does}</option>`,
  );
  return `${paragraphs([say('Pay $1 to renew it until $2.', amount, words.wholeDay(validUntil!))])}<form method="post">
<input type="hidden" name="terms" value="${escapeHtml(termsOf(found))}">
<select name="card" aria-label="${say('Test card')}">${cards.join('')}</select>
<label><input type="checkbox" name="consent" value="1"><span>${say('Renew it with this card from now on: $1 $2, until I cancel. If the price goes up, I’ll be asked first.', amount, describeRhythm(words, template.expirationPeriod))}</span></label>
<button name="answer" value="pay">${say('Pay $1', amount)}</button>
</form>`;
}

/**
 * The order of the cases matters. A pause comes first, since nothing is renewed during it; then a
 * plan that’s no longer offered, which has no price to show. Next comes a salon that takes no
 * cards, then a card that may be charged, and only then the form or the promise of a link.
 */
function howItGoesOn(found: Found): string {
  const { author, renewal, period, offer, words, isClient } = found;
  const { say } = words;
  const isPaused = period.status === 'PAUSED';
  if (isPaused && isClient) return paragraphs([say('It’s paused, and won’t be renewed until it’s resumed.')]);
  if (!offer) return paragraphs([say('The salon no longer offers it, so it won’t be renewed.')]);
  const cost = say(
    'It costs $1 $2.',
    words.price(offer.price),
    describeRhythm(words, offer.template.expirationPeriod),
  );
  // Others who have the link don’t learn of the pause, but they must not get a form to pay either.
  if (isPaused) return paragraphs([cost]);
  if (!takesCards(author.tables, period.businessId))
    return paragraphs([cost, say('You can renew it at the salon.')]);
  const card = cardOf(author, renewal, period, offer);
  if (card) {
    const charge = isClient
      ? say('On its last day, we’ll renew it and charge your card: $1.', describeCard(card))
      : say('On its last day, we’ll renew it and charge your card.');
    // Sends `ask`, which needs a code like canceling does. While there’s a card to charge, no
    // paying form is shown.
    return `${paragraphs([cost, charge])}<form method="post"><button class="quiet" name="answer" value="ask">${say('Don’t charge this card')}</button></form>`;
  }
  return isDue(author, renewal)
    ? paragraphs([cost]) + payingForm(found, offer)
    : paragraphs([
        cost,
        say('Before it ends, we’ll send you a link to renew it. Nothing is charged unless you agree.'),
      ]);
}

/**
 * Looks the membership up again, so after a payment or a cancellation the page shows the new
 * state. The notice is a function because the language is known only once the words have been
 * found.
 */
function show(request: RestRequest, notice?: Telling) {
  const found = find(request);
  if (!found) return invalidLink(request);
  const { author, renewal, period, words } = found;
  const { say } = words;
  const { name, businessId, validUntil } = period;
  const end = words.wholeDay(validUntil);
  const { name: salon } = author.tables.businesses.need(businessId);
  // The last day still counts: a period until 2026-04-19 runs on 19 April and has ended from 20
  // April.
  const runs = validUntil < author.today ? say('It ended on $1.', end) : say('It runs until $1.', end);
  // Once ended, there’s neither a form to pay nor one to cancel.
  if (renewal.endedAt)
    return clientPage(name, paragraphs([notice?.(words), salon, say('It has been canceled.'), runs]), words);
  return clientPage(
    name,
    paragraphs([notice?.(words), salon, runs]) + howItGoesOn(found) + cancelForm(found),
    words,
  );
}

/** Canceling it, or no longer agreeing to be charged: then it ends once nobody pays for the next period. */
type Ending = 'cancel' | 'ask';

function askForCode({ period, words }: Found, ending: Ending, asked: string) {
  const { say } = words;
  const isCancel = ending === 'cancel';
  const yes = isCancel ? say('Cancel membership') : say('Don’t charge this card');
  const until =
    isCancel &&
    say(
      'You can use it until $1. After that, you won’t be charged again.',
      words.wholeDay(period.validUntil),
    );
  // `keep` skips the check for the required code, and `answer` doesn’t know it, so it simply shows
  // the membership again.
  return clientPage(
    isCancel ? say('Cancel $1?', period.name) : yes,
    `${paragraphs([until, asked])}<form method="post">
<label>${say('Code')} <input name="code" inputmode="numeric" autocomplete="one-time-code" required></label>
<button name="answer" value="${ending}">${yes}</button>
${isCancel ? `<button name="answer" value="keep" formnovalidate>${say('Keep it')}</button>` : ''}
</form>`,
    words,
  );
}

/** Takes the code that goes to the client: whoever has got a forwarded link can’t do this. */
function end(request: RestRequest, found: Found, ending: Ending, code?: string) {
  const { author, renewal, period, words } = found;
  const { world, tables } = request;
  const link = { ...renewal, clientId: period.clientId };
  // Returns what to tell the client as long as the right code hasn’t come, and that includes the
  // first press, which brings none. Nothing may be changed before this check.
  const asked = askForLinkCode(world, link, code, words);
  if (asked) return askForCode(found, ending, asked);
  if (ending === 'cancel') cancelMembership(author, renewal, { reason: 'client' });
  else tables.membershipRenewals.change(renewal.id, { card: null });
  const ended = show(request);
  // The code has shown who is in this browser, so the proof is noted and its headers go out with
  // the page.
  return { ...ended, headers: { ...ended.headers, ...noteProof(request, link) } };
}

function pay(request: RestRequest, found: Found, sent: Partial<Record<string, string>>) {
  const { author, renewal, period, offer } = found;
  const { tables, now } = author;
  // Undefined for digits that the form doesn’t offer.
  const digits = CARDS.find(({ last4 }) => last4 === sent.card);
  // Checked again here, because a form may be sent long after it was opened.
  const canPay = isDue(author, renewal) && takesCards(tables, period.businessId);
  // If a card is already going to be charged for the next period, paying here as well would be a
  // second charge, so the page is only shown again.
  if (!offer || !digits || !canPay || cardOf(author, renewal, period, offer)) return show(request);
  // A form opened at 55.00 carries that price. If the plan costs 60.00 by the time it’s sent, the
  // two texts differ and nothing is charged.
  if (sent.terms !== termsOf(found))
    return show(request, ({ say }) => say('The salon has changed this membership. Please check it again.'));
  const client = tables.clients.need(period.clientId);
  // Depends on the request as well as on the digits: a card on file is meant only in the client’s
  // own browser. Elsewhere the same digits count as a new card.
  const known = recogniseCard(request, client.id, digits);
  // Put on file before the charge, because `renewByCard` takes a card from there. That’s why a new
  // one may have to be removed again below.
  const card = known ?? addCardOnFile(tables, client, digits, now);
  const sale = renewByCard(author, period, offer, card);
  const isKept = Boolean(sale && sent.consent);
  // Without consent, nobody can charge it again.
  if (!known && !isKept) tables.cardsOnFile.remove(card.id);
  if (!sale) return show(request, ({ say }) => say('The card was declined. Nothing was charged.'));
  // Keeps the price that was agreed along with the card. Null also clears an earlier consent, so
  // paying once without ticking the box ends the charges.
  const agreed = isKept ? { id: card.id, agreedPrice: offer.price } : null;
  tables.membershipRenewals.change(renewal.id, { card: agreed });
  return show(request, ({ say }) => say('Thank you! You’ve paid.'));
}

function answer(request: RestRequest) {
  const found = find(request);
  // A request without a body gives an empty object, and so no answer, which shows the page.
  const sent = Object(request.body) as Partial<Record<string, string>>;
  // A membership that has ended can’t be paid for or canceled again, whatever an old form sends.
  if (!found || found.renewal.endedAt) return show(request);
  if (sent.answer === 'pay') return pay(request, found, sent);
  if (sent.answer === 'cancel' || sent.answer === 'ask') return end(request, found, sent.answer, sent.code);
  return show(request);
}

/**
 * Only a POST reaches `pay` and `end`, so following the link by itself neither charges nor
 * cancels.
 */
export default restDomain(
  { 'GET /:token': (request) => show(request), 'POST /:token': answer },
  '/membership',
);
