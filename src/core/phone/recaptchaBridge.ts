import { registerPlugin } from '@capacitor/core';

type Action = 'login' | 'signup' | 'send_email' | 'decode_token';
type RecaptchaPlugin = Record<Action, (...options: unknown[]) => Promise<unknown>>;

const refuse = () => Promise.reject(new Error('Method not implemented.'));
const Recaptcha = registerPlugin<RecaptchaPlugin>('Recaptcha', {
  web: { login: refuse, signup: refuse, send_email: refuse, decode_token: refuse },
});

/** The phone's own check that an account action comes from a person and not from a program. */
export const recaptchaBridge = {
  signup: (...options: unknown[]) => Recaptcha.signup(...options),
  login: (...options: unknown[]) => Recaptcha.login(...options),
  decodeToken: (...options: unknown[]) => Recaptcha.decode_token(...options),
  sendEmail: (...options: unknown[]) => Recaptcha.send_email(...options),
};
