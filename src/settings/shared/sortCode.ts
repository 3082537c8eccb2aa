/** 123456 as people know it: 12-34-56. */
export const formatSortCode = (text: string) =>
  unformatSortCode(text).slice(0, 6).match(/..?/g)?.join('-') ?? '';

/** Banks print it with spaces, too. */
export const unformatSortCode = (text: string) => text.replaceAll(/[\s-]/g, '');
