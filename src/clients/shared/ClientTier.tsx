import { useClientQuery } from '#src/clients/loading/useClientQuery.ts';
import { LOYALTY_STATUS } from '#src/clients/wire.ts';
import { css } from '#src/design-system/foundations/css.ts';
import { Text } from '#src/design-system/text/Text.tsx';
import { clientTier } from './clientTier.graphql.ts';
import { TierThumbnail } from './TierThumbnail.tsx';

const row = css({ display: 'inline-flex', alignItems: 'center', gap: '100', flexShrink: '0' });

interface TierLabelProps {
  tier: { name: string; colour?: string | null };
  /** The program's icon, the same for all its tiers. */
  icon?: string | null;
}

export const TierLabel = ({ tier: { name, colour }, icon }: TierLabelProps) => (
  <span className={row} data-qa="loyalty-tier">
    <TierThumbnail size="2xs" colour={colour} icon={icon} />
    <Text as="span" font="body-s-medium">
      {name}
    </Text>
  </span>
);

/**
 * The tier that a client has reached. Renders nothing if the client isn't in the program or the tiers haven't loaded.
 */
export function ClientTier({ customerId }: { customerId: string }) {
  const { data } = useClientQuery(clientTier, { customerId });
  const { tier, isExcluded } = data?.loyaltySummary ?? {};
  const setting = data?.loyaltyTiersSetting;
  if (!tier || isExcluded || setting?.status !== LOYALTY_STATUS.ACTIVE) return null;
  return <TierLabel tier={tier} icon={setting.icon} />;
}
