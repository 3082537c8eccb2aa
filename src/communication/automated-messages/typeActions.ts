/*
 * Offers the actions for one type of message and carries them out or opens the dialog that does.
 * Editing leads to the configuration page and enabling sends its request at once, while disabling
 * and removing first open a confirmation from typeQuestions. Routes carry the url key, never the
 * id itself. Enable and disable depend on opposite statuses, so they don't appear together; an
 * action that doesn't apply leaves a falsy entry in the list.
 */
import { __ } from '#src/communication/texts.ts';
import { type ClientNotificationType, isMadeHere, NOTIFICATION_STATUS } from '#src/communication/wire.ts';
import { withOutcome } from '#src/core/notices/reportAndToastError.ts';
import { navigateTo } from '#src/core/routing/navigation.ts';
import { CheckCircleIcon } from '#src/design-icons/CheckCircleIcon.tsx';
import { EditIcon } from '#src/design-icons/EditIcon.tsx';
import { ProhibitIcon } from '#src/design-icons/ProhibitIcon.tsx';
import { TrashIcon } from '#src/design-icons/TrashIcon.tsx';
import { automatedMessageConfigurePath } from '#src/marketing/paths.ts';
import type { MenuActions } from '#src/shared-ui/actions-menu/ActionListDropdown.tsx';
import type { AutomatedMessageType } from './ClientNotificationTypesV3.ts';
import { isPossibleToEnable } from './notificationTypeSelectors.ts';
import { toUrlKey } from './messageTypes.ts';
import { changeStatus } from './notificationTypeRequests.ts';
import { DisableMessageModal, RemoveMessageModal } from './typeQuestions.tsx';

export const configure = (type: ClientNotificationType) =>
  navigateTo(automatedMessageConfigurePath(toUrlKey(type)));

/**
 * The promise resolves even when the request fails, because the final catch swallows the
 * rejection. A caller that waits for it can't tell success from failure; the two messages passed
 * to withOutcome are there for that.
 */
export const enable = (type: ClientNotificationType) =>
  withOutcome(changeStatus(type, NOTIFICATION_STATUS.ENABLED), {
    done: __('Message enabled'),
    failed: __('The message couldn’t be enabled. Please try again.'),
  }).catch(() => {});

/** The actions that a type of message offers in its current state. */
export const actionsOf = (type: AutomatedMessageType): MenuActions => [
  { key: 'edit', qaType: 'edit', label: __('Edit'), icon: EditIcon, onAction: () => configure(type.id) },
  isPossibleToEnable(type) && {
    key: 'enable',
    qaType: 'enable',
    label: __('Enable'),
    icon: CheckCircleIcon,
    isAwaited: true,
    // Returns the promise of enable, which gives `isAwaited` something to wait for.
    onAction: () => enable(type.id),
  },
  type.status === NOTIFICATION_STATUS.ENABLED && {
    key: 'disable',
    qaType: 'disable',
    label: __('Disable'),
    icon: ProhibitIcon,
    isDestructive: true,
    // Changes nothing yet: the status is set only once the dialog is confirmed.
    onAction: () => DisableMessageModal.navigateTo([toUrlKey(type.id)]),
  },
  isMadeHere(type.id) && {
    key: 'remove',
    qaType: 'remove',
    label: __('Remove'),
    icon: TrashIcon,
    isDestructive: true,
    onAction: () => RemoveMessageModal.navigateTo([toUrlKey(type.id)]),
  },
];
