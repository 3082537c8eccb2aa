/*
 * Lists the opened location wallets with their balances and, below them, the sums over the same
 * wallets. Both come from the drawer's context, so nothing is loaded here and the rows and sums
 * change together. Pressing a row moves the drawer to that location's wallet.
 */
import { DescriptionList } from '#src/design-system/description-list/DescriptionList.tsx';
import { useDrawerNavigation } from '#src/core/routing/useDrawerNavigation.ts';
import { css } from '#src/design-system/foundations/css.ts';
import { ListItem } from '#src/design-system/list/ListItem.tsx';
import { Price } from '#src/design-system/price/Price.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import { buildWalletPath } from '#src/payment-processing/wallet/paths.ts';
import { __ } from '#src/payment-processing/texts.ts';
import { LocationAvatarById } from '#src/shared-ui/location-avatar/LocationAvatarById.tsx';
import { SummaryRow, SummaryTotal } from './balances.tsx';
import { useWalletDrawerContext } from './WalletDrawerContext.ts';

const column = css({ display: 'grid', gap: '300', maxWidth: '[720px]' });
const sums = css({ display: 'grid', gap: '150', paddingInline: '50' });

/** What each location's wallet holds, and all of them together. */
export function WalletLocations() {
  // The sums were added up from these same `wallets` when the context value was built. In the rows
  // `balance` is renamed `own`, so that it doesn't hide the total of the same name.
  const { wallets, settledBalance, pendingBalance, balance } = useWalletDrawerContext();
  const { redirectToInDrawer } = useDrawerNavigation();
  // A balance is text, and "0.00" would count as filled; turned into a number it is 0, and the row
  // shows a dash. A negative balance is still shown as a price. The path built for a row has no
  // section word, so the drawer picks a section that the location's wallet offers.
  return (
    <div className={column}>
      <ul aria-label={__('Locations')}>
        {wallets.map(({ id, name, locationId, balance: own, currencyCode }) => (
          <ListItem
            key={id}
            as="li"
            variant="lower"
            qaType="wallet-location"
            onAction={() => redirectToInDrawer(buildWalletPath(id))}
          >
            <ListItem.Prefix leftSection={<LocationAvatarById locationId={locationId} />} />
            <ListItem.Content>
              <ListItem.Content.Label label={name} />
            </ListItem.Content>
            <ListItem.Suffix
              leftSection={
                Number(own) ? (
                  <Price font="body-s-semibold" price={own} currencyCode={currencyCode} />
                ) : (
                  <Text font="body-s-semibold">-</Text>
                )
              }
            />
          </ListItem>
        ))}
      </ul>
      <div className={sums}>
        <DescriptionList rowGap={8}>
          <SummaryRow title={__('Available')} value={settledBalance} />
          <SummaryRow title={__('On its way')} value={pendingBalance} />
        </DescriptionList>
        <SummaryTotal summary={balance} />
      </div>
    </div>
  );
}
