/*
 * Renders events as an ordered list and hands the chosen alignment and structure to its items
 * through `TimelineContext`. Items can stand directly in the list or in a `Section`, which nests a
 * second list under a header. The parts are attached to `Timeline` as properties, so one import
 * gives access to them.
 */
import { type ReactNode, useMemo } from 'react';
import {
  type AnyElementProps,
  getHtmlProps,
  type HtmlProps,
} from '#src/design-system/conventions/getHtmlProps.ts';
import { recipe } from '#src/design-system/foundations/css.ts';
import { TimelineContext, type TimelineLook } from './TimelineContext.ts';
import { TimelineItem } from './TimelineItem.tsx';

const list = recipe({ base: { listStyle: 'none', margin: '0', paddingInlineStart: '0' } });
const headerLook = recipe({
  base: {
    display: 'block',
    textStyle: 'body.s.semibold',
    color: 'foreground.neutralFaded',
    marginBlockStart: '300',
    marginBlockEnd: '150',
  },
  variants: {
    isFirst: { true: { marginBlockStart: '0' } },
    isHighlighted: { true: { color: 'foreground.accent' } },
  },
});

/** Events along a line. */
export function Timeline({
  itemsAlignment = 'textM',
  itemsStructure = 'default',
  ...rest
}: HtmlProps<'ol', Partial<TimelineLook>>) {
  // Keeps the same object until one of the two values changes; a new one on each render would make
  // the items that read the context render again.
  const look = useMemo(() => ({ itemsAlignment, itemsStructure }), [itemsAlignment, itemsStructure]);
  return (
    <TimelineContext value={look}>
      <ol {...getHtmlProps(rest, list())} />
    </TimelineContext>
  );
}
Timeline.displayName = 'Quorvel.DesignSystem.Timeline';

/**
 * Provides no context of its own, so its items keep the look of the surrounding `Timeline`. The
 * inner list keeps the markup valid, with the items as children of an `ol`.
 */
function Section({ header, children, ...rest }: HtmlProps<'li', { header?: ReactNode }>) {
  return (
    <li {...getHtmlProps(rest)}>
      {header}
      <ol className={list()}>{children}</ol>
    </li>
  );
}
Section.displayName = 'Quorvel.DesignSystem.Timeline.Section';

function Header({
  as: Element = 'span',
  isFirst,
  isHighlighted,
  ...rest
}: AnyElementProps<{ isFirst?: boolean; isHighlighted?: boolean }>) {
  return <Element {...getHtmlProps(rest, headerLook({ isFirst, isHighlighted }))} />;
}
Header.displayName = 'Quorvel.DesignSystem.Timeline.Section.Header';

Section.Header = Header;
Timeline.Section = Section;
Timeline.Item = TimelineItem;
