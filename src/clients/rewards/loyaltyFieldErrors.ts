/*
 * Turns the validation errors of a GraphQL response into messages by form field. The caller
 * supplies the translation from the server's paths to its own fields, so forms of different shapes
 * can use it.
 */
import { __ } from '#src/clients/texts.ts';
import { formValidators } from '#src/core/validators/formValidators.ts';

interface FieldFailure {
  path: readonly (string | number)[];
  code: string;
  options?: readonly { value?: string }[];
}

interface Failure {
  graphQLErrors?: readonly {
    extensions?: { code?: unknown; details?: { fields?: readonly FieldFailure[] } };
  }[];
}

/** The server's code for "too high". */
const TOO_MUCH = 'LESS_THAN_OR_EQUAL_TO';

function messageOf({ code, options }: FieldFailure) {
  // The limit arrives as text. To get the usual message, the form's own range check is run with a
  // number just above it: for "10" it checks 11 and returns its complaint.
  const most = Number.parseInt(options?.[0]?.value ?? '', 10);
  return (
    (code === TOO_MUCH && formValidators.range(undefined, most)(most + 1)) ||
    __('Unknown error with this field')
  );
}

/** The server's validation errors, by the form's fields. Nothing for any other failure. */
export function mapLoyaltyFieldErrors(
  error: unknown,
  fieldOf: (path: string) => string | undefined,
): Record<string, string> | undefined {
  // Only the first GraphQL error counts, and each step tolerates a missing part, since the error
  // can be anything.
  const { code, details } = (error as Failure | undefined)?.graphQLErrors?.[0]?.extensions ?? {};
  if (typeof code !== 'string' || !details?.fields) return undefined;
  return Object.fromEntries(
    details.fields.flatMap((failure) => {
      // A path that the form has no field for is left out. If two failures lead to the same field,
      // the later one wins.
      const field = fieldOf(failure.path.join('.'));
      return field ? [[field, messageOf(failure)]] : [];
    }),
  );
}
