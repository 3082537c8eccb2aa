/*
 * Renders a row's name as plain faded text or, when an action is given, as an accented control.
 * The hook chooses the element and splits the props into those for the action and the remainder,
 * and its hasAction flag also selects the style.
 */
import type { ReactNode } from 'react';
import { type ActionProps, useActionComponent } from '#src/design-system/actions/useActionComponent.ts';
import { getHtmlProps, type HtmlProps } from '#src/design-system/conventions/getHtmlProps.ts';
import { recipe } from '#src/design-system/foundations/css.ts';
import { Text } from '#src/design-system/text/Text.tsx';
import type { TextLook } from '#src/design-system/text/textLook.ts';

/**
 * The zero minimum width lets the label shrink inside a flex row, so that a long name can be
 * shortened instead of pushing the amount away.
 */
const look = recipe({
  base: { display: 'block', minWidth: '0', maxWidth: 'fullWidth', color: 'foreground.neutralFaded' },
  variants: {
    hasAction: {
      true: {
        borderRadius: 'xs',
        color: 'foreground.accent',
        _hover: { color: 'foreground.accentHover', textDecoration: 'underline' },
        _disabled: { color: 'foreground.disabled', textDecoration: 'none' },
        // The column of a cart line cuts off anything outside it.
        _focusVisible: { outlineOffset: '-2px', boxShadow: 'none' },
      },
    },
  },
});

interface CartRowLabelOptions
  extends ActionProps, Pick<TextLook, 'font' | 'lineLimit' | 'overflow' | 'preWrap'> {
  label: ReactNode;
}

/** The name of a row in a cart's totals; with an action, it opens the row's details. */
export function CartRowLabel({
  label,
  font,
  lineLimit,
  overflow = 'ellipsis',
  preWrap,
  ...rest
}: Omit<HtmlProps<'div', CartRowLabelOptions>, 'children'>) {
  // The label and the text options are taken out of rest first, so they go to Text and not to the
  // hook. Below, actionProps is spread last and wins over an equal key from getHtmlProps.
  const { Component, hasAction, actionProps, restProps } = useActionComponent(rest);
  return (
    <Component {...getHtmlProps(restProps, look({ hasAction }))} {...actionProps}>
      <Text as="span" font={font} lineLimit={lineLimit} overflow={overflow} preWrap={preWrap}>
        {label}
      </Text>
    </Component>
  );
}
CartRowLabel.displayName = 'Quorvel.DesignSystem.CartRowLabel';
