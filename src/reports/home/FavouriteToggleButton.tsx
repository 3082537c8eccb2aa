/*
 * Draws the star button that marks a report as a favourite. It keeps no state: the caller spreads
 * the result of useFavourite into it, and isFavourite decides the icon, the pressed state and
 * which action runs.
 */
import { StarFilledIcon } from '#src/design-icons/StarFilledIcon.tsx';
import { StarIcon } from '#src/design-icons/StarIcon.tsx';
import { Button, type ButtonProps } from '#src/design-system/actions/Button.tsx';
import { __ } from '#src/reports/texts.ts';
import type { useFavourite } from './useFavourite.ts';

type FavouriteToggleButtonProps = ReturnType<typeof useFavourite> &
  Pick<ButtonProps, 'unsafeStyle' | 'variant'>;

/**
 * The hidden label is the same in both states, since aria-pressed tells them apart.
 */
export const FavouriteToggleButton = ({
  isFavourite,
  addToFavourites,
  deleteFromFavourites,
  variant = 'tertiary',
  unsafeStyle,
}: FavouriteToggleButtonProps) => (
  <Button
    variant={variant}
    unsafeStyle={unsafeStyle}
    type="button"
    isLabelHidden
    icon={isFavourite ? StarFilledIcon : StarIcon}
    aria-pressed={isFavourite}
    onAction={isFavourite ? deleteFromFavourites : addToFavourites}
  >
    {__('Add to favorites')}
  </Button>
);
