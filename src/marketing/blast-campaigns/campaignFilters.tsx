/*
 * Defines what the campaign list can be filtered and sorted by, and the context that holds the
 * current choice. The provider starts from `DEFAULTS`; the hook gives toolbar, drawer and list the
 * same values. Options are derived from the word tables, so a status or channel added there
 * appears as a filter too.
 */
import type { ReactNode } from 'react';
import { __ } from '#src/marketing/texts.ts';
import { createFiltersContext } from '#src/shared-ui/filters/createFiltersContext.ts';
import { FiltersProvider } from '#src/shared-ui/filters/FiltersProvider.tsx';
import { CHANNEL_LABELS, STATUS_LOOKS } from './campaignWords.ts';

/**
 * Serves as the request's limit and as the step between offsets, which have to agree.
 */
export const CAMPAIGNS_A_PAGE = 10;

/**
 * The order equals the "newest" entry of `campaignOrders`.
 */
const DEFAULTS = { offset: 0, status: '', channel: '', sortBy: 'created-at', sortOrder: 'desc' };
export type CampaignFilters = typeof DEFAULTS;
const FIRST_PAGE = { offset: 0 };

export const CAMPAIGN_FILTER_KEYS = ['status', 'channel'] as const;

const { Context, useContext } = createFiltersContext<CampaignFilters>();
export const useCampaignFilters = useContext;

export const BlastCampaignsListFiltersProvider = ({ children }: { children: ReactNode }) => (
  <FiltersProvider
    ContextInstance={Context}
    prefix="blast-campaigns-list"
    defaultValues={DEFAULTS}
    persistentFilters={FIRST_PAGE}
  >
    {children}
  </FiltersProvider>
);

/**
 * Labels are functions, so that texts are looked up when shown and not when the module loads.
 */
export const CAMPAIGN_FILTERS = {
  status: {
    label: () => __('Status'),
    all: () => __('All statuses'),
    options: Object.entries(STATUS_LOOKS).map(([value, { label }]) => ({ value, label })),
  },
  channel: {
    label: () => __('Channel'),
    all: () => __('All channels'),
    options: Object.entries(CHANNEL_LABELS).map(([value, label]) => ({ value, label })),
  },
};

/**
 * An unknown key or value gives a blank label instead of an error.
 */
export const getCampaignFilterPillLabel = (key: string, value: unknown) =>
  CAMPAIGN_FILTERS[key as keyof typeof CAMPAIGN_FILTERS]?.options
    .find((option) => option.value === value)
    ?.label() ?? '';

export const campaignOrders = () => [
  {
    qaType: 'newest',
    label: __('Newest first'),
    values: { sortBy: 'created-at', sortOrder: 'desc' },
  },
  { qaType: 'oldest', label: __('Oldest first'), values: { sortBy: 'created-at', sortOrder: 'asc' } },
  { qaType: 'title', label: __('Name (A-Z)'), values: { sortBy: 'title', sortOrder: 'asc' } },
];
