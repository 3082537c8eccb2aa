/*
 * Pads the menu with generated services, each with one pricing level named like the service.
 */
import type { Filling } from '#sandbox/salons/Filling.ts';
import { addLevel, addService } from '#sandbox/salons/menu.ts';

/** With `counts.services` the menu grows to that many, spread over its categories. */
export default {
  tables: [],
  fill(site) {
    const { tables, business, counts, random } = site;
    const groups = tables.serviceGroupsOf(business.id);
    if (!groups.length) return;
    // Numbering goes on from the services already there: with 12 of them and a count of 15, it
    // adds 13 to 15. Without a count it adds none.
    for (let number = tables.servicesOf(business.id).length + 1; number <= (counts.services ?? 0); number++) {
      const group = groups[number % groups.length]!;
      const name = `${group.name} no. ${number}`;
      const service = addService(site, { groupId: group.id, name, sortingId: number });
      addLevel(site, service, [name, 15 * (1 + random.below(6)), 20 + random.below(80)]);
    }
  },
} satisfies Filling;
