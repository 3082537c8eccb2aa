/*
 * Lists the cost of a text campaign in a card: the number of recipients, a row for each partial
 * amount, and the total. The rows come from `getCampaignCostRows`, while the total is taken from
 * `costs` as it stands and isn't added up here. Amounts pass through the `money` formatter of the
 * business.
 */
import { useBusinessFormats } from '#src/core/dates/useBusinessFormats.ts';
import { Card } from '#src/design-system/card/Card.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { Text } from '#src/design-system/text/Text.tsx';
import type { CampaignCosts } from '#src/marketing/blast-campaigns/blastMarketingApi.ts';
import { __, n__ } from '#src/marketing/texts.ts';
import { getCampaignCostRows } from './campaignCost.ts';

/**
 * A plain style object, because it goes to the `css` prop of the card's section, unlike `row`,
 * which is used as a class name.
 */
const rows = { display: 'grid', gridTemplateColumns: 'minmax(0, 1fr)', gap: '150' } as const;
const row = css({ display: 'flex', justifyContent: 'space-between', gap: '200' });

/** What a campaign costs, and for how many. */
export function CampaignCost({ costs }: { costs: CampaignCosts }) {
  const { money } = useBusinessFormats();
  return (
    <Card qaType="campaign-cost">
      <Card.Section css={rows}>
        <Text font="body-s-semibold">
          {n__('Text message to %{count} client', 'Text message to %{count} clients', costs.recipients)}
        </Text>
        {getCampaignCostRows(costs).map(({ key, label, amount }) => (
          <div key={key} className={row}>
            <Text color="neutralFaded" overflow="ellipsis">
              {label}
            </Text>
            <Text color="neutralFaded" noWrap qaType={key}>
              {money(amount)}
            </Text>
          </div>
        ))}
        <div className={row}>
          <Text font="body-m-semibold">{__('Total')}</Text>
          <Text font="body-m-semibold" noWrap qaType="total-cost">
            {money(costs.total)}
          </Text>
        </div>
      </Card.Section>
    </Card>
  );
}
