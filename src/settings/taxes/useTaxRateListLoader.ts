/*
 * Loads the tax rate list when the calling component mounts, with a message for failure.
 */
import { useLoadOnMount } from '#src/core/hooks/useLoadOnMount.ts';
import { readTaxRateList } from '#src/settings/shared/taxesApi.ts';
import { __ } from '#src/settings/texts.ts';

export const useTaxRateListLoader = () =>
  useLoadOnMount(() => readTaxRateList(), __('Could not fetch tax options'));
