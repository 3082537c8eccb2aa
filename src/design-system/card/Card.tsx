import { SelectableCard, type SelectableCardProps } from './SelectableCard.tsx';

/** Keeps together what belongs together. */
export const Card = ({ variant = 'basic', ...rest }: SelectableCardProps) => (
  <SelectableCard variant={variant} {...rest} />
);
Card.displayName = 'Quorvel.DesignSystem.Card';
