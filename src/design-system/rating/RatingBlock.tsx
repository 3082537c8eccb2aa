/*
 * Chooses between a rating and a placeholder text inside one outer element. Styling properties
 * stay on that element, and the others go on to `RatingContent`, which draws the value, stars and
 * count. The size serves both cases, so the placeholder's text style suits the rating it stands in
 * for.
 */
import {
  type CommonProps,
  getHtmlProps,
  getQaId,
  getQaProps,
  splitStylingProps,
} from '#src/design-system/conventions/getHtmlProps.ts';
import { lookFrom } from '#src/design-system/conventions/lookFrom.ts';
import { recipe } from '#src/design-system/foundations/css.ts';
import { useDSTexts } from '#src/design-system/texts/DSTextsProvider.tsx';
import { RatingContent, type RatingContentProps } from './RatingContent.tsx';
import { RATING_BLOCK_TOKENS, type RatingSize } from './ratingSizes.ts';

const row = recipe({ base: { display: 'flex' } });
const placeholderLook = lookFrom(({ size }: { size: RatingSize }) => ({
  textStyle: RATING_BLOCK_TOKENS[size].placeholderStyle,
  color: 'foreground.neutralFaded',
}));

type RatingBlockProps = Omit<RatingContentProps, 'rating'> & CommonProps & { rating?: number | null };

/** A rating, or a text saying that there is none yet. */
export function RatingBlock({ rating, size = 'm', css, qaType, ...props }: RatingBlockProps) {
  const { placeholder } = useDSTexts().RatingBlock;
  const { styling, rest } = splitStylingProps(props);
  // A rating of 0 counts as none, just like null and undefined. The id is on this element and also
  // reaches `RatingContent`, which adds "-aria" before using it, so the two don't collide.
  return (
    <div id={rest.id} {...getHtmlProps({ ...styling, css, qaType }, row())}>
      {rating ? (
        <RatingContent {...rest} rating={rating} size={size} />
      ) : (
        <p className={placeholderLook({ size })} {...getQaProps(getQaId(`${qaType}-rating`, qaType))}>
          {placeholder}
        </p>
      )}
    </div>
  );
}
RatingBlock.displayName = 'Quorvel.DesignSystem.RatingBlock';
