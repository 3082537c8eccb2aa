/*
 * Manages the PINs with which a team switches users on one device: the settings of a workspace,
 * who has a PIN, and the ways to see or replace it. A PIN is stored under its employee's id and
 * the settings under the workspace's id. Mutations turn a selector into employees first, then
 * check rights and active PINs, and change rows after that. Switching off, or leaving somebody
 * out, disables a PIN without deleting it, so having a PIN and having an active one are separate
 * questions throughout.
 */
import { randomInt } from 'node:crypto';
import { endPin, keepLocks, lockOthers } from '#sandbox/engines/access/endAccess.ts';
import { hasActivePin, PIN_LENGTH } from '#sandbox/engines/access/screenLock.ts';
import { demandSecondFactor } from '#sandbox/engines/access/twoFactor.ts';
import type { Resolvers } from '#sandbox/graphql/schema.ts';
import { Refusal } from '#sandbox/http/answers.ts';
import type { Visit } from '#sandbox/http/Visit.ts';
import type { Employee } from '#sandbox/model/people.ts';
import type { PinConfiguration } from '#sandbox/model/pins.ts';
import { knowsPassword } from '#sandbox/engines/access/wrongPasswords.ts';
import type { Tables } from '#sandbox/world/tables.ts';
import { PIN_VIEW_ERRORS, PIN_VIEW_WRONG_PASSWORD } from '#src/accounts/wire.ts';
import { opensPin, sendPinLink } from '#sandbox/engines/access/pinLinks.ts';

/**
 * The base for a workspace that has no settings yet. Stored and sent values are laid over it.
 */
const FIRST_CONFIGURATION = {
  enabled: false,
  lockScreenTheme: 'LIGHT',
  lockWhenInactive: false,
  lockWhenInactiveTimeout: null,
  lockAfterCheckout: false,
} as const;

interface Selector {
  allEmployeesSelected: boolean;
  employeeIds?: string[] | null;
}
/**
 * The id and the time of change are left out, because the update sets them itself.
 */
type ConfigurationInput = Partial<Omit<PinConfiguration, 'id' | 'changedAt'>> & {
  selector?: Selector | null;
};

/**
 * If all employees are selected, the ids aren't looked at. Archived ones drop out afterwards, so a
 * list that names nobody else is refused like an empty one.
 */
function selectedBy({ tables, workspace, own }: Visit, { allEmployeesSelected, employeeIds }: Selector) {
  const named = allEmployeesSelected
    ? tables.employeesOf(workspace.id)
    : (employeeIds ?? []).map((id) => own(tables.employees, id));
  const team = named.filter(({ deletedAt }) => !deletedAt);
  if (!team.length) throw new Refusal(422, 'Select at least one team member.');
  return team;
}

/** Everybody may change their own PIN; changing somebody else's needs the right. */
function holdersOf(visit: Visit, selector: Selector) {
  const team = selectedBy(visit, selector);
  // One other person in the selection is enough to need the right, even if the visitor is selected
  // as well.
  if (team.some(({ id }) => id !== visit.employee.id)) visit.demand('ADMINISTRATE_PIN_SWITCHING');
  // Selected people without an active PIN are passed over. If two of three have one, those two are
  // served; the refusal comes when nobody is left.
  const holders = team.filter((employee) => hasActivePin(visit.tables, employee));
  if (!holders.length) throw new Refusal(422, PIN_VIEW_ERRORS.NO_PIN);
  return holders;
}

/** The PIN alone says who unlocks, so no two of a business are alike. */
function freePin(tables: Tables, businessId: string) {
  // Disabled PINs count as taken too. They can be enabled again later and would then collide with
  // one given out in the meantime.
  const taken = new Set(tables.pinsOf(businessId).map(({ pin }) => pin));
  for (;;) {
    // randomInt leaves out its upper bound, so the number fits the length. Small ones are filled
    // up: with a length of 4, 42 becomes 0042.
    const pin = String(randomInt(10 ** PIN_LENGTH)).padStart(PIN_LENGTH, '0');
    if (!taken.has(pin)) return pin;
  }
}

/** Somebody who is selected again keeps their PIN; somebody new gets a PIN and a mail. */
function handOutPins(visit: Visit, team: readonly Employee[]) {
  const { tables, workspace } = visit;
  const chosen = new Set(team.map(({ id }) => id));
  // This touches the PINs of the whole business, so whoever isn't in the new selection loses
  // theirs for now.
  for (const { id } of tables.pinsOf(workspace.id)) tables.pins.change(id, { enabled: chosen.has(id) });
  for (const employee of team.filter(({ id }) => !tables.pins.get(id))) {
    // freePin reads the table anew for each employee, so it also sees the PINs that this loop has
    // just added.
    tables.pins.add({
      id: employee.id,
      businessId: workspace.id,
      pin: freePin(tables, workspace.id),
      enabled: true,
    });
    sendPinLink(visit, employee);
  }
}

/**
 * A disabled PIN is refused like a missing one, though its row still exists.
 */
function pinOf(tables: Tables, employee: Employee) {
  if (!hasActivePin(tables, employee)) throw new Refusal(422, PIN_VIEW_ERRORS.NO_PIN);
  return tables.pins.need(employee.id);
}

