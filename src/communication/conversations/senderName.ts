import { __ } from '#src/communication/texts.ts';
import { SENDER_TYPE } from '#src/communication/wire.ts';

/** Between the parts of one line. */
export const CONNECT_SEPARATOR = '\u2002•\u2002';

export const receptionistName = () => __('DI Vezavoriz');

/** The name above a message. */
export function getSenderDisplayName({ senderType, senderName }: { senderType: string; senderName: string }) {
  if (senderType !== SENDER_TYPE.RECEPTIONIST) return senderName;
  return senderName ? senderName + CONNECT_SEPARATOR + receptionistName() : receptionistName();
}
