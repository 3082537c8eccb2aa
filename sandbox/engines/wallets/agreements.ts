// How the business and somebody who works for themselves come to an agreement.
import { changeAgreement } from './agreementStates.ts';
import { agreementOf, tellOfAgreement } from './merchants.ts';
import { refusedForm } from '#sandbox/http/jsonApi.ts';
import type { Visit } from '#sandbox/http/Visit.ts';
import type { MerchantAgreement } from '#sandbox/model/merchants.ts';
import type { Employee } from '#sandbox/model/people.ts';
import { fullNameOf } from '#src/core/values/fullNameOf.ts';
import {
  MERCHANT_AGREEMENT_STATES,
  type MerchantAgreementTerms,
  type StoredMerchantAgreement,
  TEAM_MEMBER_ERRORS,
} from '#src/team/wire.ts';

/**
 * Takes an agreement from the sent form to the email that the employee gets. readAgreement checks
 * rights and values without saving, and its result goes to saveAgreement, which adds, changes or
 * ends the agreement. Changes to an existing one go through changeAgreement, so that wallets are
 * brought up to date first. storedAgreement and openAgreement give the present state without
 * changing it.
 */
const { INITIALIZED, SIGNED, TERMINATED } = MERCHANT_AGREEMENT_STATES;

/** The purpose of the upload. */
export const SIGNATURE = 'merchant signature';

export function storedAgreement(visit: Visit, employee: Employee): StoredMerchantAgreement | null {
  const agreement = agreementOf(visit.tables, employee);
  if (!agreement) return null;
  const { id, state, terms } = agreement;
  // Leaves this one term out of the answer; the others are spread beside the id and the state.
  const { merchantIssuesInvoices: _, ...fees } = terms;
  return { id, state, active: state !== TERMINATED, ...fees };
}

/** One that somebody has to sign, or whose account is being set up. */
export function openAgreement(visit: Visit, employee: Employee) {
  const agreement = storedAgreement(visit, employee);
  return agreement && [INITIALIZED, SIGNED].some((state) => state === agreement.state) ? agreement : null;
}

type Terms = MerchantAgreement['terms'];

/** Reads the agreement's sent terms before anything is saved. If none were sent, it stays as it is. */
export function readAgreement(
  visit: Visit,
  sent: MerchantAgreementTerms | undefined,
  email: string | undefined,
): { active: boolean; terms: Terms } | undefined {
  // saveAgreement returns at once on undefined, so a form without terms needs neither of the
  // rights below.
  if (!sent) return undefined;
  visit.demand('MANAGE_MERCHANT_AGREEMENTS');
  // It decides where card payments go.
  visit.demand('EDIT_BILLING_INFO');
  const share = Number(sent.newClientFeePercentage);
  const refused = (code: string) => refusedForm([{ field: 'merchantAgreement', code }]);
  // Negated so that NaN is refused as well: 'abc' fails both comparisons, while 0 and 100 pass.
  // This also holds for a form that ends the agreement.
  if (!(share >= 0 && share <= 100)) throw refused('invalid');
  // Only an active agreement needs an address, as saveAgreement sends no email when it ends one.
  if (sent.active && !email) throw refused(TEAM_MEMBER_ERRORS.NO_EMAIL);
  return {
    active: Boolean(sent.active),
    terms: {
      merchantIssuesInvoices: true,
      merchantPaysPaymentFees: Boolean(sent.merchantPaysPaymentFees),
      merchantPaysNewClientFees: Boolean(sent.merchantPaysNewClientFees),
      newClientFeePercentage: share,
    },
  };
}

/** Makes an agreement, changes its fees or ends it, and writes to the person. */
export function saveAgreement(visit: Visit, employee: Employee, read: ReturnType<typeof readAgreement>) {
  if (!read) return;
  const { active, terms } = read;
  const { tables, world, workspace, appOrigin } = visit;
  const known = agreementOf(tables, employee);
  // An ended agreement counts as none: an active form then adds a new one, and an inactive form
  // does nothing.
  const present = known?.state === TERMINATED ? undefined : known;
  if (!active) {
    if (present) changeAgreement(world, present, { state: TERMINATED });
    return;
  }
  // An existing agreement keeps its state, so a signed one stays signed when its fees change. A
  // new one starts as INITIALIZED and uses the employee's id as its merchantProviderId.
  const { id: employeeId, firstName, lastName, email } = employee;
  const agreement = present
    ? changeAgreement(world, present, { state: present.state, terms })
    : tables.merchantAgreements.add({
        id: tables.merchantAgreements.newId(workspace.id),
        businessId: workspace.id,
        employeeId,
        merchantProviderId: employeeId,
        alias: fullNameOf({ firstName, lastName }),
        state: INITIALIZED,
        terms,
      });
  tellOfAgreement(world, agreement);
  const address = `${appOrigin}/team/agreements/${agreement.id}?pid=${workspace.id}`;
  world.send(employee, ({ say }) => ({
    kind: 'email',
    to: email,
    subject: present
      ? say('Your fees at $1 have changed', workspace.name)
      : say('Your agreement with $1', workspace.name),
    text: present
      ? say('Hello $1, see what has changed: $2', firstName, address)
      : say('Hello $1, read and sign your agreement to take your own payments: $2', firstName, address),
  }));
}
