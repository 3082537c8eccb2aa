/*
 * Renders the menu row that opens the award's drawer, or nothing while the award may not be shown.
 * The drawer's address is built from the current location, and the caller's callback runs when the
 * row is used.
 */
import { useRouterLocation } from '#src/core/routing/useRouterLocation.ts';
import { MedalIcon } from '#src/design-icons/MedalIcon.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { awardsDrawerUrl } from '#src/engagement/paths.ts';
import { __ } from '#src/engagement/texts.ts';
import { RowLink } from '#src/shared-ui/navigation/RowLink.tsx';
import { useIsAwardInMenu } from './annualPartnerAward.ts';

// On a wide screen it looks like the menu's other entries.
const place = css({
  tablet: {
    paddingInline: '[8px]',
    '& > a': { gap: '[12px]', minHeight: '500', paddingBlock: '50', textStyle: 'body.s.regular' },
    '& > a > span:first-child': { width: '250', height: '250' },
  },
});

/** In the owner's menu. */
export default function AwardWinnerMenuItem({ onDrawerOpen }: { onDrawerOpen?: () => void }) {
  const location = useRouterLocation();
  // The condition is checked here as well as in the menu's store, so the row disappears by itself
  // if the award stops qualifying while the menu is open. The location hook has to stay above this
  // return, since hooks must run in the same order on each render.
  if (!useIsAwardInMenu()) return null;
  return (
    <div className={place}>
      <RowLink
        icon={MedalIcon}
        label={__('Quorvel Award winner')}
        qaType="quorvel-award-winner-button"
        linkTo={awardsDrawerUrl(location)}
        onAction={onDrawerOpen}
      />
    </div>
  );
}
