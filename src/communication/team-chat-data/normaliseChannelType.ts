/*
 * Narrows a plain string to a known channel type by exact match, or to 'unknown'.
 */
import { TEAM_CHANNEL_TYPE, type TeamChannelType } from '#src/communication/wire.ts';

const KNOWN: readonly string[] = Object.values(TEAM_CHANNEL_TYPE);

export const normaliseChannelType = (type: string): TeamChannelType | 'unknown' =>
  KNOWN.includes(type) ? (type as TeamChannelType) : 'unknown';
