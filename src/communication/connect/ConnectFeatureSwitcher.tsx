/*
 * Draws the choice between client and team messages in two shapes: a segmented control for phones
 * and a side navigation for wider screens. Both take the features to offer from the caller, read
 * the current path themselves and mark the feature whose root contains it. The selection therefore
 * lives in the address alone, and choosing an entry means navigating to its root path.
 */
import { __ } from '#src/communication/texts.ts';
import { navigateTo } from '#src/core/routing/navigation.ts';
import { useLocationValue } from '#src/core/routing/useRouterLocation.ts';
import { css } from '#src/design-system/foundations/css.ts';
import { SegmentedControl } from '#src/design-system/segmented-control/SegmentedControl.tsx';
import { CONNECT_FEATURES, type ConnectFeature } from './connectFeatures.ts';
import { ConnectNavigation } from './ConnectNavigation.tsx';

/**
 * Shared by both shapes, so a feature has the same name in either. A feature added to the type
 * must be named here to compile.
 */
const CONNECT_FEATURE_NAMES: Readonly<Record<ConnectFeature, () => string>> = {
  customer: () => __('Clients'),
  team: () => __('Team'),
};

/**
 * The slash keeps whole path segments together: for a root of '/a', both '/a' and '/a/1' match,
 * while '/ab' does not.
 */
const isBelow = (path: string, root: string) => path === root || path.startsWith(`${root}/`);

/**
 * Pressing the item that is already selected also goes to the root, which leads back from a deeper
 * path.
 */
function SwitcherItem({ feature, pathname }: { feature: ConnectFeature; pathname: string }) {
  const { icon, rootPath } = CONNECT_FEATURES[feature];
  return (
    <SegmentedControl.Item
      label={CONNECT_FEATURE_NAMES[feature]()}
      icon={icon}
      isSelected={isBelow(pathname, rootPath)}
      onAction={() => navigateTo(rootPath)}
    />
  );
}

/** Switches between the two products on a phone. */
export function ConnectFeatureSwitcher({ features }: { features: readonly ConnectFeature[] }) {
  // Read once here and handed to the items, which then need no location subscription of their own.
  const pathname = useLocationValue((location) => location.pathname);
  return (
    <SegmentedControl
      type="glassClear"
      size="m"
      fixedWidth="100%"
      itemsDistribution="evenly"
      aria-label={__('Client and team messages')}
    >
      {features.map((feature) => (
        <SwitcherItem key={feature} feature={feature} pathname={pathname} />
      ))}
    </SegmentedControl>
  );
}

/**
 * A fixed width that doesn't shrink, so the panels beside it take up the changes in window size.
 * The border is on the inline end and so switches sides in right-to-left languages.
 */
const side = css({
  flex: 'none',
  width: '[160px]',
  padding: '100',
  borderInlineEnd: '1px solid var(--color-border-neutral-faded)',
  background: 'background.pageFaded',
});

/** The same switch beside the panels of a wider screen. */
export function ConnectFeatureSidebar({ features }: { features: readonly ConnectFeature[] }) {
  // Entries here get their target through linkTo, where the phone's control calls navigateTo on
  // press. Both use the same root path and the same test for what is selected.
  const pathname = useLocationValue((location) => location.pathname);
  return (
    <nav className={side} aria-label={__('Client and team messages')}>
      <ConnectNavigation size="m" variant="features">
        <ConnectNavigation.List>
          {features.map((feature) => (
            <ConnectNavigation.Item
              key={feature}
              linkTo={CONNECT_FEATURES[feature].rootPath}
              icon={CONNECT_FEATURES[feature].icon}
              isSelected={isBelow(pathname, CONNECT_FEATURES[feature].rootPath)}
            >
              {CONNECT_FEATURE_NAMES[feature]()}
            </ConnectNavigation.Item>
          ))}
        </ConnectNavigation.List>
      </ConnectNavigation>
    </nav>
  );
}
