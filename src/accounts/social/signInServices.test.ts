// @vitest-environment jsdom
import { expect, test, vi } from 'vitest';
import { standInForPhone } from '#src/core/phone/standInForPhone.ts';

// The user agent and the plugin object have to be in place before signInServices is loaded, hence
// the dynamic import below; a static one would run first.
vi.spyOn(navigator, 'userAgent', 'get').mockReturnValue('(iPhone; CPU iPhone OS 18_0 like Mac OS X)');
const SocialLogin = { initialize: null, logout: null, login: null as unknown };
standInForPhone({ SocialLogin });
const { appleSignInService, facebookSignInService } = await import('./signInServices.ts');

test("Apple's empty name is left out", async () => {
  SocialLogin.login = {
    provider: 'apple',
    result: { idToken: 't', profile: { givenName: 'Ana', familyName: '' } },
  };
  // toEqual ignores keys whose value is undefined, so a lastName key without a value doesn't
  // matter here.
  expect(await appleSignInService.login()).toEqual({ accessToken: 't', meta: { firstName: 'Ana' } });
});

// A cancel code becomes AuthorizationError, another Apple error passes through unchanged, and a
// Facebook answer that yields no token fails in needToken.
test.each([
  ['AuthorizationError', appleSignInService, Object.assign(new Error('No'), { code: 'USER_CANCELLED' })],
  ['Offline', appleSignInService, new Error('Offline')],
  ['MissingAccessToken', facebookSignInService, { provider: 'facebook', result: { idToken: '' } }],
])('a login fails with "%s"', async (message, service, answer) => {
  SocialLogin.login = answer;
  await expect(service.login()).rejects.toThrow(message);
});
