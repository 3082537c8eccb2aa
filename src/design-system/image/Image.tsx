import { useState } from 'react';
import { useObjectRef } from 'react-aria/useObjectRef';
import { getHtmlProps, type HtmlProps } from '#src/design-system/conventions/getHtmlProps.ts';
import { lookFrom } from '#src/design-system/conventions/lookFrom.ts';
import { css } from '#src/design-system/foundations/css.ts';
import type { AspectRatioToken, RadiusToken } from '#src/design-system/foundations/tokenNames.ts';
import {
  pickThemedImage,
  type ThemedIllustration,
} from '#src/design-system/illustrations/themedIllustration.ts';
import { useTheme } from '#src/design-system/tokens/useTheme.ts';
import { type PictureSources, renderAllPictureSources } from './renderPictureSources.tsx';

interface ImageLook {
  width?: 'full';
  ratio?: AspectRatioToken;
  fit?: 'cover' | 'contain' | 'fill' | 'none' | 'scale-down';
  /** The part that stays visible when the picture is cropped. */
  fitPosition?: 'center' | 'top' | 'bottom' | 'left' | 'right';
  borderRadius?: RadiusToken;
}

interface OneImageProps extends Omit<HtmlProps<'img', ImageLook>, 'children'> {
  /** Without an address, nothing is loaded. */
  src: string | undefined;
  /** Leave it empty for a decorative picture. */
  alt: string;
  /** Other files of the same picture, by screen width, format and density. */
  sources?: PictureSources;
  /** A grey background until the picture has loaded. */
  hasLoadingStyles?: boolean;
  disableImageDragging?: boolean;
}

const lookOf = lookFrom((image: ImageLook & { isWaiting: boolean }) => ({
  width: image.width && 'fullWidth',
  aspectRatio: image.ratio,
  objectFit: image.fit ?? 'cover',
  objectPosition: image.fitPosition,
  borderRadius: image.borderRadius,
  background: image.isWaiting ? 'background.neutralFaded' : undefined,
}));

// Replaces a picture that failed to load, for which the browser would show a broken one.
const NO_PICTURE = `data:image/svg+xml,${encodeURIComponent('<svg xmlns="http://www.w3.org/2000/svg" width="1" height="1"/>')}`;
const NO_BOX = { display: 'contents', '& > source': { display: 'none' } } as const;

function OneImage({
  src,
  srcSet,
  sources,
  width,
  ratio,
  fit,
  fitPosition,
  borderRadius,
  loading = 'lazy',
  hasLoadingStyles = false,
  disableImageDragging = false,
  onLoad,
  onError,
  alt,
  ...rest
}: OneImageProps) {
  const [isLoaded, setIsLoaded] = useState(false);
  const [brokenSrc, setBrokenSrc] = useState<string>();
  const isBroken = !src || src === brokenSrc;
  const isWaiting = isBroken || (hasLoadingStyles && !isLoaded);
  const image = (
    <img
      alt={alt}
      loading={loading}
      draggable={disableImageDragging ? false : undefined}
      onLoad={(event) => {
        if (isBroken) return;
        if (hasLoadingStyles) setIsLoaded(true);
        onLoad?.(event);
      }}
      onError={(event) => {
        setBrokenSrc(src);
        onError?.(event);
      }}
      {...getHtmlProps(rest, lookOf({ width, ratio, fit, fitPosition, borderRadius, isWaiting }))}
      srcSet={isBroken ? undefined : srcSet}
      src={isBroken ? NO_PICTURE : src}
    />
  );
  if (!sources) return image;
  return (
    <picture className={css(NO_BOX)}>
      {!isBroken && renderAllPictureSources(sources)}
      {image}
    </picture>
  );
}

function ThemedImage({ src, ref, ...rest }: Omit<OneImageProps, 'src'> & { src: ThemedIllustration }) {
  const elementRef = useObjectRef(ref);
  const { theme } = useTheme({ elementRef });
  return <OneImage {...rest} ref={elementRef} src={pickThemedImage(src, theme)} />;
}

export type ImageProps = Omit<OneImageProps, 'src'> & { src: string | ThemedIllustration | undefined };

/** A picture, cropped to fill its box. A themed picture follows the surrounding theme. */
export function Image({ src, ...rest }: ImageProps) {
  return typeof src === 'object' ? <ThemedImage {...rest} src={src} /> : <OneImage {...rest} src={src} />;
}
Image.displayName = 'Quorvel.DesignSystem.Image';
