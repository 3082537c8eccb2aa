import type { Account } from '#sandbox/model/people.ts';
import { Table } from '#sandbox/world/Table.ts';
import type { CodeChannel, SocialProviderId } from '#src/accounts/wire.ts';

// The moments here are milliseconds of the world's clock.

/** A code that was sent. Only the latest of each flow is valid. */
export interface OneTimeCode {
  id: string;
  accountId: string;
  /** A sign-in by code, or a two-factor run. */
  flowId: string;
  code: string;
  channel: CodeChannel;
  sentAt: number;
  wrongAttempts: number;
  isUsed: boolean;
}

export interface OtpFlow {
  id: string;
  accountId: string;
  /** As `visit.browser` names it. */
  browser?: string;
  /** What the code confirms for an account whose email link has been opened before. */
  proves?: Pick<Account, 'email' | 'mobileNumber'>;
  /** Flows of others who claim the same address. Each of them gets a code, and the one that is entered decides. */
  others?: readonly string[];
}

export interface TwoFactorRun {
  id: string;
  token: string;
  accountId: string;
  startedAt: number;
  state: 'PENDING' | 'SUCCEEDED' | 'USED';
}

export interface DeviceDescription {
  browserName?: string | null;
  osName?: string | null;
  deviceType?: string | null;
  deviceModel?: string | null;
}

export interface TrustedDevice extends DeviceDescription {
  id: string;
  accountId: string;
  /** As `visit.browser` names it. */
  browser: string;
  trustedAt: number;
  /** When it last allowed a sign-in without a code. */
  lastUsedAt?: number;
}

/** How often somebody's password was guessed in a row, and when last. Its id is the account's. */
export interface WrongPasswords {
  id: string;
  wrong: number;
  at: number;
}

/** What a social provider has handed to a browser. Its id is the token. */
export interface SocialToken {
  id: string;
  provider: SocialProviderId;
  email: string;
  firstName: string;
  lastName: string;
  issuedAt: number;
  /** The browser that has shown it to us, and may now sign in with it. */
  confirmedBy: string | null;
  /** What we may do while the person is away, if they were asked for that. */
  offlineScopes?: string[];
}

export function createTables() {
  const oneTimeCodes = new Table<OneTimeCode>('oneTimeCodes');
  return {
    oneTimeCodes,
    wrongPasswords: new Table<WrongPasswords>('wrongPasswords'),
    codesOfFlow: oneTimeCodes.by((code) => code.flowId),
    codesOfAccount: oneTimeCodes.by((code) => code.accountId),
    otpFlows: new Table<OtpFlow>('otpFlows'),
    twoFactorRuns: new Table<TwoFactorRun>('twoFactorRuns'),
    trustedDevices: new Table<TrustedDevice>('trustedDevices'),
    socialTokens: new Table<SocialToken>('socialTokens'),
  };
}

declare module '#sandbox/world/tables.ts' {
  interface Tables extends ReturnType<typeof createTables> {}
}
