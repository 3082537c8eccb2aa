import { __ } from '#src/accounts/texts.ts';
import { providerSelectors } from '#src/core/entities/providerSelectors.ts';
import { navigateTo } from '#src/core/routing/navigation.ts';
import { store } from '#src/core/store/store.ts';
import { confirm } from '#src/shared-ui/confirm/confirm.ts';

/** Another window has opened this workspace; the path leads there. */
export const askToSwitch = (name: string, path: string) =>
  confirm({
    title: __('Switch to %{name} here, too?', { name }),
    content: __('You opened %{name} in another window. This one still has %{current} open.', {
      name,
      current: providerSelectors.getProviderName(store.getState()) ?? '',
    }),
    ctaLabel: __('Switch'),
    cancelLabel: __('Stay here'),
    // Uses the address, so that an open sale or a form can stop the navigation.
    onConfirm: () => navigateTo(path),
  });
