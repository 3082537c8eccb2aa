import { getHtmlProps, type HtmlProps } from '#src/design-system/conventions/getHtmlProps.ts';
import { Skeleton, type SkeletonProps } from '#src/design-system/feedback/Skeleton.tsx';
import { type TextLook, textLook } from './textLook.ts';

// The line is as high as the text will be; its visible part is as high as the letters.
const LETTERS = { clipPath: 'inset(18% 0 round 4px)' };

/** For a placeholder of a title. */
export const DEFAULT_HEADER_FONT = 'header-s-semibold';

interface TextSkeletonProps extends Omit<HtmlProps<'div'>, 'children'> {
  font?: TextLook['font'];
  mb?: TextLook['mb'];
  width?: SkeletonProps['width'];
  isAnimated?: boolean;
}

/** A placeholder for a line of text. */
export function TextSkeleton({ font = 'body-s-regular', mb, width, isAnimated, ...rest }: TextSkeletonProps) {
  return (
    <div {...getHtmlProps(rest, textLook({ font, mb }))}>
      <Skeleton height="1lh" width={width} isAnimated={isAnimated} css={LETTERS} />
    </div>
  );
}
TextSkeleton.displayName = 'Quorvel.DesignSystem.TextSkeleton';
