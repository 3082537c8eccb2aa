/*
 * Tells whether Instagram is really disconnected, by asking for the profile again and looking for
 * an Instagram id. It relies on no result from the page that led here, so it also works after a
 * reload.
 */
import { myProfessionalProfile } from '#src/accounts/professional-profile/profile.graphql.ts';
import { ProfileErrorState } from '#src/accounts/professional-profile/ProfileErrorState.tsx';
import { __ } from '#src/accounts/texts.ts';
import { useFreshQuery } from '#src/accounts/user-account/accountRequests.ts';
import { Skeleton } from '#src/design-system/feedback/Skeleton.tsx';
import { InstagramOutcome, InstagramStatusLayout } from './InstagramStatus.tsx';

function Status() {
  const { data, hasFailed, reload } = useFreshQuery(myProfessionalProfile);
  if (hasFailed) return <ProfileErrorState handleTryAgain={reload} />;
  if (!data) return <Skeleton height={240} />;
  // An id that is still there means that the disconnection didn't happen. A missing profile counts
  // as disconnected, just like a missing id.
  return data.professionalProfile?.instagramId ? (
    <InstagramOutcome
      about="failed"
      header={__('Instagram is still connected')}
      description={__('Your posts are still on your profile. Please try again.')}
    />
  ) : (
    <InstagramOutcome
      about="done"
      header={__('Instagram is disconnected')}
      description={__('Your posts no longer appear on your profile.')}
    />
  );
}

export default function InstagramDisconnectStatusPage() {
  return (
    <InstagramStatusLayout>
      <Status />
    </InstagramStatusLayout>
  );
}
