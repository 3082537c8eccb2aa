/*
 * Turns the trigger fields sent for a notification type into a complete trigger, or throws a
 * refused form naming the field at fault. Stored values fill what wasn't sent, then each field is
 * checked against its options. Reminders and milestones are finally compared with others of their
 * kind, so that no two set-up ones share a time or a number. Nothing is stored here; the caller
 * gets the result.
 */
import { settingsOf, triggerOf } from '#sandbox/engines/automatedMessages/settings.ts';
import { refusedForm } from '#sandbox/http/jsonApi.ts';
import type { Visit } from '#sandbox/http/Visit.ts';
import {
  type ClientNotificationType,
  isMilestone,
  isReminder,
  MILESTONE_TYPES,
  REMINDER_TYPES,
  type ServiceScope,
  TRIGGER_CONFLICTS,
  TRIGGER_OPTIONS,
  type TriggerField,
  type TriggerSettings,
} from '#src/communication/wire.ts';

/** A reminder that isn't set up yet, or was removed, doesn't take up its time. */
function refuseIfTaken(
  { tables, workspace }: Visit,
  type: ClientNotificationType,
  others: readonly ClientNotificationType[],
  field: keyof typeof TRIGGER_CONFLICTS,
  value: string | undefined,
) {
  const isTaken = others.some(
    (other) =>
      other !== type &&
      settingsOf(tables, workspace.id, other).wasEverConfigured &&
      triggerOf(tables, workspace.id, other)[field] === value,
  );
  if (isTaken) throw refusedForm([{ code: TRIGGER_CONFLICTS[field], field }]);
}

/**
 * An empty list passes, so callers have to check for that themselves.
 */
const areIds = (sent: unknown): sent is string[] =>
  Array.isArray(sent) && sent.every((id) => typeof id === 'string');

function readServices(sent: Partial<ServiceScope>): ServiceScope {
  const field = 'servicesInFirstAppointment';
  // Any ids sent along with `all` are dropped.
  if (sent.all === true) return { all: true, packageIds: [], serviceIds: [] };
  const { packageIds, serviceIds } = sent;
  if (!areIds(packageIds) || !areIds(serviceIds)) throw refusedForm([{ code: 'invalid', field }]);
  // One of the two lists may be empty, but not both.
  if (!packageIds.length && !serviceIds.length) throw refusedForm([{ code: 'required', field }]);
  return { all: false, packageIds, serviceIds };
}

/** The trigger's stored settings with the sent changes. */
export function readTrigger(visit: Visit, type: ClientNotificationType, sent: TriggerSettings) {
  const stands = triggerOf(visit.tables, visit.workspace.id, type);
  const { servicesInFirstAppointment, ...fields } = stands;
  const read: TriggerSettings = {};
  // Runs over the stored fields, so a sent field that this type's trigger doesn't have is ignored.
  for (const field of Object.keys(fields) as TriggerField[]) {
    // Both `null` and a missing field keep the stored value, which is then checked like a sent
    // one.
    const value = sent[field] ?? stands[field];
    const options: readonly (string | undefined)[] = TRIGGER_OPTIONS[field];
    if (!options.includes(value)) throw refusedForm([{ code: 'invalid', field }]);
    read[field] = value;
  }
  if (servicesInFirstAppointment)
    read.servicesInFirstAppointment = readServices(
      sent.servicesInFirstAppointment ?? servicesInFirstAppointment,
    );
  // Compares the merged value, so a clash is found even when the offset itself wasn't sent.
  if (isReminder(type))
    refuseIfTaken(
      visit,
      type,
      Object.values(REMINDER_TYPES),
      'reminderOffsetInSeconds',
      read.reminderOffsetInSeconds,
    );
  if (isMilestone(type))
    refuseIfTaken(
      visit,
      type,
      Object.values(MILESTONE_TYPES),
      'numberOfAppointments',
      read.numberOfAppointments,
    );
  return read;
}
