/*
 * Places a drawing in the badged frame with padding switched on, which sets it apart from a photo
 * that fills its frame.
 */
import type { ReactNode } from 'react';
import { BadgedThumbnail, type BadgedThumbnailProps } from './BadgedThumbnail.tsx';

interface IllustrationThumbnailProps extends Omit<
  BadgedThumbnailProps,
  'variant' | 'shape' | 'image' | 'isPadded' | 'children'
> {
  illustration: ReactNode;
  variant?: 'illustration' | 'custom';
  shape?: 'circle' | 'squareSoft' | 'squareHard';
}

/** A drawing with space around it. */
export function IllustrationThumbnail({
  illustration,
  size = 'm',
  variant = 'illustration',
  ...rest
}: IllustrationThumbnailProps) {
  // `isPadded` isn't among the props and comes last, so the padding is fixed. Size defaults to "m"
  // above, so the context's size isn't used.
  return (
    <BadgedThumbnail {...rest} size={size} variant={variant} isPadded>
      {illustration}
    </BadgedThumbnail>
  );
}
IllustrationThumbnail.displayName = 'Quorvel.DesignSystem.IllustrationThumbnail';
