/*
 * Chooses the notice that explains a locked role, or none if the role may be changed.
 */
import { __ } from '#src/team/texts.ts';

interface Standing {
  isOwner: boolean;
  mayManage: boolean;
}

/** Why the role can't be changed here. */
export function getSettingsCallout({ isOwner, mayManage }: Standing) {
  // Comes first, so the owner's notice also appears to a person who may manage roles.
  if (isOwner)
    return {
      title: __('This team member is the owner'),
      description: __(
        'The owner has the highest permission level and can access and manage all details for this business account',
      ),
    };
  return mayManage
    ? undefined
    : {
        description: __(
          'You don’t have required permission to manage permission levels. Please ask colleagues with a higher permission level to manage details for this account.',
        ),
      };
}
