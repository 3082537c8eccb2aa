import type { Filling } from '#sandbox/salons/Filling.ts';

const SALES_TAX: Record<string, [name: string, rate: string]> = {
  GB: ['VAT', '20'],
  FR: ['TVA', '20'],
  DE: ['MwSt.', '19'],
  HU: ['ÁFA', '27'],
  SA: ['VAT', '15'],
  US: ['Sales tax', '8.875'],
};

export default {
  tables: ['taxRates', 'sellingSettings', 'locationSelling', 'serviceChargeTemplates', 'paymentTypes'],
  fill({ tables, business: { id: businessId, countryCode }, salon }) {
    const isMain = salon === 'main';
    const addRate = (name: string, rate: string) =>
      tables.taxRates.add({ id: tables.taxRates.newId(businessId), businessId, name, rate, memberIds: [] })
        .id;
    const usual = ['empty', 'new business'].includes(salon) ? undefined : SALES_TAX[countryCode];
    const taxRateId = usual ? addRate(...usual) : null;
    if (isMain) addRate('Zero', '0');

    tables.sellingSettings.add({
      id: businessId,
      pricesIncludeTax: countryCode !== 'US',
      tipping: { enabledInPointOfSale: isMain, enabledDuringCheckout: isMain },
    });
    for (const { id, name } of tables.locationsOf(businessId)) {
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

    const types = ['Cash', 'Other', ...(isMain ? ['Card machine', 'Bank transfer'] : [])];
    for (const [index, name] of types.entries()) {
      const id = tables.paymentTypes.newId(businessId);
      tables.paymentTypes.add({
        id,
        businessId,
        name,
        kind: index ? 'own' : 'cash',
        sortingId: index + 1,
        deletedAt: null,
      });
    }

    const charges = [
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
    for (const charge of usual ? charges : []) {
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
