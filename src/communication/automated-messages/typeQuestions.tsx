/*
 * Asks for confirmation before a message is disabled or removed, in dialogs that have their own
 * routes. Both come from questionAbout, which finds the type by the url key in the route, shows
 * the question and runs its action on confirmation. The dialog closes after success; after a
 * failure it stays open, so the user can try again or cancel.
 */
import type { ReactNode } from 'react';
import { clientNotificationsApi } from '#src/communication/shared/clientNotificationsApi.ts';
import { __ } from '#src/communication/texts.ts';
import { type ClientNotificationType, NOTIFICATION_STATUS } from '#src/communication/wire.ts';
import { withOutcome } from '#src/core/notices/reportAndToastError.ts';
import { ConfirmationModal } from '#src/design-system/modal/ConfirmationModal.tsx';
import { Link } from '#src/design-system/links/Link.tsx';
import { SETTINGS_PATHS } from '#src/settings/paths.ts';
import { createModalRoute, type RoutedModalProps } from '#src/shared-ui/modal-routes/createModalRoute.tsx';
import { MESSAGE_TYPES, typeOfUrlKey } from './messageTypes.ts';
import { changeStatus } from './notificationTypeRequests.ts';

/**
 * All that differs between the two dialogs; finding the type, confirming and closing are shared.
 */
interface Question {
  qaType: string;
  title: (name: string) => string;
  description: (type: ClientNotificationType) => ReactNode;
  confirmLabel: string;
  /**
   * Has to reject when the server refuses, because a fulfilled promise closes the dialog and
   * reports `done`.
   */
  act: (type: ClientNotificationType) => Promise<unknown>;
  done: string;
  failed: string;
}

/** Without this message the waitlist has no way to offer a time. */
const WaitlistWarning = () => (
  <>
    {__('Your waitlist can’t offer open times without this message.')}{' '}
    <Link qaType="waitlist-settings-link" text={__('Waitlist settings')} linkTo={SETTINGS_PATHS.WAITLIST} />
  </>
);

/**
 * Takes a function and not a finished question, because the routes below are created when the
 * module loads. This way the texts are looked up at each render.
 */
function questionAbout(describe: () => Question) {
  return function TypeQuestion({ match, closeModal }: RoutedModalProps) {
    // Reads back what typeActions wrote into the route with toUrlKey. For a key that belongs to no
    // type nothing is rendered, so a mistyped address can't start an action.
    const type = typeOfUrlKey(match.params.type);
    if (!type) return null;
    const { qaType, title, description, confirmLabel, act, done, failed } = describe();
    // The dialog stays while the server hasn't done it.
    const confirm = () =>
      withOutcome(act(type), { done, failed }).then(
        () => closeModal(),
        () => {},
      );
    return (
      <ConfirmationModal
        isOpen
        qaType={qaType}
        title={title(MESSAGE_TYPES[type].name())}
        description={description(type)}
        confirmButtonText={confirmLabel}
        confirmButtonVariant="destructive"
        onConfirm={confirm}
        onClose={closeModal}
      />
    );
  };
}

/**
 * Disabling sends only the new status, so the request doesn't touch the message's content or
 * channels.
 */
export const DisableMessageModal = createModalRoute(
  questionAbout(() => ({
    qaType: 'confirm-disable-automation-modal',
    title: (name) => __('Disable “%{name}”?', { name }),
    // The waitlist's message gets a warning with a link to the settings in place of the general
    // sentence.
    description: (type) =>
      type === 'WAITLIST_TIMESLOT_AVAILABLE' ? (
        <WaitlistWarning />
      ) : (
        __('Your clients won’t get this message until you enable it again.')
      ),
    confirmLabel: __('Disable'),
    act: (type) => changeStatus(type, NOTIFICATION_STATUS.DISABLED),
    done: __('Message disabled'),
    failed: __('The message couldn’t be disabled. Please try again.'),
  })),
  'disable',
  'type',
);

/**
 * Unlike disabling, this deletes the type through the API instead of setting a status. typeActions
 * offers it only for types that pass isMadeHere; the dialog itself doesn't check that again.
 */
export const RemoveMessageModal = createModalRoute(
  questionAbout(() => ({
    qaType: 'confirm-automation-remove-modal',
    title: (name) => __('Remove “%{name}”?', { name }),
    description: () =>
      __('Your clients won’t get this message anymore. You can create a new one at any time.'),
    confirmLabel: __('Remove'),
    act: (type) => clientNotificationsApi.deleteNotificationTypesV3(type),
    done: __('Message removed'),
    failed: __('The message couldn’t be removed. Please try again.'),
  })),
  'remove',
  'type',
);
