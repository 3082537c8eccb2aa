/*
 * Provides two modal forms for an existing connection, one for its name and one for its public
 * key. In both, FormBinding holds the value, the field's validator checks it, and saveAndClose
 * receives the write, the success text and the function that closes the modal.
 */
import { formValidators } from '#src/core/validators/formValidators.ts';
import { __ } from '#src/reports/texts.ts';
import { saveAndClose } from '#src/settings/shared/saveAndClose.ts';
import { SettingsModalForm } from '#src/settings/shared/SettingsModalForm.tsx';
import { FormBinding } from '#src/shared-ui/forms/FormBinding.tsx';
import { createModalRoute, type RoutedModalProps } from '#src/shared-ui/modal-routes/createModalRoute.tsx';
import { readConnectionName, renameConnection, savePublicKey } from './connectionWrites.ts';
import { isDamagedKey, isPemBlock, isPrivateKey } from './wire.ts';

interface ConnectionProps {
  connection: { id: string; displayName: string };
}

interface ConnectionName {
  displayName: string;
}

const NameFields = FormBinding.of<ConnectionName>();

/**
 * The name passed in fills the form, while stored gives it a way to read the current name from the
 * server.
 */
const RenameConnection = ({ connection, closeModal }: RoutedModalProps & ConnectionProps) => (
  <FormBinding
    initialValues={{ displayName: connection.displayName }}
    stored={{ read: () => readConnectionName(connection.id), tables: ['dataConnections'] }}
    onSubmit={saveAndClose({
      save: ({ displayName }: ConnectionName) => renameConnection(connection.id, displayName),
      done: __('Connection renamed.'),
      close: closeModal,
    })}
  >
    <SettingsModalForm title={__('Rename connection')} width="medium" onClose={closeModal}>
      <NameFields.TextField
        name="displayName"
        label={__('Connection name')}
        maxLength={100}
        autoComplete="off"
        validate={formValidators.requiredText(__('Enter a name'))}
      />
    </SettingsModalForm>
  </FormBinding>
);

/**
 * Returns the message to show, or undefined for a key that is accepted. The private key is tested
 * first because it is a PEM block too and would pass the second test. The damage test comes last
 * because it answers false for text without a key: "PUBLIC KEY" alone, or an empty field, has to
 * be stopped by the block test before it.
 */
function refusePublicKey(text: string) {
  if (isPrivateKey(text))
    return __('This is your private key. Keep it secret, and paste the public key instead.');
  if (!isPemBlock(text)) return __('Paste the whole key, including the “BEGIN” and “END” lines');
  return isDamagedKey(text) ? __('Part of this key is missing. Please copy it again.') : undefined;
}

interface SignInKey {
  publicKey: string;
}

const KeyFields = FormBinding.of<SignInKey>();

/**
 * The connection passed in carries just an id and a name, so the form can't show a key that is
 * already stored and begins empty.
 */
const EditPublicKey = ({ connection, closeModal }: RoutedModalProps & ConnectionProps) => (
  <FormBinding
    initialValues={{ publicKey: '' }}
    onSubmit={saveAndClose({
      save: ({ publicKey }: SignInKey) => savePublicKey(connection.id, publicKey),
      done: __('Public key saved.'),
      close: closeModal,
    })}
  >
    <SettingsModalForm
      title={__('Public key')}
      description={__('Your tool can then sign in with its private key, without a password.')}
      width="medium"
      onClose={closeModal}
    >
      <KeyFields.TextArea
        name="publicKey"
        label={__('Public key in PEM form')}
        rows={8}
        spellCheck={false}
        validate={refusePublicKey}
      />
    </SettingsModalForm>
  </FormBinding>
);

export const RenameConnectionModal = createModalRoute<ConnectionProps>(RenameConnection, 'rename');
export const PublicKeyModal = createModalRoute<ConnectionProps>(EditPublicKey, 'public-key');
