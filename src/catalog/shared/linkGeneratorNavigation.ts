import {
  LINK_GENERATOR_TYPES as TYPE,
  LINK_GENERATOR_WORD,
  type LinkGeneratorType,
} from '#src/catalog/paths.ts';
import { providerSelectors } from '#src/core/entities/providerSelectors.ts';
import { navigateTo } from '#src/core/routing/navigation.ts';
import { store } from '#src/core/store/store.ts';
import { PAYMENT_PROCESSING_TABS as FEATURE, paymentProcessingPath } from '#src/payment-processing/paths.ts';

/** What the business needs card payments for, by the link's target. */
const PAID_FEATURES: Partial<Record<LinkGeneratorType, string>> = {
  [TYPE.VOUCHERS]: FEATURE.VOUCHERS,
  [TYPE.GIFT_CARDS]: FEATURE.GIFT_CARDS,
  [TYPE.PAIDPLANS]: FEATURE.CLIENTS_MEMBERSHIP,
};

/** The feature that needs card payments first, if the business doesn't take any yet. */
export const featureWithoutPayments = (type: LinkGeneratorType) =>
  providerSelectors.isQuorvelPayEnabled(store.getState()) ? undefined : PAID_FEATURES[type];

const entry =
  (type: LinkGeneratorType, step = 'setup') =>
  (basePath: string, queryParams?: Record<string, string>) => {
    const feature = featureWithoutPayments(type);
    if (feature) navigateTo(paymentProcessingPath(), { userState: { feature } });
    else navigateTo(`${basePath}/${LINK_GENERATOR_WORD}/${type}/${step}`, { queryParams });
    return Promise.resolve();
  };

/** Opens the generator for booking links over the page with the given path. */
export const linkGeneratorNavigation = {
  [TYPE.MENU]: entry(TYPE.MENU),
  [TYPE.SERVICES]: entry(TYPE.SERVICES),
  [TYPE.VOUCHERS]: entry(TYPE.VOUCHERS),
  [TYPE.GIFT_CARDS]: entry(TYPE.GIFT_CARDS, 'summary'),
  [TYPE.PAIDPLANS]: entry(TYPE.PAIDPLANS),
  [TYPE.PACKAGES]: entry(TYPE.PACKAGES),
};
