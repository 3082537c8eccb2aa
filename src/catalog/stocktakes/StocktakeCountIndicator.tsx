/*
 * Shows a count as a tag whose colour, icon and words tell how it compares with the expected
 * quantity. The words are also rendered as hidden text, so the meaning doesn't depend on colour or
 * icon.
 */
import { __ } from '#src/catalog/texts.ts';
import { EqualIcon } from '#src/design-icons/EqualIcon.tsx';
import { GreaterThanIcon } from '#src/design-icons/GreaterThanIcon.tsx';
import { LessThanIcon } from '#src/design-icons/LessThanIcon.tsx';
import { Tag } from '#src/design-system/badges/Tag.tsx';
import { VisuallyHidden } from '#src/design-system/text/VisuallyHidden.tsx';
import { formatNumber } from '#src/localisation/numbers/formatNumber.ts';

interface IndicatorProps {
  expected: number | null;
  counted: number | null;
  /**
   * False suits places such as the review rows, which print the difference themselves.
   */
  withNumber?: boolean;
}

function lookOf(difference: number) {
  if (difference > 0)
    return { variant: 'neutral', icon: GreaterThanIcon, words: __('More than expected') } as const;
  if (difference < 0)
    return { variant: 'danger', icon: LessThanIcon, words: __('Fewer than expected') } as const;
  return { variant: 'positive', icon: EqualIcon, words: __('As expected') } as const;
}

export function StocktakeCountIndicator({ expected, counted, withNumber = true }: IndicatorProps) {
  // Tested against null, not for falsiness, because 0 is a real count: 5 expected and 0 counted
  // gives -5, the danger look.
  if (expected === null || counted === null) return null;
  const { variant, icon, words } = lookOf(counted - expected);
  return (
    <Tag variant={variant} icon={icon} qaType={`count-${variant}`} title={words}>
      {withNumber && formatNumber(counted)}
      <VisuallyHidden>{words}</VisuallyHidden>
    </Tag>
  );
}
