import { getHtmlProps, type HtmlProps } from '#src/design-system/conventions/getHtmlProps.ts';
import { Skeleton, type SkeletonProps } from '#src/design-system/feedback/Skeleton.tsx';
import { type TextLook, textLook } from './textLook.ts';

// The line takes the height that the text will have; what is seen of it is as tall as letters.
const LETTERS = { clipPath: 'inset(18% 0 round 4px)' };

/** For a placeholder that stands where a title will. */
export const DEFAULT_HEADER_FONT = 'header-s-semibold';

export interface TextSkeletonProps extends Omit<HtmlProps<'div'>, 'children'> {
  font?: TextLook['font'];
  mb?: TextLook['mb'];
  width?: SkeletonProps['width'];
  isAnimated?: boolean;
}

/** Stands where a line of text will stand. */
export function TextSkeleton({ font = 'body-s-regular', mb, width, isAnimated, ...rest }: TextSkeletonProps) {
  return (
    <div {...getHtmlProps(rest, textLook({ font, mb }))}>
      <Skeleton height="1lh" width={width} isAnimated={isAnimated} css={LETTERS} />
    </div>
  );
}
TextSkeleton.displayName = 'Quorvel.DesignSystem.TextSkeleton';
