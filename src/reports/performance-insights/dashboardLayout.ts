import type { InsightsWidget } from '#src/reports/wire.ts';

/** As the reporting service sends it: the columns name widgets by their place in the list. */
interface LayoutAnswer {
  sections: readonly {
    title: string | null;
    subTitle: string | null;
    rows: readonly { columns: readonly { widgets: readonly { widgetIndex: number }[] }[] }[];
  }[];
  widgets: readonly { widgetType: string; theme: string }[];
}

/** Every place gets an id, so that a widget keeps its own while figures come and go. */
export function toDashboardLayout({ sections, widgets }: LayoutAnswer) {
  return {
    sections: sections.map(({ title, subTitle, rows }) => ({
      title: title ?? undefined,
      subTitle: subTitle ?? undefined,
      rows: rows.map(({ columns }, rowIndex) => {
        const rowId = `${title ?? ''}-${rowIndex}`;
        return {
          id: rowId,
          columns: columns.map((column, columnIndex) => {
            const columnId = `${rowId}-column-${columnIndex}`;
            return {
              id: columnId,
              widgets: column.widgets.map(({ widgetIndex }) => ({
                id: `${columnId}-widget-${widgetIndex}`,
                index: widgetIndex,
                ...widgets[widgetIndex]!,
              })),
            };
          }),
        };
      }),
    })),
  };
}
export type DashboardLayout = ReturnType<typeof toDashboardLayout>;

/** If nothing has loaded, a single message replaces all widgets. */
export function hasDashboardFailed({ sections }: DashboardLayout, figures: readonly InsightsWidget[]) {
  const places = sections.flatMap(({ rows }) =>
    rows.flatMap(({ columns }) => columns.flatMap(({ widgets }) => widgets)),
  );
  return places.length > 0 && places.every(({ index }) => figures[index]?.errorMessage !== undefined);
}
