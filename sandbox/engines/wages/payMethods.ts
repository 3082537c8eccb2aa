// How somebody is paid, and how they tell where their money should go.
import { ownEmailOf, tokenFor } from '#sandbox/engines/messages/addresses.ts';
import { hasJoined } from '#sandbox/engines/access/invitations.ts';
import { agreementOf, isInForce } from '#sandbox/engines/wallets/merchants.ts';
import { maySendMoney } from '#sandbox/engines/wallets/authoriseSending.ts';
import { walletIdOf } from '#sandbox/engines/wallets/wallets.ts';
import { Refusal } from '#sandbox/http/answers.ts';
import type { Visit } from '#sandbox/http/Visit.ts';
import type { WalletKind } from '#sandbox/model/wallets.ts';
import type { World } from '#sandbox/world/World.ts';
import type { Tables } from '#sandbox/world/tables.ts';
import { PAY_RUN_ERRORS, TEAM_MEMBER_PAY_METHODS, type TeamMemberPayMethod } from '#src/team/wire.ts';
import type { PayProfile } from '#sandbox/model/payRuns.ts';

const { OFFLINE, WALLET_TRANSFER, BANK_TRANSFER } = TEAM_MEMBER_PAY_METHODS;

export const payProfileOf = (tables: Tables, employeeId: string): PayProfile =>
  tables.payProfiles.get(employeeId) ?? { id: employeeId, paymentMethod: OFFLINE };

/** A person's own wallet keeps the currency of the business in which it was opened, wherever else they work. */
function takesMoneyOf(tables: Tables, businessId: string, accountId: string) {
  const wallet = tables.wallets.get(walletIdOf('personal', accountId));
  const currencyOf = (id: string) => tables.businesses.need(id).currencyCode;
  return !wallet || currencyOf(wallet.businessId) === currencyOf(businessId);
}

/**
 * The wallet for a person's pay: merchants have one for their sales, everybody else a personal one. Nobody opens it once
 * they have left, or with a PIN alone.
 */
export function walletOwnerOf(tables: Tables, employeeId: string): [WalletKind, string] | undefined {
  const employee = tables.employees.need(employeeId);
  if (employee.deletedAt) return undefined;
  const agreement = agreementOf(tables, employee);
  if (agreement && isInForce(agreement)) return ['merchant', agreement.merchantProviderId];
  const { accountId, roleId, businessId } = employee;
  if (!accountId || !hasJoined(tables, employee) || roleId === 'owner') return undefined;
  return takesMoneyOf(tables, businessId, accountId) ? ['personal', accountId] : undefined;
}

const availablePayMethods = (
  tables: Tables,
  { id, bankAccount }: PayProfile,
): Record<TeamMemberPayMethod, boolean> => ({
  [OFFLINE]: true,
  [WALLET_TRANSFER]: walletOwnerOf(tables, id) !== undefined,
  [BANK_TRANSFER]: bankAccount !== undefined,
});

/** Their usual way first. */
export function paymentMethodAvailabilities(tables: Tables, employeeId: string) {
  const profile = payProfileOf(tables, employeeId);
  return Object.entries(availablePayMethods(tables, profile))
    .map(([name, value]) => ({ name, value }))
    .toSorted((a, b) => Number(b.name === profile.paymentMethod) - Number(a.name === profile.paymentMethod));
}

/** Whoever may not send money from the wallet can only pay manually. */
export const payMethodsOffered = (visit: Visit, employeeId: string) =>
  paymentMethodAvailabilities(visit.tables, employeeId).map(({ name, value }) => ({
    name,
    value: value && (name === OFFLINE || maySendMoney(visit)),
  }));

/** Refuses a way that isn't open to the person. */
export function readPayMethod(tables: Tables, employeeId: string, sent: string) {
  const open = paymentMethodAvailabilities(tables, employeeId).some(
    ({ name, value }) => value && name === sent,
  );
  if (!open) throw new Refusal(422, PAY_RUN_ERRORS.PAY_METHOD);
  return sent as TeamMemberPayMethod;
}

export const setPayMethod = (tables: Tables, employeeId: string, paymentMethod: TeamMemberPayMethod) =>
  tables.payProfiles.add({ ...payProfileOf(tables, employeeId), paymentMethod });

export function payMethodsOnWire(visit: Visit, employeeId: string) {
  const { tables } = visit;
  const profile = payProfileOf(tables, employeeId);
  const { paymentMethod, bankAccount } = profile;
  return {
    employeeId,
    paymentMethod,
    paymentMethodAvailabilities: payMethodsOffered(visit, employeeId),
    bankAccount: bankAccount?.accountNumber.slice(-4) ?? null,
    isBankAccountRequested: isBankRequestOpen(visit.world, profile),
    canSendMoney: maySendMoney(visit),
  };
}

const DAYS_TO_ANSWER = 14;

/** The mail with the link stays in the mailbox, so the link ends. */
export function isBankRequestOpen({ clock }: World, { bankRequestId, bankRequestedAt }: PayProfile) {
  const until = clock.milliseconds - DAYS_TO_ANSWER * 86_400_000;
  return bankRequestId !== undefined && (!bankRequestedAt || Date.parse(bankRequestedAt) > until);
}

/** Asking again at the same address sends the same link, while it works. */
export function requestBankDetails({ world, addressOf }: Visit, employeeId: string) {
  const { tables } = world;
  const employee = tables.employees.need(employeeId);
  const { firstName, businessId } = employee;
  const email = ownEmailOf(tables, employee);
  if (!email) throw new Refusal(422, 'This team member has no email address.');
  const profile = payProfileOf(tables, employeeId);
  const { bankRequestId: token, bankRequestSentTo: sentTo } = profile;
  const { bankRequestId } = tables.payProfiles.add({
    ...profile,
    bankRequestId: tokenFor(
      email,
      token && isBankRequestOpen(world, profile) ? { token, sentTo } : undefined,
    ),
    bankRequestSentTo: email,
    bankRequestedAt: world.clock.now().toString(),
  });
  const { name } = tables.businesses.need(businessId);
  world.send(employee, ({ say }) => ({
    kind: 'email',
    to: email,
    subject: say('$1 needs your bank details', name),
    text: say(
      'Hello $1, tell $2 where to send your pay: $3',
      firstName,
      name,
      addressOf(`/bank-details/${bankRequestId}`),
    ),
  }));
}
