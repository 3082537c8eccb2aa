/*
 * Shows the add-ons as cards, grouped under titles, to those who may use them. The list is first
 * cut down by permissions and then divided by group, in the order of `ADD_ON_GROUPS`. Each card
 * reads its own status, so the page itself waits for none of them.
 */
import { use } from 'react';
import { hasPermissions } from '#src/accounts/access/permissionMap.ts';
import { PermissionsContext } from '#src/accounts/access/PermissionsContext.tsx';
import { CutUnknownWords } from '#src/core/routing/CutUnknownWords.tsx';
import { Card } from '#src/design-system/card/Card.tsx';
import { Flex } from '#src/design-system/layout/Flex.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import { ADD_ON_GROUPS, type AddOn, getAddOns } from '#src/settings/shared/addOns.ts';
import { AddOnActiveBadge, AddOnSection, AddOnViewButton } from '#src/settings/shared/addOnParts.tsx';
import { __ } from '#src/settings/texts.ts';
import { PageFrame, PageHead } from '#src/shared-ui/page/PageFrame.tsx';
import { useAddOnStatus } from './useAddOnStatus.ts';

/**
 * In a grid of twelve columns this puts one card in a row, then two on a tablet and three on a
 * laptop.
 */
const PLACE = {
  gridColumn: 'span 12',
  tablet: { gridColumn: 'span 6' },
  laptop: { gridColumn: 'span 4' },
} as const;

/**
 * Name, description and button are there from the start; the badge joins them once the status is
 * known. If the status can't be read, the card simply goes without one, as the error isn't used
 * here.
 */
function AddOnCard({ addOn }: { addOn: AddOn }) {
  const { name, description, icon: ItsIcon } = addOn;
  const { status } = useAddOnStatus(addOn);
  return (
    <Card css={PLACE} qaType={`add-on-card-${addOn.id}`}>
      <Flex
        direction="vertical"
        alignItems="flex-start"
        gap="50"
        padding="300"
        css={{ height: 'fullHeight' }}
      >
        <Flex
          alignItems="flex-start"
          justifyContent="space-between"
          css={{ width: 'fullWidth', marginBlockEnd: '100' }}
        >
          <ItsIcon size="xl" />
          {status && <AddOnActiveBadge status={status} />}
        </Flex>
        <Text as="h3" font="header-xs-semibold">
          {name()}
        </Text>
        <Text color="neutralFaded" css={{ flexGrow: 1, marginBlockEnd: '150' }}>
          {description()}
        </Text>
        <AddOnViewButton addOn={addOn} />
      </Flex>
    </Card>
  );
}

/** The cards that this person may open. The pages behind them load on demand. */
export function AddOnsHome() {
  const held = use(PermissionsContext);
  // With `any`, one of the add-on's permissions is enough. The route's gate asks in the same way,
  // so a card shown here doesn't lead to a page that refuses the person for that add-on's keys.
  const offered = getAddOns().filter(({ permissions }) =>
    hasPermissions(held, { keys: permissions, any: true }),
  );
  return (
    <PageFrame maxWidth={1200}>
      <PageHead
        title={__('Add-ons')}
        description={__('Extra features, and connections to tools you already use.')}
      />
      {Object.entries(ADD_ON_GROUPS).map(([group, title]) => {
        // A group left without cards renders nothing, so no title stands alone.
        const own = offered.filter((addOn) => addOn.group === group);
        return (
          own.length > 0 && (
            <AddOnSection key={group} title={title()} qaType={`add-ons-${group}`}>
              {own.map((addOn) => (
                <AddOnCard key={addOn.path} addOn={addOn} />
              ))}
            </AddOnSection>
          )
        );
      })}
      <CutUnknownWords />
    </PageFrame>
  );
}
