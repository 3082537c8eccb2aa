/*
 * Fills in the state of e-invoicing for a demo business in one of the E_INVOICING_COUNTRIES and
 * does nothing for others. A freshly signed-up business gets a disabled connection without events.
 * Any other gets two events a minute apart and a connection that agrees with the second of them.
 */
import { type Filling, SIGNED_UP } from '#sandbox/salons/Filling.ts';
import { E_INVOICING_COUNTRIES, E_INVOICING_ISSUE } from '#src/settings/wire.ts';

/**
 * Riyadh reports its sales, Madrid has been refused: its billing details spell the company's name wrong. Whoever signs
 * up there connects later.
 */
export default {
  tables: ['eInvoicingConnections', 'eInvoicingEvents'],
  isForSignedUp: true,
  fill({ tables, business, day, cases, salon }) {
    const { id, countryCode, name } = business;
    if (!(countryCode in E_INVOICING_COUNTRIES)) return;
    if (salon === SIGNED_UP) {
      tables.eInvoicingConnections.add({
        id,
        status: 'DISABLED',
        issueCodes: [],
        activatedAt: null,
        endedAt: null,
        attempt: 0,
      });
      return;
    }
    const isRefused = countryCode === 'ES';
    const at = (offset: number, time: string) => `${day(offset)}T${time}:00Z`;
    const note = (when: string, status: 'PENDING' | 'FAILED' | 'ACTIVATED') =>
      tables.eInvoicingEvents.add({
        id: tables.eInvoicingEvents.newId(id),
        businessId: id,
        at: when,
        status,
      });
    const activatedAt = isRefused ? null : at(-30, '09:01');
    // Dropping the last character makes the names differ: "Sol" becomes "So". This needs the
    // billing row to exist already; without one, nothing is changed.
    if (isRefused && tables.billingInformation.get(id))
      tables.billingInformation.change(id, { companyName: name.replace(/.$/, '') });
    note(at(isRefused ? -1 : -30, '09:00'), 'PENDING');
    // A refused business has no activatedAt, so its second event falls back to 09:01 on day(-1),
    // one minute after PENDING.
    note(activatedAt ?? at(-1, '09:01'), isRefused ? 'FAILED' : 'ACTIVATED');
    tables.eInvoicingConnections.add({
      id,
      status: isRefused ? 'FAILED' : 'ENABLED',
      issueCodes: isRefused ? [E_INVOICING_ISSUE.NAME_NIF_MISMATCH] : [],
      activatedAt,
      endedAt: null,
      attempt: 0,
    });
    cases[isRefused ? 'refused e-invoicing' : 'e-invoicing'] = { businessId: id };
  },
} satisfies Filling;
