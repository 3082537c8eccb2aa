import { mutate } from '#src/accounts/user-account/accountRequests.ts';
import { uploadToPresignedUrl } from '#src/core/files/uploadWithPresign.ts';
import type { ProfessionalProfileBasicsWizardSummaryFragment } from '#src/core/graphql/types.ts';
import { moduleRegistry } from '#src/core/registry/moduleRegistry.ts';
import { professionalProfileUploadPrepare } from './profile.graphql.ts';

export type ProfileSummary = ProfessionalProfileBasicsWizardSummaryFragment;

/** Every change returns the profile. A query with this context is read again afterwards, even if it was empty. */
export const FOLLOWS_PROFILE = { additionalTypenames: ['ProfessionalProfiles_ProfessionalProfile'] };

export const buildPublicProfileUrl = (slug: string) =>
  `${(moduleRegistry.getEnvs().QUORVEL_SPA_URL as string | undefined) ?? ''}/p/${encodeURIComponent(slug)}`;

/** Returns the id by which the profile refers to the file, and an address to show it until then. */
export async function uploadProfileFile(file: File) {
  const { id, url, key, policy } = (await mutate(professionalProfileUploadPrepare, {})).upload;
  const uploaded = await uploadToPresignedUrl(file, { url, key, policy });
  return { id, url: uploaded.url };
}
