/*
 * Shows one demo client in a drawer, with buttons to the notes tab, to a visit and to the rename
 * modal, whose Route is rendered inside the drawer.
 */
import { useDrawerNavigation } from '#src/core/routing/useDrawerNavigation.ts';
import { Button } from '#src/design-system/actions/Button.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import { DemoDrawer } from './DemoDrawer.tsx';
import { RenameClientModal } from './RenameModal.tsx';

const NAMES: Record<string, string> = { ana: 'Ana Popescu', ben: 'Ben Okafor' };

export default function DemoClientDrawer({ clientId, tab = 'visits' }: { clientId: string; tab?: string }) {
  // Notes stays with the same client and uses redirectToInDrawer; the visit is another drawer and
  // uses navigateToInDrawer. For 'ana' the visit id is 'ana-1', from which DemoVisitDrawer reads
  // 'ana' back.
  const { navigateToInDrawer, redirectToInDrawer } = useDrawerNavigation();
  const name = NAMES[clientId] ?? 'Unknown client';
  return (
    <DemoDrawer title={name} description="Client since 2021" backText={name}>
      <Text>Tab: {tab}</Text>
      <Button variant="secondary" onAction={() => redirectToInDrawer(`/demo-client/${clientId}/notes`)}>
        Notes
      </Button>
      <Button variant="secondary" onAction={() => navigateToInDrawer(`/demo-visit/${clientId}-1`)}>
        Last visit
      </Button>
      <Button variant="secondary" onAction={() => RenameClientModal.navigateTo()}>
        Rename client
      </Button>
      <RenameClientModal.Route />
    </DemoDrawer>
  );
}
