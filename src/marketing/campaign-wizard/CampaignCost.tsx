/*
 * Shows a breakdown of campaign costs in one card: how many clients get emails and text messages,
 * the cost lines, the total and the free emails left. The figures arrive ready in the costs;
 * getCampaignCostRows turns them into labelled lines, and this component formats and lays them
 * out.
 */
import type { ReactNode } from 'react';
import { useBusinessFormats } from '#src/core/dates/useBusinessFormats.ts';
import { useFlag } from '#src/core/flags/useFlag.ts';
import { Card } from '#src/design-system/card/Card.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { Text } from '#src/design-system/text/Text.tsx';
import type { CampaignCosts } from '#src/marketing/blast-campaigns/blastMarketingApi.ts';
import { __, n__ } from '#src/marketing/texts.ts';
import { getCampaignCostRows } from './campaignCost.ts';

/**
 * A plain object, because it goes to the css prop of Card.Section, while the next one becomes a
 * class name for ordinary divs. The zero minimum lets the column shrink below the width of its
 * content, so a long label can be cut off with an ellipsis.
 */
const rows = { display: 'grid', gridTemplateColumns: 'minmax(0, 1fr)', gap: '150' } as const;
const row = css({ display: 'flex', justifyContent: 'space-between', gap: '200' });

/** What a campaign costs, and for how many clients. `children` appear below the total. */
export function CampaignCost({ costs, children }: { costs: CampaignCosts; children?: ReactNode }) {
  const { money } = useBusinessFormats();
  // Passed on to getCampaignCostRows along with the costs; the total below does not depend on it,
  // as it is taken from the costs and not added up from the lines.
  const hasAllowance = useFlag('VESKAR_SUBSCRIPTIONS');
  // A channel with 0 recipients gets no heading. The line about remaining free emails also depends
  // on the email recipients, so a campaign that goes out by text message alone does not show it.
  const { emailRecipients, smsRecipients, allowanceRemaining } = costs;
  return (
    <Card qaType="campaign-cost">
      <Card.Section css={rows}>
        {emailRecipients > 0 && (
          <Text font="body-s-semibold">
            {n__('Email to %{count} client', 'Email to %{count} clients', emailRecipients)}
          </Text>
        )}
        {smsRecipients > 0 && (
          <Text font="body-s-semibold">
            {n__('Text message to %{count} client', 'Text message to %{count} clients', smsRecipients)}
          </Text>
        )}
        {getCampaignCostRows(costs, hasAllowance).map(({ key, label, amount }) => (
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
        {emailRecipients > 0 && (
          <Text font="body-xs-regular" color="neutralFaded">
            {n__(
              '%{allowanceRemaining} free email remaining after sending',
              '%{allowanceRemaining} free emails remaining after sending',
              allowanceRemaining,
              { allowanceRemaining },
            )}
          </Text>
        )}
        {children}
      </Card.Section>
    </Card>
  );
}
