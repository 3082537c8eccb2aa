/*
 * Gives the booking channels their display names in the user's language.
 */
import { __ } from '#src/reports/texts.ts';
import type { SalesChannel } from '#src/reports/wire.ts';

/**
 * The names are functions so that each text is looked up when it is needed, not when the module
 * loads. The Record type demands an entry for each SalesChannel.
 */
const CHANNEL_NAMES: Record<SalesChannel, () => string> = {
  offline: () => __('Phone or front desk'),
  walk_in: () => __('Walk-In'),
  marketing: () => __('Marketing'),
  social: () => __('Social media'),
  book_now_link: () => __('Booking link'),
  quorvel_marketplace: () => __('Quorvel marketplace'),
  ai_receptionist: () => 'DI Vezavoriz',
  online_store: () => __('Online store'),
};

/** A channel that we don't know yet keeps the service's name. */
export const channelName = (channel: string) =>
  new Map<string, () => string>(Object.entries(CHANNEL_NAMES)).get(channel)?.() ?? channel;
