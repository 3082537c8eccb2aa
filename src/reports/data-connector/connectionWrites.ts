/*
 * Sends changes of a connection to the reporting service and copies its details to the clipboard.
 * Enabling, disabling, deleting and copying go through withOutcome with a text for success and one
 * for failure. Renaming and saving a key return the bare write, because their modals hand it to
 * saveAndClose together with a success text.
 */
import { dataOf } from '#src/core/graphql/answers.ts';
import { copyToClipboard } from '#src/core/files/copyToClipboard.ts';
import { withOutcome } from '#src/core/notices/reportAndToastError.ts';
import { askReporting, writeReporting } from '#src/reports/shared/reportingClient.ts';
import { __ } from '#src/reports/texts.ts';
import * as documents from './dataConnector.graphql.ts';

// These writes update every open page automatically.

export const enableConnection = (id: string) =>
  withOutcome(writeReporting(documents.enableConnection, { input: { id } }), {
    done: __('Connection enabled.'),
    failed: __('Failed to enable connection.'),
  });

export const disableConnection = (id: string) =>
  withOutcome(writeReporting(documents.disableConnection, { input: { id } }), {
    done: __('Connection disabled.'),
    failed: __('Failed to disable connection.'),
  });

/**
 * Asks for no confirmation and doesn't navigate; both are up to the caller.
 */
export const deleteConnection = (id: string) =>
  withOutcome(writeReporting(documents.deleteConnection, { input: { id } }), {
    done: __('Connection deleted.'),
    failed: __('The connection couldn’t be deleted. Please try again.'),
  });

/**
 * Asks the server and returns displayName alone, so that the result has the shape of the rename
 * form's values.
 */
export async function readConnectionName(id: string) {
  const answer = await askReporting(documents.dataConnectorConnection, { id });
  const { displayName } = dataOf(answer).dataConnectorConnection;
  return { displayName };
}

export const renameConnection = (id: string, displayName: string) =>
  writeReporting(documents.updateConnectionDisplayName, { input: { id, displayName } });

/** Without a key, the password alone opens the way. */
export const savePublicKey = (id: string, publicKey: string | null) =>
  writeReporting(documents.updateConnectionPublicKey, { input: { id, publicKey } });

/**
 * The name of the detail appears in both texts: "Password" gives "Password copied!" or "Failed to
 * copy Password. Try again." Its default is looked up at each call, not at import.
 */
export const copyDetail = (text: string, message = __('Database detail')) =>
  withOutcome(copyToClipboard(text), {
    done: __('%{message} copied!', { message }),
    failed: __('Failed to copy %{message}. Try again.', { message }),
  });
