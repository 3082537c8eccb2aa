/** The maximum length of the message to a business that somebody asks to join. */
export const REQUEST_TO_JOIN_MESSAGE_LENGTH = 100;

/** The possible answers of a business. */
export const REQUEST_TO_JOIN_STATUS = {
  ACCEPTED: 'ACCEPTED',
  /** The business has accepted; the invitation is pending. */
  INVITED: 'INVITED',
  DECLINED: 'DECLINED',
  CANCELLED: 'CANCELLED',
} as const;
