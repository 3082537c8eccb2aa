import type { CombinedError } from '@urql/core';
import { offlineText } from '#src/core/rest/offline.ts';
import { fillPlaceholders } from '#src/localisation/texts/placeholders.ts';

interface ErrorTexts {
  error: CombinedError | undefined;
  /** Texts by error code. A text may include the field's name: "%{field} is taken". */
  codeMessages?: Readonly<Record<string, string>>;
  fallbackMessage: string;
  /** Field names on the screen, by the field's path on the server. */
  fieldNameMap?: Readonly<Record<string, string>>;
}

interface ErrorExtensions {
  code?: string;
  details?: { fields?: { path: (string | number)[] }[] };
}

export function getGraphqlErrorToastMessage(texts: ErrorTexts): { toastMessage: string } {
  const { error, codeMessages = {}, fallbackMessage, fieldNameMap = {} } = texts;
  const offline = offlineText(error);
  if (offline) return { toastMessage: offline };
  const { code = '', details }: ErrorExtensions = error?.graphQLErrors[0]?.extensions ?? {};
  const field = fieldNameMap[details?.fields?.[0]?.path.join('.') ?? ''];
  return { toastMessage: fillPlaceholders(codeMessages[code] ?? fallbackMessage, field ? { field } : null) };
}
