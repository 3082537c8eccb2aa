/*
 * Renders the Team Connect settings page: a subpage with one card for default channels, and beside
 * it the route of the modal that edits them. The section knows nothing of the modal and only calls
 * onEditDefaultChannels, which the page ties to the modal's navigateTo, so the modal opens through
 * routing and not through state kept here.
 */
import { linkTag } from '#src/catalog/shared/linkTag.tsx';
import { __, html__ } from '#src/communication/texts.ts';
import { HELP_CENTER_LINKS } from '#src/core/paths/helpLinks.ts';
import { Link } from '#src/design-system/links/Link.tsx';
import { SettingsCard } from '#src/settings/shared/SettingsCard.tsx';
import { SettingsSubpage } from '#src/settings/shared/SettingsSubpage.tsx';
import { DefaultChannelsModal } from './DefaultChannelsModal.tsx';

/**
 * The default applies only when no argument is given. An empty or null help link leaves out the
 * "Learn more" sentence.
 */
const describe = (help = HELP_CENTER_LINKS.TEAM_CONNECT) =>
  help
    ? html__(
        'Manage channels and control how your team use messaging. <a>Learn more</a>',
        null,
        linkTag(help),
      )
    : __('Manage channels and control how your team use messaging.');

export const TeamConnectSettingsSection = ({
  onEditDefaultChannels,
}: {
  onEditDefaultChannels: () => void;
}) => (
  <SettingsSubpage title={__('Team Connect')} description={describe()}>
    <SettingsCard
      title={__('Default channels')}
      description={__('Choose the channels new people will automatically be added to')}
      titleSuffix={<Link text={__('Edit')} onAction={onEditDefaultChannels} />}
    />
  </SettingsSubpage>
);

export default function TeamConnectSettingsPage() {
  return (
    <>
      <TeamConnectSettingsSection onEditDefaultChannels={() => DefaultChannelsModal.navigateTo()} />
      <DefaultChannelsModal.Route />
    </>
  );
}
