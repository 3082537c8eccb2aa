/*
 * Runs picture uploads in two stages and keeps what the screen needs to show about them. `upload`
 * filters and trims the chosen files and hands them to `send`, which uploads them, submits the
 * resulting ids in one mutation and stores an outcome through `report`. `retry` feeds the failed
 * entries of that outcome back into `send`, so files that already have an upload id skip the first
 * stage.
 */
import { useState } from 'react';
import { uploadProfileFile } from '#src/accounts/professional-profile/profile.ts';
import { __ } from '#src/accounts/texts.ts';
import { mutate } from '#src/accounts/user-account/accountRequests.ts';
import { PROFILE_LIMITS } from '#src/accounts/professional-profile/wire.ts';
import { getUploadErrorMessages, validateImageFiles } from '#src/core/files/validateImageFiles.ts';
import { useIsMountedRef } from '#src/core/hooks/useIsMountedRef.ts';
import { toastService } from '#src/core/notices/toastService.ts';
import { professionalProfilePortfolioImagesAdd } from './portfolio.graphql.ts';

/** Includes the id of its upload, once that is done, so that a second attempt can't add it twice. */
interface Sending {
  file: File;
  id?: string;
}

/**
 * `failed` entries can be sent again by `retry`; `rejected` holds files that moderation refused,
 * which `retry` leaves out.
 */
interface Outcome {
  problems: string[];
  failed: Sending[];
  rejected: File[];
}

const ALL_WELL: Outcome = { problems: [], failed: [], rejected: [] };

/** Uploads pictures in parallel, then has the successful ones moderated. A failure doesn't affect the others. */
export function usePortfolioUpload() {
  const [isUploading, setUploading] = useState(false);
  const [moderatingCount, setModeratingCount] = useState(0);
  const [outcome, setOutcome] = useState(ALL_WELL);
  const isShown = useIsMountedRef();
  const isBusy = isUploading || moderatingCount > 0;

  function report(end: Outcome) {
    setOutcome(end);
    // People who have moved to another tab wouldn't see the list of failed pictures.
    if (!isShown.current && end.failed.length + end.rejected.length > 0)
      toastService.addErrorToast(__('Some images couldn’t be uploaded'));
  }

  // Starting again clears the previous failures and rejections; a retry passes no `problems`, so
  // the old validation messages go too.
  async function send(chosen: Sending[], problems: string[] = []) {
    setOutcome({ ...ALL_WELL, problems });
    setUploading(true);
    // A failed upload becomes an entry without an id instead of a rejection, which would make
    // `Promise.all` drop the results of the others.
    const tried = await Promise.all(
      chosen.map(async ({ file, id }): Promise<Sending> => ({
        file,
        id: id ?? (await uploadProfileFile(file).catch(() => undefined))?.id,
      })),
    );
    // `flatMap` drops the entries without an id, because `[]` adds nothing to the list.
    const uploadIds = tried.flatMap(({ id }) => id ?? []);
    setUploading(false);
    // Set together with the line above, so `isBusy` stays true between the two stages if at least
    // one upload succeeded.
    setModeratingCount(uploadIds.length);
    try {
      const answer =
        uploadIds.length > 0 ? await mutate(professionalProfilePortfolioImagesAdd, { uploadIds }) : null;
      const rejected = tried.filter(({ id = '' }) => answer?.added.rejectedUploadIds.includes(id));
      report({ problems, failed: tried.filter(({ id }) => !id), rejected: rejected.map(({ file }) => file) });
    } catch {
      // The whole batch counts as failed here, but the entries keep their ids, so a retry repeats
      // only the mutation for files already uploaded.
      report({ problems, failed: tried, rejected: [] });
    }
    setModeratingCount(0);
  }

  function upload(chosen: File[], imageCount: number) {
    const { files, errors } = validateImageFiles(chosen);
    // With a limit of 10 and 8 saved pictures, 5 valid files are cut to 2 and `tooMany` is set.
    // `Math.max` matters once the limit is exceeded: a negative end would make `slice` count from
    // the back and let files through.
    const taken = files.slice(0, Math.max(PROFILE_LIMITS.images - imageCount, 0));
    const tooMany = taken.length < files.length ? { limit: PROFILE_LIMITS.images } : undefined;
    return send(
      taken.map((file) => ({ file })),
      [...errors, ...getUploadErrorMessages({ tooMany })],
    );
  }

  return { ...outcome, isUploading, moderatingCount, isBusy, upload, retry: () => send(outcome.failed) };
}

export type PortfolioUpload = ReturnType<typeof usePortfolioUpload>;
