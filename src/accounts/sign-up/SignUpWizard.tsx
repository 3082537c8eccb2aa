import { createContext, type ReactNode, use, useMemo, useState } from 'react';
import type { ExternalProfileResponse } from '#src/accounts/auth-flow/usersApi.ts';
import type { IdentityProvider } from '#src/accounts/wire.ts';

/** Who is being signed up, as far as it is known. */
export interface SignUpIdentity {
  identityProvider: IdentityProvider;
  email: string;
  firstName?: string;
  lastName?: string | null;
  mobileNumber?: string;
  avatar?: { url: string };
  /** The details open for editing even when nothing is wrong with them. */
  editMode?: boolean;
  /** Stands for a social account, or for a merge that waits to be confirmed. */
  quorvelIdToken?: string;
}

/** Beside the identity: the account that its address already belongs to. */
interface WizardState {
  identity?: SignUpIdentity;
  email?: string;
  firstName?: string;
  avatarUrl?: string;
  externalIdentities: readonly { identityProvider: IdentityProvider }[];
}

interface SignUpWizard {
  wizardState: WizardState;
  updateWizardState: (changes: Partial<WizardState>) => void;
  externalIdentityUpdateHandler: (response: ExternalProfileResponse) => void;
}

const SignUpWizardContext = createContext<SignUpWizard>({
  wizardState: { externalIdentities: [] },
  updateWizardState: () => {},
  externalIdentityUpdateHandler: () => {},
});

export const useSignUpWizard = () => use(SignUpWizardContext);

export function identityOfProfile({ body }: ExternalProfileResponse): SignUpIdentity {
  const { accountConnected: _, ...described } = body.data.attributes!;
  return described;
}

export function SignUpWizardProvider({
  initialIdentity,
  children,
}: {
  initialIdentity: SignUpIdentity;
  children: ReactNode;
}) {
  const [wizardState, setState] = useState<WizardState>({
    identity: initialIdentity,
    externalIdentities: [],
  });
  const value = useMemo(() => {
    const updateWizardState = (changes: Partial<WizardState>) =>
      setState((state) => ({ ...state, ...changes }));
    return {
      wizardState,
      updateWizardState,
      externalIdentityUpdateHandler: (response: ExternalProfileResponse) =>
        updateWizardState({ identity: identityOfProfile(response) }),
    };
  }, [wizardState]);
  return <SignUpWizardContext value={value}>{children}</SignUpWizardContext>;
}
