/*
 * Lets people choose 1 to 5 stars with native radio buttons laid invisibly over icons. The chosen
 * value belongs to the caller and comes back through `onChange`; the component itself remembers
 * just the star under the pointer. The two are combined into `shown`, which fills the stars and
 * picks the word, while the checked radio follows `value` alone, so a preview is never announced
 * as a choice.
 */
import { useId, useState } from 'react';
import { StarFilledIcon } from '#src/design-icons/StarFilledIcon.tsx';
import { StarIcon } from '#src/design-icons/StarIcon.tsx';
import { getHtmlProps, type HtmlProps } from '#src/design-system/conventions/getHtmlProps.ts';
import { recipe } from '#src/design-system/foundations/css.ts';
import { Text } from '#src/design-system/text/Text.tsx';
import { formatRatingWithLabel, RATING_LABELS } from '#src/design-system/texts/ratingTexts.ts';
import { STAR_COLORS } from './ratingSizes.ts';

const row = recipe({
  base: { display: 'flex', alignItems: 'center', width: 'fit-content', _disabled: { opacity: 'disabled' } },
  variants: { color: { neutral: { color: STAR_COLORS.default }, yellow: { color: STAR_COLORS.yellow } } },
});

/**
 * The input covers the star and its padding, so a press anywhere in that box selects it. Without
 * its native appearance it lets the icon show through. It is positioned against this element,
 * which therefore has to stay `relative`.
 */
const star = recipe({
  base: {
    position: 'relative',
    display: 'flex',
    padding: '50',
    '& > input': {
      position: 'absolute',
      inset: '0',
      width: 'fullWidth',
      height: 'fullHeight',
      appearance: 'none',
      borderRadius: 'm',
    },
    '& > input:enabled': { cursor: 'pointer' },
  },
});

interface RatingInputOptions {
  /** The name of what is being rated, for screen readers. */
  label: string;
  /** From 1 to 5; undefined until one is chosen. */
  value?: number | null;
  onChange: (rating: number) => void;
  name?: string;
  /** "worded" adds a word for the rating beside the stars. */
  variant?: 'default' | 'worded';
  color?: 'neutral' | 'yellow';
  isDisabled?: boolean;
}

/** Five stars to choose from. They are radio buttons, so the arrow keys work. */
export function RatingInput({
  label,
  value,
  onChange,
  name,
  variant = 'default',
  color = 'neutral',
  isDisabled,
  ...rest
}: Omit<HtmlProps<'div', RatingInputOptions>, 'children'>) {
  // Radio buttons form a group by name. A generated one keeps two inputs without a `name` from
  // unchecking each other.
  const ownName = useId();
  const [pointedAt, setPointedAt] = useState<number>();
  // The pointer goes before the value, except when disabled. With a value of 3 and the pointer on
  // the fifth star, 5 stars are filled, or 3 if the input is disabled. With neither, it is 0 and
  // they are all empty.
  const shown = (isDisabled ? undefined : pointedAt) ?? value ?? 0;

  // Ends the preview so that the new value shows. Otherwise, with the pointer resting on star 5,
  // choosing 4 with the arrow keys would still show 5.
  function choose(rating: number) {
    setPointedAt(undefined);
    onChange(rating);
  }

  // The word follows the preview too: 4 stars take the label at index 3. With 0 the index is -1,
  // where there is no label, and the optional call leaves the text empty. It is hidden from screen
  // readers because the radio buttons have labels of their own.
  return (
    <div
      role="radiogroup"
      aria-label={label}
      aria-disabled={isDisabled}
      {...getHtmlProps(rest, row({ color }))}
    >
      {[1, 2, 3, 4, 5].map((rating) => (
        <span key={rating} className={star()}>
          <input
            type="radio"
            name={name ?? ownName}
            value={rating}
            aria-label={formatRatingWithLabel(rating)}
            checked={rating === value}
            disabled={isDisabled}
            onChange={() => choose(rating)}
            onPointerEnter={() => setPointedAt(rating)}
            onPointerLeave={() => setPointedAt(undefined)}
          />
          {rating <= shown ? <StarFilledIcon size="2xl" /> : <StarIcon size="2xl" color="neutralFaded" />}
        </span>
      ))}
      {variant === 'worded' && (
        <Text aria-hidden font="body-s-medium" color="neutral" css={{ marginInlineStart: '100' }}>
          {RATING_LABELS[shown - 1]?.()}
        </Text>
      )}
    </div>
  );
}
RatingInput.displayName = 'Quorvel.DesignSystem.RatingInput';
