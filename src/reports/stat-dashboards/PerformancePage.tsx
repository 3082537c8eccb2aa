/*
 * Lays out the performance page: sales over time beside their total, a row of single figures, and
 * the top team members beside the rating. The widgets take no data as props but read it from the
 * dashboard context, so the page works only inside a StatDashboardProvider. The functions of
 * statPayload turn the raw answer into what the cards and the table need, and stand in with empty
 * lists for missing parts.
 */
import { Surface } from '#src/design-system/card/Surface.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { Text } from '#src/design-system/text/Text.tsx';
import { __ } from '#src/reports/texts.ts';
import { TopEmployeesTable } from '#src/reports/top-employees/TopEmployeesTable.tsx';
import { WidgetTitle } from '#src/reports/widgets/WidgetTitle.tsx';
import { RatingOverTimeWidget, SalesOverTimeWidget } from './OverTimeWidgets.tsx';
import { BreakdownItems, ListSkeleton, StatBox } from './StatBox.tsx';
import { figures, wideAndNarrow } from './statGrids.ts';
import { useStatDashboardContext } from './StatDashboardContext.tsx';
import { toTopEmployeeRows, toTotalSalesStatbox } from './statPayload.ts';
import { PERFORMANCE_FIGURES } from './statWidgetDefinitions.ts';
import { useStatWidget } from './useStatWidget.ts';

/**
 * The minimum of 0 lets the column become narrower than its content, so a wide table cannot
 * stretch the card.
 */
const team = css({ display: 'grid', gridTemplateColumns: 'minmax(0, 1fr)', gap: '100', padding: '300' });

/** The sum, and how the visits behind it were booked. */
function TotalSalesWidget() {
  const { data, loading } = useStatDashboardContext();
  const head = useStatWidget('total_sales');
  // The breakdown is taken out because StatBox has no such prop; it goes below the figure as a
  // child. The rest is spread after the head, so its loading and compareText replace the head's.
  const { breakdownItems, ...figure } = toTotalSalesStatbox({ data, compareText: head.compareText, loading });
  return (
    <StatBox {...head} {...figure} formatStatAsCurrency>
      {loading ? <ListSkeleton /> : <BreakdownItems items={breakdownItems} formatAsCurrency />}
    </StatBox>
  );
}

/**
 * The look from the definition is spread last and so wins over a prop of the same name from the
 * hook.
 */
function FigureWidget({ id, ...look }: (typeof PERFORMANCE_FIGURES)[0]) {
  return <StatBox {...useStatWidget(id)} {...look} />;
}

function TopTeamWidget() {
  const { data, loading } = useStatDashboardContext();
  // The rows are empty before the data arrives too. That is why loading is checked first below;
  // otherwise the card would claim that there were no sales.
  const rows = toTopEmployeeRows(data, 'top_employees');
  const title = __('Top team members');
  return (
    <Surface>
      <section className={team} aria-label={title}>
        <WidgetTitle title={title} tooltip={__('Ranked by sales')} />
        {loading ? (
          <ListSkeleton />
        ) : rows.length ? (
          <TopEmployeesTable rows={rows} hasChanges />
        ) : (
          <Text color="neutralFaded">{__('No sales in this period')}</Text>
        )}
      </section>
    </Surface>
  );
}

/** How the salon does: what it sold, how busy it was, and who stood out. */
export const PerformancePage = () => (
  <>
    <div className={wideAndNarrow}>
      <SalesOverTimeWidget />
      <TotalSalesWidget />
    </div>
    <div className={figures}>
      {PERFORMANCE_FIGURES.map((widget) => (
        <FigureWidget key={widget.id} {...widget} />
      ))}
    </div>
    <div className={wideAndNarrow}>
      <TopTeamWidget />
      <RatingOverTimeWidget />
    </div>
  </>
);
