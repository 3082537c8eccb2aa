/*
 * Shows account links as tiles, leaving out those that this person can't use. A link must have a
 * registered page, must not be hidden by its own `isVisible`, and in a PIN session must also open
 * by PIN. What remains is sorted and drawn as compact rows on mobile or as cards elsewhere.
 */
import { opensByPin } from '#src/accounts/paths.ts';
import { usePinSwitching } from '#src/accounts/pin-switching/usePinSwitching.ts';
import { moduleRegistry } from '#src/core/registry/moduleRegistry.ts';
import { ChevronRightIcon } from '#src/design-icons/ChevronRightIcon.tsx';
import { Card } from '#src/design-system/card/Card.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { Flex } from '#src/design-system/layout/Flex.tsx';
import { BaseAnchor } from '#src/design-system/links/BaseAnchor.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import { useIsMobile } from '#src/shared-ui/viewport/useIsMobile.ts';
import { AccountCardsGrid } from './accountCards.tsx';
import type { AccountLink } from './accountPages.ts';
import { useOwnAccount } from './useOwnAccount.ts';

const row = css({
  display: 'flex',
  alignItems: 'center',
  gap: '150',
  minHeight: '700',
  paddingInline: '200',
});

/**
 * The icon is renamed because JSX treats only capitalised names as components.
 */
function AccountTile({ path, title, description, icon: ItsIcon }: AccountLink) {
  // The row leaves out the description to stay on one compact line.
  if (useIsMobile()) {
    return (
      <BaseAnchor linkTo={path} className={row}>
        <ItsIcon size="l" />
        <span className={css({ flexGrow: 1 })}>{title()}</span>
        <ChevronRightIcon size="s" color="neutralFaded" />
      </BaseAnchor>
    );
  }
  // The label names the card by its title alone, without the description.
  return (
    <Card aria-label={title()} linkTo={path}>
      <Flex direction="vertical" gap="50" padding="300">
        <ItsIcon size="xl" css={{ marginBlockEnd: '100' }} />
        <Text font="header-xs-semibold" overflow="break">
          {title()}
        </Text>
        <Text color="neutralFaded">{description()}</Text>
      </Flex>
    </Card>
  );
}

/** The tiles whose pages this person can open. */
export function AccountLinks({ links }: { links: readonly AccountLink[] }) {
  const account = useOwnAccount();
  const { isPinSession } = usePinSwitching();
  // A link without `isVisible` gives undefined, which passes the comparison with false. `toSorted`
  // returns a new array, so the caller's read-only list keeps its order.
  const offered = links
    .filter(({ path, isVisible }) => moduleRegistry.hasPage(path) && isVisible?.(account) !== false)
    .filter(({ path }) => !isPinSession || opensByPin(path))
    .toSorted((a, b) => a.order - b.order);
  return (
    <AccountCardsGrid>
      {offered.map((link) => (
        <AccountTile key={link.path} {...link} />
      ))}
    </AccountCardsGrid>
  );
}
