/*
 * Adds sections to SelectableCard: Card settles the padding and the contrast of nested parts, and
 * hands them down through CardContext, where the sections read them. The card itself gets only
 * classes and the props it doesn't use. Size merely picks the default padding, "s" or "m", so one
 * axis can be set while the other still follows it.
 */
import './cardSections.css';
import { useMemo } from 'react';
import { cx } from '#src/design-system/foundations/css.ts';
import { CardContext, type CardSectionLook } from './CardContext.ts';
import { CardFooter, CardHeader, CardSection } from './CardSections.tsx';
import { SelectableCard, type SelectableCardProps } from './SelectableCard.tsx';

interface CardOptions extends Partial<CardSectionLook> {
  /** "compact" has less padding in its sections. */
  size?: 'default' | 'compact';
  /** How the sections are arranged. */
  direction?: 'vertical' | 'horizontal';
}

export type CardProps = SelectableCardProps & CardOptions;

/** Groups related content. The padding is in its sections. */
export function Card({
  variant = 'basic',
  size = 'default',
  direction = 'vertical',
  subcomponentVariant = 'lowest',
  verticalPadding = size === 'compact' ? 's' : 'm',
  horizontalPadding = size === 'compact' ? 's' : 'm',
  className,
  ...rest
}: CardProps) {
  // Readers of the context render again when its value is a new object, so it is kept until one of
  // the three changes.
  const sections = useMemo(
    () => ({ subcomponentVariant, verticalPadding, horizontalPadding }),
    [subcomponentVariant, verticalPadding, horizontalPadding],
  );
  return (
    <CardContext value={sections}>
      <SelectableCard
        variant={variant}
        className={cx('s-crd__card-wrapper', `--direction-${direction}`, className)}
        {...rest}
      />
    </CardContext>
  );
}
Card.displayName = 'Quorvel.DesignSystem.Card';
Card.Header = CardHeader;
Card.Section = CardSection;
Card.Footer = CardFooter;
