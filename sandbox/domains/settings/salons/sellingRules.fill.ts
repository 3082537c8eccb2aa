/*
 * Sets up how a demo business sells: tax rates, price and tipping settings, defaults for each
 * location, payment types and service charges. The tax comes first, because its id is then written
 * into the locations' defaults, and whether there is one also decides about the service charges.
 * The salon's name picks the variant: the main salon gets the fullest set, new businesses get more
 * payment types but no tax if they have just signed up.
 */
import { ownersWords } from '#sandbox/engines/messages/ownersWords.ts';
import { type Filling, SIGNED_UP } from '#sandbox/salons/Filling.ts';
import { rulesIn } from '#src/localisation/places/placeRules.ts';

/** Of the demo salon in New York. */
const NEW_YORK_TAX: [name: string, rate: string] = ['Sales tax', '8.875'];

/**
 * In each charge one of the two rates is '0', so it is either a fixed amount or a percentage.
 */
const CHARGES = [
  {
    name: 'Green fee',
    description: 'Pays for recycling foils and tubes.',
    flatRate: '1.50',
    percentageRate: '0',
  },
  {
    name: 'Out of hours',
    description: 'Before opening and after closing.',
    flatRate: '0',
    percentageRate: '10',
  },
];

/** How most people pay there, before cash. */
const COMMONEST_THERE: Partial<Record<string, string>> = { BR: 'Pix' };

/** How else people pay there. */
const USUAL_THERE: Partial<Record<string, string>> = { FR: 'Check', US: 'Check' };

export default {
  tables: ['taxRates', 'sellingSettings', 'locationSelling', 'serviceChargeTemplates', 'paymentTypes'],
  isForSignedUp: true,
  fill({ tables, business: { id: businessId, countryCode }, salon }) {
    const isMain = salon === 'main';
    const isNew = [SIGNED_UP, 'new business'].includes(salon);
    const addRate = (name: string, rate: string) =>
      tables.taxRates.add({ id: tables.taxRates.newId(businessId), businessId, name, rate, memberIds: [] })
        .id;
    const { tax, isTaxAdded } = rulesIn(countryCode);
    // A country without a tax rule leaves both strings empty, and the empty rate then counts as
    // having no tax.
    const [name = '', rate = ''] = salon === 'New York' ? NEW_YORK_TAX : (tax ?? []);
    // Which tax a new business charges depends on its first location.
    const hasTax = rate !== '' && ![SIGNED_UP, 'empty'].includes(salon);
    const taxRateId = hasTax ? addRate(name, rate) : null;
    // Added second, so that the country's tax stays the first rate of the main salon, which
    // sellingRules.test.ts relies on.
    if (isMain) addRate('Zero', '0');

    tables.sellingSettings.add({
      id: businessId,
      pricesIncludeTax: !isTaxAdded,
      tipping: { enabledInPointOfSale: isMain, enabledDuringCheckout: isMain },
    });
    for (const { id, name } of tables.locationsOf(businessId)) {
      // In the main salon, Marylebone gets the prefix "MAR-". Without a tax, both defaults are
      // null.
      tables.locationSelling.add({
        id,
        businessId,
        defaultServiceTaxRateId: taxRateId,
        defaultProductTaxRateId: taxRateId,
        receiptPrefix: isMain ? `${name.slice(0, 3).toUpperCase()}-` : '',
        nextReceiptNumber: 1,
        invoiceNote: '',
      });
    }

    const { say } = ownersWords(tables, businessId);
    const types = ['Cash', 'Other'];
    if (isMain || isNew) {
      const [commonest, alsoUsual] = [COMMONEST_THERE[countryCode], USUAL_THERE[countryCode]];
      if (commonest) types.unshift(commonest);
      types.push(say('Card machine'), say('Bank transfer'));
      if (alsoUsual) types.push(say(alsoUsual));
    }
    // The sort is stable and moves only "Other". For a new American business, Cash, Other, Card
    // machine, Bank transfer, Check becomes Cash, Card machine, Bank transfer, Check, Other. It
    // compares the English word, so "Other" must not go through say before this, nor "Cash" before
    // its kind is chosen below.
    if (isNew) types.sort((a, b) => Number(a === 'Other') - Number(b === 'Other'));
    for (const [index, name] of types.entries()) {
      const id = tables.paymentTypes.newId(businessId);
      tables.paymentTypes.add({
        id,
        businessId,
        name,
        kind: name === 'Cash' ? 'cash' : 'own',
        sortingId: index + 1,
        deletedAt: null,
      });
    }

    for (const charge of hasTax && !isNew ? CHARGES : []) {
      const id = tables.serviceChargeTemplates.newId(businessId);
      tables.serviceChargeTemplates.add({
        id,
        businessId,
        appliedToNetPrice: false,
        taxRateId: null,
        kinds: null,
        ...charge,
      });
    }
  },
} satisfies Filling;
