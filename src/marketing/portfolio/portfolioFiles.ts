import { reportError } from '#src/core/monitoring/reportError.ts';
import { __ } from '#src/marketing/texts.ts';
import {
  PORTFOLIO_ACCEPTED_TYPES,
  PORTFOLIO_MAX_FILE_SIZE,
  PORTFOLIO_MIN_DIMENSION,
} from '#src/marketing/wire.ts';

/** What is said of a file that can't be taken. */
export const PORTFOLIO_PROBLEMS = {
  INVALID_FILE_TYPE: (name: string) => __('%{name} isn’t a JPG, PNG, WebP or AVIF', { name }),
  FILE_SIZE_TOO_BIG: (name: string) => __('%{name} is larger than 10 MB', { name }),
  DIMENSIONS_TOO_SMALL: (name: string) =>
    __('%{name} is less than %{pixels} pixels wide or high', { name, pixels: PORTFOLIO_MIN_DIMENSION }),
  IMAGE_LOAD_ERROR: (name: string) => __('%{name} isn’t a valid picture', { name }),
};
export type PortfolioValidationError = keyof typeof PORTFOLIO_PROBLEMS;

type Checked<Found = object> = ({ valid: true } & Found) | { valid: false; error: PortfolioValidationError };

export function validatePortfolioFile({ type, size }: Pick<File, 'type' | 'size'>): Checked {
  if (!PORTFOLIO_ACCEPTED_TYPES.includes(type)) return { valid: false, error: 'INVALID_FILE_TYPE' };
  if (size > PORTFOLIO_MAX_FILE_SIZE) return { valid: false, error: 'FILE_SIZE_TOO_BIG' };
  return { valid: true };
}

const TAGS = { area: 'partner-portfolios' };

/** Never fails: a file that can't be read is a problem like any other, and monitoring hears of it. */
export function validatePortfolioImageDimensions(file: File): Promise<Checked<{ dataUrl: string }>> {
  const { name, type, size } = file;
  const about = { fileName: name, fileType: type, fileSize: size };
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
      image.onload = () =>
        resolve(
          Math.min(image.naturalWidth, image.naturalHeight) < PORTFOLIO_MIN_DIMENSION
            ? { valid: false, error: 'DIMENSIONS_TOO_SMALL' }
            : { valid: true, dataUrl },
        );
      image.src = dataUrl;
    };
    reader.readAsDataURL(file);
  });
}
