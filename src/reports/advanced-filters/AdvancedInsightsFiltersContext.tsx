/*
 * Shares a report's advanced filters with everything below the provider and shows the panel that
 * edits them. The code in the report's question decides what is in effect; the rules behind it
 * come from the set last sent from here or from the report's config. Opening puts a set into
 * `edited`, which mounts the panel. Applying stores the rules, writes the returned code into the
 * address and closes the panel, which stays open if storing fails.
 */
import { createContext, type ReactNode, use, useMemo, useState } from 'react';
import { appErrorHandler } from '#src/core/notices/reportAndToastError.ts';
import { AsideBoundary } from '#src/core/registry/AsideBoundary.tsx';
import { loadableWithRetry } from '#src/core/registry/loadableWithRetry.tsx';
import { writeReportParams } from '#src/reports/report/reportAddress.ts';
import { useReportContext } from '#src/reports/report/ReportContext.tsx';
import { writeReporting } from '#src/reports/shared/reportingClient.ts';
import { __ } from '#src/reports/texts.ts';
import type { SentFilterRule } from '#src/reports/wire.ts';
import { applyFilters as applyFiltersMutation } from './applyFilters.graphql.ts';
import {
  addColumnRule,
  type AdvancedFilterSet,
  type FilterOption,
  findColumnOption,
  NO_RULES,
  toFilterExpressionTree,
} from './filterRules.ts';

const AdvancedFiltersPanel = loadableWithRetry(() => import('./AdvancedFiltersPanel.tsx'));

interface AdvancedFilters {
  /** The things that rules can compare. Without any, the report has no advanced filters. */
  options: readonly FilterOption[];
  numberOfRulesApplied: number;
  /**
   * Follows the code, not the number of rules, so it can be true while the config has no rules yet
   * and the count is 0.
   */
  hasAdvancedFiltersApplied: boolean;
  canFilterColumn: (columnId: string) => boolean;
  /** With a column, it also adds a rule for that. */
  openAdvancedFilters: (columnId?: string) => void;
  clearFilters: () => void;
}

/**
 * Outside a provider the filters are simply absent: the button renders nothing, and no column can
 * be filtered.
 */
const AdvancedInsightsFiltersContext = createContext<AdvancedFilters>({
  options: [],
  numberOfRulesApplied: 0,
  hasAdvancedFiltersApplied: false,
  canFilterColumn: () => false,
  openAdvancedFilters: () => {},
  clearFilters: () => {},
});

export const useAdvancedInsightsFiltersContext = () => use(AdvancedInsightsFiltersContext);

/**
 * One shared array, so that the fallback keeps its identity between renders.
 */
const NO_OPTIONS: readonly FilterOption[] = [];
/**
 * An empty code counts as none, since the provider tests it for truth.
 */
const clearFilters = () => writeReportParams({ advancedFiltersCode: '' });

/** The rules of a report. The service stores them under a code, which is part of the address. */
export function AdvancedInsightsFiltersContextProvider({ children }: { children: ReactNode }) {
  const { reportId, config, question } = useReportContext();
  const code = question.advancedFiltersCode;
  const options = (config?.filterOptions as readonly FilterOption[] | undefined) ?? NO_OPTIONS;
  /** Kept here until the report's next answer contains them. */
  const [own, setOwn] = useState<{ code: string; set: AdvancedFilterSet }>();
  // Undefined keeps the panel closed. A set without rules is still an object, so the panel opens
  // for that too.
  const [edited, setEdited] = useState<AdvancedFilterSet>();

  // The set sent from here counts only while its code is the current one; with another code the
  // config's rules apply. Those get their index as id, so two rules become "0" and "1", because
  // the panel needs ids for its rows and for sorting.
  const applied = useMemo((): AdvancedFilterSet => {
    if (!code) return NO_RULES;
    if (own?.code === code) return own.set;
    const rules = (config?.appliedRules ?? []) as readonly SentFilterRule[];
    return { ...NO_RULES, rules: rules.map((rule, index) => ({ ...rule, id: String(index) })) };
  }, [code, own, config]);

  async function applyFilters(set: AdvancedFilterSet) {
    const filterExpressionTree = toFilterExpressionTree(set);
    // A set that yields no expression has nothing to store, so it clears the filters instead.
    if (filterExpressionTree) {
      const input = { reportId, filterExpressionTree };
      // Awaited first, because the address needs the new code. If this throws, the steps below
      // don't run: address and panel stay as they are, and the `catch` at `onApply` reports the
      // error.
      const { filterCode } = (await writeReporting(applyFiltersMutation, { input })).applyFilters;
      setOwn({ code: filterCode, set });
      writeReportParams({ advancedFiltersCode: filterCode });
    } else clearFilters();
    setEdited(undefined);
  }

  // Opening with a column adds its rule to the edited set only; the report doesn't change until
  // the panel applies it.
  const context: AdvancedFilters = {
    options,
    clearFilters,
    numberOfRulesApplied: applied.rules.length,
    hasAdvancedFiltersApplied: Boolean(code),
    canFilterColumn: (columnId) => Boolean(findColumnOption(columnId, options)),
    openAdvancedFilters: (columnId) =>
      setEdited(columnId ? addColumnRule(columnId, options, applied) : applied),
  };
  return (
    <AdvancedInsightsFiltersContext value={context}>
      {children}
      {edited && (
        <AsideBoundary onFailure={() => setEdited(undefined)}>
          <AdvancedFiltersPanel
            options={options}
            initialValues={edited}
            onClose={() => setEdited(undefined)}
            // The rules that were typed stay for another attempt.
            onApply={(set) =>
              applyFilters(set).catch(appErrorHandler({ toastMessage: __('Failed to apply filters') }))
            }
          />
        </AsideBoundary>
      )}
    </AdvancedInsightsFiltersContext>
  );
}
