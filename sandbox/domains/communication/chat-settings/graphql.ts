/*
 * Reads and changes a workspace's chat settings over GraphQL. Each resolver demands a permission
 * before it touches them, and an update is laid over what chatSettingOf returns.
 */
import { chatSettingOf } from '#sandbox/engines/conversations/writing.ts';
import type { Resolvers } from '#sandbox/graphql/schema.ts';
import type { ChatSetting } from '#sandbox/model/conversations.ts';

export default {
  Query: {
    CustomerConnect_chatSetting(_, _args, { tables, workspace, demand }) {
      demand('CLIENT_SETTINGS');
      return chatSettingOf(tables, workspace.id);
    },
    CustomerConnect_canClientsWrite(_, _args, { tables, workspace, demand }) {
      demand('MANAGE_CUSTOMER_CONNECT');
      return chatSettingOf(tables, workspace.id).isClientMessagesEnabled;
    },
  },
  Mutation: {
    CustomerConnect_updateChatSetting(
      _,
      { input }: { input: Partial<ChatSetting> },
      { world, tables, workspace, demand },
    ) {
      demand('CLIENT_SETTINGS');
      // Only booleans get through: { a: true, b: null } changes a and leaves b as it was.
      const changes = Object.fromEntries(
        Object.entries(input).filter(([, isOn]) => typeof isOn === 'boolean'),
      );
      // The whole setting is stored, with the changes spread last so that they win.
      const chatSetting = tables.chatSettings.add({
        ...chatSettingOf(tables, workspace.id),
        ...changes,
        updatedAt: world.clock.now().toString(),
      });
      return { chatSetting };
    },
  },
} satisfies Resolvers;
