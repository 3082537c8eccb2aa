/*
 * Draws a mail, a text message or a WhatsApp message inside a picture of the device that receives
 * it. The three components share no state and are exported together as `MessagePreviews`. The
 * mail's HTML goes into a frame of its own, the text message takes its clock from the store, and
 * the WhatsApp card is built by `renderWhatsappTemplate` and placed in the chat.
 */
import { useSelector } from 'react-redux';
import { __ } from '#src/communication/texts.ts';
import type { WhatsappContent } from '#src/communication/wire.ts';
import { formatDate, formatTime } from '#src/core/dates/formatDate.ts';
import { providerSelectors } from '#src/core/entities/providerSelectors.ts';
import { Skeleton } from '#src/design-system/feedback/Skeleton.tsx';
import { getTextDirection } from '#src/localisation/locale/localeCode.ts';
import { EmailPreviewV3 } from '#src/shared-ui/message-preview/EmailPreviewV3.tsx';
import { MessagePreviewDevice } from '#src/shared-ui/message-preview/MessagePreviewDevice.tsx';
import { TextMessageBubble } from '#src/shared-ui/message-preview/TextMessageBubble.tsx';
import { useIsMobile } from '#src/shared-ui/viewport/useIsMobile.ts';
import { PreviewIframe } from './PreviewIframe.tsx';
import { renderWhatsappTemplate, WhatsappChat } from './WhatsappChat.tsx';

/**
 * Everything is optional, so that a preview can stand there before its data does: without
 * `htmlBody` a skeleton takes the place of the mail.
 */
export interface EmailPreview {
  htmlBody?: string;
  subject?: string;
  senderName?: string;
  replyTo?: string;
  previewLine?: string;
}

/** A mail on a phone, or in a window where there is room for one. */
function Email({ htmlBody, subject, senderName, replyTo, previewLine }: EmailPreview) {
  const isPhone = useIsMobile();
  // One filled field is enough for the header. Empty strings count as missing, so four of them
  // leave it out.
  const hasHeader = [subject, senderName, replyTo, previewLine].some(Boolean);
  return (
    <EmailPreviewV3 phone={isPhone} qaType="email-preview">
      {hasHeader && (
        <EmailPreviewV3.Header
          emailPreviewSubject={subject}
          emailPreviewSenderName={senderName}
          emailPreviewReplyTo={replyTo}
          emailPreviewPreviewLine={previewLine}
        />
      )}
      <EmailPreviewV3.Content>
        {htmlBody ? (
          <PreviewIframe html={htmlBody} title={subject || __('Email')} qaType="email-preview-content" />
        ) : (
          <Skeleton width="100%" height={400} />
        )}
      </EmailPreviewV3.Content>
    </EmailPreviewV3>
  );
}

/** A text message that has just reached a locked phone. */
function Sms({ text }: { text: string }) {
  // The selector returns a function, hence the second call: it gives the moment that the lock
  // screen shows as its date and time.
  const moment = useSelector(providerSelectors.providerMoment)();
  // Without a provider in the store this is undefined, and `formatTime` gets no explicit format.
  const timeFormat = useSelector(providerSelectors.getProvider)?.timeFormat;
  const lockscreenDateTime = {
    date: formatDate(moment, { format: 'weekday-long-day' }),
    time: formatTime(moment, { timeFormat }),
  };
  return (
    <MessagePreviewDevice phone lockscreen lockscreenDateTime={lockscreenDateTime} qaType="sms-preview">
      <TextMessageBubble>{text}</TextMessageBubble>
    </MessagePreviewDevice>
  );
}

/** A message in WhatsApp. Of several templates the first is shown. */
function Whatsapp({ language, templateTypes, variables }: WhatsappContent) {
  // An empty `templateTypes` leaves `template` undefined, and the chat is shown without a message.
  // "First" is the order of the object's keys.
  const [template] = Object.values(templateTypes);
  return (
    <MessagePreviewDevice phone qaType="whatsapp-preview">
      <WhatsappChat dir={getTextDirection(language)}>
        {template && renderWhatsappTemplate(template, variables)}
      </WhatsappChat>
    </MessagePreviewDevice>
  );
}

/** What a client gets, in the device on which they get it. */
export const MessagePreviews = { Email, Sms, Whatsapp };
