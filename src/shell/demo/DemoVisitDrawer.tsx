/*
 * Shows a sample visit in the shared drawer frame, with a button to its client, and adds a view to
 * the query if there is none.
 */
import { useEffect } from 'react';
import { useDrawerNavigation } from '#src/core/routing/useDrawerNavigation.ts';
import { useAddressParam } from '#src/core/routing/useRouterLocation.ts';
import { Button } from '#src/design-system/actions/Button.tsx';
import { DemoDrawer } from './DemoDrawer.tsx';

/** Stores a value of its own in the query. */
export default function DemoVisitDrawer({ visitId }: { visitId: string }) {
  const { navigateToInDrawer, redirectToInDrawer } = useDrawerNavigation();
  const view = useAddressParam('view');
  useEffect(() => {
    // The check ends the cycle: once view is 'short' the effect runs again and does nothing,
    // whereas an unconditional redirect could repeat itself.
    if (!view) redirectToInDrawer(`/demo-visit/${visitId}`, undefined, { queryParams: { view: 'short' } });
  }, [view, visitId, redirectToInDrawer]);

  // 'ana-1' gives 'ana'. The text is cut at the first hyphen, so client ids must not contain one.
  const [clientId] = visitId.split('-');
  return (
    <DemoDrawer title="Cut and finish" description="Thursday 19 March, 12:30 pm" backText="Visit">
      <Button variant="secondary" onAction={() => navigateToInDrawer(`/demo-client/${clientId}`)}>
        Client
      </Button>
    </DemoDrawer>
  );
}
