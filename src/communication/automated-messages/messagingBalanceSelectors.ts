import { ProviderAvailableChannels } from '#src/core/entities/businessRecords.ts';
import { Provider } from '#src/core/entities/Provider.ts';
import { wrapSelectors } from '#src/core/store/ormSelectors.ts';
import { QUORVEL_SETTING } from '#src/payment-processing/wire.ts';

export const messagingBalanceSelectors = wrapSelectors({
  /** Whether the business pays for messages: it can be charged, and it has a channel that costs. */
  isAbleToCheckBalance(session) {
    const provider = session.first(Provider);
    const channels = session.first(ProviderAvailableChannels);
    const canPay =
      provider?.canQuorvelChargePartners || provider?.quorvelSetting === QUORVEL_SETTING.PAYMENTS_ENABLED;
    return Boolean(canPay && (channels?.sms || channels?.whatsapp));
  },
});
