import { clientNotificationsApi } from '#src/communication/shared/clientNotificationsApi.ts';
import { __ } from '#src/communication/texts.ts';
import { type ClientNotificationType, NOTIFICATION_STATUS } from '#src/communication/wire.ts';
import { withOutcome } from '#src/core/notices/reportAndToastError.ts';
import { ConfirmationModal } from '#src/design-system/modal/ConfirmationModal.tsx';
import { createModalRoute, type RoutedModalProps } from '#src/shared-ui/modal-routes/createModalRoute.tsx';
import { MESSAGE_TYPES, typeOfUrlKey } from './messageTypes.ts';
import { changeStatus } from './notificationTypeRequests.ts';

interface Question {
  qaType: string;
  title: (name: string) => string;
  description: string;
  confirmLabel: string;
  act: (type: ClientNotificationType) => Promise<unknown>;
  done: string;
  failed: string;
}

function questionAbout(describe: () => Question) {
  return function TypeQuestion({ match, closeModal }: RoutedModalProps) {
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
        title={title(MESSAGE_TYPES[type]!.name())}
        description={description}
        confirmButtonText={confirmLabel}
        confirmButtonVariant="destructive"
        onConfirm={confirm}
        onClose={closeModal}
      />
    );
  };
}

export const DisableMessageModal = createModalRoute(
  questionAbout(() => ({
    qaType: 'confirm-disable-automation-modal',
    title: (name) => __('Disable “%{name}”?', { name }),
    description: __('Your clients won’t get this message until you enable it again.'),
    confirmLabel: __('Disable'),
    act: (type) => changeStatus(type, NOTIFICATION_STATUS.DISABLED),
    done: __('Message disabled'),
    failed: __('The message couldn’t be disabled. Please try again.'),
  })),
  'disable',
  'type',
);

export const RemoveReminderModal = createModalRoute(
  questionAbout(() => ({
    qaType: 'confirm-automation-remove-modal',
    title: (name) => __('Remove “%{name}”?', { name }),
    description: __('Your clients won’t get this reminder anymore. You can create a new one at any time.'),
    confirmLabel: __('Remove'),
    act: (type) => clientNotificationsApi.deleteNotificationTypesV3(type),
    done: __('Reminder removed'),
    failed: __('The reminder couldn’t be removed. Please try again.'),
  })),
  'remove',
  'type',
);
