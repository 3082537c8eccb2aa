/*
 * Introduces the sales area to a business without sales, with a list of benefits, a picture and
 * the ways onward. Someone who may check out sales can start one directly; everyone can go on to
 * the sales list. Both that step and the link at the bottom call `onClose`, but only the link also
 * stores the choice not to see the page again.
 */
import { usePermissions } from '#src/accounts/access/PermissionsContext.tsx';
import { newSaleUrl } from '#src/checkout/paths.ts';
import { __ } from '#src/checkout/texts.ts';
import { navigateTo } from '#src/core/routing/navigation.ts';
import { Button } from '#src/design-system/actions/Button.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { Flex } from '#src/design-system/layout/Flex.tsx';
import { Link } from '#src/design-system/links/Link.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import { OverviewPage, OverviewPageDescription } from '#src/shared-ui/overview-page/OverviewPage.tsx';
import { dismissPosOverview } from './usePosOverview.ts';

/**
 * The page scrolls within itself, so content taller than the area stays reachable.
 */
const page = css({
  display: 'flex',
  flexGrow: 1,
  overflowY: 'auto',
  padding: '250',
  tablet: { padding: '600' },
});
/**
 * One column up to the tablet breakpoint, then two in the ratio 6 to 5. The zero minimum lets a
 * column become narrower than its content. The auto margin centres the block, yet shrinks to
 * nothing when the content is too tall, so the top isn't cut off.
 */
const halves = css({
  display: 'grid',
  alignItems: 'center',
  gap: '400',
  width: 'fullWidth',
  maxWidth: '[1040px]',
  margin: 'auto',
  tablet: { gridTemplateColumns: 'minmax(0, 6fr) minmax(0, 5fr)', gap: '600' },
});
/**
 * Hidden on narrow screens, where the text takes the whole width.
 */
const picture = css({
  display: 'none',
  width: 'fullWidth',
  borderRadius: 'xl',
  background: 'background.accentFaded',
  tablet: { display: 'block' },
});

export default function PosOverviewPage({ onClose }: { onClose: () => void }) {
  const { canCheckoutSales } = usePermissions();
  // Closing alone is forgotten when the parent's state is lost; the stored value is what keeps the
  // page away on later visits.
  function dismiss() {
    dismissPosOverview();
    onClose();
  }
  return (
    <div className={page}>
      <div className={halves}>
        <OverviewPage.Content>
          <Text as="h1" font="header-l-semibold" css={{ marginBlockEnd: '150' }}>
            {__('Ready for your first sale')}
          </Text>
          <OverviewPageDescription>
            {__('Check out appointments and walk-ins in just a few taps. You’ll find all your sales here.')}
          </OverviewPageDescription>
          <OverviewPage.TickList
            items={[
              __('Sell services, products and gift cards in one cart'),
              __('Take cash and cards, and split payments'),
              __('Split tips among team members'),
              __('See each day’s sales at a glance'),
            ]}
          />
          <Flex gap="100" wrap="wrap" css={{ marginBlockEnd: '300' }}>
            {canCheckoutSales && (
              <Button size="l" onAction={() => navigateTo(newSaleUrl())}>
                {__('Start a sale')}
              </Button>
            )}
            <Button size="l" variant="secondary" onAction={onClose}>
              {__('Go to sales')}
            </Button>
          </Flex>
          <Link text={__('Don’t show this again')} onAction={dismiss} />
        </OverviewPage.Content>
        <img className={picture} src="/illustrations/first-sale.svg" alt="" width={440} height={440} />
      </div>
    </div>
  );
}
