import { CHART_COLORS } from './chartColors.ts';

/** The channels through which visits are booked. Some have several names. */
const BOOKING_CHANNEL_COLOURS = new Map<string, string>([
  ['walk_in', CHART_COLORS.WALK_IN],
  ['offline', CHART_COLORS.WALK_IN],
  ['marketing', CHART_COLORS.MARKETING],
  ['social', CHART_COLORS.SOCIAL],
  ['ai_receptionist', CHART_COLORS.SOCIAL],
  ['book_now_link', CHART_COLORS.BOOK_NOW],
  ['book_now', CHART_COLORS.BOOK_NOW],
  ['social_links', CHART_COLORS.BOOK_NOW],
  ['quorvel_marketplace', CHART_COLORS.QUORVEL_MARKETPLACE],
  ['marketplace_quorvel', CHART_COLORS.QUORVEL_MARKETPLACE],
  ['marketplace', CHART_COLORS.QUORVEL_MARKETPLACE],
]);

/** Undefined for a channel that we don't know yet. */
export const channelColour = (channel: string) => BOOKING_CHANNEL_COLOURS.get(channel);
