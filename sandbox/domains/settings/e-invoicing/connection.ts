// The tax offices of the countries that ask for electronic invoices.
import { randomInt } from 'node:crypto';
import { billingDetailsOf, nameOnInvoices } from '#sandbox/engines/platform/platformBilling.ts';
import { ownerOf } from '#sandbox/engines/messages/ownersWords.ts';
import { refusedForm } from '#sandbox/http/jsonApi.ts';
import type { Business } from '#sandbox/model/business.ts';
import type { World } from '#sandbox/world/World.ts';
import { isPersonsNumber } from '#src/localisation/places/businessNumbers.ts';
import {
  E_INVOICING_ISSUE,
  type EInvoicingActivityStatus,
  type EInvoicingPendingAction,
  type EInvoicingStatus,
  ONE_TIME_PASSWORD_LENGTH,
  WRONG_ONE_TIME_PASSWORD,
} from '#src/settings/wire.ts';
import type { EInvoicingConnection } from './model.ts';

/** How long the tax office takes to answer. */
const ANSWER_TAKES = 10_000;
/**
 * One hour in milliseconds.
 */
const PASSWORD_HOLDS = 3_600_000;

/**
 * Keeps the letters and digits of any script, in lower case: `Vega Peluqueros, S.L.` becomes
 * `vegapeluquerossl`.
 */
const lettersOf = (text: string) => text.toLowerCase().replaceAll(/[^\p{L}\p{N}]/gu, '');

/**
 * The tax office knows a company by its name and who works for herself by her own, whatever her salon is called.
 * Additions such as the legal form or another surname don't matter.
 */
function issuesOf(world: World, business: Business): string[] {
  // Names are only compared in Spain; elsewhere the answer brings no issues.
  if (business.countryCode !== 'ES') return [];
  const details = billingDetailsOf(world, business);
  const owner = ownerOf(world.tables, business.id);
  const names =
    owner && details && isPersonsNumber(details.vatNumber, business.countryCode)
      ? [owner.firstName, owner.lastName]
      : [business.name];
  // Each name is looked for by itself within the name on the invoices: `ada` and `quill` both
  // occur in `adaquillrey`, but not in `vegapeluqueros`. Without billing details it counts as a
  // mismatch.
  const isKnown =
    details && names.every((name) => lettersOf(nameOnInvoices(details)).includes(lettersOf(name)));
  return isKnown ? [] : [E_INVOICING_ISSUE.NAME_NIF_MISMATCH];
}

/**
 * What a salon in Saudi Arabia still has to do, unless it has no connection or a disabled one. A
 * revoked connection without a district gets both actions, the password first.
 */
export function pendingActionsOf(world: World, business: Business): EInvoicingPendingAction[] {
  const status = world.tables.eInvoicingConnections.get(business.id)?.status;
  if (business.countryCode !== 'SA' || !status || status === 'DISABLED') return [];
  const details = billingDetailsOf(world, business);
  return [
    ...(status === 'REVOKED' ? (['RENEW_PASSWORD'] as const) : []),
    ...(details?.district && details.buildingNumber ? [] : (['COMPLETE_BILLING_DETAILS'] as const)),
  ];
}

const EVENTS: Partial<Record<EInvoicingStatus, EInvoicingActivityStatus>> = {
  ENABLED: 'ACTIVATED',
  PENDING: 'PENDING',
  FAILED: 'FAILED',
  REVOKED: 'EXPIRED',
};

/** Brings a connection to a state, and notes it in the activity. */
export function bringTo(
  world: World,
  business: Business,
  status: EInvoicingStatus,
  issueCodes: string[] = status === 'FAILED' ? [E_INVOICING_ISSUE.NAME_NIF_MISMATCH] : [],
): EInvoicingConnection {
  const { tables, clock } = world;
  const at = clock.now().toString();
  // Read before the change, as the earlier dates decide the new ones.
  const { activatedAt, endedAt, attempt } = tables.eInvoicingConnections.need(business.id);
  // These dates decide which sales are listed and which have failed. ENABLED keeps the first
  // activation and clears the end, so sales from the time in between are sent after all. DISABLED
  // clears both, so the next activation starts afresh. FAILED keeps an earlier end, REVOKED sets a
  // new one, and PENDING touches neither, so a new try doesn't forget since when sales have
  // failed.
  const since: Partial<EInvoicingConnection> = {
    ENABLED: { activatedAt: activatedAt ?? at, endedAt: null },
    DISABLED: { activatedAt: null, endedAt: null },
    REVOKED: { endedAt: at },
    PENDING: {},
    FAILED: { endedAt: endedAt ?? at },
  }[status];
  // Enabling a connection that still has its activation date is noted as an update. DISABLED has
  // no event and isn't noted.
  const kind = status === 'ENABLED' && activatedAt ? 'UPDATED' : EVENTS[status];
  if (kind) {
    const id = tables.eInvoicingEvents.newId(business.id);
    tables.eInvoicingEvents.add({ id, businessId: business.id, at, status: kind });
  }
  // The count goes up with every state, which makes an answer still on its way for an earlier one
  // late.
  const changes = { status, issueCodes, attempt: attempt + 1, ...since };
  const changed = tables.eInvoicingConnections.change(business.id, changes);
  return changed;
}

/** A new one takes the place of the last. */
export function givePassword({ tables, clock }: World, { id }: Business): string {
  // The upper bound is excluded, and the padding keeps leading zeros: with six digits, 42 becomes
  // `000042`.
  const code = String(randomInt(10 ** ONE_TIME_PASSWORD_LENGTH)).padStart(ONE_TIME_PASSWORD_LENGTH, '0');
  const password = { code, until: clock.milliseconds + PASSWORD_HOLDS };
  tables.eInvoicingConnections.change(id, { password });
  return code;
}

/**
 * Refuses with the same code whether no password was given out, it has run out or another was
 * typed. A right one is removed, so that it connects only once.
 */
function spendPassword({ tables, clock }: World, { id }: Business, typed: string | null | undefined) {
  const { password } = tables.eInvoicingConnections.need(id);
  if (!password || password.until <= clock.milliseconds || typed !== password.code)
    throw refusedForm([{ code: WRONG_ONE_TIME_PASSWORD, field: 'oneTimePassword' }]);
  tables.eInvoicingConnections.change(id, { password: undefined });
}

/**
 * The password is spent first: a refused one throws before the state becomes PENDING or an answer
 * is awaited.
 */
export function connect(world: World, business: Business, oneTimePassword: string | null | undefined) {
  if (business.countryCode === 'SA') spendPassword(world, business, oneTimePassword);
  awaitAnswer(world, business, bringTo(world, business, 'PENDING'));
}

/**
 * Needs the connection as `bringTo` returned it. If that made the attempt 3, another try makes it
 * 4, and the answer to 3 is dropped.
 */
export function awaitAnswer(world: World, business: Business, { attempt }: EInvoicingConnection) {
  world.clock.after(ANSWER_TAKES, () => {
    // The world may have been reset, or somebody has tried again.
    if (world.tables.eInvoicingConnections.get(business.id)?.attempt !== attempt) return;
    // Worked out when the answer comes, so details corrected during the ten seconds still count.
    const issues = issuesOf(world, business);
    bringTo(world, business, issues.length ? 'FAILED' : 'ENABLED', issues);
  });
}
