import { reportError } from '#src/core/monitoring/reportError.ts';
import { isPhoneApp } from '#src/core/phone/bridge.ts';
import { recaptchaBridge } from '#src/core/phone/recaptchaBridge.ts';

/** Proves to the services that a request comes from a person, not a program. Only the phone app has such a check. */
export const recaptchaService = {
  async getToken(action: keyof typeof recaptchaBridge): Promise<string | undefined> {
    if (!isPhoneApp()) return undefined;
    try {
      const answer = (await recaptchaBridge[action]()) as string | { token?: string } | undefined;
      return typeof answer === 'string' ? answer : answer?.token;
    } catch (error) {
      // Without a token, as from a browser, the service decides itself.
      reportError(error, {}, { area: 'recaptcha' });
      return undefined;
    }
  },
};
