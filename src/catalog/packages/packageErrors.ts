/*
 * Turns failures of package and category requests into error toasts, and tells whether a failure
 * means that the package can't be found. Each exported toast function pairs the shared logic with
 * its own table of messages by error code, and the caller adds a fallback text.
 */
import type { CombinedError } from '@urql/core';
import { __ } from '#src/catalog/texts.ts';
import { getGraphqlErrorToastMessage } from '#src/core/graphql/getGraphqlErrorToastMessage.ts';
import { toastService } from '#src/core/notices/toastService.ts';

const asGraphqlError = (error: unknown) =>
  error instanceof Object && 'graphQLErrors' in error ? (error as CombinedError) : undefined;

/**
 * Takes a function instead of a table, so the texts are translated when the toast is shown and not
 * when the module loads.
 */
const toastFor =
  (readMessages: () => Record<string, string>) => (failure: unknown, fallbackMessage: string) => {
    const error = asGraphqlError(failure);
    const { toastMessage } = getGraphqlErrorToastMessage({
      error,
      codeMessages: readMessages(),
      fallbackMessage,
    });
    if (toastMessage) toastService.addErrorToast(toastMessage);
  };

const templateMessages = () => ({
  INVALID_UUID: __('Could not find this package'),
  PACKAGE_TEMPLATES_NOT_FOUND: __('This package no longer exists'),
});

export const showPackageTemplateErrorToast = toastFor(templateMessages);

export const showPackageCategoryErrorToast = toastFor(() => ({
  DEFAULT_CATEGORY_NOT_EDITABLE: __('The default category can’t be deleted'),
  INVALID_UUID: __('Could not find this category'),
  PACKAGE_TEMPLATE_CATEGORIES_NOT_FOUND: __('This category no longer exists'),
}));

/**
 * Looks at the first GraphQL error only. Without a code the text is 'undefined', which is no key
 * of the table, so the result is false. A code added to `templateMessages` also counts as gone
 * here.
 */
export const isPackageGone = (error: unknown) =>
  String(asGraphqlError(error)?.graphQLErrors[0]?.extensions.code) in templateMessages();
