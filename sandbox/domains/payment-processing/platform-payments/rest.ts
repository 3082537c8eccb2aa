// The payments service, as far as the business puts its own cards and banks on file there, and pays with them.
import type { WalletTopUp } from '#sandbox/domains/payment-processing/wallet-top-ups/model.ts';
import { finishTopUp, payTopUp } from '#sandbox/domains/payment-processing/wallet-top-ups/payTopUp.ts';
import { behaviourOf } from '#sandbox/engines/payments/cards.ts';
import { takeCardToken } from '#sandbox/engines/payments/cardTokens.ts';
import { json, Refusal } from '#sandbox/http/answers.ts';
import { restDomain, type RestRequest } from '#sandbox/http/routes.ts';
import type { Tokenization } from '#sandbox/model/platformPayments.ts';
import { putOnFile, tokenizationOf } from '#sandbox/engines/platform/platformMethods.ts';

/**
 * Every field is optional because nothing has checked the body: the type only says what may be
 * looked for.
 */
interface Sent {
  paymentMethod?: string;
  paymentDetails?: { token?: string; paymentToken?: string; returnUrl?: string; redirectResult?: string };
}

/**
 * Object() turns a missing or null body into an empty object, so reading a field from it gives
 * undefined instead of throwing.
 */
const sentIn = ({ body }: RestRequest) => Object(body) as Sent;

/**
 * The path carries the payment's id, while ownership is checked by the tokenization's id, hence
 * the two lookups. An unknown payment ends in the 404 of tokenizationOf.
 */
function ownTokenization(request: RestRequest) {
  request.demand('EDIT_BILLING_INFO');
  return request.own(request.tables.tokenizations, tokenizationOf(request.world, request.params.id).id);
}

/**
 * Gives undefined when no top-up belongs to this payment. The handlers rely on that to go on to
 * the tokenizations, which share the same paths.
 */
function ownTopUp(request: RestRequest) {
  request.demand('EDIT_BILLING_INFO');
  const [topUp] = request.tables.topUpsPaidBy(request.params.id ?? '');
  return topUp && request.own(request.tables.walletTopUps, topUp.id);
}

const answerWithTopUp = ({ addressOf }: RestRequest, { paymentId, status }: WalletTopUp) =>
  json({
    payment_id: paymentId,
    status,
    redirect_url: status === 'pending' ? addressOf(`/card-confirmation/${paymentId}`) : undefined,
  });

/**
 * The model writes its states in capitals and the wire in small letters: PENDING goes out as
 * pending, and only then with the address of the bank's page.
 */
function answerWith({ addressOf }: RestRequest, { paymentId, status }: Tokenization) {
  const redirect_url = status === 'PENDING' ? addressOf(`/ideal/${paymentId}`) : undefined;
  return json({ payment_id: paymentId, status: status.toLowerCase(), redirect_url });
}

/** Accepts only addresses of the application. */
function returnAddressIn({ appOrigin }: RestRequest, sent = '') {
  // A relative address is resolved against the application, so "/billing" passes. An absolute one
  // keeps its own origin and is refused if that differs, as is one that can't be parsed, for which
  // URL.parse gives null.
  const address = URL.parse(sent, appOrigin);
  if (address?.origin !== appOrigin)
    throw new Refusal(422, 'This address doesn’t belong to the application.');
  return address.href;
}

export default restDomain(
  {
    'GET /adyen_client_key': (visit) => {
      visit.admit();
      return json({ client_key: 'sandbox' });
    },

    /** A card is checked at once; for iDEAL the person goes to their bank. */
    'PUT /payments/:id': (request) => {
      const { world } = request;
      // Top-ups are tried first, since ownTokenization would answer their payments with a 404.
      const topUp = ownTopUp(request);
      if (topUp)
        return answerWithTopUp(request, payTopUp(world, topUp, sentIn(request).paymentDetails?.paymentToken));
      const { id, status } = ownTokenization(request);
      const { paymentMethod: method, paymentDetails: details } = sentIn(request);
      // A payment that has already begun is answered with its present state, so sending it again
      // neither takes the card token twice nor restarts the visit to the bank.
      if (status !== 'INITIATED') return answerWith(request, world.tables.tokenizations.need(id));
      if (method === 'ideal') {
        // The address is checked before the change: a refused one leaves the payment INITIATED,
        // and it can be tried again.
        const returnAddress = returnAddressIn(request, details?.returnUrl);
        return answerWith(
          request,
          world.tables.tokenizations.change(id, { status: 'PENDING', returnAddress }),
        );
      }
      const card = takeCardToken(world, details?.token);
      // The card is stored on the tokenization first because putOnFile copies it from there. A
      // declined card stays on the failed tokenization and never becomes a method on file.
      const changed = world.tables.tokenizations.change(id, { card });
      return answerWith(
        request,
        behaviourOf(card).isDeclined
          ? world.tables.tokenizations.change(id, { status: 'FAILED' })
          : putOnFile(world, changed),
      );
    },

    /** What the person brings back from the bank. It counts once, however often it is sent. */
    'PUT /payments/:id/details': (request) => {
      const { world } = request;
      const result = sentIn(request).paymentDetails?.redirectResult;
      const topUp = ownTopUp(request);
      if (topUp) return answerWithTopUp(request, finishTopUp(world, topUp, result));
      const process = ownTokenization(request);
      // Once the first result has been handled, the status is COMPLETED or FAILED, so a repeated
      // one ends here and puts nothing on file again.
      if (process.status !== 'PENDING') return answerWith(request, process);
      // The result must equal the one recorded on the tokenization; a missing one is refused even
      // if none has been recorded.
      if (!result || result !== process.redirectResult)
        throw new Refusal(422, 'The bank hasn’t confirmed this.');
      // Whether the tokenization holds a card by now decides between success and failure.
      return answerWith(
        request,
        process.card
          ? putOnFile(world, process)
          : world.tables.tokenizations.change(process.id, { status: 'FAILED' }),
      );
    },
  },
  '/services/payments',
);
