/*
 * Provides ready-made content to put inside a dropdown item: a row of icon, texts and suffix, or a
 * framed callout. The item itself, with its role, focus and check mark, is drawn elsewhere and
 * passes its state down through `DropdownItemContext`. The title reads that context, so it turns
 * bold on selection without the caller passing anything.
 */
import { type ReactNode, use } from 'react';
import { getHtmlProps, type HtmlProps } from '#src/design-system/conventions/getHtmlProps.ts';
import { recipe } from '#src/design-system/foundations/css.ts';
import type { DesignIconComponent } from '#src/design-system/icon/Icon.tsx';
import {
  MenuItemAffix,
  MenuItemContent,
  MenuItemDescription,
  MenuItemIcon,
  MenuItemLabel,
} from '#src/design-system/menu/MenuItemParts.tsx';
import type { TextProps } from '#src/design-system/text/Text.tsx';
import { DropdownItemContext } from './DropdownItemContext.ts';

/**
 * The caller's properties come after `isBold`, so an explicit `isBold` wins over the context.
 * Outside an item the context's default applies, and the title isn't bold.
 */
const Title = (props: TextProps) => <MenuItemLabel isBold={use(DropdownItemContext).isBold} {...props} />;
Title.displayName = 'Quorvel.DesignSystem.DropdownItems.Inline.Title';

const Description = (props: TextProps) => <MenuItemDescription {...props} />;
Description.displayName = 'Quorvel.DesignSystem.DropdownItems.Inline.Description';

interface InlineProps {
  title: ReactNode;
  description?: ReactNode;
  prefixIcon?: DesignIconComponent;
  /** Replaces the icon. */
  prefix?: ReactNode;
  suffix?: ReactNode;
}

/** The usual content of a dropdown item: an icon and a title in one line. */
function Inline({ title, description, prefixIcon, prefix, suffix }: InlineProps) {
  // If both are given, `prefix` wins and `prefixIcon` is ignored; a `prefix` of null or false
  // falls back to the icon. An absent description or suffix leaves no empty element behind.
  return (
    <>
      {prefix ? <MenuItemAffix>{prefix}</MenuItemAffix> : prefixIcon && <MenuItemIcon icon={prefixIcon} />}
      <MenuItemContent>
        <Title>{title}</Title>
        {description && <Description>{description}</Description>}
      </MenuItemContent>
      {suffix && <MenuItemAffix>{suffix}</MenuItemAffix>}
    </>
  );
}
Inline.displayName = 'Quorvel.DesignSystem.DropdownItems.Inline';
// Lets callers who compose a row by hand use the same title, including its link to the selection.
Inline.Title = Title;
Inline.Description = Description;

const calloutLook = recipe({
  base: {
    flex: 1,
    display: 'flex',
    flexDirection: 'column',
    gap: '150',
    paddingBlock: '200',
    paddingInline: '150',
    borderWidth: '100',
    borderStyle: 'solid',
    borderColor: 'border.accentFaded',
    borderRadius: 'm',
    background: 'background.accentFaded',
  },
});

/** The content of an item that recommends something. */
const Callout = (props: HtmlProps<'div'>) => <div {...getHtmlProps(props, calloutLook())} />;
Callout.displayName = 'Quorvel.DesignSystem.DropdownItems.Callout';

export const DropdownItems = { Inline, Callout };
