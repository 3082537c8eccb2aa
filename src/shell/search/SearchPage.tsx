import { CutUnknownWords } from '#src/core/routing/CutUnknownWords.tsx';
import { navigateBack, redirectTo } from '#src/core/routing/navigation.ts';
import { css } from '#src/design-system/foundations/css.ts';
import { __ } from '#src/shell/texts.ts';
import { CommandPalette } from './CommandPalette.tsx';
import { useSearchPages } from './useSearchPages.ts';

const page = css({ padding: '200', tablet: { padding: '[48px 32px 24px]' } });
const title = css({ maxWidth: '[640px]', margin: '[0 auto 16px]', textStyle: 'header.s.semibold' });

/** The chosen page replaces this one in the history, so Back leads to where the person was before. */
export default function SearchPage() {
  return (
    <div className={page}>
      <h1 className={title}>{__('Search')}</h1>
      <CommandPalette pages={useSearchPages()} onNavigate={redirectTo} onClose={() => navigateBack()} />
      <CutUnknownWords />
    </div>
  );
}
