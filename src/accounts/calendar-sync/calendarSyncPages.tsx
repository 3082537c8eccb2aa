/*
 * Wraps the lazily loaded wizard and success page in the account modal.
 */
import type { ComponentProps } from 'react';
import { __ } from '#src/accounts/texts.ts';
import { AccountWizardModal } from '#src/accounts/user-account/accountWizard.tsx';
import { lazyPage } from '#src/shared-ui/page/lazyPage.tsx';
import { forgetRun } from './finishedRun.ts';

const Wizard = lazyPage(() => import('./CalendarSyncWizard.tsx'));
const Success = lazyPage(() => import('./CalendarSyncSuccess.tsx'));

/**
 * The key gives another workspace a fresh wizard, without the answers of the previous one.
 */
export const CalendarSyncWizardPage = (props: ComponentProps<typeof Wizard>) => (
  <AccountWizardModal title={__('Calendar sync')} onClose={props.onClose}>
    <Wizard key={props.providerId} {...props} />
  </AccountWizardModal>
);

/**
 * Both ways of closing go through close, so the stored result is forgotten before the page goes
 * away.
 */
export function CalendarSyncSuccessPage({ providerId, onClose }: ComponentProps<typeof Success>) {
  function close() {
    forgetRun();
    onClose();
  }
  return (
    <AccountWizardModal title={__('Calendar sync')} onClose={close}>
      <Success providerId={providerId} onClose={close} />
    </AccountWizardModal>
  );
}