const payloadOf = ({ tables, workspace }: Visit) => ({
  pinSwitchingWorkspaceConfiguration: tables.pinConfigurations.need(workspace.id),
});

/**
 * A PIN can still be enabled when its holder has been archived, so both are checked.
 */
const enabledIdsOf = ({ id }: PinConfiguration, _args: unknown, { tables }: Visit) =>
  tables
    .pinsOf(id)
    .filter((setting) => setting.enabled && !tables.employees.need(setting.id).deletedAt)
    .map((setting) => setting.id);

export default {
  Query: {
    Auth_pinSwitchingWorkspaceConfiguration: (_, _args, { tables, workspace }) =>
      tables.pinConfigurations.get(workspace.id),

    pinSwitchingPinForSelfByPassword: (_, { password }: { password: string }, visit) => {
      const { tables, person, employee } = visit;
      if (!knowsPassword(visit, person, password)) throw new Refusal(422, PIN_VIEW_WRONG_PASSWORD);
      return pinOf(tables, employee);
    },

    pinSwitchingPinForSelfByTwoFactor: (_, { token }: { token: string }, { world, person, employee }) => {
      demandSecondFactor(world, person, token);
      return pinOf(world.tables, employee);
    },

    pinSwitchingPinByToken: (_, { token }: { token: string }, { world, tables }) => {
      const link = tables.pinLinks.get(token);
      if (!link || !opensPin(world, link)) throw new Refusal(422, PIN_VIEW_ERRORS.INVALID_TOKEN);
      // The link decides whose PIN is shown, whoever is signed in.
      return pinOf(tables, tables.employees.need(link.employeeId));
    },
  },

  Mutation: {
    Auth_pinSwitchingWorkspaceConfigurationUpdate: (_, { input }: { input: ConfigurationInput }, visit) => {
      const { world, tables, workspace, demand } = visit;
      demand('ADMINISTRATE_PIN_SWITCHING');
      const { selector, ...changes } = input;
      const before = tables.pinConfigurations.get(workspace.id);
      // Later entries win. The id and the time stand last, so nothing that was sent can replace
      // them.
      const next = {
        ...FIRST_CONFIGURATION,
        ...before,
        ...changes,
        id: workspace.id,
        changedAt: world.clock.milliseconds,
      };
      // The merged settings are checked, not the input. Sending just lockWhenInactive passes if 30
      // seconds are stored, and fails if no time is, because null counts as 0.
      if (next.lockWhenInactive && (next.lockWhenInactiveTimeout ?? 0) < 10)
        throw new Refusal(422, 'Choose a time of at least 10 seconds.');
      // Switching off keeps the PINs for the day when it is switched on again.
      const team =
        next.enabled &&
        (selector || !before) &&
        selectedBy(visit, selector ?? { allEmployeesSelected: false });
      // Comes before the settings change, because a screen that has locked itself must stay locked
      // even if the PINs are switched off now.
      keepLocks(world);
      // Noted before the change, so that the end of this method can tell who had an active PIN and
      // has lost it.
      const holders = tables.employeesOf(workspace.id).filter((one) => hasActivePin(tables, one));
      if (before) tables.pinConfigurations.change(workspace.id, next);
      else tables.pinConfigurations.add(next);
      if (team) handOutPins(visit, team);
      world.publish({ table: 'pinConfigurations', businessId: workspace.id, ids: [workspace.id] });
      const answer = payloadOf(visit);
      // The last step, because it may end the session that has asked for it.
      for (const holder of holders) if (!hasActivePin(tables, holder)) endPin(world, holder);
      return answer;
    },

    Auth_pinSwitchingEmployeeBulkRegeneratePin: (_, { input }: { input: { selector: Selector } }, visit) => {
      const { world, tables, browser } = visit;
      for (const employee of holdersOf(visit, input.selector)) {
        // The present PIN is still in the table while the new one is drawn, so the two differ.
        tables.pins.change(employee.id, { pin: freePin(tables, employee.businessId) });
        // The other screens lock, while the browser that asked for the new PIN stays open.
        lockOthers(world, employee, browser);
        sendPinLink(visit, employee);
      }
      return payloadOf(visit);
    },

    Auth_pinSwitchingEmployeeBulkSendPinEmail: (_, { input }: { input: { selector: Selector } }, visit) => {
      for (const employee of holdersOf(visit, input.selector)) sendPinLink(visit, employee);
      return payloadOf(visit);
    },
  },

  Auth_PinSwitchingWorkspaceConfiguration: {
    enabledEmployeeIds: enabledIdsOf,
    numEmployeesEnabled: (configuration: PinConfiguration, args, visit) =>
      enabledIdsOf(configuration, args, visit).length,
  },

  Partners_Employee: {
    // hasPin without enabled means that a PIN is kept but can't be used at present.
    pinSwitchingConfiguration: (employee: Employee, _args, { tables }) => ({
      employeeId: employee.id,
      enabled: hasActivePin(tables, employee),
      hasPin: tables.pins.get(employee.id) !== undefined,
    }),
  },
} satisfies Resolvers;
