import { FILE_NAME_PATTERNS, fileTypeOf } from './validateFile.ts';

interface StoredAttachment {
  id: string | number;
  fileName: string;
  /** By default decided by the name. */
  isImage?: boolean;
  url?: string | null;
  /** A smaller version of the picture, if there is one. */
  previewUrl?: string | null;
}

/** Converts a stored file for `AttachmentPreviewItem` and a feed's list of files. The options override its values. */
export function toAttachmentPreviewItem<Attachment extends StoredAttachment, Options extends object = object>(
  attachment: Attachment,
  ownerId: string,
  onRemove?: (attachment: Attachment) => unknown,
  options?: Options,
) {
  const { id, fileName, previewUrl } = attachment;
  const isImage = attachment.isImage ?? FILE_NAME_PATTERNS.images.test(fileName);
  const url = attachment.url ?? previewUrl ?? '';
  return {
    key: `${ownerId}-${id}`,
    isImage,
    url,
    payload: isImage ? (previewUrl ?? url) : fileName,
    title: fileName,
    fileType: fileTypeOf(fileName),
    onRemove: onRemove && (() => onRemove(attachment)),
    ...(options as Options),
  };
}
