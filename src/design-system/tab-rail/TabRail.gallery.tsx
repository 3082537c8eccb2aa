/*
 * Shows the rail scrolling with chevrons, with badges in both variants, and with a "more" menu.
 * The chevron demo renders no panels and lists the presses instead; the others put their panel
 * content inside the tabs.
 */
import { useState } from 'react';
import { Text } from '#src/design-system/text/Text.tsx';
import { TabRail } from './TabRail.tsx';

/**
 * Nine names for a rail of at most 400px, to give the chevrons something to scroll.
 */
const SECTIONS = [
  'Overview',
  'Appointments',
  'Sales',
  'Details',
  'Items',
  'Documents',
  'Wallet',
  'Loyalty',
  'Reviews',
];

function Chevrons() {
  // Grows on every press, even on the tab that is already selected, because `tabAction` doesn't
  // depend on a change of selection.
  const [pressed, setPressed] = useState<string[]>([]);
  return (
    <>
      <TabRail aria-label="Client" renderPanel="none" css={{ maxWidth: '[400px]' }}>
        {SECTIONS.map((name) => (
          <TabRail.Tab key={name} title={name} tabAction={() => setPressed([...pressed, name])} />
        ))}
      </TabRail>
      <Text as="output">{pressed.join(', ')}</Text>
    </>
  );
}

/**
 * As these tabs have a `title`, their children are the panel. "Notes" is disabled and therefore
 * needs no content.
 */
const WithBadges = ({ variant }: { variant: 'default' | 'pill' }) => (
  <TabRail aria-label="Sale" variant={variant}>
    <TabRail.Tab key="details" title="Details">
      Two services and a product
    </TabRail.Tab>
    <TabRail.Tab key="activity" title="Activity" suffix={<TabRail.Badge value={3} />}>
      Paid by card
    </TabRail.Tab>
    <TabRail.Tab key="notes" title="Notes" isDisabled />
  </TabRail>
);

export default {
  Default: () => <WithBadges variant="default" />,
  Pill: () => <WithBadges variant="pill" />,
  Chevrons,
  // Four tabs of 100px need 400px plus the gaps, so they fold when the rail becomes narrower than
  // its limit of 500px.
  More: () => (
    <TabRail aria-label="Period" variant="pill" overflow="more" css={{ maxWidth: '[500px]' }}>
      {['Day', 'Week', 'Month', 'Year'].map((name) => (
        <TabRail.Tab key={name} title={name} css={{ width: '[100px]' }}>
          Sales of the {name.toLowerCase()}
        </TabRail.Tab>
      ))}
    </TabRail>
  ),
};
