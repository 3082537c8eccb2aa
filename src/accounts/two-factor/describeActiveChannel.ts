/*
 * Finds the channel that the current code went to and the masked address to show for it.
 */
import type { CodeChannel } from '#src/accounts/wire.ts';

interface Channel {
  __typename: string;
  type: CodeChannel;
  redactedEmail?: string;
  redactedNumber?: string;
}

/**
 * The email wins if both are present; null means that there is neither.
 */
export const redactedValueOf = (channel: Channel | undefined) =>
  channel?.redactedEmail ?? channel?.redactedNumber ?? null;

export function describeActiveChannel(channels?: readonly Channel[] | null, type?: CodeChannel | null) {
  // An empty object lets callers destructure without a check. An unknown type instead gives no
  // channel, false flags and a null address.
  if (!channels || !type) return {};
  const activeChannel = channels.find((channel) => channel.type === type);
  const kind = activeChannel?.__typename;
  return {
    activeChannel,
    isActiveChannelEmail: kind === 'Auth_TwoFactorChannelInfoEmail',
    isActiveChannelSms: kind === 'Auth_TwoFactorChannelInfoSms',
    isActiveChannelWhatsapp: kind === 'Auth_TwoFactorChannelInfoWhatsapp',
    redactedValue: redactedValueOf(activeChannel),
  };
}
