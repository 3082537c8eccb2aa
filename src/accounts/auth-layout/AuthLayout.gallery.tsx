/*
 * Shows the split layout with sample content in all its main places: an overlay on the picture, a
 * link in the footer, and an avatar and heading in the column.
 */
import { AuthHeading } from './AuthHeading.tsx';
import { AuthSplitLayout } from './AuthSplitLayout.tsx';
import { CustomerAccountLink } from './CustomerAccountLink.tsx';
import { HeaderAvatar } from './HeaderAvatar.tsx';
import { WorkspaceOverlay } from './WorkspaceOverlay.tsx';

const workspace = {
  name: 'Fern & Fold',
  businessType: 'Hair salon',
  instagramUrl: 'https://instagram.com/fernandfold',
  websiteUrl: 'https://fernandfold.example',
};

/**
 * Each key names an example, and its value is a function, so nothing is rendered before it is
 * called.
 */
export default {
  'With the inviting business': () => (
    <AuthSplitLayout
      overlay={<WorkspaceOverlay workspace={workspace} />}
      footer={
        <CustomerAccountLink
          title="Looking to book?"
          linkText="Go to Quorvel for clients"
          url="https://www.quorvel.com"
        />
      }
    >
      <HeaderAvatar />
      <AuthHeading title="Join Fern & Fold">Priya has invited you to the team.</AuthHeading>
    </AuthSplitLayout>
  ),
};
