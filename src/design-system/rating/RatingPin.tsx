/*
 * Puts a `RatingContent` into a bordered pill that is as wide as its content. The props are split
 * in two: `css`, `qaType` and the styling props go to the outer div, everything else to the
 * content.
 */
import {
  type CommonProps,
  getHtmlProps,
  splitStylingProps,
} from '#src/design-system/conventions/getHtmlProps.ts';
import { recipe } from '#src/design-system/foundations/css.ts';
import { RatingContent, type RatingContentProps } from './RatingContent.tsx';

const pill = recipe({
  base: {
    display: 'flex',
    alignItems: 'center',
    justifyContent: 'center',
    width: 'fit-content',
    paddingBlock: '50',
    paddingInline: '100',
    borderWidth: '100',
    borderColor: 'border.accentFaded',
    borderRadius: 'rounded',
    background: 'background.base',
  },
});

/**
 * The two omitted props are fixed by the pin. They are also set after the spread, so they win over
 * anything in `rest`.
 */
export type RatingPinProps = Omit<RatingContentProps, 'stars' | 'starsPosition'> & CommonProps;

/** A rating as a small pill with one star. */
export function RatingPin({ css, qaType, ...props }: RatingPinProps) {
  const { styling, rest } = splitStylingProps(props);
  return (
    <div {...getHtmlProps({ ...styling, css, qaType }, pill())}>
      <RatingContent {...rest} stars="one" starsPosition="before" />
    </div>
  );
}
RatingPin.displayName = 'Quorvel.DesignSystem.RatingPin';
