/*
 * Asks for an optional message before a request to join is declined. The form passes the message
 * to `onSubmit` and calls `onDone` only once that has succeeded; sending and leaving are both up
 * to whoever renders the route.
 */
import { REQUEST_TO_JOIN_MESSAGE_LENGTH } from '#src/accounts/request-to-join/wire.ts';
import { FormBinding } from '#src/shared-ui/forms/FormBinding.tsx';
import { FormDialog } from '#src/shared-ui/forms/FormDialog.tsx';
import { createModalRoute, type RoutedModalProps } from '#src/shared-ui/modal-routes/createModalRoute.tsx';
import { __ } from '#src/team/texts.ts';

interface Answer {
  message: string;
}

const Fields = FormBinding.of<Answer>();

interface AddMessageProps extends RoutedModalProps {
  firstName: string;
  /** Shows an error if it fails, and rejects. */
  onSubmit: (message: string) => Promise<unknown>;
  /** Leads away, since the request has its answer. */
  onDone: () => void;
}

function AddMessage({ firstName, onSubmit, onDone, closeModal }: AddMessageProps) {
  // The empty handler is the second argument of `then`, so a failed send ends quietly, with its
  // error already shown, and the person isn't led away. An error thrown by `onDone` itself would
  // still come through.
  const send = ({ message }: Answer) => onSubmit(message).then(onDone, () => {});
  return (
    <FormBinding initialValues={{ message: '' }} onSubmit={send}>
      <FormDialog
        isDestructive
        title={__('Decline %{firstName}’s request?', { firstName })}
        description={__('We’ll let them know by email. You can add a message.')}
        submitLabel={__('Decline')}
        onClose={closeModal}
      >
        <Fields.TextArea
          name="message"
          label={__('Message to %{firstName}', { firstName })}
          maxLength={REQUEST_TO_JOIN_MESSAGE_LENGTH}
          showRequiredHint
        />
      </FormDialog>
    </FormBinding>
  );
}

export const AddMessageModal = createModalRoute(AddMessage, 'add-message');
