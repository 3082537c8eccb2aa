/*
 * Puts the formatted main value in front of each breakdown label, for a single dashboard. Changed
 * widgets and entries are copies and the rest pass through by reference, so a second call on the
 * same input gives the same labels.
 */
import { formatReportValue } from '#src/reports/charts/figureTexts.ts';
import { DASHBOARD_ID, type RichWidget } from '#src/reports/wire.ts';

/** On the loyalty dashboard, the amount comes first: "£1,200.00 Gold". The cached widgets stay as they are. */
export function prefixBreakdownLabels<Widget extends RichWidget & { __typename?: string }>(
  widgets: readonly Widget[],
  dashboardId: string,
  currencyCode: string | undefined,
): readonly Widget[] {
  // Other dashboards get the very array they passed in, not a copy.
  if (dashboardId !== DASHBOARD_ID.LOYALTY) return widgets;
  return widgets.map((widget) =>
    widget.__typename === 'RichWidget' && widget.breakdown
      ? {
          ...widget,
          breakdown: widget.breakdown.map((entry) =>
            entry?.mainValue
              ? { ...entry, label: `${formatReportValue(entry.mainValue, { currencyCode })} ${entry.label}` }
              : entry,
          ),
        }
      : widget,
  );
}
