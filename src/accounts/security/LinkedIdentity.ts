import type { ExternalIdentity } from '#src/accounts/auth-flow/externalIdentities.ts';
import { ApiModel } from '#src/core/store/ApiModel.ts';

/** A way in which the signed-in person can sign in. */
export interface LinkedIdentity extends ExternalIdentity {
  id: string;
}

export const LinkedIdentity = new ApiModel<LinkedIdentity>({
  modelName: 'ExternalIdentity',
  jsonApiType: 'external-identities',
});
