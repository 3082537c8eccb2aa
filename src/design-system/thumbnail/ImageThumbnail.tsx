import { Image, type ImageProps } from '#src/design-system/image/Image.tsx';
import { BadgedThumbnail, type BadgedThumbnailProps } from './BadgedThumbnail.tsx';

interface ImageThumbnailProps extends Omit<BadgedThumbnailProps, 'children'> {
  /** The picture's address; for anything else, `image` takes an element. */
  src?: ImageProps['src'];
  alt?: string;
  fit?: ImageProps['fit'];
}

const FILLING = { width: 'fullWidth', height: 'fullHeight' } as const;

/** A photo in a frame, with a plain background while it loads or if it fails. */
export function ImageThumbnail({
  src = '',
  alt = '',
  fit,
  image,
  variant = 'image',
  ...rest
}: ImageThumbnailProps) {
  return (
    <BadgedThumbnail {...rest} variant={variant}>
      {image ?? <Image src={src} alt={alt} fit={fit} hasLoadingStyles css={FILLING} />}
    </BadgedThumbnail>
  );
}
ImageThumbnail.displayName = 'Quorvel.DesignSystem.ImageThumbnail';
