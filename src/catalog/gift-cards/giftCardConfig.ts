/*
 * Reads and saves the business's gift card settings. Reading sends a request and then takes the
 * result from the store through a selector, not from the answer itself. Saving sends a create
 * request under an idempotency key and reports the outcome in a notice. Both the page, which loads
 * on mount, and the form, which reads again later, go through the same request, so they treat a
 * business without settings alike.
 */
import { giftCardsApi } from '#src/catalog/shared/giftCardsApi.ts';
import { GiftCardConfig } from '#src/catalog/shared/prepaidModels.ts';
import { __ } from '#src/catalog/texts.ts';
import { useIdempotencyKey } from '#src/core/graphql/useIdempotencyKey.ts';
import { useLoadOnMount } from '#src/core/hooks/useLoadOnMount.ts';
import { withOutcome } from '#src/core/notices/reportAndToastError.ts';
import { refusalOf } from '#src/core/rest/refusalOf.ts';
import { createOrmSelector } from '#src/core/store/ormSelectors.ts';
import { store } from '#src/core/store/store.ts';

/**
 * The part of the record that people can edit, and so what the form holds and a save sends.
 */
export type GiftCardSettings = Omit<GiftCardConfig, 'id' | 'providerId' | 'validFrom'>;

/**
 * Copies just the four editable fields, so the record's id and the other omitted fields don't get
 * into the form or the next request.
 */
export const getGiftCardConfig = createOrmSelector((session): GiftCardSettings | null => {
  const config = session.last(GiftCardConfig);
  if (!config) return null;
  const { isActive, saleChannel, values, validityPeriod } = config;
  return { isActive, saleChannel, values, validityPeriod };
});

/** A business that has never saved settings has none. */
const readGiftCardConfig = () =>
  giftCardsApi.readGiftCardsConfig().catch((error: unknown) => {
    // This refusal means there are no settings, so the promise resolves. Other errors are passed
    // on, which keeps a failed request from looking like a business that has saved nothing.
    if (refusalOf(error) !== 'gone') throw error;
  });

/** The current settings; null if the business has never saved any. */
export async function readGiftCardSettings() {
  // Has to finish before the store is read, or the selector would return the settings from before
  // the request.
  await readGiftCardConfig();
  return getGiftCardConfig(store.getState());
}

export const useLoadGiftCardConfig = () => useLoadOnMount(readGiftCardConfig);

function createGiftCardConfig(attributes: Partial<GiftCardSettings>, key: string) {
  const body = {
    data: { attributes, type: 'gift-card-config-create-requests' },
    jsonapi: { version: '1.0' },
  };
  return withOutcome(giftCardsApi.createGiftCardsConfig({ body }, { headers: { 'Idempotency-Key': key } }), {
    done: __('Gift cards settings updated.'),
    failed: __('Could not update gift cards settings. Please try again later.'),
  });
}

export function useCreateGiftCardConfig() {
  // Saving again only overwrites what a request without an answer may have saved.
  const withKey = useIdempotencyKey<Partial<GiftCardSettings>>(() => false);
  return {
    createGiftCardConfig: (attributes: Partial<GiftCardSettings>) =>
      withKey(attributes, (key) => createGiftCardConfig(attributes, key)),
  };
}
