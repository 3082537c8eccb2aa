import { useEffect, useState } from 'react';
import { toastService } from '#src/core/notices/toastService.ts';
import type { ApiClientError } from '#src/core/rest/apiClient.ts';
import { createOrmSelector } from '#src/core/store/ormSelectors.ts';
import { giftCardsApi } from './giftCardsApi.ts';
import { GiftCardConfig } from './prepaidModels.ts';
import { __ } from './voucherTexts.ts';

type Settings = Omit<GiftCardConfig, 'id' | 'providerId' | 'validFrom'>;

export const getGiftCardConfig = createOrmSelector((session): Settings | null => {
  const config = session.last(GiftCardConfig);
  if (!config) return null;
  const { isActive, saleChannel, values, validityPeriod } = config;
  return { isActive, saleChannel, values, validityPeriod };
});

export function useLoadGiftCardConfig() {
  const [read, setRead] = useState({ loading: true, error: null as Error | null });
  useEffect(() => {
    let isWanted = true;
    function end(failure?: ApiClientError) {
      if (!isWanted) return;
      // A business that has never saved settings has none.
      const error = failure && failure.original?.status !== 404 ? new Error(failure.message) : null;
      if (error)
        toastService.addErrorToast(__('Could not load gift cards settings. Please try again later.'));
      setRead({ loading: false, error });
    }
    giftCardsApi.readGiftCardsConfig().then(() => end(), end);
    return () => {
      isWanted = false;
    };
  }, []);
  return read;
}

async function createGiftCardConfig(attributes: Partial<Settings>) {
  const body = {
    data: { attributes, type: 'gift-card-config-create-requests' },
    jsonapi: { version: '1.0' },
  };
  try {
    await giftCardsApi.createGiftCardsConfig({ body });
    toastService.addSuccessToast(__('Gift cards settings updated.'));
  } catch (error) {
    toastService.addErrorToast(__('Could not update gift cards settings. Please try again later.'));
    throw error;
  }
}

export const useCreateGiftCardConfig = () => ({ createGiftCardConfig });
