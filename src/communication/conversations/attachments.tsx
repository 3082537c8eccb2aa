/*
 * Draws what is attached to a message: pictures as a grid of tiles, other files as cards that link
 * to the file. The grid's layout follows from the number and orientation of the pictures. A click
 * on a tile stores its index, and that alone mounts the full-size view, whose code is loaded on
 * demand. Closing the view or failing to load it clears the index again.
 */
import { useState } from 'react';
import type { ConnectAttachment } from '#src/communication/data/ConnectMessage.ts';
import { __ } from '#src/communication/texts.ts';
import { AsideBoundary } from '#src/core/registry/AsideBoundary.tsx';
import { loadableWithRetry } from '#src/core/registry/loadableWithRetry.tsx';
import { formatByteSize } from '#src/core/values/formatByteSize.ts';
import { css, recipe } from '#src/design-system/foundations/css.ts';
import { BaseAnchor } from '#src/design-system/links/BaseAnchor.tsx';
import { CUT_LINE } from '#src/design-system/text/cutLine.ts';
import { FileTypePicture } from '#src/shared-ui/files/FileTypePicture.tsx';
import { fileTypeOf } from '#src/shared-ui/files/validateFile.ts';
import { getImageGalleryLayout, getImageOrientation } from './imageGallery.ts';

/**
 * The component is a named export, so it is handed on as the default of a small module object.
 */
const GalleryFullscreen = loadableWithRetry(async () => ({
  default: (await import('#src/design-system/gallery-fullscreen/GalleryFullscreen.tsx')).GalleryFullscreen,
}));

/**
 * The most tiles in one grid; the last of them stands for the pictures beyond it.
 */
const SHOWN = 4;

/**
 * The hidden overflow rounds the outer corners but would also cut off an outline drawn outside a
 * tile. The images are positioned absolutely and give their tile no height, so each layout needs
 * an aspect ratio, on the grid or on the buttons; for a single picture it comes from the inline
 * style.
 */
const gallery = recipe({
  base: {
    display: 'grid',
    gap: '25',
    width: '[320px]',
    maxWidth: 'fullWidth',
    borderRadius: 'l',
    overflow: 'hidden',
    // The focus ring is drawn inside the picture.
    '& button': {
      position: 'relative',
      display: 'block',
      minWidth: '0',
      minHeight: '0',
      background: 'background.neutralFaded',
    },
    '& button:focus-visible': { outline: '2px solid var(--color-border-accent)', outlineOffset: '-2px' },
    '& img': {
      position: 'absolute',
      inset: '0',
      width: 'fullWidth',
      height: 'fullHeight',
      objectFit: 'cover',
    },
  },
  variants: {
    layout: {
      single: { width: '[280px]', maxWidth: 'fullWidth' },
      rowPortrait2: { gridTemplateColumns: '1fr 1fr', '& button': { aspectRatio: '[3 / 4]' } },
      stackLandscape2: { '& button': { aspectRatio: '[16 / 9]' } },
      featuredPortrait3: {
        gridTemplateColumns: '2fr 1fr',
        gridTemplateRows: '1fr 1fr',
        aspectRatio: '[4 / 3]',
        '& button:first-child': { gridRow: 'span 2' },
      },
      featuredLandscape3: {
        gridTemplateColumns: '1fr 1fr',
        gridTemplateRows: '2fr 1fr',
        aspectRatio: '[4 / 3]',
        '& button:first-child': { gridColumn: 'span 2' },
      },
      gallery: { gridTemplateColumns: '1fr 1fr', '& button': { aspectRatio: '[1]' } },
    },
  },
});
/**
 * Covers the whole tile, which is its positioned parent.
 */
const more = css({
  position: 'absolute',
  inset: '0',
  display: 'grid',
  placeItems: 'center',
  background: 'background.overlayOnImage',
  color: 'foreground.onLoud',
  textStyle: 'header.s.semibold',
});

/** The pictures of one message. Any of them opens all in full size. */
export function MessagePictures({ images }: { images: readonly ConnectAttachment[] }) {
  // Undefined means closed. Zero is the first picture, so the check below compares with undefined
  // and not for truthiness.
  const [openIndex, setOpenIndex] = useState<number>();
  const layout = getImageGalleryLayout(getImageOrientation(images), images.length);
  // Seven pictures give 3, and the fourth tile reads "+3". Four give 0 and fewer give a negative
  // number; neither shows a count.
  const hiddenCount = images.length - SHOWN;
  // The default covers an empty list, where there is no first picture to take the size from.
  const [{ width, height } = { width: null, height: null }] = images;
  // The known size reserves the room before the picture has loaded, so the messages below don't
  // jump. A picture of 400 by 250 gives "400 / 250"; without a size it is "4 / 3". The height
  // limit keeps tall pictures from filling the view, and they are cropped to fit.
  const ratio =
    layout === 'single' ? { aspectRatio: `${width || 4} / ${height || 3}`, maxHeight: 360 } : undefined;
  // The tiles are cut from the start of the list, so a tile's index is also its index among all
  // the pictures, which the full-size view receives in full. The count is hidden from screen
  // readers, as the button already has its own label.
  return (
    <div className={gallery({ layout })} data-layout={layout}>
      {images.slice(0, SHOWN).map(({ id, url, name }, index) => (
        <button
          key={id}
          type="button"
          style={ratio}
          aria-label={__('Open picture %{name}', { name })}
          onClick={() => setOpenIndex(index)}
        >
          <img src={url} alt="" loading="lazy" />
          {index === SHOWN - 1 && hiddenCount > 0 && (
            <span aria-hidden className={more}>
              +{hiddenCount}
            </span>
          )}
        </button>
      ))}
      {openIndex !== undefined && (
        <AsideBoundary onFailure={() => setOpenIndex(undefined)}>
          {' '}
          <GalleryFullscreen
            isOpen
            initialImageIndex={openIndex}
            images={images.map(({ url, name }) => ({ src: url, alt: name }))}
            onClose={() => setOpenIndex(undefined)}
          />
        </AsideBoundary>
      )}
    </div>
  );
}

const file = css({
  display: 'flex',
  alignItems: 'center',
  gap: '100',
  width: '[280px]',
  maxWidth: 'fullWidth',
  paddingBlock: '100',
  paddingInline: '150',
  border: '1px solid var(--color-border-neutral-faded)',
  borderRadius: 'l',
  background: 'background.base',
  _hover: { background: 'background.baseHover' },
});
/**
 * With no minimum width the words can shrink beside the icon, so a long file name is cut instead
 * of widening the card.
 */
const fileWords = css({
  flex: '1 1 0',
  minWidth: '0',
  display: 'grid',
  justifyItems: 'start',
  '& > *': { maxWidth: 'fullWidth', ...CUT_LINE },
});
const fileName = css({ textStyle: 'body.s.medium' });
const fileSize = css({ textStyle: 'body.xs.regular', color: 'foreground.neutralFaded' });

interface MessageFileProps {
  file: ConnectAttachment;
  /** Shown instead of the size. */
  about?: string;
}

/**
 * The name and the line below it are isolated in their text direction, so a right-to-left file
 * name doesn't reorder what stands around it.
 */
export const MessageFile = ({ file: { name, size, url }, about }: MessageFileProps) => (
  <BaseAnchor isExternal linkTo={url} className={file}>
    <FileTypePicture fileType={fileTypeOf(name)} />
    <span className={fileWords}>
      <bdi className={fileName}>{name}</bdi>
      <bdi className={fileSize}>{about ?? formatByteSize(size)}</bdi>
    </span>
  </BaseAnchor>
);
