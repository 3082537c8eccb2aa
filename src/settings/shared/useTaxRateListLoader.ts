import { readTaxRateList } from './taxesApi.ts';
import { __ } from './texts.ts';
import { useLoadOnMount } from './useLoadOnMount.ts';

export const useTaxRateListLoader = () =>
  useLoadOnMount(() => readTaxRateList(), __('Could not fetch tax options'));
