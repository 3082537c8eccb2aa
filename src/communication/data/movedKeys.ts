/** Keys whose conversation now exists: what was kept under "new:" can then be found under both. */
export type MovedKeys = Readonly<Record<string, string>>;

export const currentKey = (moved: MovedKeys, key: string) => moved[key] ?? key;
