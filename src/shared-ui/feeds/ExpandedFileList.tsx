/*
 * Splits the attachments of a feed entry into pictures and other files and lays them out in two
 * blocks. Pictures become square thumbnails that run their own `onAction`, and the remaining ones
 * are gathered behind a counter tile. Other files are drawn by `FileItem`. A block without entries
 * is left out entirely.
 */
import { Image } from '#src/design-system/image/Image.tsx';
import { VisuallyHidden } from '#src/design-system/text/VisuallyHidden.tsx';
import { Thumbnail } from '#src/design-system/thumbnail/Thumbnail.tsx';
import { FileItem, type FileItemProps } from '#src/shared-ui/files/FileItem.tsx';
import { LegacyText } from '#src/shared-ui/legacy-basics/LegacyText.tsx';
import { Item } from '#src/shared-ui/legacy-item/Item.tsx';
import { __ } from '#src/shared-ui/texts.ts';

interface FeedAttachment extends FileItemProps {
  url: string;
}

/**
 * Shared by the pictures and the counter, so that the tiles in the row have the same shape and
 * size.
 */
const THUMBNAIL = { shape: 'squareHard', size: '2xl', noBorder: true } as const;

/** An entry's pictures in a row, then its other files. Of more than three pictures, it shows two and a counter. */
export function ExpandedFileList({
  fileList,
  smallerFootprint,
}: {
  fileList: readonly FeedAttachment[];
  /**
   * Forces the compact variant on the files below; without it each file keeps its own `variant`.
   * The thumbnails don't change.
   */
  smallerFootprint?: boolean;
}) {
  // Both filters keep the order of `fileList`, so the first pictures attached are the ones that
  // stay visible.
  const images = fileList.filter(({ isImage }) => isImage);
  const files = fileList.filter(({ isImage }) => !isImage);
  // Three pictures all fit, because a counter would take the place of the third. Four give two
  // thumbnails and "+2", so the counter never stands for a single picture.
  const shown = images.length > 3 ? images.slice(0, 2) : images;
  // The number shown is also the index of the next picture. With five pictures this is
  // `images[2]`, and pressing the counter runs that picture's action; with three, `images[3]` is
  // undefined and no counter appears.
  const firstHidden = images[shown.length];
  return (
    <Item.Content space="8">
      {images.length > 0 && (
        <Item.ContentRow space="12">
          {shown.map(({ url, onAction }, index) => (
            <Thumbnail
              key={index}
              {...THUMBNAIL}
              label={__('View image')}
              qaType={`feed-item-image-${url}`}
              onAction={() => void onAction?.()}
            >
              <Image
                src={url}
                alt={__('image')}
                width="full"
                ratio="1x1"
                fit="cover"
                borderRadius="s"
                loading="eager"
              />
            </Thumbnail>
          ))}
          {firstHidden && (
            <Thumbnail {...THUMBNAIL} variant="neutral" onAction={() => void firstHidden.onAction?.()}>
              <VisuallyHidden>{__('View all images')}</VisuallyHidden>
              <LegacyText
                aria-hidden
                as="span"
                dir="ltr"
                type="typeface-title-17"
                weight="medium"
                color="black"
              >
                +{images.length - shown.length}
              </LegacyText>
            </Thumbnail>
          )}
        </Item.ContentRow>
      )}
      {files.length > 0 && (
        <Item.Content space="8">
          {files.map((file, index) => (
            <FileItem key={index} {...file} variant={smallerFootprint ? 'compact' : file.variant} />
          ))}
        </Item.Content>
      )}
    </Item.Content>
  );
}
