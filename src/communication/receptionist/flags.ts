/** Which parts of the receptionist a business has. */
export const RECEPTIONIST_FLAGS = {
  RECEPTIONIST: 'NOLVARA_AI_RECEPTIONIST',
  /** It answers messages, too. */
  CHAT: 'NOLVARA_AI_RECEPTIONIST_CHAT',
  WAITLISTS: 'NOLVARA_AI_RECEPTIONIST_WAITLISTS',
  /** For those who build it. */
  INTERNAL_CHAT: 'NOLVARA_RECEPTIONIST_INTERNAL_CHAT',
} as const;
