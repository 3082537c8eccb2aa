import type { LevelTerms } from '#src/catalog/shared/catalogTerms.ts';
import { queryAnew } from '#src/core/graphql/queryAnew.ts';
import { createResettableStore } from '#src/core/store/createResettableStore.ts';
import { appointmentServicePricingLevelOverrides } from './bookedTerms.graphql.ts';

/** Lengths and prices of services that are booked but no longer on the menu, by their pricing levels. */
export const pricingLevelOverridesStore = createResettableStore(
  (): { items: Readonly<Record<string, LevelTerms | undefined>> } => ({ items: {} }),
  ({ get, set, getGeneration }) => ({
    /** If loading fails, the item keeps its length and price. */
    async fetch(variables: { id: string; locationIds: string[] }) {
      const generation = getGeneration();
      const level = (await queryAnew(appointmentServicePricingLevelOverrides, variables)).data
        ?.servicePricingLevel;
      if (level && generation === getGeneration()) set({ items: { ...get().items, [level.id]: level } });
    },
  }),
);
