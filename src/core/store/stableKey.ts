/** Returns the same text for the same members in any order; with `ignoreListOrder`, lists may be in any order, too. */
export function stableKey(value: unknown, { ignoreListOrder = false } = {}): string {
  const write = (item: unknown): string => {
    if (Array.isArray(item)) {
      const parts = item.map(write);
      return `[${ignoreListOrder ? parts.toSorted() : parts}]`;
    }
    if (typeof item !== 'object' || item === null) return JSON.stringify(item) ?? 'null';
    const members = Object.entries(item).filter(([, member]) => member !== undefined);
    return `{${members.map(([name, member]) => `${JSON.stringify(name)}:${write(member)}`).toSorted()}}`;
  };
  return write(value);
}
