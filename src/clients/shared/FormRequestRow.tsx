/*
 * Draws one consultation form request as a row with its status, its answers a click away and a
 * menu of actions. `useRequestActions` combines the user's permissions with the state of the
 * request, and the row renders only what comes out of it. Most actions navigate to a form route or
 * to the reminder's modal; sending and deleting call the API from here and report their outcome by
 * toast.
 */
import type { ReactNode } from 'react';
import { usePermissions } from '#src/accounts/access/PermissionsContext.tsx';
import { ConsultationFormRequest } from '#src/clients/form-filling/ConsultationFormRequest.ts';
import { formRequestEntityActions, isOpenRequest } from '#src/clients/form-filling/formRequests.ts';
import { __, p__ } from '#src/clients/texts.ts';
import { withOutcome } from '#src/core/notices/reportAndToastError.ts';
import { navigateTo } from '#src/core/routing/navigation.ts';
import { noop } from '#src/core/values/checks.ts';
import { FileIcon } from '#src/design-icons/FileIcon.tsx';
import { ButtonBehaviour } from '#src/design-system/actions/ButtonBehaviour.tsx';
import { Tag } from '#src/design-system/badges/Tag.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { Text } from '#src/design-system/text/Text.tsx';
import { CUT_LINE } from '#src/design-system/text/cutLine.ts';
import { confirmDeletion } from '#src/settings/shared/confirmDeletion.ts';
import type { MenuAction } from '#src/shared-ui/actions-menu/ActionListDropdown.tsx';
import { ActionsMenu } from '#src/shared-ui/actions-menu/ActionsMenu.tsx';
import { ClientLink } from './ClientLink.tsx';
import { CONSULTATION_FORM_ROUTES } from './consultationFormRoutes.ts';
import { consultationFormsApi } from './consultationFormsApi.ts';
import { FormReminderModal } from './FormReminderModal.tsx';

/**
 * Functions, so the texts are looked up when a row renders and not when the module loads.
 */
export const REQUEST_STATUS_TAGS = {
  completed: () => ({ variant: 'positive', children: p__('form', 'Completed') }) as const,
  not_completed: () => ({ variant: 'warning', children: __('To be completed') }) as const,
  expired: () => ({ variant: 'neutral', children: __('Expired') }) as const,
  draft: () => ({ variant: 'neutral', children: p__('form', 'Draft') }) as const,
};

/**
 * The nearest positioned ancestor of the opener's `_after`, which therefore stretches over the
 * whole row. Without `relative` it would spread over some outer element.
 */
const row = css({
  position: 'relative',
  display: 'flex',
  alignItems: 'center',
  gap: '150',
  minHeight: '500',
});
const words = css({ flexGrow: 1, minWidth: '0' });
// Covers the row, but lies below the client's name and the menu.
const opener = css({
  position: 'static',
  maxWidth: 'fullWidth',
  ...CUT_LINE,
  whiteSpace: 'inherit',
  textAlign: 'inherit',
  verticalAlign: 'top',
  cursor: 'pointer',
  _after: { content: '""', position: 'absolute', inset: '0' },
});
/**
 * Lifts an element over that stretched area, which would otherwise take its clicks.
 */
const above = css({ position: 'relative', zIndex: 1 });

/**
 * Passes on the current path, so that the page which opens can tell where the user came from.
 */
const open = (path: string) => navigateTo(path, { userState: { redirectFrom: window.location.pathname } });

type ShownRequest = Pick<ConsultationFormRequest, 'id' | 'status' | 'canBeSent' | 'sentOnUtc'>;

/**
 * Returns `readAnswers` apart from the menu, because the row's text opens the answers too.
 */
