/*
 * Loads and saves the gift card settings of a business. `useLoadGiftCardConfig` reports only
 * progress and failure; the settings themselves are read from the store through
 * `getGiftCardConfig`. Saving goes through a key for each attempt, and both directions tell the
 * user about failures in a toast.
 */
import { useEffect, useState } from 'react';
import { useIdempotencyKey } from '#src/core/graphql/useIdempotencyKey.ts';
import { toastService } from '#src/core/notices/toastService.ts';
import type { ApiClientError } from '#src/core/rest/apiClient.ts';
import { createOrmSelector } from '#src/core/store/ormSelectors.ts';
import { __ } from '#src/settings/shared/texts.ts';
import { giftCardsApi } from './giftCardsApi.ts';
import { GiftCardConfig } from './prepaidModels.ts';

export type GiftCardSettings = Omit<GiftCardConfig, 'id' | 'providerId' | 'validFrom'>;

export const getGiftCardConfig = createOrmSelector((session): GiftCardSettings | null => {
  // The last stored row counts as the current settings. Without one the result is `null`, which
  // also covers the time before loading ends.
  const config = session.last(GiftCardConfig);
  if (!config) return null;
  const { isActive, saleChannel, values, validityPeriod } = config;
  return { isActive, saleChannel, values, validityPeriod };
});

export function useLoadGiftCardConfig() {
  const [read, setRead] = useState({ loading: true, error: null as Error | null });
  useEffect(() => {
    // Once the component is gone, a late answer neither sets state nor shows a toast.
    let isWanted = true;
    function end(failure?: ApiClientError) {
      if (!isWanted) return;
      // A business that has never saved settings has none.
      const error = failure && failure.original?.status !== 404 ? new Error(failure.message) : null;
      if (error)
        toastService.addErrorToast(__('Could not load gift cards settings. Please try again later.'));
      setRead({ loading: false, error });
    }
    // Success is wrapped so that the response isn't passed to `end` as a failure; a rejection goes
    // in directly.
    giftCardsApi.readGiftCardsConfig().then(() => end(), end);
    return () => {
      isWanted = false;
    };
  }, []);
  return read;
}

async function createGiftCardConfig(attributes: Partial<GiftCardSettings>, key: string) {
  const body = {
    data: { attributes, type: 'gift-card-config-create-requests' },
    jsonapi: { version: '1.0' },
  };
  try {
    await giftCardsApi.createGiftCardsConfig({ body }, { headers: { 'Idempotency-Key': key } });
    toastService.addSuccessToast(__('Gift cards settings updated.'));
  } catch (error) {
    toastService.addErrorToast(__('Could not update gift cards settings. Please try again later.'));
    // Thrown again after the toast, so that the caller doesn't take the save for a success.
    throw error;
  }
}

export function useCreateGiftCardConfig() {
  // Other settings merely take the place of those whose answer was lost.
  const withKey = useIdempotencyKey<Partial<GiftCardSettings>>(() => false);
  return {
    createGiftCardConfig: (attributes: Partial<GiftCardSettings>) =>
      withKey(attributes, (key) => createGiftCardConfig(attributes, key)),
  };
}
