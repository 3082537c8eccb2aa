/*
 * Gives a plain string the style of a title and puts anything else into a bare span. Inside the
 * content, CSS hides both from the `smalltablet` breakpoint on.
 */
import type { ReactNode } from 'react';
import { css } from '#src/design-system/foundations/css.ts';

const title = css({ textStyle: 'header.s.semibold' });
const titleInContent = css({ textStyle: 'header.l.semibold', smalltablet: { display: 'none' } });
const elementInContent = css({ smalltablet: { display: 'none' } });

interface HeaderContainerProps {
  header: ReactNode;
  /** Scrolls with the content; only for phones. */
  inContent?: boolean;
}

export function PopoverHeaderContainer({ header, inContent = false }: HeaderContainerProps) {
  // Only a string gets the title's style; an element has to bring its own.
  if (typeof header === 'string') return <p className={inContent ? titleInContent : title}>{header}</p>;
  return <span className={inContent ? elementInContent : undefined}>{header}</span>;
}
PopoverHeaderContainer.displayName = 'Quorvel.DesignSystem.Popover.HeaderContainer';
