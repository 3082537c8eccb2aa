/*
 * Picks the small picture beside a rule's attribute: an avatar for an employee, a photo or
 * storefront icon for a location, and nothing for other types.
 */
import { StorefrontIcon } from '#src/design-icons/StorefrontIcon.tsx';
import { Avatar } from '#src/design-system/avatar/Avatar.tsx';
import { IconThumbnail } from '#src/design-system/thumbnail/IconThumbnail.tsx';
import { ImageThumbnail } from '#src/design-system/thumbnail/ImageThumbnail.tsx';

export function RuleAttributeImage({
  image: { type, url },
  label,
}: {
  image: { type: string; url: string | null };
  label: string;
}) {
  // Only the first and last words count: "Ana Maria Lopez" gives Ana and Lopez, and a single word
  // leaves the last name undefined.
  const [firstName, ...others] = label.split(' ');
  if (type === 'EMPLOYEE')
    return (
      <Avatar aria-hidden size="s" src={url ?? undefined} firstName={firstName} lastName={others.at(-1)} />
    );
  if (type !== 'LOCATION') return null;
  return url ? (
    <ImageThumbnail size="s" src={url} alt="" fit="cover" />
  ) : (
    <IconThumbnail size="s" icon={StorefrontIcon} />
  );
}
