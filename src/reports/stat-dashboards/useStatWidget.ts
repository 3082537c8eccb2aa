import { STAT_WIDGET_DEFINITIONS, type StatWidgetId } from './statWidgetDefinitions.ts';
import { useStatDashboardContext } from './StatDashboardContext.tsx';

/** The head of a stat widget: its words, its figure and where it leads. */
export function useStatWidget(id: StatWidgetId) {
  const { data, loading, dateRange, filtersFromQueryDict, compareText } = useStatDashboardContext();
  const definition = STAT_WIDGET_DEFINITIONS[id];
  const { value, diff } = data?.statboxes?.[id] ?? {};
  return {
    title: definition.title(),
    tooltipText: definition.tooltip(),
    stat: value,
    compareValue: diff,
    linkTo: 'linkTo' in definition ? definition.linkTo({ ...filtersFromQueryDict, ...dateRange }) : undefined,
    compareText,
    loading,
  };
}
