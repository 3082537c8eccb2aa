/*
 * Shows an email inside the phone or window frame, with a header of fixed height above a body that
 * scrolls. The component passes its props on to `MessagePreviewDevice`; callers compose the
 * attached `Header` and `Content` as its children.
 */
import { getQaProps } from '#src/design-system/conventions/getHtmlProps.ts';
import { Text } from '#src/design-system/text/Text.tsx';
import { DIVIDING_LINE } from '#src/shared-ui/legacy-basics/legacyTokens.ts';
import { classOf } from '#src/shared-ui/legacy-layout/classTable.ts';
import { styledBox } from '#src/shared-ui/legacy-layout/styledBox.tsx';
import { __ } from '#src/shared-ui/texts.ts';
import {
  LOCK_SCREEN_PICTURE,
  MessagePreviewDevice,
  type MessagePreviewDeviceProps,
} from './MessagePreviewDevice.tsx';

/**
 * The values are also the prop names of `Header`, through `HeaderProps`, so changing one means
 * changing the destructuring there too.
 */
export const EMAIL_PREVIEW_FIELDS = {
  SUBJECT: 'emailPreviewSubject',
  PREVIEW_LINE: 'emailPreviewPreviewLine',
  SENDER_NAME: 'emailPreviewSenderName',
  REPLY_TO: 'emailPreviewReplyTo',
} as const;

type HeaderProps = Partial<
  Record<(typeof EMAIL_PREVIEW_FIELDS)[keyof typeof EMAIL_PREVIEW_FIELDS], string>
> & { qaType?: string };

const header = classOf({
  flex: 'none',
  padding: '[16px 20px]',
  borderBlockEnd: DIVIDING_LINE,
  overflowWrap: 'anywhere',
});
const FADED = { font: 'body-xs-regular', color: 'neutralFaded' } as const;

/**
 * The subject's line is rendered even without a text; the other three are left out when missing or
 * empty.
 */
const Header = ({
  emailPreviewSubject: subject,
  emailPreviewPreviewLine: previewLine,
  emailPreviewSenderName: sender,
  emailPreviewReplyTo: replyTo,
  qaType,
}: HeaderProps) => (
  <div className={header} {...getQaProps(qaType)}>
    <Text font="header-xs-semibold">{subject}</Text>
    {previewLine && <Text {...FADED}>{previewLine}</Text>}
    {sender && (
      <Text font="body-s-semibold" css={{ marginBlockStart: '150' }}>
        {sender}
      </Text>
    )}
    {replyTo && <Text {...FADED}>{__('Reply to: %{address}', { address: replyTo })}</Text>}
  </div>
);

export const EmailPreviewV3 = (props: MessagePreviewDeviceProps) => <MessagePreviewDevice {...props} />;

EmailPreviewV3.Header = Header;
// `minHeight: 0` lets this flex item become smaller than its text, so that it scrolls. Without it,
// a long email would grow past the phone's fixed height and be cut off by the frame.
EmailPreviewV3.Content = styledBox('Quorvel.EmailPreviewV3.Content', {
  flex: '1',
  minHeight: '0',
  overflowY: 'auto',
  scrollbarWidth: 'thin',
});
EmailPreviewV3.BackgroundImage = LOCK_SCREEN_PICTURE;
