import type { ExternalIdentity } from '#src/accounts/auth-flow/externalIdentities.ts';
import { ApiModel } from '#src/core/store/ApiModel.ts';

/** One of the signed-in person's ways to sign in. */
export interface LinkedIdentity extends ExternalIdentity {
  id: string;
  /** The address of the social account. */
  email?: string | null;
}

export const LinkedIdentity = new ApiModel<LinkedIdentity>({
  modelName: 'ExternalIdentity',
  jsonApiType: 'external-identities',
});