function useRequestActions(request: ShownRequest, onDeleted?: () => void) {
  const { displayClientResponses, editClientResponses, manageConsultationForms } = usePermissions();
  const { id, status, canBeSent, sentOnUtc } = request;
  const { requestAnswers, addResponses, fillRequest, clientMode } = CONSULTATION_FORM_ROUTES;
  // Either permission is enough, but nobody can change an expired request. Filling out also needs
  // the request to be open.
  const mayChange = (editClientResponses || manageConsultationForms) && status !== 'expired';
  const mayFill = mayChange && isOpenRequest(request);

  // The toasts already tell the outcome, so a remaining rejection is dropped.
  const send = () =>
    withOutcome(consultationFormsApi.sendConsultationFormRequest(id, {}), {
      done: __('Form sent'),
      failed: __('The form couldn’t be sent. Please try again.'),
    }).catch(noop);
  const remove = () =>
    confirmDeletion({
      title: __('Delete this form?'),
      content:
        status === 'not_completed'
          ? __('The client will no longer be asked to complete it.')
          : __('Its answers and signature will be lost for good.'),
      // The server goes first: if it refuses, the error skips the next two lines and the request
      // stays in the store and on the screen.
      async onDelete() {
        await consultationFormsApi.deleteConsultationFormRequest(id);
        formRequestEntityActions.deleteRequest(id);
        onDeleted?.();
      },
      done: __('Form deleted'),
      failed: __('The form couldn’t be deleted. Please try again.'),
    });

  // Either false or the handler, so it serves as the condition as well.
  const readAnswers =
    status === 'completed' && displayClientResponses && (() => open(requestAnswers.build(id)));
  // Entries that don't apply are false and are filtered out below. An open request that can be
  // sent shows "Send to client" while `sentOnUtc` is null, and "Send reminder" once it holds a
  // time. An expired request ends up with no entries, and the row then leaves out the menu.
  const actions: (MenuAction | false)[] = [
    readAnswers && { label: __('View answers'), onAction: readAnswers },
    mayFill && {
      label: __('Fill out'),
      // A draft continues on the `addResponses` route; another open request goes to `fillRequest`.
      onAction: () => open((status === 'draft' ? addResponses : fillRequest).build(id)),
    },
    mayFill && { label: __('Client mode'), onAction: () => open(clientMode.build(id)) },
    mayFill && canBeSent && !sentOnUtc && { label: __('Send to client'), onAction: send },
    mayFill &&
      canBeSent &&
      sentOnUtc !== null && {
        label: __('Send reminder'),
        // Only opens the confirmation; the reminder is sent from there.
        onAction: () => FormReminderModal.navigateTo([id]),
      },
    mayChange && { label: __('Delete'), onAction: remove, isDestructive: true },
  ];
  return { readAnswers, actions: actions.filter((action) => action !== false) };
}

interface FormRequestRowProps {
  request: ShownRequest;
  /** The form's name, or the client's. */
  title: string;
  description?: string;
  /** Whether the title names the form or the client. */
  customerId?: string;
  prefix?: ReactNode;
  /**
   * Runs after the request has left the store.
   */
  onDeleted?: () => void;
}

/** A form request with its status and actions. `FormReminderModal.Route` has to be rendered beside the rows. */
export function FormRequestRow({
  request,
  title,
  description,
  customerId,
  prefix = <FileIcon />,
  onDeleted,
}: FormRequestRowProps) {
  const { readAnswers, actions } = useRequestActions(request, onDeleted);
  // Wraps the one text that opens the answers, or leaves it plain when they can't be read. That is
  // the title for a form's name and the description for a client's, whose title is already a link.
  // A client's row without a description opens its answers from the menu alone.
  const asOpener = (text: string) =>
    readAnswers ? (
      <ButtonBehaviour className={opener} onAction={readAnswers}>
        {text}
      </ButtonBehaviour>
    ) : (
      text
    );
  return (
    <div className={row} data-qa="form-request">
      {prefix}
      <div className={words}>
        <Text overflow="ellipsis">
          {customerId ? (
            <span className={above}>
              <ClientLink customerId={customerId}>{title}</ClientLink>
            </span>
          ) : (
            asOpener(title)
          )}
        </Text>
        {description && (
          <Text font="body-xs-regular" color="neutralFaded">
            {customerId ? asOpener(description) : description}
          </Text>
        )}
      </div>
      <Tag {...REQUEST_STATUS_TAGS[request.status]()} />
      {actions.length > 0 && (
        <div className={above}>
          <ActionsMenu label={title} actions={actions} />
        </div>
      )}
    </div>
  );
}
