import type { Filling } from '#sandbox/salons/Filling.ts';

/** Somebody who was called away after the second question. */
export default {
  tables: ['onboardingFlows'],
  salons: ['new business'],
  fill({ tables, business: { id, name } }) {
    tables.onboardingFlows.add({
      id,
      done: ['BUSINESS_NAME', 'LOCATION_SERVICE_TYPES'],
      answers: { businessName: name, partnerServiceTypes: ['1', '2'] },
    });
  },
} satisfies Filling;
