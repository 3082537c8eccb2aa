import { n__, __ } from '#src/reports/texts.ts';
import type { ReportCustomisationSection } from '#src/reports/wire.ts';

/** What somebody has chosen of a section, by ids. */
export interface SectionChoice {
  section: string;
  shownItems: readonly string[];
  hiddenItems: readonly string[];
}

interface Item {
  id: string;
  title: string;
}

export interface CustomisedSection<Of extends Item = Item> {
  shownItems: readonly Of[];
  hiddenItems: readonly Of[];
}

export type ReportCustomisation = Partial<Record<ReportCustomisationSection, CustomisedSection>>;

/** The columns of all tables, each once. A new one comes before the next known one, to keep every table's order. */
export function columnsOf<Column extends Item>(tables: readonly { columns: readonly Column[] }[]): Column[] {
  const found: Column[] = [];
  for (const { columns } of tables) {
    let place = found.length;
    for (const column of columns.slice(1).toReversed()) {
      const known = found.findIndex(({ id }) => id === column.id);
      if (known < 0) found.splice(place, 0, column);
      else place = known;
    }
  }
  return found;
}

/** The columns in the given order, followed by all others in their own. */
export function applyColumnOrder<Column extends { id: string }>(
  columns: readonly Column[],
  order: readonly string[] = [],
): Column[] {
  const named = order.flatMap((id) => columns.find((column) => column.id === id) ?? []);
  return [...named, ...columns.filter((column) => !named.includes(column))];
}

/** Applies somebody's choices to a report's items. Items that didn't exist then are shown. */
export function customise<Of extends Item>(
  items: readonly Of[],
  choice?: SectionChoice,
): CustomisedSection<Of> {
  const isHidden = ({ id }: Of) => choice?.hiddenItems.includes(id) ?? false;
  return {
    shownItems: applyColumnOrder(
      items.filter((item) => !isHidden(item)),
      choice?.shownItems,
    ),
    hiddenItems: items.filter(isHidden),
  };
}

/** Each grouping has columns of its own: what was chosen of the others stays. */
export function withChoices(
  before: readonly SectionChoice[],
  changed: readonly SectionChoice[],
): SectionChoice[] {
  const isChanged = ({ section }: SectionChoice) => changed.some((choice) => choice.section === section);
  return [
    ...before.filter((choice) => !isChanged(choice)),
    ...changed.map(({ section, shownItems, hiddenItems }) => {
      const earlier = before.find((choice) => choice.section === section);
      const isElsewhere = (id: string) => !shownItems.includes(id) && !hiddenItems.includes(id);
      return {
        section,
        shownItems: [...shownItems, ...(earlier?.shownItems.filter(isElsewhere) ?? [])],
        hiddenItems: [...hiddenItems, ...(earlier?.hiddenItems.filter(isElsewhere) ?? [])],
      };
    }),
  ];
}

export function getSectionAvailabilityLabel(section: CustomisedSection | undefined) {
  const visibleCount = section?.shownItems.length ?? 0;
  const totalCount = visibleCount + (section?.hiddenItems.length ?? 0);
  if (!totalCount) return __('Not available');
  if (!visibleCount) return __('0 of %{totalCount} available shown', { totalCount });
  return n__(
    '1 of %{totalCount} available shown',
    '%{visibleCount} of %{totalCount} available shown',
    visibleCount,
    { visibleCount, totalCount },
  );
}
