import type { CSSProperties, ReactNode } from 'react';
import { Surface } from '#src/design-system/card/Surface.tsx';
import { css, cx } from '#src/design-system/foundations/css.ts';
import type { InsightsTheme } from '#src/reports/wire.ts';
import { INSIGHTS_THEMES } from './insightsThemes.ts';

// A chart's details may extend beyond the card's edge.
const frame = css({ flexGrow: 1, minWidth: '0', overflow: 'visible' });
const full = css({ height: 'fullHeight' });
const content = css({
  display: 'flex',
  flexDirection: 'column',
  gap: '200',
  minHeight: 'fullHeight',
  padding: '250',
  borderRadius: 'l',
});

interface InsightsWidgetFrameProps {
  id: string;
  theme?: InsightsTheme;
  isFullHeight?: boolean;
  padding?: CSSProperties['padding'];
  minWidth?: number;
  /** The widget's title, for screen readers. */
  label?: string;
  children: ReactNode;
}

/** The card around every widget of the drawer, with a background or a border. */
export function InsightsWidgetFrame({
  id,
  theme = 'PRIMARY_1',
  isFullHeight = false,
  padding,
  minWidth,
  label,
  children,
}: InsightsWidgetFrameProps) {
  const { background, color } = INSIGHTS_THEMES[theme];
  return (
    <Surface
      variant={background ? 'flat' : 'outlined'}
      className={cx(frame, isFullHeight && full)}
      style={{ minWidth }}
      qaType={`${id}-widget-frame`}
    >
      <section className={content} style={{ background, color, padding }} aria-label={label}>
        {children}
      </section>
    </Surface>
  );
}
