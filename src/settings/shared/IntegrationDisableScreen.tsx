/*
 * Builds full-window pages for add-ons, and on top of them the question that is asked before an
 * integration is disabled. The closable page supplies the window and the way out; the disable
 * screen fills in the texts, the button and the add-on's name.
 */
import type { ReactNode } from 'react';
import type { INTEGRATION_ID, ValueOf } from '#src/core/wire.ts';
import { navigateBack } from '#src/core/routing/navigation.ts';
import { Modal } from '#src/design-system/modal/Modal.tsx';
import { ADD_ONS_PATHS } from '#src/settings/paths.ts';
import { __ } from '#src/settings/texts.ts';
import { WizardStepLayout, type WizardStepLayoutProps } from '#src/shared-ui/wizard/WizardStepLayout.tsx';
import { getAddOns } from './addOns.ts';

interface AddOnClosablePageProps extends Pick<
  WizardStepLayoutProps,
  'title' | 'subtitle' | 'actionButtons' | 'children'
> {
  /** Also read by screen readers. */
  name: string;
  /** Where × leads. */
  redirectPath: string;
}

/** One question over the whole window. */
export function AddOnClosablePage({ name, redirectPath, ...page }: AddOnClosablePageProps) {
  // Shared by the window and the layout inside it, so both ways of closing lead to the same place.
  const close = () => navigateBack(redirectPath, { strict: true });
  return (
    <Modal.FullScreen isOpen disableAnimations title={name} width="fluid" onClose={close}>
      <WizardStepLayout flowName={name} showProgressBar={false} onClose={close} {...page} />
    </Modal.FullScreen>
  );
}

interface IntegrationDisableScreenProps {
  /**
   * Also the slug in the list of add-ons and the key of the integration's own page, to which ×
   * returns.
   */
  integration: ValueOf<typeof INTEGRATION_ID>;
  /** Switches it off, then leads to `ADD_ONS_PATHS.afterDisable`. The button is busy until then. */
  onCtaClick: () => unknown;
  /**
   * Shown below the question, for what an integration has to add to it.
   */
  content?: ReactNode;
}

/** The `disableView` of an integration. */
export function IntegrationDisableScreen({
  integration,
  onCtaClick,
  content,
}: IntegrationDisableScreenProps) {
  // `name` is a function in the list, so it is called at render. An integration that isn't listed
  // gives an empty name, and the screen still opens.
  const name =
    getAddOns()
      .find(({ slug }) => slug === integration)
      ?.name() ?? '';
  return (
    <AddOnClosablePage
      name={name}
      redirectPath={ADD_ONS_PATHS.integration(integration)}
      title={__('Disable %{name}?', { name })}
      subtitle={__('We’ll keep your data, and you can enable it again at any time.')}
      actionButtons={[{ variant: 'destructive', onAction: onCtaClick, children: __('Disable') }]}
    >
      {content}
    </AddOnClosablePage>
  );
}
