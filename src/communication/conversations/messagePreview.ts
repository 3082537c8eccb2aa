import { type ConnectMessage, isChatBubble, isFromSalon } from '#src/communication/data/ConnectMessage.ts';
import { isImage } from '#src/communication/data/fileRules.ts';
import { __, n__ } from '#src/communication/texts.ts';
import { MESSAGE_BODY_TYPE, SENDER_TYPE } from '#src/communication/wire.ts';
import { receptionistName } from './senderName.ts';

function contentOf({ body, attachments, isUnsafe }: ConnectMessage) {
  if (isUnsafe) return __('This message may be unsafe');
  if (body.text) return body.text;
  const count = attachments.length;
  return attachments.every(isImage)
    ? n__('%{count} picture', '%{count} pictures', count)
    : n__('%{count} file', '%{count} files', count);
}

/** A message in one line, for the list of conversations. */
export function previewOf(message: ConnectMessage) {
  const { type, text } = message.body;
  if (type === MESSAGE_BODY_TYPE.ESCALATION) return __('Conversation escalated');
  if (type === MESSAGE_BODY_TYPE.APPOINTMENT) return text || __('Appointment');
  if (type === MESSAGE_BODY_TYPE.SYSTEM) return text;
  return isChatBubble(message) ? contentOf(message) : text || receptionistName();
}

/** Who wrote it, unless it was the client. It is kept apart because the two texts may run in different directions. */
export function previewSenderOf(message: ConnectMessage) {
  if (!isChatBubble(message) || !isFromSalon(message)) return undefined;
  return message.senderType === SENDER_TYPE.TEAM ? __('You:') : `${receptionistName()}:`;
}
