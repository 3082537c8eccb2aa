import type { Filling } from '#sandbox/salons/Filling.ts';

/** The demo people have chosen already: only what is necessary. */
export default {
  tables: ['cookieConsents'],
  fill({ tables: { accounts, cookieConsents } }) {
    for (const { id, signedUpAt } of accounts.all()) {
      if (signedUpAt || cookieConsents.get(id)) continue;
      cookieConsents.add({ id, necessary: '2025-01-06T09:00:00Z', advertising: null, analytics: null });
    }
  },
} satisfies Filling;
