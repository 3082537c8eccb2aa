import { createStore } from 'zustand/vanilla';
import type { ExternalIdentity } from './externalIdentities.ts';

interface SignUpState {
  /** The account that already uses the entered address. */
  identity?: { email: string };
  externalIdentities: readonly ExternalIdentity[];
  /** The values of the sign-up form, for people who go back and return. */
  typed?: { person: { identityProvider: string; email: string }; values: object };
}

export const signUpStore = createStore<SignUpState>(() => ({ externalIdentities: [] }));

export const getUserAccountIdentity = ({ identity }: SignUpState) => identity;
export const forgetIdentity = () => signUpStore.setState({ identity: undefined, externalIdentities: [] });
/** Leaving the flow deletes everything, especially passwords. */
export const forgetSignUp = () => signUpStore.setState({ externalIdentities: [] }, true);
