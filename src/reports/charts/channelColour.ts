import { CHART_COLORS } from './chartColors.ts';

/** The ways in which visits are booked; several words stand for one. */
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

/** None for a channel that has come since. */
export const channelColour = (channel: string) => BOOKING_CHANNEL_COLOURS.get(channel);
