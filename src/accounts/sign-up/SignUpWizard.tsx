import { createContext, type ReactNode, use, useMemo, useState } from 'react';
import type { ExternalProfileResponse } from '#src/accounts/auth-flow/usersApi.ts';
import type { IdentityProvider } from '#src/accounts/wire.ts';

/** The known details of the person who is signing up. */
export interface SignUpIdentity {
  identityProvider: IdentityProvider;
  email: string;
  firstName?: string;
  lastName?: string | null;
  mobileNumber?: string;
  avatar?: { url: string };
  /** Opens the details for editing, even if they are all valid. */
  editMode?: boolean;
  /** Identifies a social account, or a merge that has to be confirmed. */
  quorvelIdToken?: string;
}

/** In addition to the identity: the account that already uses its address. */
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
      externalIdentityUpdateHandler: ({ body }: ExternalProfileResponse) =>
        updateWizardState({ identity: body.data.attributes }),
    };
  }, [wizardState]);
  return <SignUpWizardContext value={value}>{children}</SignUpWizardContext>;
}
