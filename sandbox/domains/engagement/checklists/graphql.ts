/*
 * Works out two kinds of setup checklists from what the tables already hold. The first covers the
 * person's account and, for those with the right, the business; nothing of it is stored. The
 * second belongs to one employee and adds what they have ticked or skipped themselves. Both of its
 * mutations save through the same helper and answer with the checklist worked out afresh.
 */
import { firstReplyTo } from '#sandbox/engines/messages/sender.ts';
import { isInForce } from '#sandbox/engines/wallets/merchants.ts';
import type { Resolvers } from '#sandbox/graphql/schema.ts';
import { Refusal } from '#sandbox/http/answers.ts';
import type { Visit } from '#sandbox/http/Visit.ts';
import { CHECKLIST_ITEM_TYPE, type ChecklistItemType } from '#src/engagement/wire.ts';
import type { EmployeeChecklist } from './model.ts';

/**
 * Items keep the order in which the caller lists them.
 */
const toItems = (checklistType: string, done: Readonly<Record<string, boolean>>) =>
  Object.entries(done).map(([name, completed]) => ({
    name,
    completed,
    readonly: name === 'account_created',
    checklistType,
  }));

/**
 * A missing status counts as confirmed; only a status other than CONFIRMED leaves the item open.
 */
const isConfirmed = (status: string | undefined) => status === undefined || status === 'CONFIRMED';

/**
 * Deleted employees and locations don't count, so deleting the only location with an address can
 * open an item again.
 */
function businessItems({ tables, workspace }: Visit) {
  const team = tables.employeesOf(workspace.id).filter(({ deletedAt }) => !deletedAt);
  const locations = tables.locationsOf(workspace.id).filter(({ deletedAt }) => !deletedAt);
  // One location with an address, or one that is only mobile, is enough for the address. The team
  // needs two people who aren't deleted, and the services need one that isn't archived.
  return toItems('provider', {
    business_address_added: locations.some(
      ({ address, isMobileOnly }) => Boolean(address) || isMobileOnly === true,
    ),
    business_website_added: Boolean(workspace.website),
    service_list_setup: tables.servicesOf(workspace.id).some(({ archived }) => !archived),
    team_members_setup: team.length > 1,
    // Only counts hours that somebody has changed, not those that every salon starts with.
    working_hours_setup:
      locations.some(({ hasFirstHours }) => !hasFirstHours) ||
      team.some(
        ({ id }) =>
          tables.schedulesOf(id).some(({ followsOpeningHours }) => !followsOpeningHours) ||
          tables.scheduleDaysOf(id).length > 0,
      ),
    reply_address_added: firstReplyTo(tables, workspace.id) !== '',
  });
}

/**
 * Someone who hasn't answered yet gets an empty record, which is only stored with their first
 * change.
 */
const answersOf = ({ tables, employee }: Visit): EmployeeChecklist =>
  tables.employeeChecklists.get(employee.id) ?? { id: employee.id, isSkipped: false, ticked: [] };

function employeeChecklist(visit: Visit) {
  const { tables, person, employee, workspace } = visit;
  const { isSkipped, ticked } = answersOf(visit);
  const wizards = tables.professionalProfiles.get(person.id)?.completedWizards ?? [];
  // Terminated agreements are passed over, so somebody whose only agreement has ended is treated
  // like somebody without one.
  const agreement = tables
    .merchantAgreementsOf(workspace.id)
    .find((one) => one.employeeId === employee.id && one.state !== 'terminated');
  // A missing entry and false mean different things: a missing one drops the item from the list,
  // false shows it as still to do.
  const isDone: Partial<Record<ChecklistItemType, boolean>> = {
    // Nobody else can ask.
    create_quorvel_login: true,
    join_workspace: true,
    // Only self-employed people have a merchant account.
    ...(agreement && { setup_merchant_account: isInForce(agreement) }),
    download_quorvel_app: tables.pushTokens.all().some(({ accountId }) => accountId === person.id),
    complete_professional_profile: wizards.includes('BASICS_WIZARD'),
    create_portfolio: wizards.includes('PORTFOLIO_WIZARD'),
  };
  // A tick can complete an item but never reopen one. If the portfolio wizard is finished,
  // create_portfolio stays completed even when its tick is taken away.
  const items = Object.values(CHECKLIST_ITEM_TYPE).flatMap((type) => {
    const isCompleted = isDone[type];
    return isCompleted === undefined ? [] : [{ type, isCompleted: isCompleted || ticked.includes(type) }];
  });
  // Completed wins over skipped: who skips the list and later finishes every item sees COMPLETED.
  const isComplete = items.every(({ isCompleted }) => isCompleted);
  const openState = isSkipped ? 'SKIPPED' : 'OPEN';
  return { items, state: isComplete ? 'COMPLETED' : openState };
}

/**
 * Starts from the earlier answers, so a tick keeps isSkipped and skipping keeps the ticks.
 */
function answer(visit: Visit, changes: Partial<EmployeeChecklist>) {
  visit.tables.employeeChecklists.add({ ...answersOf(visit), ...changes });
  return employeeChecklist(visit);
}

export default {
  Query: {
    Onboarding_setUpChecklists: (_, _args, visit) => ({
      user: toItems('user', {
        account_created: true,
        mobile_number_verified: isConfirmed(visit.person.mobileVerificationStatus),
        email_verified: isConfirmed(visit.person.emailVerificationStatus),
      }),
      provider: visit.may('MANAGE_PROVIDER_ONBOARDING_DRAWER') ? businessItems(visit) : [],
    }),
    Onboarding_employeeChecklist: (_, _args, visit) => employeeChecklist(visit),
  },
  Mutation: {
    Onboarding_updateEmployeeChecklist(
      _,
      { input }: { input: { itemType: string; isCompleted: boolean } },
      visit,
    ) {
      const { ticked } = answersOf(visit);
      // Looks the type up among the known ones, which also narrows the sent text to a type that
      // can be stored.
      const type = Object.values(CHECKLIST_ITEM_TYPE).find((known) => known === input.itemType);
      if (!type) throw new Refusal(422, 'This item doesn’t exist.');
      // Taking the type out first keeps it from being listed twice when somebody ticks it again.
      const others = ticked.filter((known) => known !== type);
      return answer(visit, { ticked: input.isCompleted ? [...others, type] : others });
    },
    Onboarding_skipEmployeeChecklist: (_, _args, visit) => answer(visit, { isSkipped: true }),
  },
} satisfies Resolvers;
