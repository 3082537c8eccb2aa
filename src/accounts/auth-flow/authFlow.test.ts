// @vitest-environment jsdom
import { toMicrosecondTimestamp, withoutTokens } from './attribution.ts';
import { authPackageOptions, setAuthPackageOptions } from './authPackageOptions.ts';
import { flowTypeOf } from './flowTypes.ts';
import { getAuthFlowSteps } from './getAuthFlowSteps.ts';
import {
  buildExternalIdentityRegisterRequest,
  buildProviderRegistrationRequest,
  providerRegistrationMetaOf,
} from './requestBodies.ts';
import { expect, test } from 'vitest';

// The rows cover an encoded name (`magic%5Ftoken` is `magic_token`), a name that merely resembles
// one (`tokens` stays) and tokens inside a redirect address, even two levels deep. A redirect
// address that loses its token comes back encoded, as the last row shows.
test.each([
  ['https://a.test/in?token=s&x=a+b#top', 'https://a.test/in?x=a+b#top'],
  ['https://a.test/in?magic%5Ftoken=s', 'https://a.test/in'],
  ['https://a.test/in?verification_token=s&reset_password_token=s&tokens=1', 'https://a.test/in?tokens=1'],
  ['/in?redirectTo=%2Fjoin%3Ftoken%3Ds%26x%3D1', '/in?redirectTo=%2Fjoin%3Fx%3D1'],
  ['/in?redirectTo=%2Fa%3FredirectTo%3D%252Fb%253Ftoken%253Ds', '/in?redirectTo=%2Fa%3FredirectTo%3D%252Fb'],
  ['/in?redirectTo=/join?token=s', '/in?redirectTo=%2Fjoin'],
])('marketing hears %s as %s', (address, told) => expect(withoutTokens(address)).toBe(told));

test('a registration tells no token either', () => {
  // The builder reads `location` when it is called, so the address must hold the token before
  // that.
  history.replaceState(null, '', '/users/sign-in?token=secret');
  const account = buildExternalIdentityRegisterRequest({ languageCode: 'pt-BR' });
  const { meta } = buildProviderRegistrationRequest({
    ...providerRegistrationMetaOf(account),
    'signup-url': 'https://a.test/?magic_token=secret',
  });
  // `pt` is derived from `pt-BR` by the first builder and carried over by
  // `providerRegistrationMetaOf`.
  expect(meta).toMatchObject({ lang: 'pt', 'signup-url': 'https://a.test/', 'cookie-url': null });
  expect(JSON.stringify(meta)).not.toContain('secret');
});

// Three decimals are padded to six. A time without decimals or with six already stays as it is.
test.each([
  ['2024-05-01T10:00:05.123Z', '2024-05-01T10:00:05.123000Z'],
  ['2024-05-01T10:00:05Z', '2024-05-01T10:00:05Z'],
  ['2024-05-01T10:00:05.123456Z', '2024-05-01T10:00:05.123456Z'],
  ['', null],
])('"%s" in microseconds', (text, widened) => expect(toMicrosecondTimestamp(text)).toBe(widened));

// `%20%20` decodes to two spaces, and a blank token counts as absent, so the second row falls
// through to `token`.
test.each([
  ['?magic_token=a&token=b', 'magic_link', 'magic_link'],
  ['?magic_token=%20%20&token=b', 'invitation', 'login'],
  ['?registration_token=a', 'registration', 'registration'],
  ['?token=', 'authentication', 'login'],
])('%s opens the flow %s', (search, type, firstStep) => {
  expect(flowTypeOf(search)).toBe(type);
  expect(getAuthFlowSteps(type)[0]?.id).toBe(firstStep);
});

// The options live in one object for the whole module, so this exact comparison needs the tests
// before it to set none.
test('options told later leave the earlier ones', () => {
  setAuthPackageOptions({ hasInvitations: true, language: 'en' });
  setAuthPackageOptions({ language: 'de' });
  expect(authPackageOptions).toEqual({ hasInvitations: true, language: 'de' });
});
