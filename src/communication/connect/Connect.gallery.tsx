/*
 * Gallery samples of the Connect logo, both product switches and the search chips, drawn with
 * fixed data instead of the page's providers.
 */
import { css } from '#src/design-system/foundations/css.ts';
import { ConnectFeatureSidebar, ConnectFeatureSwitcher } from './ConnectFeatureSwitcher.tsx';
import { ConnectLogo } from './ConnectLogo.tsx';
import {
  ConnectChannelFilterChip,
  ConnectSearchFilterChip,
  ConnectSearchFilterChips,
} from './connectSearchChips.tsx';

/**
 * Satisfies the callbacks of the chips, so pressing one in the gallery has no effect.
 */
const nothing = () => {};
const dark = css({
  display: 'grid',
  gap: '200',
  maxWidth: '[400px]',
  padding: '300',
  background: 'background.page',
});
const column = css({ display: 'grid', justifyItems: 'start', gap: '150' });

/**
 * Just the id and label of a search provider are given here. The id 'clients' is the one that the
 * single chip below names as its active filter.
 */
const kinds = [
  { id: 'people', label: () => 'People' },
  { id: 'clients', label: () => 'Clients' },
];

/**
 * The keys are the sample titles, the values functions that render them. The switcher stands on a
 * dark ground, the sidebar outside it.
 */
export default {
  'Two products': () => (
    <>
      <div data-theme="dark" className={dark}>
        <ConnectLogo size="m" />
        <ConnectFeatureSwitcher features={['customer', 'team']} />
      </div>
      <ConnectFeatureSidebar features={['customer', 'team']} />
    </>
  ),
  'What is searched': () => (
    <div className={column}>
      <ConnectSearchFilterChips providers={kinds} onFilterSelect={nothing} />
      <ConnectSearchFilterChip providers={kinds} activeFilter="clients" onDismiss={nothing} />
      <ConnectChannelFilterChip
        channelFilter={{ cid: '1', type: 'messaging_private', name: 'Front desk' }}
        onDismiss={nothing}
      />
    </div>
  ),
};
