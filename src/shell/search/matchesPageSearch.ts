/** Whether the whole query stands in a page's texts, or each of its words somewhere. */
export function matchesPageSearch(
  query: string,
  label: string,
  keywords: readonly string[] = [],
  breadcrumb: readonly string[] = [],
): boolean {
  const wanted = query.toLowerCase();
  if (!wanted) return false;
  const text = [label, ...breadcrumb, ...keywords].join(' ').toLowerCase();
  const words = wanted.split(/\s+/).filter(Boolean);
  return text.includes(wanted) || (words.length > 1 && words.every((word) => text.includes(word)));
}
