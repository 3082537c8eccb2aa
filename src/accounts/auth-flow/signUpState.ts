import { createStore } from 'zustand/vanilla';
import type { ExternalIdentity } from './externalIdentities.ts';

interface SignUpState {
  /** The account that the typed address belongs to. */
  identity?: { email: string };
  externalIdentities: readonly ExternalIdentity[];
  /** What stands in the sign-up's form, for whoever goes back and comes again. */
  typed?: { person: { identityProvider: string; email: string }; values: object };
}

export const signUpStore = createStore<SignUpState>(() => ({ externalIdentities: [] }));

export const getUserAccountIdentity = ({ identity }: SignUpState) => identity;
export const forgetIdentity = () => signUpStore.setState({ identity: undefined, externalIdentities: [] });
/** Once the flow is left nothing of it stays, least of all a password. */
export const forgetSignUp = () => signUpStore.setState({ externalIdentities: [] }, true);
