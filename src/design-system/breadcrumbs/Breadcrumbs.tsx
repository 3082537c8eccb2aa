/*
 * Draws the trail as an ordered list inside a nav element. Each item gets its element from
 * `useActionComponent`, and its colours depend on whether it has an action and whether it is the
 * current page. The dots between the items are drawn by the styles of the list items, so no
 * separator elements are needed.
 */
import type { ReactNode } from 'react';
import { type ActionProps, useActionComponent } from '#src/design-system/actions/useActionComponent.ts';
import { getHtmlProps, type HtmlProps } from '#src/design-system/conventions/getHtmlProps.ts';
import { recipe } from '#src/design-system/foundations/css.ts';

const list = recipe({ base: { display: 'flex', flexWrap: 'wrap', gap: '250', rowGap: '25' } });

/** The path from the top level to this page. */
export function Breadcrumbs({ children, ...rest }: HtmlProps<'ol'>) {
  return (
    <nav>
      <ol {...getHtmlProps(rest, list())}>{children}</ol>
    </nav>
  );
}
Breadcrumbs.displayName = 'Quorvel.DesignSystem.Breadcrumbs';

/**
 * The dot hangs in the gap after every item but the last. An offset of 150 less a width of 50
 * leaves 100 on either side of it in the list's gap of 250, so these three values have to change
 * together.
 */
const place = recipe({
  base: {
    position: 'relative',
    '&:not(:last-child)::after': {
      content: '"•"',
      position: 'absolute',
      insetBlockStart: '0',
      insetInlineEnd: '-150',
      width: '50',
      display: 'flex',
      justifyContent: 'center',
      textStyle: 'body.s.regular',
      color: 'foreground.neutralFaded',
      pointerEvents: 'none',
    },
  },
});

/**
 * Only a step with an action reacts to hovering and pressing, so plain text doesn't look
 * clickable.
 */
const step = recipe({
  base: {
    textStyle: 'body.s.regular',
    color: 'foreground.neutralFaded',
    borderRadius: 's',
    whiteSpace: 'nowrap',
  },
  variants: {
    hasAction: {
      true: { _hover: { color: 'foreground.neutral' }, _active: { color: 'foreground.neutral' } },
    },
    isSelected: { true: { color: 'foreground.neutral' } },
  },
});

interface BreadcrumbsItemOptions extends ActionProps {
  text: ReactNode;
  /** The current page. */
  isSelected?: boolean;
}

function BreadcrumbsItem({
  text,
  isSelected,
  ...rest
}: Omit<HtmlProps<'a', BreadcrumbsItemOptions>, 'children'>) {
  // `actionProps` is spread last below, so it wins over attributes of the same name.
  const { Component, hasAction, actionProps, restProps } = useActionComponent(rest);
  return (
    <li className={`group ${place()}`}>
      <Component
        aria-current={isSelected ? 'page' : undefined}
        {...getHtmlProps(restProps, step({ hasAction, isSelected }))}
        {...actionProps}
      >
        {text}
      </Component>
    </li>
  );
}
BreadcrumbsItem.displayName = 'Quorvel.DesignSystem.Breadcrumbs.Item';
Breadcrumbs.Item = BreadcrumbsItem;
