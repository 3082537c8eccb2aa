import { getProfilePreviewUrl } from '#src/core/paths/publicLinks.ts';

interface PreviewedProfile {
  previewToken?: string | null;
  providerId?: string | null;
  slug?: string | null;
  /** For a link that goes to somebody else. */
  share?: boolean;
}

/** The page as clients will see it; nothing while it has no address. */
export function getLocationPreviewLink({ previewToken, providerId, slug, share = false }: PreviewedProfile) {
  if (!previewToken || !providerId || !slug) return undefined;
  const link = new URL(getProfilePreviewUrl({ slug, previewToken }, { id: providerId }));
  if (share) link.searchParams.set('share', 'true');
  else link.searchParams.delete('share');
  return link.href;
}
