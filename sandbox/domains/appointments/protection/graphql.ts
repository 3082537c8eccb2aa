import type { Resolvers } from '#sandbox/graphql/schema.ts';

export default {
  Query: {
    AppointmentProtection_appointmentProtectionSetting: (_, _args, { tables, workspace }) =>
      tables.protectionSettings.get(workspace.id),
  },
} satisfies Resolvers;
