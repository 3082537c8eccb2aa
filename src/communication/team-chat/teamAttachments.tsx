/*
 * Turns a team message's attachments into the file shape of the shared conversation components,
 * then shows images together and the rest as cards below them.
 */
import { MessageFile, MessagePictures } from '#src/communication/conversations/attachments.tsx';
import { isImage } from '#src/communication/data/fileRules.ts';
import type { TeamAttachment } from '#src/communication/team-chat-data/TeamChatClient.ts';
import { __ } from '#src/communication/texts.ts';

/**
 * An empty title also falls back to the translated name, and a missing address becomes an empty
 * string.
 */
const toFile = ({ id, title, file_size, asset_url, mime_type, width, height }: TeamAttachment) => ({
  id,
  name: title || __('Untitled file'),
  type: mime_type,
  size: file_size,
  url: asset_url || '',
  width,
  height,
});

/**
 * For a link, the card also shows its address without the leading http or https.
 */
export const FileAttachmentCard = ({ attachment }: { attachment: TeamAttachment }) => (
  <MessageFile
    file={toFile(attachment)}
    about={attachment.type === 'link' ? attachment.asset_url.replace(/^https?:\/\//, '') : undefined}
  />
);

/** The pictures of a message together, and each other file in a card. */
export function TeamAttachments({ attachments }: { attachments: readonly TeamAttachment[] }) {
  // Goes by the mime type alone, and decides both lists, so each attachment appears exactly once.
  const isPicture = ({ mime_type }: TeamAttachment) => isImage({ type: mime_type });
  const pictures = attachments.filter(isPicture);
  return (
    <>
      {pictures.length > 0 && <MessagePictures images={pictures.map(toFile)} />}
      {attachments.map(
        (attachment) =>
          !isPicture(attachment) && <FileAttachmentCard key={attachment.id} attachment={attachment} />,
      )}
    </>
  );
}
