import { createContext, type ReactNode, use, useEffect, useMemo, useState } from 'react';
import { useTableChanges } from '#src/core/graphql/useTableChanges.ts';
import { useNewestRead } from '#src/core/hooks/useNewestRead.ts';
import { withOutcome } from '#src/core/notices/reportAndToastError.ts';
import { refusalOf } from '#src/core/rest/refusalOf.ts';
import { redirectTo } from '#src/core/routing/navigation.ts';
import { useLocationValue, useRouteParams } from '#src/core/routing/useRouterLocation.ts';
import { ANALYTICS_PATHS } from '#src/reports/paths.ts';
import { joinChanges } from '#src/core/values/joinChanges.ts';
import { askReporting, writeReporting } from '#src/reports/shared/reportingClient.ts';
import { __ } from '#src/reports/texts.ts';
import {
  REPORT_CUSTOMISATION_SECTION as SECTION,
  type ReportCustomisationSection,
  type ReportData,
} from '#src/reports/wire.ts';
import { useBusinessDay } from '#src/shared-ui/date-range-filter/useDateRange.ts';
import {
  columnsOf,
  customise,
  type ReportCustomisation,
  type SectionChoice,
  withChoices,
} from './customisation.ts';
import { chartChoice, drawableColumns } from './reportCharts.ts';
import { getReport, updateCustomReportConfig } from './report.graphql.ts';
import { ReportFiltersProvider } from './reportFilters.tsx';
import { normaliseReportQueryParams, questionIn, type ReportParams } from './reportAddress.ts';

type Report = Awaited<ReturnType<typeof readReport>>;

export interface ReportState {
  reportId: string;
  /** "outsideReports" for a report that another area shows. */
  variant: 'insideReports' | 'outsideReports';
  /** The merchant whose figures these are, if it isn't the current business. */
  merchantId?: string;
  /** The report with the figures that were requested last; while `isLoading`, the previous ones. */
  report?: Report;
  config?: Report['config'];
  isLoading: boolean;
  error?: unknown;
  retry: () => unknown;
  params: ReportParams;
  /** The question that was sent to the service. Files and emails send the same. */
  question: ReturnType<typeof questionIn>;
  /** The choices behind `customisation`, as the service takes them. */
  choices: readonly SectionChoice[];
  customisation: ReportCustomisation;
  /** Whether changes are saved for later visits. */
  keepsChanges: boolean;
  customiseReport: (choices: readonly SectionChoice[]) => Promise<unknown>;
}

const ReportContext = createContext<ReportState | undefined>(undefined);

export function useReportContext(): ReportState {
  const state = use(ReportContext);
  if (!state) throw new Error('A report’s parts stand in a ReportProvider.');
  return state;
}

/** If the range is too large, the report still has its controls, so that another range can be chosen. */
async function readReport(question: ReturnType<typeof questionIn>, merchantId?: string) {
  const { data, error } = await askReporting(getReport, question, { __pid: merchantId });
  if (!data?.getReport) throw error ?? new Error('The answer was empty');
  return { ...data.getReport, data: data.getReport.data as ReportData | null, error };
}

const bySection = (choices: readonly SectionChoice[]) =>
  Object.fromEntries(
    choices.map(({ section, shownItems, hiddenItems }) => [
      section,
      { shownItems: [...shownItems], hiddenItems: [...hiddenItems] },
    ]),
  );

/** All that can be chosen of a report, as it has been chosen. */
function customisationOf({ config, data }: Report, choices: readonly SectionChoice[]): ReportCustomisation {
  const tables = data?.tables ?? [];
  const drawable = config.config.type === 'sections' ? [] : tables.flatMap(drawableColumns);
  const choiceOf = (section: ReportCustomisationSection) => choices.find((one) => one.section === section);
  const items = {
    [SECTION.GROUPING]: config.groupings,
    [SECTION.COLUMNS]: columnsOf(tables),
    [SECTION.DATE_PICKER]: config.dateFilterConfig?.dateColumns ?? [],
    [SECTION.DEFAULT_FILTERS]: config.filters,
    [SECTION.CHART]: drawable,
  };
  return Object.fromEntries(
    Object.entries(items).map(([section, list]) => [
      section,
      customise(
        list,
        section === SECTION.CHART
          ? chartChoice(drawable, choiceOf(section))
          : choiceOf(section as ReportCustomisationSection),
      ),
    ]),
  );
}

