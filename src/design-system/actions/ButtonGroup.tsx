/*
 * Wraps Flex with spacing that depends on the kind of buttons and their size. The size may differ
 * by breakpoint, so both gaps are mapped value by value.
 */
import type { ResponsiveValue } from '#src/design-system/foundations/breakpoints.ts';
import { mapResponsiveValue } from '#src/design-system/foundations/mapResponsiveValue.ts';
import type { SpacingToken } from '#src/design-system/foundations/tokenNames.ts';
import { Flex, type FlexProps } from '#src/design-system/layout/Flex.tsx';

type Spacing = Record<'m' | 'l', { gap: SpacingToken; rowGap?: SpacingToken }>;

/**
 * The check with satisfies keeps the exact keys, from which the variant prop gets its type.
 */
const SPACINGS = {
  default: { m: { gap: '100' }, l: { gap: '150' } },
  // Buttons without a background need more space between them than above them.
  compactText: { m: { gap: '200', rowGap: '50' }, l: { gap: '250', rowGap: '100' } },
  compactIcon: { m: { gap: '50' }, l: { gap: '100' } },
} satisfies Record<string, Spacing>;

type ButtonGroupProps = Omit<FlexProps, 'size'> & {
  variant?: keyof typeof SPACINGS;
  size?: ResponsiveValue<'m' | 'l'>;
};

/** Buttons side by side; they wrap when the line is full. */
export function ButtonGroup({
  variant = 'default',
  size = 'm',
  wrap = 'wrap',
  unsafeStyle,
  ...rest
}: ButtonGroupProps) {
  // The wider type makes rowGap readable on entries that lack it. There it falls back to gap:
  // "default" at "m" has 100 both ways, while "compactText" at "l" has 250 between buttons and 100
  // between lines.
  const spacing: Spacing = SPACINGS[variant];
  return (
    <Flex
      {...rest}
      gap={mapResponsiveValue(size, (value) => spacing[value].gap)}
      rowGap={mapResponsiveValue(size, (value) => spacing[value].rowGap ?? spacing[value].gap)}
      wrap={wrap}
      unsafeStyle={{ minWidth: 0, ...unsafeStyle }}
    />
  );
}
ButtonGroup.displayName = 'Quorvel.DesignSystem.ButtonGroup';
