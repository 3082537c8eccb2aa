/*
 * Works out from three facts about the business whether gift cards can be sold online and which
 * step to suggest. The rules are in a plain function, and the hook only feeds it from the store.
 * At most one of the two banners is shown, since one needs card payments to be on and the other
 * needs them off.
 */
import { useSelector } from 'react-redux';
import { locationSelectors } from '#src/core/entities/locationSelectors.ts';
import { providerSelectors } from '#src/core/entities/providerSelectors.ts';
import { QUORVEL_SETTING } from '#src/payment-processing/wire.ts';

export function getGiftCardsAvailability(
  level: number | undefined,
  takesCards: boolean,
  isPublished: boolean,
) {
  // An undefined level counts as not permitted. Then gift cards are available in store only, and
  // the payments banner stays hidden.
  const mayTakeCards = level === QUORVEL_SETTING.PAYMENTS_ENABLED;
  return {
    giftCardsAvailableInStoreOnly: !takesCards || !mayTakeCards,
    giftCardsAvailableOnline: takesCards && isPublished,
    showOnlineProfileUpsellingBanner: takesCards && !isPublished,
    showPaymentsUpsellingBanner: mayTakeCards && !takesCards,
  };
}

/** Selling online takes card payments and a published location. */
export const useGiftCardsAvailability = () =>
  getGiftCardsAvailability(
    useSelector(providerSelectors.getQuorvelSetting),
    useSelector(providerSelectors.isQuorvelPayEnabled),
    useSelector(locationSelectors.getOnlineLocationList).length > 0,
  );
