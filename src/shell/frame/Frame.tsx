import type { ReactNode } from 'react';
import { FrameLayout } from './FrameLayout.tsx';
import { useNavigationEntries } from './navigationEntries.ts';
import { PhoneBar } from './PhoneBar.tsx';
import { PhoneMenu } from './PhoneMenu.tsx';
import { RailItem } from './RailItem.tsx';
import { TopBar } from './TopBar.tsx';
import { usePhoneMenu } from './usePhoneMenu.ts';

/** The way to every area round the page at hand. */
export function Frame({ children }: { children: ReactNode }) {
  const entries = useNavigationEntries();
  return (
    <FrameLayout
      bar={<TopBar />}
      rail={entries.map((entry) => (
        <RailItem key={entry.path} {...entry} />
      ))}
      phoneBar={<PhoneBar entries={entries} />}
      phoneMenu={usePhoneMenu().isOpen && <PhoneMenu entries={entries} />}
    >
      {children}
    </FrameLayout>
  );
}
