import './ListItem.css';
import { useId } from 'react';
import { type ActionProps, useActionComponent } from '#src/design-system/actions/useActionComponent.ts';
import { type AnyElementProps, getHtmlProps } from '#src/design-system/conventions/getHtmlProps.ts';
import {
  ListItemAffix,
  ListItemContent,
  ListItemFooter,
  ListItemPrefix,
  ListItemRow,
  ListItemSuffix,
} from './ListItemParts.tsx';

interface ListItemOptions extends ActionProps {
  /** How much it stands out: plain, with a line under it, in an outlined box, in a filled box. */
  variant?: 'lowest' | 'lower' | 'low' | 'medium';
  noBorder?: boolean;
  /** Lets the line start where the content does. */
  alignDividerToContent?: boolean;
}

export type ListItemProps = AnyElementProps<ListItemOptions>;

/** A row about one thing. In a "ul" it is an "li" by `as`. Its action lies under the content, which may hold buttons. */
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
  // A row is called by all it says, unless it has a name.
  const name = label ? { 'aria-label': label } : { 'aria-labelledby': id };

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
