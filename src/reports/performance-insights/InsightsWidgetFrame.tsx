import type { CSSProperties, ReactNode } from 'react';
import { Surface } from '#src/design-system/card/Surface.tsx';
import { css, cx } from '#src/design-system/foundations/css.ts';
import type { InsightsTheme } from '#src/reports/wire.ts';
import { INSIGHTS_THEMES } from './insightsThemes.ts';

// What a chart tells may reach over the card's edge.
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
  /** For a screen reader: the widget's title. */
  label?: string;
  children: ReactNode;
}

/** The card round every widget of the drawer: on a ground, or with a line round it. */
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
