/*
 * Draws the tiles from which a payment method is chosen, the titled grid that holds them, and a
 * placeholder grid for loading. The tiles keep no state: the parent works out `checked` and
 * `disabled` and handles the click.
 */
import type { ReactNode, Ref } from 'react';
import { CheckoutSelectableTile } from '#src/checkout/new-sale/CheckoutSelectableTile.tsx';
import { Skeleton } from '#src/design-system/feedback/Skeleton.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { Text } from '#src/design-system/text/Text.tsx';

/**
 * The icon takes its colour from this wrapper, so it changes along with the checked state of the
 * tile.
 */
const picture = (checked: boolean) =>
  css({ display: 'flex', marginBlockEnd: '75', color: checked ? 'foreground.accent' : 'foreground.neutral' });

const section = css({ display: 'flex', flexDirection: 'column', gap: '150' });
const grid = css({
  display: 'grid',
  gridTemplateColumns: 'repeat(2, minmax(0, 1fr))',
  gap: '150',
  tablet: { gridTemplateColumns: 'repeat(3, minmax(0, 1fr))', gap: '200' },
});

interface TileProps {
  name: string;
  description?: string;
  icon: ReactNode;
  checked?: boolean;
  disabled?: boolean;
  /**
   * The result is ignored here, so a handler that returns a promise must catch its own errors.
   */
  onClick: () => unknown;
}

export const PaymentMethodTile = ({
  name,
  description,
  icon,
  checked = false,
  disabled,
  onClick,
}: TileProps) => (
  <CheckoutSelectableTile checked={checked} isDisabled={disabled} onClick={onClick}>
    <span className={picture(checked)}>{icon}</span>
    <Text font="body-s-medium" lineLimit={2} overflow="break">
      {name}
    </Text>
    {description && (
      <Text font="body-xs-regular" color="neutralFaded" lineLimit={1}>
        {description}
      </Text>
    )}
  </CheckoutSelectableTile>
);

interface PaymentMethodsSectionProps {
  ref?: Ref<HTMLDivElement>;
  title?: string;
  children: ReactNode;
}

/**
 * The ref goes to the outer element, so whatever is anchored to it covers the title as well as the
 * tiles.
 */
export const PaymentMethodsSection = ({ ref, title, children }: PaymentMethodsSectionProps) => (
  <div ref={ref} className={section}>
    {title && (
      <Text as="h3" font="header-xs-semibold">
        {title}
      </Text>
    )}
    <div className={grid}>{children}</div>
  </div>
);

/**
 * Goes through the real section, so the six placeholders fall into the same columns as the tiles:
 * three rows on a phone, two on a tablet.
 */
export const PaymentMethodsSkeleton = () => (
  <PaymentMethodsSection>
    {Array.from({ length: 6 }, (_, index) => (
      <Skeleton key={index} height={120} />
    ))}
  </PaymentMethodsSection>
);
