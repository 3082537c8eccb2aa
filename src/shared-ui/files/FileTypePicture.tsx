import { AttachmentIcon } from '#src/design-icons/AttachmentIcon.tsx';
import { FileIcon } from '#src/design-icons/FileIcon.tsx';
import type { DesignIconComponent } from '#src/design-system/icon/Icon.tsx';
import type { ThemedIllustration } from '#src/design-system/illustrations/themedIllustration.ts';
import { Image } from '#src/design-system/image/Image.tsx';
import { LegacyIcon } from '#src/shared-ui/legacy-basics/LegacyIcon.tsx';
import { entryFor } from '#src/shared-ui/legacy-layout/classTable.ts';
import { __ } from '#src/shared-ui/texts.ts';

/** A sheet with a folded corner, and a sign on it. */
function sheet(color: string, sign: string): ThemedIllustration {
  const drawing = `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 24 24"><path d="M6 1h8l7 7v12a3 3 0 0 1-3 3H6a3 3 0 0 1-3-3V4a3 3 0 0 1 3-3z" fill="${color}"/><path d="M14 1l7 7h-5a2 2 0 0 1-2-2z" fill="#fff" opacity=".45"/><path d="${sign}" fill="none" stroke="#fff" stroke-width="1.4" stroke-linecap="round" stroke-linejoin="round"/></svg>`;
  return { light: `data:image/svg+xml,${encodeURIComponent(drawing)}` };
}

const SPREADSHEET = sheet('#0a7a43', 'M7 11.5h10v8H7zM7 15.5h10M12 11.5v8');
const FILE_TYPE_ILLUSTRATIONS = {
  pdf: sheet('#d4163a', 'M7 12h10M7 15.5h10M7 19h6'),
  csv: sheet('#0b62c4', 'M7 12h3m4 0h3M7 15.5h3m4 0h3M7 19h3m4 0h3'),
  xls: SPREADSHEET,
  xlsx: SPREADSHEET,
};

export interface FileLook {
  /** The extension in lower case. */
  fileType?: string;
  IconComponent?: DesignIconComponent;
  /** An older icon's name. */
  icon?: string;
}

export function FileTypePicture({ fileType, IconComponent, icon }: FileLook) {
  const illustration = entryFor(FILE_TYPE_ILLUSTRATIONS, fileType);
  if (fileType && illustration) {
    const alt = __('%{fileExtension} file', { fileExtension: fileType.toUpperCase() });
    return <Image src={illustration} alt={alt} ratio="1x1" borderRadius="none" css={{ height: '300' }} />;
  }
  if (fileType) return <FileIcon size="l" />;
  if (IconComponent) return <IconComponent size="m" />;
  return icon ? <LegacyIcon name={icon} size="24" qaType="file-item-icon" /> : <AttachmentIcon size="m" />;
}
