/*
 * Draws a trail of names with chevrons between them, marking the last as the active one. The
 * colours come from the outer span's rules, which find the parts by their data attributes.
 */
import { ChevronRightIcon } from '#src/design-icons/ChevronRightIcon.tsx';
import { css } from '#src/design-system/foundations/css.ts';

const way = css({
  display: 'flex',
  flexWrap: 'wrap',
  alignItems: 'center',
  columnGap: '75',
  color: 'foreground.neutralFaded',
  '& [data-command-palette-breadcrumb-segment="active"]': { color: 'foreground.neutral' },
  '& [data-command-palette-breadcrumb-separator]': { display: 'flex' },
});

/**
 * Team and Timesheets give two names and one chevron; a single name gets none. Keys use the index,
 * so equal names may repeat.
 */
export const CommandPaletteBreadcrumb = ({ segments }: { segments: readonly string[] }) => (
  <span className={way} data-command-palette-breadcrumb="">
    {segments.flatMap((segment, index) => [
      index > 0 && (
        <span key={`sep-${index}`} data-command-palette-breadcrumb-separator="">
          <ChevronRightIcon size="xs" />
        </span>
      ),
      <span
        key={`seg-${index}`}
        data-command-palette-breadcrumb-segment={index === segments.length - 1 ? 'active' : ''}
      >
        {segment}
      </span>,
    ])}
  </span>
);
