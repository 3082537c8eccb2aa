import type { Upload } from '#src/communication/data/uploads.ts';
import type { TeamAttachment, TeamChatClient } from '#src/communication/team-chat-data/TeamChatClient.ts';
import { tellUploaded } from '#src/core/files/tellUploaded.ts';

const arrived = new WeakMap<File, TeamAttachment>();

/** Brings a file to the chat's service, for `useUploads`. */
export const uploadTo =
  (client: TeamChatClient) =>
  async ({ file }: Upload) => {
    if (arrived.has(file)) return;
    arrived.set(file, await client.uploadFile(file));
    tellUploaded();
  };

/** Only includes files that have been uploaded. */
export const attachmentsOf = (uploads: readonly Upload[]) =>
  uploads.flatMap(({ file }) => arrived.get(file) ?? []);
