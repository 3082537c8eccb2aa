import {
  LINK_GENERATOR_TYPES as TYPE,
  LINK_GENERATOR_WORD,
  type LinkGeneratorType,
} from '#src/catalog/paths.ts';
import { providerSelectors } from '#src/core/entities/providerSelectors.ts';
import { navigateTo } from '#src/core/routing/navigation.ts';
import { store } from '#src/core/store/store.ts';
import { PAYMENT_PROCESSING_TABS as FEATURE, paymentProcessingPath } from '#src/payment-processing/paths.ts';

interface Entry {
  type: LinkGeneratorType;
  step?: 'setup' | 'summary';
  /** The feature that the business needs card payments for. */
  feature?: string;
}

const entry =
  ({ type, step = 'setup', feature }: Entry) =>
  (basePath: string, queryParams?: Record<string, string>) => {
    if (feature && !providerSelectors.isQuorvelPayEnabled(store.getState()))
      navigateTo(paymentProcessingPath(), { userState: { feature } });
    else navigateTo(`${basePath}/${LINK_GENERATOR_WORD}/${type}/${step}`, { queryParams });
    return Promise.resolve();
  };

/** Opens the generator for booking links over the page with the given path. */
export const linkGeneratorNavigation = {
  [TYPE.MENU]: entry({ type: TYPE.MENU }),
  [TYPE.SERVICES]: entry({ type: TYPE.SERVICES }),
  [TYPE.VOUCHERS]: entry({ type: TYPE.VOUCHERS, feature: FEATURE.VOUCHERS }),
  [TYPE.GIFT_CARDS]: entry({ type: TYPE.GIFT_CARDS, step: 'summary', feature: FEATURE.GIFT_CARDS }),
  [TYPE.PAIDPLANS]: entry({ type: TYPE.PAIDPLANS, feature: FEATURE.CLIENTS_MEMBERSHIP }),
  [TYPE.PACKAGES]: entry({ type: TYPE.PACKAGES }),
};
