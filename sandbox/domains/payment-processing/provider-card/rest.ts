// The older address of the card with which the business pays the platform.
import { cardOnWire, methodsOnFile } from '#sandbox/engines/platform/platformMethods.ts';
import { json } from '#sandbox/http/answers.ts';
import { restDomain } from '#sandbox/http/routes.ts';

export default restDomain({
  'GET /provider-card': (visit) => {
    visit.demand('EDIT_BILLING_INFO', 'MARKETING');
    // The list has the newest first, so this finds the latest card and passes over bank accounts.
    const method = methodsOnFile(visit).find(({ type }) => type === 'BANK_CARD');
    if (!method) return json({});
    // cardOnWire has already moved the expiry back by a day; here the fields only get their older
    // names. Without a card the answer is an empty object, not a 404.
    const { id, brand, last4, hasExpired, expiryMonth, expiryYear } = cardOnWire(visit, method);
    return json({
      providerCard: {
        id,
        cardBrand: brand,
        cardLast4: last4,
        expired: hasExpired,
        cardExpiryMonth: expiryMonth,
        cardExpiryYear: expiryYear,
        cardHolderName: '',
        cardToken: '',
      },
    });
  },
});
