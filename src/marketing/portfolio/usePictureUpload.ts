import { useState } from 'react';
import { useStableCallback } from '#src/core/hooks/useStableCallback.ts';
import { reportAndToastError } from '#src/core/notices/reportAndToastError.ts';
import { imageSource, sendLocationImage } from '#src/marketing/shared/locationUploads.ts';
import { __ } from '#src/marketing/texts.ts';
import { moderateImages } from './portfolioApi.ts';
import {
  describeRefused,
  validatePortfolioFile,
  validatePortfolioImageDimensions,
} from './portfolioFiles.ts';

interface UploadOptions {
  locationId: string;
  /** How many more pictures there is room for. */
  room: number;
  /** Shows the pictures that passed, by their places in the storage. */
  add: (remotePaths: readonly string[]) => Promise<unknown>;
}

/** A file with its path in the storage once it has been uploaded, so that trying again can't add it twice. */
interface Sending {
  file: File;
  path?: string;
}

interface Outcome {
  /** Why files were not taken, one line for each reason. */
  problems: readonly string[];
  /** These aren't shown yet, and can be sent again. */
  failed: readonly Sending[];
  /** Addresses of the pictures that clients may not see. */
  rejectedUrls: readonly string[];
}

const ALL_WELL: Outcome = { problems: [], failed: [], rejectedUrls: [] };

async function check(file: File) {
  const first = validatePortfolioFile(file);
  const checked = first.valid ? await validatePortfolioImageDimensions(file) : first;
  return { file, error: checked.valid ? undefined : checked.error };
}

/** Checks pictures, sends those that will do, and has them judged. One that fails leaves the others alone. */
export function usePictureUpload({ locationId, room, add }: UploadOptions) {
  // By the time that they arrive, other pictures may have come or gone.
  const addToNewest = useStableCallback(add);
  const [isBusy, setBusy] = useState(false);
  const [outcome, setOutcome] = useState(ALL_WELL);

  async function send(chosen: readonly Sending[], problems: readonly string[] = []) {
    setBusy(true);
    setOutcome({ ...ALL_WELL, problems });
    const tried = await Promise.all(
      chosen.map(async ({ file, path }): Promise<Sending> => ({
        file,
        path: path ?? (await sendLocationImage(file, locationId).catch(() => undefined)),
      })),
    );
    const paths = tried.flatMap(({ path }) => path ?? []);
    try {
      const rejected = paths.length ? await moderateImages(locationId, paths) : [];
      const passed = paths.filter((path) => !rejected.includes(path));
      if (passed.length) await addToNewest(passed);
      setOutcome({
        problems,
        failed: tried.filter(({ path }) => !path),
        rejectedUrls: rejected.map(imageSource),
      });
    } catch (error) {
      reportAndToastError(error, __('The photos couldn’t be added. Please try again.'));
      setOutcome({ problems, failed: tried, rejectedUrls: [] });
    }
    setBusy(false);
  }

  async function upload(chosen: readonly File[]) {
    setBusy(true);
    const checked = await Promise.all(chosen.map(check));
    const problems = describeRefused(
      checked.flatMap(({ file, error }) => (error ? { name: file.name, error } : [])),
    );
    const sound = checked.flatMap(({ file, error }) => (error ? [] : { file }));
    const taken = sound.slice(0, Math.max(room, 0));
    if (taken.length < sound.length) problems.push(__('You can’t add any more photos.'));
    await send(taken, problems);
  }
  return { ...outcome, isBusy, upload, retry: () => send(outcome.failed) };
}

export type PictureUpload = ReturnType<typeof usePictureUpload>;
