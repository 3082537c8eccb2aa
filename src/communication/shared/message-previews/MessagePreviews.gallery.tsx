/*
 * Sample previews with fixed data, exported by name: the mail on its own, the text message and the
 * WhatsApp card side by side.
 */
import { WHATSAPP_CARD } from '#src/communication/wire.ts';
import { css } from '#src/design-system/foundations/css.ts';
import { LOCK_SCREEN_PICTURE } from '#src/shared-ui/message-preview/MessagePreviewDevice.tsx';
import { MessagePreviews } from './MessagePreviews.tsx';

const phones = css({ display: 'flex', flexWrap: 'wrap', gap: '300' });

/**
 * Styled inline, because the mail is shown in a frame with a document of its own, which the page's
 * styles don't reach.
 */
const LETTER =
  '<div style="padding:24px;font:16px system-ui"><h1>See you soon</h1><p>Until tomorrow.</p></div>';

/**
 * The card's body shows a placeholder and a sign together: `*{{name}}*` becomes `*Hannah*` and
 * then a bold "Hannah".
 */
export default {
  Email: () => (
    <MessagePreviews.Email
      htmlBody={LETTER}
      subject="See you soon"
      senderName="Fern & Fold"
      replyTo="hello@fernandfold.example"
    />
  ),
  'On a phone': () => (
    <div className={phones}>
      <MessagePreviews.Sms text="Hannah, we’ll see you on Thursday at 13:30. Fern & Fold" />
      <MessagePreviews.Whatsapp
        language="en"
        templateTypes={{
          card: {
            type: WHATSAPP_CARD,
            body: '*{{name}}*, see you soon.',
            footer: 'Fern & Fold',
            picture: LOCK_SCREEN_PICTURE,
            buttons: [{ type: 'URL', text: 'Book now', url: 'https://fernandfold.example' }],
          },
        }}
        variables={{ name: 'Hannah' }}
      />
    </div>
  ),
};
