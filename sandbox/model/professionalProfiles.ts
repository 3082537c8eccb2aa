import { Table } from '#sandbox/world/Table.ts';
import type { SocialNetworkType } from '#src/accounts/professional-profile/wire.ts';
import type { CropBox } from '#src/core/files/loadAndCropImage.ts';

/** What a person has said of themselves. Its id is the account's; name, rating and place are read off the rest. */
export interface ProfessionalProfile {
  id: string;
  headline: string;
  about: string;
  interestIds: readonly string[];
  languageCodes: readonly string[];
  socialNetworks: readonly { type: SocialNetworkType; handle: string }[];
  avatarId: string | null;
  instagram: { id: string; userName: string } | null;
  completedWizards: readonly string[];
}

/** Its id is the stored file's. */
export interface ProfileImage {
  id: string;
  accountId: string;
  /** Grows with every picture that the person adds. */
  number: number;
  crop: CropBox | null;
}

/** A code of Instagram's authorisation page. */
export interface InstagramGrant {
  id: string;
  userName: string;
  redirectUri: string;
  expiresAt: number;
}

export function createTables() {
  const profileImages = new Table<ProfileImage>('profileImages');
  return {
    professionalProfiles: new Table<ProfessionalProfile>('professionalProfiles'),
    profileImages,
    profileImagesOf: profileImages.by((image) => image.accountId),
    instagramGrants: new Table<InstagramGrant>('instagramGrants'),
  };
}

declare module '#sandbox/world/tables.ts' {
  interface Tables extends ReturnType<typeof createTables> {}
}
