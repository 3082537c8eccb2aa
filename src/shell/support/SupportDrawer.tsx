/*
 * Shows a drawer with the help centre and the support address, as far as the settings name them.
 * The drawer picks between the list of links and an empty state, and each link then checks its own
 * setting again. Closing is left to the surrounding drawer context.
 */
import { use } from 'react';
import { DrawerContext } from '#src/core/routing/DrawerContext.ts';
import { settings } from '#src/core/startup/settings.ts';
import { LifebuoyIcon } from '#src/design-icons/LifebuoyIcon.tsx';
import { MailIcon } from '#src/design-icons/MailIcon.tsx';
import { Drawer } from '#src/design-system/drawer/Drawer.tsx';
import { EmptyState } from '#src/design-system/empty-state/EmptyState.tsx';
import { RowLink } from '#src/shared-ui/navigation/RowLink.tsx';
import { __ } from '#src/shell/texts.ts';

/**
 * Read once when the module loads, so a later change of the settings would not show here.
 */
const { HELP_CENTRE_URL, SUPPORT_EMAIL_ADDRESS } = settings;

/** The ways to somebody who can help. */
export default function SupportDrawer() {
  const { closeDrawer } = use(DrawerContext);
  return (
    <Drawer isOpen onClose={closeDrawer} aria-label={__('Help and support')}>
      <Drawer.View.Primary>
        <Drawer.HeaderFlow
          content={<Drawer.Title.Content title={__('Help and support')} />}
          suffix={<Drawer.HeaderFlow.Close />}
        />
        <Drawer.Body isPadded>
          {HELP_CENTRE_URL || SUPPORT_EMAIL_ADDRESS ? <WaysToHelp /> : <NoHelp />}
        </Drawer.Body>
      </Drawer.View.Primary>
    </Drawer>
  );
}

/**
 * Rendered when at least one setting is filled. Each row still has its own condition: with just an
 * email address, the mail row stands alone.
 */
const WaysToHelp = () => (
  <div>
    {HELP_CENTRE_URL && (
      <RowLink
        icon={LifebuoyIcon}
        label={__('Help center')}
        description={__('Guides and answers, open at any hour')}
        linkTo={HELP_CENTRE_URL}
        isExternal
      />
    )}
    {SUPPORT_EMAIL_ADDRESS && (
      <RowLink
        icon={MailIcon}
        label={__('Write to us')}
        description={SUPPORT_EMAIL_ADDRESS}
        linkTo={`mailto:${SUPPORT_EMAIL_ADDRESS}`}
        target="_self"
        isExternal
      />
    )}
  </div>
);

/**
 * Stands in when neither setting has a value, so that the drawer doesn't open empty.
 */
const NoHelp = () => (
  <EmptyState
    about="news"
    isWhole
    header={__('No support here yet')}
    description={__('Ask whoever runs this installation for help.')}
  />
);
