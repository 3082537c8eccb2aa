import { useMemo } from 'react';
import { AsideBoundary } from '#src/core/registry/AsideBoundary.tsx';
import { loadableWithRetry } from '#src/core/registry/loadableWithRetry.tsx';
import { moduleRegistry } from '#src/core/registry/moduleRegistry.ts';
import { ModalHolderContext, useModalMatch, usePathWithoutModals } from '#src/core/routing/modalPlaces.ts';
import { useLocationValue } from '#src/core/routing/useRouterLocation.ts';
import { findDrawer } from '#src/shell/drawers/findDrawers.ts';

const AppModals = loadableWithRetry(() => import('./AppModals.tsx'));

/** Reserves a modal's word until its code has loaded; otherwise a drawer would read it as one of its own ids. */
function ReservedWord({ word }: { word: string }) {
  useModalMatch(word);
  return null;
}

/** The place for the modals that can open over any page or drawer. */
export function AppModalsPlace() {
  const drawer = usePathWithoutModals((path) => findDrawer(path)?.base ?? '');
  const holder = useMemo(() => ({ isDrawer: drawer !== '', base: drawer }), [drawer]);
  const hosts = moduleRegistry.getFeatures().filter(({ Modals }) => Modals);
  const words = [...new Set(hosts.flatMap(({ modalWords = [] }) => modalWords))];
  const isNeeded = useLocationValue(({ pathname }) =>
    pathname.split('/').some((word) => words.includes(word)),
  );
  return (
    <ModalHolderContext value={holder}>
      {words.map((word) => (
        <ReservedWord key={word} word={word} />
      ))}
      {hosts.map(({ Modals, modalWords }, index) => !modalWords && Modals && <Modals key={index} />)}
      {isNeeded && (
        <AsideBoundary>
          <AppModals />
        </AsideBoundary>
      )}
    </ModalHolderContext>
  );
}
