/*
 * Renders the pieces from which a row's content is put together. Label, description and icon read
 * size and colour from the context of the surrounding MenuStructureItem and look up their style in
 * menuItemStyle, so one prop on the row restyles them together. Outside a row they fall back to
 * the context's defaults, size m and colour default.
 */
import { type ReactNode, use } from 'react';
import { getHtmlProps, type HtmlProps } from '#src/design-system/conventions/getHtmlProps.ts';
import type { DesignIconComponent, IconProps } from '#src/design-system/icon/Icon.tsx';
import { HighlightableText, TextToHighlightContext } from '#src/design-system/text/HighlightableText.tsx';
import { Text, type TextProps } from '#src/design-system/text/Text.tsx';
import { MenuStructureItemContext } from './MenuContexts.ts';
import { menuItemStyle } from './menuItemStyle.ts';

/**
 * Replaces the font of the size. At size m a bold label goes from body-m-regular to
 * body-m-semibold, while at size l, whose label fonts are these same two, it looks no different.
 */
const BOLD = { default: 'body-m-semibold', laptop: 'body-s-semibold' } as const;

export function MenuItemLabel({ isBold, children, ...rest }: TextProps & { isBold?: boolean }) {
  const { size, color, textHighlight } = use(MenuStructureItemContext);
  return (
    <Text
      as="span"
      font={isBold ? BOLD : menuItemStyle.labelFont(size)}
      color={menuItemStyle.labelColor(color)}
      overflow="break"
      {...rest}
    >
      <TextToHighlightContext value={textHighlight}>
        <HighlightableText>{children}</HighlightableText>
      </TextToHighlightContext>
    </Text>
  );
}
MenuItemLabel.displayName = 'Quorvel.DesignSystem.MenuStructure.Item.Label';

export function MenuItemDescription(props: TextProps) {
  const { size, color } = use(MenuStructureItemContext);
  const font = menuItemStyle.descriptionFont(size);
  return (
    <Text as="span" font={font} color={menuItemStyle.descriptionColor(color)} overflow="break" {...props} />
  );
}
MenuItemDescription.displayName = 'Quorvel.DesignSystem.MenuStructure.Item.Description';

/**
 * `icon` is renamed because JSX takes a lowercase tag for an HTML element. Props from the caller
 * come last and override the look from context.
 */
export function MenuItemIcon({ icon: Icon, ...rest }: IconProps & { icon: DesignIconComponent }) {
  const { size, color } = use(MenuStructureItemContext);
  return <Icon size={menuItemStyle.iconSize(size)} color={menuItemStyle.iconColor(color)} {...rest} />;
}
MenuItemIcon.displayName = 'Quorvel.DesignSystem.MenuStructure.Item.Icon';

/** The texts of an item, stacked. */
export const MenuItemContent = (props: HtmlProps<'span'>) => (
  <span {...getHtmlProps(props, 's-men__content')} />
);
MenuItemContent.displayName = 'Quorvel.DesignSystem.MenuStructure.Item.Content';

/** Any content before or after the texts. */
export const MenuItemAffix = ({ children }: { children: ReactNode }) => (
  <span className="s-men__affix">{children}</span>
);
MenuItemAffix.displayName = 'Quorvel.DesignSystem.MenuStructure.Item.Affix';
