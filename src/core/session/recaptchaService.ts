import { isPhoneApp } from '#src/core/phone/bridge.ts';
import { recaptchaBridge } from '#src/core/phone/recaptchaBridge.ts';

/** Proves to the services that a person, no program, asks. Only the phone app has such a check. */
export const recaptchaService = {
  async getToken(action: keyof typeof recaptchaBridge): Promise<string | undefined> {
    if (!isPhoneApp()) return undefined;
    const answer = await recaptchaBridge[action]();
    return typeof answer === 'string' ? answer : (answer as { token?: string }).token;
  },
};
