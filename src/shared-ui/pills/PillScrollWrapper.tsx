/*
 * Lays out a row of pills that scrolls sideways up to the edges of the screen, with an optional
 * prefix that doesn't scroll. The outer row cancels the side padding around it with a negative
 * margin. The prefix, or else the strip's own padding, puts that space back at the start.
 */
import { type ReactNode, use } from 'react';
import { cx } from '#src/design-system/foundations/css.ts';
import { classOf } from '#src/shared-ui/legacy-layout/classTable.ts';
import { Core } from '#src/shared-ui/legacy-layout/Core.tsx';
import type { LegacyPaddingSpec } from '#src/shared-ui/legacy-layout/paddingClassNames.ts';
import {
  QuorvelSideEdgePaddingContext,
  SIDE_EDGE,
  sideEdgeClassName,
} from '#src/shared-ui/legacy-layout/SideEdgePadding.tsx';

// Extends to the screen's edges, so that a cut-off pill shows that there are more.
const toTheEdges = classOf({ marginInline: `[calc(-1 * ${SIDE_EDGE})]` });
/**
 * Doesn't shrink, so a long row of pills can't squeeze the prefix.
 */
const lead = classOf({ flexShrink: 0, paddingInlineStart: `[${SIDE_EDGE}]` });
const strip = classOf({ flexGrow: 1, minWidth: '0', overflowX: 'auto', scrollbarWidth: 'none' });
/**
 * Keeps the row as wide as its pills together, so that they overflow the strip and can be
 * scrolled.
 */
const pills = classOf({ width: 'max-content' });
/**
 * The prefix already stands clear of the edge, so the strip only needs a gap after it.
 */
const AFTER_PREFIX = { paddingInlineStart: '100' } as const;

interface PillScrollWrapperProps {
  padding?: LegacyPaddingSpec;
  /** Stays in place before the pills. */
  prefix?: ReactNode;
  children?: ReactNode;
}

export function PillScrollWrapper({ padding = '16-20-16-20', prefix, children }: PillScrollWrapperProps) {
  const edge = sideEdgeClassName(use(QuorvelSideEdgePaddingContext));
  return (
    <Core flex="row" alignItems="center" qaType="negative-margin-wrapper" className={cx(edge, toTheEdges)}>
      {prefix && <div className={lead}>{prefix}</div>}
      <Core
        padding={padding}
        qaType="filter-pills"
        data-allow-to-scroll-in-touch-boundary="true"
        className={strip}
        css={prefix ? AFTER_PREFIX : undefined}
      >
        <Core flex="row" alignItems="center" space="8" className={pills}>
          {children}
        </Core>
      </Core>
    </Core>
  );
}
PillScrollWrapper.displayName = 'Quorvel.PillScrollWrapper';
