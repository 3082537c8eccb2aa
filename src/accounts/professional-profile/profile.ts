import { mutate } from '#src/accounts/user-account/accountRequests.ts';
import { uploadToPresignedUrl } from '#src/core/files/uploadWithPresign.ts';
import type { ProfessionalProfileBasicsWizardSummaryFragment } from '#src/core/graphql/types.ts';
import { moduleRegistry } from '#src/core/registry/moduleRegistry.ts';
import { professionalProfileUploadPrepare } from './profile.graphql.ts';

export type ProfileSummary = ProfessionalProfileBasicsWizardSummaryFragment;

/** Every write answers with the profile. A query with this context is read again after it, even one that was empty. */
export const FOLLOWS_PROFILE = { additionalTypenames: ['ProfessionalProfiles_ProfessionalProfile'] };

export const buildPublicProfileUrl = (slug: string) =>
  `${(moduleRegistry.getEnvs().QUORVEL_SPA_URL as string | undefined) ?? ''}/p/${encodeURIComponent(slug)}`;

/** Gives the id by which the profile takes the file, and an address to show it by meanwhile. */
export async function uploadProfileFile(file: File) {
  const { id, url, key, policy } = (await mutate(professionalProfileUploadPrepare, {})).upload;
  const uploaded = await uploadToPresignedUrl(file, { url, key, policy });
  return { id, url: uploaded.url };
}
