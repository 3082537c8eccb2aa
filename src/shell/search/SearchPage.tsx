/*
 * The page around the command palette. It supplies the pages and record groups and decides what a
 * choice does: a page is opened by redirect, a record opens as a drawer over an earlier address,
 * and closing goes back.
 */
import { CutUnknownWords } from '#src/core/routing/CutUnknownWords.tsx';
import { GENERAL_PATHS } from '#src/core/paths/generalPaths.ts';
import { drawerUrl } from '#src/core/routing/drawerPath.ts';
import { latestAddress } from '#src/core/routing/journal.ts';
import { navigateBack, redirectTo } from '#src/core/routing/navigation.ts';
import { css } from '#src/design-system/foundations/css.ts';
import { __ } from '#src/shell/texts.ts';
import { CommandPalette } from './CommandPalette.tsx';
import { useSearchGroups } from './useSearchHits.ts';
import { useSearchPages } from './useSearchPages.ts';

const page = css({ padding: '200', tablet: { padding: '[48px 32px 24px]' } });
const title = css({ maxWidth: '[640px]', margin: '[0 auto 16px]', textStyle: 'header.s.semibold' });

/** Opens a record over the page where the search began. */
function openOver(drawer: string) {
  // Skips the search's own addresses, or the drawer would open over the search again. If no other
  // address is known, the calendar lies beneath.
  const address = latestAddress((known) => !known.startsWith(GENERAL_PATHS.SEARCH)) ?? '/calendar';
  // The origin only serves to parse an address without a host; path and query are kept, a hash is
  // dropped.
  const { pathname, search } = new URL(address, window.location.origin);
  redirectTo(drawerUrl(drawer, {}, { pathname, search }));
}

/** The chosen page replaces this one in the history, so Back leads to where the person was before. */
export default function SearchPage() {
  return (
    <div className={page}>
      <h1 className={title}>{__('Search')}</h1>
      <CommandPalette
        pages={useSearchPages()}
        groups={useSearchGroups()}
        onNavigate={redirectTo}
        onOpen={openOver}
        onClose={() => navigateBack()}
      />
      <CutUnknownWords />
    </div>
  );
}
