/*
 * Shows the row with three of its five addresses, leaving out Facebook and Twitter.
 */
import { SocialLinksRow } from './SocialLinksRow.tsx';

export default {
  Some: () => (
    <SocialLinksRow
      marketplaceUrl="https://www.quorvel.com/a/fern-and-fold"
      instagramUrl="https://instagram.com/fernandfold"
      websiteUrl="https://fernandfold.example"
    />
  ),
};
