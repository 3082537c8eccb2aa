/*
 * Picks one picture for a file, trying the sources in a fixed order: the illustration for its
 * extension, a general file icon, the given icon component, the older icon by name, and at last a
 * paper clip.
 */
import { AttachmentIcon } from '#src/design-icons/AttachmentIcon.tsx';
import { FileIcon } from '#src/design-icons/FileIcon.tsx';
import type { DesignIconComponent } from '#src/design-system/icon/Icon.tsx';
import { FILE_TYPE_ILLUSTRATIONS } from '#src/design-system/illustrations/illustrations.ts';
import { Image } from '#src/design-system/image/Image.tsx';
import { LegacyIcon } from '#src/shared-ui/legacy-basics/LegacyIcon.tsx';
import { entryFor } from '#src/shared-ui/legacy-layout/classTable.ts';
import { __ } from '#src/shared-ui/texts.ts';

export interface FileLook {
  /** The extension in lower case. */
  fileType?: string;
  IconComponent?: DesignIconComponent;
  /** An older icon's name. */
  icon?: string;
}

export function FileTypePicture({ fileType, IconComponent, icon }: FileLook) {
  const illustration = entryFor(FILE_TYPE_ILLUSTRATIONS, fileType);
  // Only the illustration carries a text, built from the extension: 'pdf' is announced as "PDF
  // file".
  if (fileType && illustration) {
    const alt = __('%{fileExtension} file', { fileExtension: fileType.toUpperCase() });
    return <Image src={illustration} alt={alt} ratio="1x1" borderRadius="none" css={{ height: '300' }} />;
  }
  // Any other non-empty extension ends here, so `IconComponent` and `icon` count only when
  // `fileType` is missing or empty.
  if (fileType) return <FileIcon size="l" />;
  if (IconComponent) return <IconComponent size="m" />;
  return icon ? <LegacyIcon name={icon} size="24" qaType="file-item-icon" /> : <AttachmentIcon size="m" />;
}
