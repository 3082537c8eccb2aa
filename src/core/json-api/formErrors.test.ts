/*
 * Checks how a failed save turns into the messages of a form. The first table hands bare error
 * lists to `mapJsonApiErrors`, to pin down how a rule matches and which text wins. The second goes
 * through `mapApiErrorsToFormErrors`, which must first find the errors in a failed request, a body
 * or something else entirely. The last test reads the meta of one error code.
 */
import { expect, test } from 'vitest';
import {
  getApiErrorMeta,
  mapApiErrorsToFormErrors,
  mapJsonApiErrors,
  type ErrorMapping,
} from './formErrors.ts';

/**
 * Written out rather than taken from `defaultErrorText`, so that a changed wording shows up here.
 */
const DEFAULT = 'Oops, something went wrong';
/**
 * `rest` adds members such as `meta` beside the pointer; a `source` in it would replace the
 * pointer.
 */
const at = (field: string, rest = {}) => ({ source: { pointer: `/data/attributes/${field}` }, ...rest });
/**
 * Has to be a real `Error`: the mapper looks for `response` only there and takes any other object
 * for the body itself.
 */
const refused = (status: number, body?: unknown) =>
  Object.assign(new Error('refused'), { response: { status, body } });
/**
 * The `jsonapi` member makes the mapper read `errors` even when the status has a message of its
 * own. Without arguments the list is empty.
 */
const document = (...errors: object[]) => ({ jsonapi: { version: '1.0' }, errors });

// The text comes from the rule, then the code, then `globalMessage`, then the default. With detail
// "y" against a rule for "x", the rule fails although its code fits, so the text for `invalid` is
// used and "No" is not.
test.each<[string, object[], ErrorMapping, object]>([
  [
    'pointers find their fields, as a text and as a pattern',
    [at('email'), at('password')],
    {
      fields: [
        { jsonPointer: '/data/attributes/email', field: 'email', message: 'Email?' },
        { jsonPointer: /password/, field: 'password', message: 'Password?' },
      ],
    },
    { email: 'Email?', password: 'Password?' },
  ],
  [
    'the last error without a field wins',
    [{ code: 'a' }, { code: 'taken' }],
    {},
    { _error: 'This is already in use' },
  ],
  [
    'all that a rule names must match',
    [{ code: 'invalid', detail: 'y' }],
    { fields: [{ code: 'invalid', detail: 'x', field: 'email' }], globalMessage: 'No' },
    { _error: 'This isn’t valid' },
  ],
  [
    'a rule that names nothing matches nothing',
    [{ code: 'x' }],
    { fields: [{ field: 'email' }] },
    { _error: DEFAULT },
  ],
  [
    'a path leads into nested errors, the meta fills the placeholders',
    [at('postcode', { meta: { 'max-length': 8 } })],
    {
      fields: [{ jsonPointer: /postcode/, field: 'address.postcode', message: 'At most %{count}' }],
      // The function gets the meta with converted names: `max-length: 8` arrives as `maxLength`,
      // and the 8 goes into `%{count}`.
      params: ({ maxLength }) => ({ count: Number(maxLength) }),
    },
    { address: { postcode: 'At most 8' } },
  ],
  [
    'with the meta on request',
    [{ code: 'x', meta: { 'retry-after': 3 } }],
    { metaAsObject: true, globalMessage: 'Wait' },
    { _error: { message: 'Wait', meta: { retryAfter: 3 } } },
  ],
])('%s', (_, errors, mapping, expected) => expect(mapJsonApiErrors(errors, mapping)).toEqual(expected));

/**
 * Names no pointer, so the code alone decides. For a body with messages by field, `email` is also
 * the field that counts as shown.
 */
const emailRule = { fields: [{ code: 'taken', field: 'email', message: 'Taken' }] };

// 404 has a status message and 422 has none, so without `jsonapi` only the 422 bodies are read.
// The two group rows must end alike: whichever error comes first, the postcode keeps its message
// and "Too far" moves to `_error`.
test.each<[string, unknown, ErrorMapping, object]>([
  ['no answer', new Error('offline'), {}, { _error: DEFAULT }],
  ['an answer without a body', refused(500), { globalMessage: 'Not saved' }, { _error: 'Not saved' }],
  ['a page instead of JSON:API', refused(404, { error: 'x' }), {}, { _error: 'This no longer exists' }],
  ['the errors of a form', refused(422, document({ code: 'taken' })), emailRule, { email: 'Taken' }],
  [
    'the errors of a service that forgets to say JSON:API',
    refused(422, { errors: [{ code: 'taken' }] }),
    emailRule,
    { email: 'Taken' },
  ],
  ['an empty list', refused(404, document()), {}, { _error: 'This no longer exists' }],
  ['finished errors', { email: 'Taken' }, {}, { email: 'Taken' }],
  ['messages by field', refused(422, { email: 'Taken' }), emailRule, { email: 'Taken' }],
  [
    'messages that no field of the form would show',
    refused(422, { vat: 'Wrong' }),
    emailRule,
    { vat: 'Wrong', _error: DEFAULT },
  ],
  [
    'a code that every object knows',
    refused(422, document({ code: 'constructor' })),
    {},
    { _error: DEFAULT },
  ],
  ['errors that are none', refused(422, { jsonapi: {}, errors: [null, 7] }), {}, { _error: DEFAULT }],
  ...[
    ['far', 'blank'],
    ['blank', 'far'],
  ].map((codes): [string, unknown, object, object] => [
    `a group and its field: ${codes.join(', ')}`,
    refused(422, document(...codes.map((code) => ({ code })))),
    {
      fields: [
        { field: 'address', code: 'far', message: 'Too far' },
        { field: 'address.postcode', code: 'blank' },
      ],
    },
    { address: { postcode: 'Please fill this in' }, _error: 'Too far' },
  ]),
  ['nothing', null, {}, { _error: DEFAULT }],
  ['a text', 'broken', {}, { _error: DEFAULT }],
])('%s', (_, failure, mapping, expected) =>
  expect(mapApiErrorsToFormErrors(failure, mapping)).toEqual(expected),
);

test('the details of a two-factor demand', () => {
  const demand = { code: 'two-factor-required', meta: { '2fa-required': { 'two-factor-run-token': 'abc' } } };
  const meta = getApiErrorMeta(refused(422, document(demand)), 'two-factor-required');
  // Names are converted at every depth, and the letter after a digit becomes a capital here,
  // unlike in `camelCase` of keyCase.ts.
  expect(meta).toEqual({ '2FaRequired': { twoFactorRunToken: 'abc' } });
  expect(getApiErrorMeta(refused(422, document(demand)), 'taken')).toBeUndefined();
});