interface ReportProviderProps extends Partial<Pick<ReportState, 'reportId' | 'variant' | 'merchantId'>> {
  children: ReactNode;
}

/** The state of one report. Everything that makes sense in a link is in the address. */
export function ReportProvider({
  variant = 'insideReports',
  merchantId,
  children,
  ...given
}: ReportProviderProps) {
  const routeParams = useRouteParams();
  const reportId = given.reportId ?? routeParams.reportId ?? '';
  const search = useLocationValue((location) => location.search);
  const question = questionIn(reportId, search, useBusinessDay());
  const { data, error, isLoading, reload, retry } = useNewestRead(question, (asked) =>
    readReport(asked, merchantId),
  );
  // The report keeps its name and its controls, even if a later request fails.
  const [known, setKnown] = useState(data);
  if (data && data !== known) setKnown(data);
  const report = data ?? known;
  useTableChanges(report?.changedBy ?? [], reload);

  const isClosed = refusalOf(error) === 'forbidden' && variant === 'insideReports';
  useEffect(() => {
    if (isClosed) redirectTo(ANALYTICS_PATHS.NO_PERMISSION, { userState: { type: 'report' } });
  }, [isClosed]);

  // A standard report's changes last while it is open, a custom report's until its next answer contains them.
  const [own, setOwn] = useState<readonly SectionChoice[]>([]);
  const saved = report?.config.customisation;
  const choices = useMemo(() => {
    const isOwn = ({ section }: SectionChoice) => own.some((choice) => choice.section === section);
    return [...(saved ?? []).filter((choice) => !isOwn(choice)), ...own];
  }, [saved, own]);
  const customisation = useMemo(() => (report ? customisationOf(report, choices) : {}), [report, choices]);
  const keepsChanges = report?.category === 'custom' && report.permissions.canEdit;

  /** Keeps what a colleague has chosen in the meantime. */
  async function saveChoices({ config }: Report, next: readonly SectionChoice[]) {
    const { groupBy, customisation: stored } = (await readReport(question, merchantId)).config;
    const { joined } = joinChanges({
      before: bySection(config.customisation ?? []),
      mine: bySection(next),
      stored: bySection(stored ?? []),
    });
    const sections = Object.entries(joined).map(([section, items]) => ({ section, ...items }));
    return writeReporting(updateCustomReportConfig, { id: reportId, config: { groupBy, sections } });
  }

  async function customiseReport(changed: readonly SectionChoice[]) {
    const next = withChoices(choices, changed);
    setOwn(next);
    if (!report || !keepsChanges) return;
    await withOutcome(saveChoices(report, next), {
      done: __('Report saved.'),
      failed: __('The report couldn’t be saved. Please try again.'),
    }).catch((failure: unknown) => {
      setOwn(own);
      throw failure;
    });
  }

  const state: ReportState = {
    reportId,
    variant,
    merchantId,
    report,
    question,
    choices,
    customisation,
    keepsChanges,
    customiseReport,
    isLoading,
    retry,
    error: error ?? data?.error,
    config: report?.config,
    params: normaliseReportQueryParams(search),
  };
  const defaultFilters = Object.fromEntries((report?.config.filters ?? []).map(({ id }) => [id, '']));
  return (
    <ReportContext value={state}>
      <ReportFiltersProvider defaultFilters={defaultFilters}>{children}</ReportFiltersProvider>
    </ReportContext>
  );
}
