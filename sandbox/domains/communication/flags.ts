/*
 * Sets which communication features the sandbox switches on; only the receptionist's internal chat
 * is off.
 */
import type { Flags } from '#sandbox/flags/flagStates.ts';

export default {
  NOLVARA_COMMUNICATION_BALANCE_ENABLED: true,
  NOLVARA_AI_RECEPTIONIST: true,
  NOLVARA_AI_RECEPTIONIST_CHAT: true,
  NOLVARA_AI_RECEPTIONIST_WAITLISTS: true,
  NOLVARA_RECEPTIONIST_INTERNAL_CHAT: false,
} satisfies Flags;
