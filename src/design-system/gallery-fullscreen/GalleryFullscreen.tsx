/*
 * Opens a modal over the whole screen and shows a header and pictures in it. GalleryFullscreen
 * fills in the defaults and passes the modal's props on; GalleryContent holds the index of the
 * current picture and shares it through GalleryContext, so that the header's indicator follows the
 * pictures.
 */
import { useId, useMemo, useState } from 'react';
import { css } from '#src/design-system/foundations/css.ts';
import { ModalRoot, type ModalRootProps } from '#src/design-system/modal/ModalRoot.tsx';
import { VisuallyHidden } from '#src/design-system/text/VisuallyHidden.tsx';
import { __ } from '#src/design-system/texts.ts';
import { GalleryContext, type GallerySize, type GalleryVariant } from './GalleryContext.ts';
import { GalleryHeader } from './GalleryHeader.tsx';
import { type GalleryImage, GalleryImages } from './GalleryImages.tsx';

/**
 * Computed once when the module loads. The dvh unit follows the visible height when a mobile
 * browser shows or hides its bars, and the padding keeps the header clear of a notch.
 */
const ground = css({
  display: 'flex',
  flexDirection: 'column',
  height: '[100dvh]',
  paddingTop: '[var(--env-safe-area-inset-top)]',
  background: '[{colors.static.black}]',
  outline: 'none',
});

interface GalleryOptions {
  title?: string;
  images: readonly GalleryImage[];
  /** The picture to show first. */
  initialImageIndex?: number;
  size?: GallerySize;
  variant?: GalleryVariant;
}

/**
 * The gallery's own options replace modal props of the same name, and children are left out
 * because the gallery supplies them.
 */
type GalleryFullscreenProps = Omit<ModalRootProps, keyof GalleryOptions | 'children'> & GalleryOptions;

/** Shows pictures one at a time on the whole screen, with swipe, arrow keys or buttons. */
export function GalleryFullscreen({
  title = __('Photos'),
  images,
  initialImageIndex = 0,
  size = 'default',
  variant = 'default',
  ...rest
}: GalleryFullscreenProps) {
  // Links the panel to the hidden heading, which gives the dialog its accessible name.
  const titleId = useId();
  return (
    <ModalRoot {...rest} shape="screen" panelClassName={ground} panelLabel={{ 'aria-labelledby': titleId }}>
      <GalleryContent
        title={title}
        titleId={titleId}
        images={images}
        initialImageIndex={initialImageIndex}
        size={size}
        variant={variant}
        {...rest}
      />
    </ModalRoot>
  );
}
GalleryFullscreen.displayName = 'Quorvel.DesignSystem.GalleryFullscreen';
GalleryFullscreen.Header = GalleryHeader;

/**
 * All options are required here, as the defaults have already been filled in.
 */
type ContentProps = Required<GalleryOptions> &
  Pick<GalleryFullscreenProps, 'onClose' | 'qaType'> & { titleId: string };

/** Mounted only while the gallery is open, so that it always starts with the requested picture. */
function GalleryContent({
  title,
  titleId,
  images,
  initialImageIndex,
  size,
  variant,
  onClose,
  qaType,
}: ContentProps) {
  // The initial index is read only on mounting; a change to the prop while the gallery is open
  // does not move it.
  const [currentImageIndex, setCurrentImageIndex] = useState(initialImageIndex);
  // Keeps the same object until a value changes, so that readers of the context do not render
  // again needlessly. The setter is stable and needs no entry in the list.
  const context = useMemo(
    () => ({ titleProps: { id: titleId }, size, variant, currentImageIndex, setCurrentImageIndex }),
    [titleId, size, variant, currentImageIndex],
  );
  // The index counts from 0 and the indicator from 1: index 1 of three pictures is passed as step
  // 2.
  return (
    <GalleryContext value={context}>
      <GalleryHeader>
        <VisuallyHidden as="h1" {...context.titleProps}>
          {title}
        </VisuallyHidden>
        <GalleryHeader.Indicator
          steps={images.length}
          currentStep={currentImageIndex + 1}
          getAriaLabel={(current, count) => __('Photo %{current} of %{count}', { current, count })}
        />
        <GalleryHeader.CloseButton onClose={onClose} qaType={qaType} />
      </GalleryHeader>
      <GalleryImages images={images} />
    </GalleryContext>
  );
}
GalleryContent.displayName = 'Quorvel.DesignSystem.GalleryFullscreen.Content';
