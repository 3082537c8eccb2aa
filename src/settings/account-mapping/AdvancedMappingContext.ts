/*
 * Hands the open modal's mapping data, overrides and selection to its rows without passing them
 * through each component between; the hook throws outside a provider, so its callers needn't
 * handle null.
 */
import { createContext, use } from 'react';
import type { MappingData, MappingOverrides } from './mappedAccounts.ts';
import type { MappingLevel } from '#src/settings/accounting/wire.ts';

interface AdvancedMapping {
  data: MappingData;
  overrides: MappingOverrides;
  isSelected: (level: MappingLevel, id: string) => boolean;
  /**
   * The box is kept so that focus can return to it later.
   */
  toggleSelected: (level: MappingLevel, id: string, box: HTMLElement) => void;
}

export const AdvancedMappingContext = createContext<AdvancedMapping | null>(null);

export function useAdvancedMappingContext(): AdvancedMapping {
  const mapping = use(AdvancedMappingContext);
  if (!mapping) throw new Error('useAdvancedMappingContext must be used within an AdvancedMappingModal');
  return mapping;
}
