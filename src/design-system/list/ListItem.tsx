import './ListItem.css';
import { useId } from 'react';
import { type ActionProps, useActionComponent } from '#src/design-system/actions/useActionComponent.ts';
import { type AnyElementProps, getHtmlProps } from '#src/design-system/conventions/getHtmlProps.ts';
import { useNameWithoutControls } from './useNameWithoutControls.ts';
import {
  ListItemAffix,
  ListItemContent,
  ListItemFooter,
  ListItemPrefix,
  ListItemRow,
  ListItemSuffix,
} from './ListItemParts.tsx';

interface ListItemOptions extends ActionProps {
  /** How prominent the row is: plain, underlined, in an outlined box, or in a filled box. */
  variant?: 'lowest' | 'lower' | 'low' | 'medium';
  noBorder?: boolean;
  /** Makes the line start at the content's edge. */
  alignDividerToContent?: boolean;
}

export type ListItemProps = AnyElementProps<ListItemOptions>;

/** A row about one thing; inside a "ul", make it an "li" with `as`. Its content may contain buttons. */
export function ListItem({
  as: Element = 'div',
  variant = 'lowest',
  noBorder = false,
  alignDividerToContent = false,
  'aria-label': label,
  'aria-expanded': isExpanded,
  children,
  ...rest
}: ListItemProps) {
  const ownId = useId();
  const id = rest.id ?? ownId;
  const { Component, hasAction, actionProps, restProps } = useActionComponent(rest);
  const attributes = getHtmlProps(
    restProps,
    's-lis__item',
    variant !== 'lowest' && `--variant-${variant}`,
    noBorder && '--no-border',
    alignDividerToContent && '--align-divider-to-content',
    rest.isDisabled && '--is-disabled',
  );
  // A row is named by all of its text, unless it has a name.
  const name = label ? { 'aria-label': label } : { 'aria-labelledby': id };
  useNameWithoutControls(hasAction && !label ? id : undefined);

  return (
    <Element {...attributes} id={hasAction ? id : rest.id} aria-label={hasAction ? undefined : label}>
      {hasAction && (
        <Component {...actionProps} {...name} aria-expanded={isExpanded} className="s-lis__action" />
      )}
      {children}
    </Element>
  );
}
ListItem.displayName = 'Quorvel.DesignSystem.ListItem';
ListItem.Prefix = ListItemPrefix;
ListItem.Affix = ListItemAffix;
ListItem.Content = ListItemContent;
ListItem.Row = ListItemRow;
ListItem.Suffix = ListItemSuffix;
ListItem.Footer = ListItemFooter;
