/** The first letter in upper case, when it is a plain Latin one. A missing value gives the empty text. */
export const capitalizeFirst = (value: unknown) =>
  value ? String(value).replace(/^\w/, (letter) => letter.toUpperCase()) : '';

/** Any letter that has an upper case, accented ones too. */
export const upperCaseFirstLetter = (text: string) => text.replace(/^./u, (letter) => letter.toUpperCase());

/** An empty value stays what it is. */
export const toUpperCaseText = <T>(value: T) => (value ? String(value).toUpperCase() : value);

/** For test ids and names of filters: "UserMenuItem2" becomes "user-menu-item-2". Wire names take `kebabCase`. */
export const toKebabCase = (value: unknown) =>
  (String(value ?? '').match(/\d+|[A-Z]?[a-z]+|[A-Z]+(?![a-z])/g) ?? []).join('-').toLowerCase();
