/*
 * Sorts picked files into those that may be uploaded and the kinds of problem found. Problems are
 * collected as flags, so ten wrong files of one kind still give one message. The texts are made
 * only at the end, in a fixed order.
 */
import { __ } from '#src/core/texts.ts';

export const MAX_IMAGE_UPLOAD_BYTES = 25 * 1024 * 1024;

interface UploadProblems {
  extension?: true;
  size?: true;
  single?: true;
  tooMany?: { limit: number };
}

/**
 * `tooMany` is an object, so a limit of 0 still yields its message.
 */
export function getUploadErrorMessages({ extension, size, single, tooMany }: UploadProblems): string[] {
  return [
    extension && __('Please use images in JPG, JPEG or PNG format'),
    size && __('Please use images with a size below 25 MB.'),
    single && __('You can upload maximum 1 image at a time'),
    tooMany && __('Maximum %{amount} photos uploaded', { amount: tooMany.limit }),
  ].filter((message) => message !== undefined);
}

/** The picked files that may be uploaded, and one message for each kind of problem. A limit of 0 means no limit. */
export function validateImageFiles<Picked extends Pick<File, 'name' | 'size'>>(
  picked: Iterable<Picked>,
  { limit, single = false }: { limit?: number; single?: boolean } = {},
): { files: Picked[]; errors: string[] } {
  const all = [...picked];
  if (single && all.length > 1) return { files: [], errors: getUploadErrorMessages({ single: true }) };

  // No limit and 0 both give Infinity, while -1 gives 0 and so accepts nothing.
  const most = limit ? Math.max(limit, 0) : Infinity;
  const problems: UploadProblems = all.length > most ? { tooMany: { limit: most } } : {};
  const files: Picked[] = [];
  // Files past the limit aren't checked, and a rejected file still uses up a place: with a limit
  // of 1, "a.gif" before "b.png" leaves nothing.
  for (const file of all.slice(0, most)) {
    // A file counts for one problem at most, the format first. Exactly 26,214,400 bytes still
    // pass.
    if (!/\.(jpe?g|png)$/i.test(file.name)) problems.extension = true;
    else if (file.size > MAX_IMAGE_UPLOAD_BYTES) problems.size = true;
    else files.push(file);
  }
  return { files, errors: getUploadErrorMessages(problems) };
}
