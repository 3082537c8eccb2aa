export const FILE_NAME_PATTERNS = {
  images: /\.(jpe?g|png)$/i,
  files: /\.(jpe?g|png|csv|pdf)$/i,
};

interface FileRules {
  regExpVariant?: keyof typeof FILE_NAME_PATTERNS;
  /** In bytes; 0 means no limit. */
  maxSize?: number;
}

/** The problem with a file, if there is one. */
export function validateFile(
  { name, size }: Pick<File, 'name' | 'size'>,
  { regExpVariant = 'images', maxSize }: FileRules = {},
): 'extension' | 'size' | undefined {
  if (!FILE_NAME_PATTERNS[regExpVariant].test(name)) return 'extension';
  return maxSize && size > maxSize ? 'size' : undefined;
}

/** The extension in lower case, if the name has one. */
export const fileTypeOf = (name: string) => /\.([^./]+)$/.exec(name)?.[1]?.toLowerCase();
