/*
 * Adds the predefined client segments to a business, and one segment of its own to the main salon.
 * The groups of a predefined segment are built from the default settings of its type.
 */
import { PREDEFINED } from '#sandbox/engines/clientSegments/predefined.ts';
import type { ClientSegment } from '#sandbox/model/clientSegments.ts';
import type { Filling } from '#sandbox/salons/Filling.ts';
import { DEFAULT_SEGMENT_SETTINGS, PREDEFINED_SEGMENT_TYPES } from '#src/clients/wire.ts';

export default {
  tables: ['clientSegments'],
  isForSignedUp: true,
  fill({ tables, business, salon }) {
    // `segment` is spread last, so what the caller passes replaces the nulls above it.
    const add = (segment: Pick<ClientSegment, 'name' | 'groups'> & Partial<ClientSegment>) =>
      tables.clientSegments.add({
        id: tables.clientSegments.newId(business.id),
        businessId: business.id,
        predefined: null,
        badgeName: null,
        badgeColor: null,
        ...segment,
      });

    for (const type of PREDEFINED_SEGMENT_TYPES) {
      const { name, rules } = PREDEFINED[type];
      const settings = DEFAULT_SEGMENT_SETTINGS[type];
      // The settings are stored beside the rules made from them, so both describe the same segment
      // from the start.
      add({ name, predefined: { type, settings }, groups: [rules(settings)] });
    }
    if (salon === 'main')
      add({
        name: 'Best clients',
        badgeName: 'Top client',
        badgeColor: 'purple',
        groups: [[{ metricId: 'TOTAL_SPENT', conditionId: 'IS_AT_LEAST', value: '1500' }]],
      });
  },
} satisfies Filling;
