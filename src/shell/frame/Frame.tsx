/*
 * Connects the navigation's data and state to `FrameLayout`, which decides by screen width which
 * of the parts appear.
 */
import type { ReactNode } from 'react';
import { AsideBoundary } from '#src/core/registry/AsideBoundary.tsx';
import { loadableWithRetry } from '#src/core/registry/loadableWithRetry.tsx';
import { PageSpinner } from '#src/shared-ui/page/PageSpinner.tsx';
import { PhoneBar } from '#src/shell/phone-frame/PhoneBar.tsx';
import { closePhoneMenu, usePhoneMenu } from '#src/shell/phone-frame/usePhoneMenu.ts';
import { useSearchShortcut } from '#src/shell/search/SearchModuleEntry.tsx';
import { FrameLayout } from './FrameLayout.tsx';
import { useNavigationEntries } from './navigationEntries.ts';
import { Rail } from './Rail.tsx';
import { TopBar } from './TopBar.tsx';

/**
 * The import runs when the menu is first needed, so its code stays out of the frame's own bundle.
 */
const PhoneMenu = loadableWithRetry(() => import('#src/shell/phone-frame/PhoneMenu.tsx'), {
  fallback: <PageSpinner />,
});

/** The navigation around the current page. */
export function Frame({ children }: { children: ReactNode }) {
  // Rail, phone bar and phone menu share this one list, so they can't disagree.
  const entries = useNavigationEntries();
  useSearchShortcut();
  // `usePhoneMenu()` stands before the `&&`, so the hook runs at every render. While the menu is
  // closed the property is `false`, and the page stays uncovered and usable.
  return (
    <FrameLayout
      bar={<TopBar />}
      rail={<Rail entries={entries} />}
      phoneBar={<PhoneBar entries={entries} />}
      phoneMenu={
        usePhoneMenu().isOpen && (
          <AsideBoundary onFailure={closePhoneMenu}>
            <PhoneMenu entries={entries} />
          </AsideBoundary>
        )
      }
    >
      {children}
    </FrameLayout>
  );
}
