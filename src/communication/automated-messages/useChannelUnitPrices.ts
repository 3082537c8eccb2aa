import { useGatewayQuery } from '#src/core/graphql/gatewayHooks.ts';
import { usePriceFormatter } from '#src/design-system/conventions/PriceFormatterContext.ts';
import type { WhatsappChannelPricing } from '#src/communication/wire.ts';
import { automatedNotifications_messageAccountingAccount as AccountQuery } from './messageAccount.graphql.ts';

/** What one message costs over each channel; nothing while that isn't known. */
export function useChannelUnitPrices(whatsappChannelPricing: WhatsappChannelPricing) {
  const [{ data, fetching }] = useGatewayQuery({ query: AccountQuery, variables: {} });
  const priceOf = (variant: string) =>
    data?.messageAccountingAccount.messageTypes.find((type) => type.variant === variant)?.unitPrice ?? null;
  return { sms: priceOf('SMS'), whatsapp: priceOf(`WHATSAPP_${whatsappChannelPricing}`), fetching };
}

/** With all its decimals: at least those of its currency, and no more than 4. */
export function useFormatTextPrice() {
  const { formatPrice, places } = usePriceFormatter();
  return (unitPrice: string) => {
    const digits = /\.(\d+?)0*$/.exec(unitPrice)?.[1]?.length ?? 0;
    return formatPrice({ price: unitPrice, minimumFractionDigits: Math.min(Math.max(digits, places), 4) });
  };
}
