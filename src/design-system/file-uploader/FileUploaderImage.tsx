/*
 * Shows one image in a square tile by default, or an icon while there is no picture to show. The
 * image and loading properties are used here. The others, among them `error`, `isDisabled` and the
 * action, go on to `FileUploaderItemsWrapper`, though the first two also decide what is shown
 * inside.
 */
import { ImageIcon } from '#src/design-icons/ImageIcon.tsx';
import { WarningCircleIcon } from '#src/design-icons/WarningCircleIcon.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { Image, type ImageProps } from '#src/design-system/image/Image.tsx';
import { ActionButton, CloseButton, DotsThreeButton } from './FileUploaderActionButton.tsx';
import {
  FileUploaderItemsWrapper,
  INSIDE_FRAME,
  ProgressAlongEdge,
  type UploadedThingProps,
} from './FileUploaderItemsWrapper.tsx';

const box = css(INSIDE_FRAME, {
  display: 'flex',
  alignItems: 'center',
  justifyContent: 'center',
  height: 'fullHeight',
});

type FileUploaderImageProps = UploadedThingProps &
  Partial<
    Pick<
      ImageProps,
      'src' | 'ratio' | 'fit' | 'fitPosition' | 'width' | 'disableImageDragging' | 'hasLoadingStyles'
    >
  > & {
    /**
     * Required even without a `src`, because it names the progress bar during an upload.
     */
    alt: string;
  };

/** The tile of one image. */
export function FileUploaderImage({
  src,
  alt,
  ratio = '1x1',
  fit = 'cover',
  fitPosition,
  width = 'full',
  disableImageDragging,
  hasLoadingStyles,
  isLoading,
  loadingPercentage,
  ...frame
}: FileUploaderImageProps) {
  // The order of the checks is their precedence: disabled, error, loading, then the picture. A
  // tile that has a `src` and is loading therefore shows its progress, not the picture.
  function inside() {
    if (frame.isDisabled) return <ImageIcon size="l" />;
    if (frame.error) return <WarningCircleIcon size="l" color="danger" />;
    if (isLoading) {
      return (
        <>
          <ImageIcon size="l" css={{ opacity: 'disabled' }} />
          <ProgressAlongEdge name={alt} percentage={loadingPercentage} />
        </>
      );
    }
    // A missing source isn't treated as an error and gets the neutral icon.
    if (!src) return <ImageIcon size="l" />;
    return (
      <Image
        src={src}
        alt={alt}
        ratio={ratio}
        width={width}
        fit={fit}
        fitPosition={fitPosition}
        disableImageDragging={disableImageDragging}
        hasLoadingStyles={hasLoadingStyles}
      />
    );
  }

  return (
    <FileUploaderItemsWrapper {...frame} type="image">
      <div className={box}>{inside()}</div>
    </FileUploaderItemsWrapper>
  );
}
FileUploaderImage.displayName = 'Quorvel.DesignSystem.FileUploaderImage';
FileUploaderImage.ActionButton = ActionButton;
FileUploaderImage.CloseButton = CloseButton;
FileUploaderImage.DotsThreeButton = DotsThreeButton;
