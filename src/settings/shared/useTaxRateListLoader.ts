/*
 * Hands the read of the tax rates and its failure text to `useLoadOnMount`.
 */
import { useLoadOnMount } from '#src/core/hooks/useLoadOnMount.ts';
import { __ } from '#src/settings/texts.ts';
import { readTaxRateList } from './taxesApi.ts';

export const useTaxRateListLoader = () =>
  useLoadOnMount(() => readTaxRateList(), __('Could not fetch tax options'));
