import { createStore } from 'zustand/vanilla';
import type { ExternalIdentity } from './externalIdentities.ts';

interface SignUpState {
  /** The account that the typed address belongs to. */
  identity?: { email: string };
  externalIdentities: readonly ExternalIdentity[];
}

export const signUpStore = createStore<SignUpState>(() => ({ externalIdentities: [] }));

export const getUserAccountIdentity = ({ identity }: SignUpState) => identity;
export const forgetIdentity = () => signUpStore.setState({ identity: undefined, externalIdentities: [] });
