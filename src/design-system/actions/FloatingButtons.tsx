/*
 * Renders a rounded bar and gives the buttons in it a matching look. The bar passes its variant
 * down through a context, and the item translates it into a normal and a selected button variant.
 * Callers therefore choose the colours once, on the bar.
 */
import { createContext, type ReactNode, use, useMemo } from 'react';
import { getHtmlProps, type HtmlProps } from '#src/design-system/conventions/getHtmlProps.ts';
import { recipe } from '#src/design-system/foundations/css.ts';
import { Button, type ButtonProps } from './Button.tsx';

/**
 * An item outside a bar gets the primary look.
 */
const FloatingButtonsContext = createContext<{ variant: 'primary' | 'secondary' }>({ variant: 'primary' });
FloatingButtonsContext.displayName = 'Quorvel.DesignSystem.FloatingButtonsContext';

const bar = recipe({
  base: {
    display: 'inline-flex',
    alignItems: 'flex-start',
    gap: '50',
    padding: '50',
    borderStyle: 'solid',
    borderWidth: '100',
    borderRadius: 'rounded',
    boxShadow: 'elevated',
  },
  variants: {
    variant: {
      primary: { borderColor: 'border.primary', background: 'background.primary' },
      secondary: { borderColor: 'border.neutralFaded', background: 'background.elevated' },
    },
    direction: { horizontal: {}, vertical: { flexDirection: 'column' } },
  },
});

interface FloatingButtonsOptions {
  variant?: 'primary' | 'secondary';
  direction?: 'horizontal' | 'vertical';
  children: ReactNode;
}

/** A bar of buttons that floats over the content they act on. */
export function FloatingButtons({
  variant = 'primary',
  direction = 'horizontal',
  ...rest
}: HtmlProps<'div', FloatingButtonsOptions>) {
  // A stable object, so that a new render of the bar alone doesn't make the items that read the
  // context render again.
  const context = useMemo(() => ({ variant }), [variant]);
  return (
    <FloatingButtonsContext value={context}>
      <div {...getHtmlProps(rest, bar({ variant, direction }))} />
    </FloatingButtonsContext>
  );
}
FloatingButtons.displayName = 'Quorvel.DesignSystem.FloatingButtons';

function FloatingButtonsItem(props: ButtonProps) {
  const { variant } = use(FloatingButtonsContext);
  // In a secondary bar an item is "tertiary" and turns "tertiaryFilled" when selected; in a
  // primary bar it goes from "primary" to "primaryFilled".
  const look =
    variant === 'secondary'
      ? ({ variant: 'tertiary', selectedVariant: 'tertiaryFilled' } as const)
      : ({ variant: 'primary', selectedVariant: 'primaryFilled' } as const);
  // The look comes after the props, so a variant set on the item has no effect. The round corners
  // come before the item's own css, which can still change them.
  return <Button {...props} {...look} css={{ borderRadius: 'rounded', ...props.css }} />;
}
FloatingButtonsItem.displayName = 'Quorvel.DesignSystem.FloatingButtons.Item';
// Lets callers write FloatingButtons.Item with a single import.
FloatingButtons.Item = FloatingButtonsItem;
