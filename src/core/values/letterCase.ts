/** Capitalises the first letter if it is a plain Latin one. A missing value gives an empty text. */
export const capitalizeFirst = (value: unknown) =>
  value ? String(value).replace(/^\w/, (letter) => letter.toUpperCase()) : '';

/** Capitalises any letter that has an upper case, accented ones too. */
export const upperCaseFirstLetter = (text: string) => text.replace(/^./u, (letter) => letter.toUpperCase());

/** An empty value is returned unchanged. */
export const toUpperCaseText = <T>(value: T) => (value ? String(value).toUpperCase() : value);

/** For test ids and filter names: "UserMenuItem2" becomes "user-menu-item-2". For the services, use `kebabCase`. */
export const toKebabCase = (value: unknown) =>
  (String(value ?? '').match(/\d+|[A-Z]?[a-z]+|[A-Z]+(?![a-z])/g) ?? []).join('-').toLowerCase();
