/*
 * Decides whether a chosen file can go into the portfolio and words the refusals.
 * `validatePortfolioFile` needs only the type and size, so `usePictureUpload` runs it first and
 * decodes just the files that pass. The reasons from both checks then go to `describeRefused`,
 * which groups them in the order in which each reason first occurs and looks up the sentence in
 * `PROBLEMS`.
 */
import { reportError } from '#src/core/monitoring/reportError.ts';
import { n__ } from '#src/marketing/texts.ts';
import {
  PORTFOLIO_ACCEPTED_TYPES,
  PORTFOLIO_MAX_FILE_SIZE,
  PORTFOLIO_MIN_DIMENSION,
} from '#src/marketing/wire.ts';

/** What is said of files that can't be taken. A single one is named. */
const PROBLEMS = {
  INVALID_FILE_TYPE: (count: number, name: string) =>
    n__('%{name} isn’t a JPG, PNG, WebP or AVIF', '%{count} files aren’t JPG, PNG, WebP or AVIF', count, {
      name,
    }),
  // The limit is spelled out in the text, so the wording has to change together with
  // `PORTFOLIO_MAX_FILE_SIZE`.
  FILE_SIZE_TOO_BIG: (count: number, name: string) =>
    n__('%{name} is larger than 10 MB', '%{count} photos are larger than 10 MB', count, { name }),
  DIMENSIONS_TOO_SMALL: (count: number, name: string) =>
    n__(
      '%{name} is less than %{pixels} pixels wide or tall',
      '%{count} photos are less than %{pixels} pixels wide or tall',
      count,
      { name, pixels: PORTFOLIO_MIN_DIMENSION },
    ),
  IMAGE_LOAD_ERROR: (count: number, name: string) =>
    n__('%{name} isn’t a valid photo', '%{count} files aren’t valid photos', count, { name }),
};
export type PortfolioValidationError = keyof typeof PROBLEMS;

interface Refused {
  name: string;
  error: PortfolioValidationError;
}

/** One line for each reason, however many files it applies to. */
export const describeRefused = (refused: readonly Refused[]) =>
  [...Map.groupBy(refused, ({ error }) => error)].map(([error, files]) =>
    PROBLEMS[error](files.length, files[0]!.name),
  );

/**
 * `Found` is what a passed check brings along: nothing by default, the data URL after decoding.
 * Testing `valid` first lets TypeScript know whether `error` is there.
 */
type Checked<Found = object> = ({ valid: true } & Found) | { valid: false; error: PortfolioValidationError };

export function validatePortfolioFile({ type, size }: Pick<File, 'type' | 'size'>): Checked {
  // A browser gives an empty type to a file it doesn't recognise, which ends here too.
  if (!PORTFOLIO_ACCEPTED_TYPES.includes(type)) return { valid: false, error: 'INVALID_FILE_TYPE' };
  if (size > PORTFOLIO_MAX_FILE_SIZE) return { valid: false, error: 'FILE_SIZE_TOO_BIG' };
  return { valid: true };
}

const TAGS = { area: 'partner-portfolios' };

/** Never fails: a file that can't be read is a problem like any other, and monitoring hears of it. */
export function validatePortfolioImageDimensions(file: File): Promise<Checked<{ dataUrl: string }>> {
  const { name, type, size } = file;
  const about = { fileName: name, fileType: type, fileSize: size };
  // `as const` keeps the literal types that `Checked` asks for; as plain `boolean` and `string`
  // they wouldn't fit.
  const unreadable = { valid: false, error: 'IMAGE_LOAD_ERROR' } as const;
  return new Promise((resolve) => {
    const reader = new FileReader();
    reader.onerror = () => {
      const errorMessage = reader.error?.message ?? 'unknown';
      reportError(
        'Portfolio image file read failed during validation',
        { ...about, stage: 'reader.onerror', errorMessage },
        TAGS,
      );
      resolve(unreadable);
    };
    reader.onload = () => {
      const dataUrl = String(reader.result);
      const image = new Image();
      image.onerror = () => {
        reportError(
          'Portfolio image failed to load during validation',
          {
            ...about,
            stage: 'img.onerror',
            dataUrlLength: dataUrl.length,
            dataUrlStart: dataUrl.slice(0, 80),
          },
          TAGS,
        );
        resolve(unreadable);
      };
      // The shorter side decides. Were the minimum 400, a picture of 1000 × 399 would be refused
      // and one of 400 × 400 would pass.
      image.onload = () =>
        resolve(
          Math.min(image.naturalWidth, image.naturalHeight) < PORTFOLIO_MIN_DIMENSION
            ? { valid: false, error: 'DIMENSIONS_TOO_SMALL' }
            : { valid: true, dataUrl },
        );
      // Set after both handlers, so that neither outcome can be missed and the promise left
      // waiting.
      image.src = dataUrl;
    };
    reader.readAsDataURL(file);
  });
}
