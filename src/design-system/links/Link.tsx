/*
 * Renders a text with an optional icon as a link or an action. useActionComponent receives all
 * props that don't concern the appearance and returns the element to render, the props for its
 * behaviour and the remaining ones. The look is worked out here from the variant, the font, the
 * icon and the disabled state, and joined with the caller's props in getHtmlProps.
 */
import type { ReactNode, Ref } from 'react';
import { type ActionProps, useActionComponent } from '#src/design-system/actions/useActionComponent.ts';
import { getHtmlProps, type HtmlProps } from '#src/design-system/conventions/getHtmlProps.ts';
import { recipe } from '#src/design-system/foundations/css.ts';
import type { DesignIconComponent, IconSize } from '#src/design-system/icon/Icon.tsx';
import { type FontName, textLook } from '#src/design-system/text/textLook.ts';

/**
 * A link without a font is set apart by a weight of 500. Only one with an icon becomes an
 * inline-flex box; the others stay ordinary inline text, which can break across the lines of a
 * sentence.
 */
const look = recipe({
  base: {
    borderRadius: 's',
    textUnderlineOffset: '0.2em',
    _hover: { textDecorationLine: 'underline' },
  },
  variants: {
    variant: {
      loud: {
        color: 'foreground.accent',
        _hover: { color: 'foreground.accentHover' },
        _active: { color: 'foreground.accentActive' },
      },
      quiet: { color: 'inherit', textDecorationLine: 'underline', textDecorationColor: 'foreground.ghost' },
    },
    hasFont: { false: { fontWeight: 500 } },
    hasIcon: { true: { display: 'inline-flex', alignItems: 'center', gap: '50' } },
    isDisabled: {
      true: { color: 'foreground.disabled', textDecorationLine: 'none', cursor: 'default', _hover: {} },
    },
  },
});

interface LinkOptions extends ActionProps {
  text: ReactNode;
  /** "loud" is violet, "quiet" has the colour of the surrounding text and an underline. */
  variant?: 'loud' | 'quiet';
  /** By default, the link has the type style of the surrounding text. */
  font?: FontName;
  icon?: DesignIconComponent;
  iconSize?: IconSize;
  iconPosition?: 'left' | 'right';
  ref?: Ref<HTMLElement>;
}

/**
 * The content comes in as text and the destination as linkTo, so children and href are taken out
 * of the accepted props.
 */
export type LinkProps = Omit<HtmlProps<'a', LinkOptions>, 'children' | 'href'>;

/** A text that leads somewhere or runs a small action. */
export function Link({
  text,
  variant = 'loud',
  font,
  icon: ItsIcon,
  iconSize = 's',
  iconPosition = 'left',
  ...rest
}: LinkProps) {
  const { Component, actionProps, restProps } = useActionComponent(rest);
  const hasIcon = ItsIcon !== undefined;
  // isDisabled is read from rest rather than destructured, because useActionComponent needs it as
  // well.
  const itsLook = look({ variant, hasFont: font !== undefined, hasIcon, isDisabled: rest.isDisabled });
  const icon = ItsIcon && <ItsIcon size={iconSize} />;
  // actionProps come last, so the behaviour wins over an attribute of the same name from the
  // caller.
  return (
    <Component {...getHtmlProps(restProps, font && textLook({ font }), itsLook)} {...actionProps}>
      {iconPosition === 'left' && icon}
      {text}
      {iconPosition === 'right' && icon}
    </Component>
  );
}
Link.displayName = 'Quorvel.DesignSystem.Link';
