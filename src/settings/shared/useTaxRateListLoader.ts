import { useLoadOnMount } from '#src/core/hooks/useLoadOnMount.ts';
import { readTaxRateList } from './taxesApi.ts';
import { __ } from './texts.ts';

export const useTaxRateListLoader = () =>
  useLoadOnMount(() => readTaxRateList(), __('Could not fetch tax options'));
