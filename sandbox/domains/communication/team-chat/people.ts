// The members, and which channels they see.
import { randomUUID } from 'node:crypto';
import { avatarOf } from '#sandbox/engines/onWire/employeeResource.ts';
import { may } from '#sandbox/engines/access/permissions.ts';
import { isLocked } from '#sandbox/engines/access/screenLock.ts';
import { Refusal } from '#sandbox/http/answers.ts';
import type { Visit } from '#sandbox/http/Visit.ts';
import type { Employee } from '#sandbox/model/people.ts';
import type { Tables } from '#sandbox/world/tables.ts';
import { TEAM_CHANNEL_TYPE, type TeamChannelType } from '#src/communication/wire.ts';
import type { TeamChatUser } from '#src/communication/team-chat-data/TeamChatClient.ts';
import { fullNameOf } from '#src/core/values/fullNameOf.ts';
import { memberKey, type TeamChannel } from '#sandbox/model/teamChat.ts';
import { isOnline } from '#sandbox/engines/conversations/teamChatNews.ts';

const TOKEN_MS = 60 * 60_000;
const { MESSAGING_PUBLIC, MESSAGING_PRIVATE } = TEAM_CHANNEL_TYPE;

export const mayChat = (tables: Tables, employee: Employee) =>
  !employee.deletedAt && may(tables, employee, 'CAN_ACCESS_PARTNER_CONNECT');

export const mayManage = (tables: Tables, employee: Employee, type: TeamChannelType) =>
  (type === MESSAGING_PUBLIC && may(tables, employee, 'CAN_MANAGE_PARTNER_CONNECT_PUBLIC_CHANNELS')) ||
  (type === MESSAGING_PRIVATE && may(tables, employee, 'CAN_MANAGE_PARTNER_CONNECT_PRIVATE_CHANNELS'));

export function giveToken({ tables, world, employee, browser }: Visit): string {
  const id = randomUUID();
  tables.teamChatTokens.add({
    id,
    employeeId: employee.id,
    browser,
    expiresAt: world.clock.milliseconds + TOKEN_MS,
  });
  return id;
}

/** The person with this token, as long as they are signed in where they got it and may still use the chat. */
export function holderOf({ tables, world }: Visit, token: string | undefined): Employee {
  const permit = tables.teamChatTokens.get(token);
  const employee = tables.employees.get(permit?.employeeId);
  const session = world.sessionIn(permit?.browser);
  const isValid =
    permit &&
    permit.expiresAt > world.clock.milliseconds &&
    session.accountId !== null &&
    session.accountId === employee?.accountId;
  if (!employee || !isValid) throw new Refusal(401, 'This token isn’t valid.');
  if (isLocked(world, session)) throw new Refusal(423, 'The screen is locked.');
  if (!mayChat(tables, employee)) throw new Refusal(403, `${employee.firstName} isn’t in the team chat.`);
  return employee;
}

export const isMember = (tables: Tables, { id }: TeamChannel, employee: Employee) =>
  tables.teamChannelMembers.get(memberKey(id, employee.id)) !== undefined;

export const seesChannel = (tables: Tables, channel: TeamChannel, employee: Employee) =>
  !channel.deletedAt &&
  channel.businessId === employee.businessId &&
  (channel.type === MESSAGING_PUBLIC || isMember(tables, channel, employee));

export function toUser(visit: Visit, employee: Employee): TeamChatUser {
  const { id, firstName, lastName, deletedAt, updatedAt } = employee;
  return {
    id,
    name: fullNameOf({ firstName, lastName }),
    image: avatarOf(visit, employee)?.thumbUrl ?? null,
    online: isOnline(visit.world, id),
    deactivated_at: deletedAt ?? (mayChat(visit.tables, employee) ? null : updatedAt),
  };
}
