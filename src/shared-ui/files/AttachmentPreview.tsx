/*
 * Shows attachments before they are sent, either as a thumbnail or as a named file with a type
 * picture. `AttachmentPreviewItem` chooses between the two from `isImage`, and `AttachmentPreview`
 * arranges the results. Both kinds share the same rules for loading and removal: a remove button
 * appears only when nothing is loading and the caller passed `onRemove`.
 */
import type { ReactNode } from 'react';
import { type CommonProps, getQaId } from '#src/design-system/conventions/getHtmlProps.ts';
import { CloseButton } from '#src/design-system/file-uploader/FileUploaderActionButton.tsx';
import { FileUploaderImage } from '#src/design-system/file-uploader/FileUploaderImage.tsx';
import { FileUploaderItem } from '#src/design-system/file-uploader/FileUploaderItem.tsx';
import { cx } from '#src/design-system/foundations/css.ts';
import { classOf, classTable } from '#src/shared-ui/legacy-layout/classTable.ts';
import { Core } from '#src/shared-ui/legacy-layout/Core.tsx';
import { ProgressDots } from '#src/shared-ui/loading/ProgressDots.tsx';
import { __ } from '#src/shared-ui/texts.ts';
import { truncateMiddle } from '#src/shared-ui/texts/textEditing.ts';
import { useIsCompactViewport } from '#src/shared-ui/viewport/useIsMobile.ts';
import { type FileLook, FileTypePicture } from './FileTypePicture.tsx';
import { fileTypeOf } from './validateFile.ts';

type Marks = Pick<CommonProps, 'className' | 'qaType'>;

// The padding leaves room for the remove buttons, which a scrolling box would cut off.
const strip = classOf({ overflowX: 'auto', scrollbarWidth: 'none', '& > *': { flexShrink: 0 } });

/** The files that are about to be sent. */
export function AttachmentPreview({ className, ...rest }: Marks & { children?: ReactNode }) {
  // On a compact viewport the files stay in one row that scrolls sideways; otherwise they wrap
  // onto further rows.
  const isStrip = useIsCompactViewport();
  // The children travel within `rest`. `className` follows the spread so that the strip's class
  // and the caller's are joined.
  return (
    <Core
      flex="row"
      alignItems="center"
      space="16"
      padding="8-8-0-0"
      wrap={isStrip ? 'nowrap' : 'wrap'}
      {...rest}
      className={cx(isStrip && strip, className)}
    />
  );
}

const RemoveButton = ({
  tooltipTitle = __('Remove'),
  ...rest
}: Marks & { tooltipTitle?: string; onAction?: () => unknown }) => (
  <CloseButton tooltip={tooltipTitle} {...rest} />
);

/**
 * Offers the button by itself, for previews that are laid out elsewhere.
 */
export const FilePreview = { RemoveButton };

interface PreviewProps {
  /**
   * Without it the preview has no remove button.
   */
  onRemove?: () => unknown;
  /** Also names the remove button. */
  tooltipTitle?: string;
  /**
   * Hides the remove button for as long as it is set, so a file can't be taken away halfway
   * through loading.
   */
  loading?: boolean;
  qaType?: string;
}

/**
 * Gives a falsy value when there is nothing to offer, which leaves the action slot empty.
 */
const removeButtonOf = ({ loading, onRemove, tooltipTitle, qaType }: PreviewProps) =>
  !loading &&
  onRemove && (
    <RemoveButton
      tooltipTitle={tooltipTitle}
      onAction={onRemove}
      qaType={getQaId(`close-${qaType}`, qaType)}
    />
  );

/**
 * The selector reaches the element and its direct `div` children, since both may have rounded
 * corners of their own; the doubled `&&` makes this radius win.
 */
const shapes = classTable({ square2: { '&&, && > div': { borderRadius: 'xs' } } });
/**
 * Fades just the picture, so the progress dots on top keep their full strength.
 */
const dimmed = classOf({ '& img': { opacity: 'disabled' } });

/**
 * The progress dots and the remove button share one slot: while loading, the dots take it, and the
 * button follows afterwards.
 */
const PreviewImage = ({
  preview,
  shape = 'square2',
  ...rest
}: PreviewProps & { preview: string; shape?: string }) => (
  <FileUploaderImage
    src={preview}
    alt={__('Attached image')}
    qaType={rest.qaType}
    className={cx(shapes[shape], rest.loading && dimmed)}
    actionPosition="edge"
    actionSlot={rest.loading ? <ProgressDots size="large" dark /> : removeButtonOf(rest)}
  />
);

/**
 * `fileType` is left out because it is worked out from `illustrationName`, the icons and the
 * file's name.
 */
type PreviewFileProps = PreviewProps &
  Omit<FileLook, 'fileType'> & {
    /** A file type, such as "pdf"; by default taken from the name, unless there is an icon. */
    illustrationName?: string;
  };

function PreviewFile({
  fileName,
  icon,
  IconComponent,
  illustrationName,
  ...rest
}: PreviewFileProps & { fileName: string }) {
  // An explicit `illustrationName` wins even over an icon. Otherwise an icon leaves the type
  // undefined, and only without one is the name examined. It is the full name, as the shortened
  // one is just for display.
  const fileType = illustrationName ?? (icon || IconComponent ? undefined : fileTypeOf(fileName));
  return (
    <FileUploaderItem
      fileName={truncateMiddle(fileName)}
      isLoading={rest.loading}
      qaType={rest.qaType}
      css={{ minWidth: '[160px]' }}
      actionSlot={removeButtonOf(rest)}
      prefix={
        <Core flex="row" alignItems="center" justifyContent="center" css={{ height: 'fullHeight' }}>
          <FileTypePicture fileType={fileType} icon={icon} IconComponent={IconComponent} />
        </Core>
      }
    />
  );
}

AttachmentPreview.Image = PreviewImage;
AttachmentPreview.File = PreviewFile;

/**
 * `isImage` settles how `payload` is read, so the two must be set together.
 */
export interface AttachmentPreviewData {
  isImage: boolean;
  /** The address of a picture, or the name of any other file. */
  payload: string;
}

/**
 * The icon props are taken out of `rest` because only a file uses them. What remains, such as
 * `loading`, `onRemove` and `qaType`, goes to either kind.
 */
export const AttachmentPreviewItem = ({
  attachment,
  icon,
  IconComponent,
  illustrationName,
  ...rest
}: PreviewFileProps & { attachment: AttachmentPreviewData }) =>
  attachment.isImage ? (
    <PreviewImage preview={attachment.payload} shape="square8" {...rest} />
  ) : (
    <PreviewFile
      fileName={attachment.payload}
      icon={icon}
      IconComponent={IconComponent}
      illustrationName={illustrationName}
      {...rest}
    />
  );
