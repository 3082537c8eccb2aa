/*
 * Turns the matching pages into results for ResultGroup, with an icon and either the breadcrumb or
 * the plain label.
 */
import { __ } from '#src/shell/texts.ts';
import { CommandPaletteBreadcrumb } from './CommandPaletteBreadcrumb.tsx';
import { type ResultChoice, ResultGroup } from './ResultGroup.tsx';
import type { PageSearchEntry } from './useSearchPages.ts';

interface PagesGroupProps extends ResultChoice {
  /** The matching pages. */
  pages: readonly PageSearchEntry[];
  onNavigate: (route: string) => void;
}

/**
 * Pages head the list, so their numbering starts at 0. Routes serve as keys and must be unique;
 * the value is the joined trail, such as "Team > Timesheets", or else the label.
 */
export const CommandPalettePagesGroup = ({ pages, onNavigate, ...choice }: PagesGroupProps) => (
  <ResultGroup
    {...choice}
    label={__('Pages')}
    start={0}
    results={pages.map(({ route, label, breadcrumb, icon: PageIcon }) => ({
      key: route,
      value: breadcrumb?.join(' > ') ?? label,
      content: (
        <>
          <PageIcon size="l" />
          {breadcrumb ? <CommandPaletteBreadcrumb segments={breadcrumb} /> : label}
        </>
      ),
      onOpen: () => onNavigate(route),
    }))}
  />
);
