/**
 * Defines what a social provider has to offer and wraps it in a service that sets it up before
 * each login if that hasn't been done yet. Buttons can then start a login without knowing whether
 * the setup has run.
 */
export interface SocialLoginResult {
  accessToken: string;
  meta?: { firstName?: string; lastName?: string };
}

export interface SocialProvider {
  isAvailable: () => boolean;
  init: () => Promise<void>;
  login: () => Promise<SocialLoginResult>;
  grantOfflineAccess?: (options?: { scopes?: string[] }) => Promise<string>;
}

/** A provider that is set up once. If that fails, it is no longer offered. */
export class SocialLoginService {
  readonly #provider: SocialProvider;
  #isAvailable: boolean;
  #ready: Promise<void> | undefined;

  constructor(provider: SocialProvider) {
    this.#provider = provider;
    this.#isAvailable = provider.isAvailable();
  }

  isAvailable = () => this.#isAvailable;

  init(): Promise<void> {
    if (!this.#isAvailable) return Promise.reject(new Error('Service is unvailable'));
    // Simultaneous calls share this promise. A failure clears the flag before rejecting, so later
    // calls are refused above instead of trying again.
    this.#ready ??= this.#provider.init().catch((error: unknown) => {
      this.#isAvailable = false;
      throw error;
    });
    return this.#ready;
  }

  async login(): Promise<SocialLoginResult> {
    await this.init();
    return this.#provider.login();
  }

  async requestOfflineAccess(options?: { scopes?: string[] }): Promise<string> {
    // Providers without offline access yield an empty string.
    return (await this.#provider.grantOfflineAccess?.(options)) ?? '';
  }
}
