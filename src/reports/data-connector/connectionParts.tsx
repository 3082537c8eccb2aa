/*
 * Shows whether a connection is in use, with a badge for its status and a banner that offers to
 * enable it. Neither part keeps state or writes anything: the status and the enabling function
 * come from the parent.
 */
import { Button } from '#src/design-system/actions/Button.tsx';
import { Tag } from '#src/design-system/badges/Tag.tsx';
import { Banner } from '#src/design-system/callout/Banner.tsx';
import { __ } from '#src/reports/texts.ts';
import { DATA_CONNECTION_STATUS } from './wire.ts';

/** Shows nothing for a status that this version doesn't know. */
export function ConnectionStatusBadge({ status }: { status: string }) {
  if (status === DATA_CONNECTION_STATUS.ENABLED) return <Tag variant="positive">{__('Active')}</Tag>;
  if (status === DATA_CONNECTION_STATUS.DISABLED) return <Tag variant="disabled">{__('Inactive')}</Tag>;
  return null;
}

/**
 * Doesn't look at the status itself, so the parent must render it just for an inactive connection.
 */
export const ConnectionInactiveBanner = ({ onEnable }: { onEnable: () => unknown }) => (
  <Banner
    hasIcon={false}
    qaType="warning-banner"
    title={__('Connection inactive')}
    description={__('Enable the connection to access database details')}
    suffix={
      <Button variant="secondary" shape="pill" size="s" onAction={onEnable}>
        {__('Enable connection')}
      </Button>
    }
  />
);
