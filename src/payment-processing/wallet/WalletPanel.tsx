/*
 * Draws the part of the drawer that stays the same across sections: cover, picture, name, balances
 * and action buttons. The name doubles as a switch to other wallets when there are any. What is
 * opened comes from the context, while the state of loading comes in as a prop, because the
 * context can't tell "not loaded" from "empty". Buttons and the switch just change the drawer's
 * address; the drawer then draws what the address names.
 */
import { useSelector } from 'react-redux';
import { usePermissions } from '#src/accounts/access/PermissionsContext.tsx';
import { userAccountSelectors } from '#src/core/entities/userAccountSelectors.ts';
import { use } from 'react';
import { useLocationImage } from '#src/core/entities/useLocationImage.ts';
import { DrawerContext } from '#src/core/routing/DrawerContext.ts';
import { useDrawerNavigation } from '#src/core/routing/useDrawerNavigation.ts';
import { ChevronDownIcon } from '#src/design-icons/ChevronDownIcon.tsx';
import { WalletIcon } from '#src/design-icons/WalletIcon.tsx';
import { ButtonBehaviour } from '#src/design-system/actions/ButtonBehaviour.tsx';
import { Button } from '#src/design-system/actions/Button.tsx';
import { Skeleton } from '#src/design-system/feedback/Skeleton.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { GRADIENT_IMAGES } from '#src/design-system/illustrations/gradients.ts';
import { Image } from '#src/design-system/image/Image.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import { WALLET_WORDS } from '#src/payment-processing/paths.ts';
import { buildWalletPath } from '#src/payment-processing/wallet/paths.ts';
import { __ } from '#src/payment-processing/texts.ts';
import { ActionListDropdown } from '#src/shared-ui/actions-menu/ActionListDropdown.tsx';
import { DrawerCloseButton } from '#src/shared-ui/drawer/drawerActions.tsx';
import { DrawerRecordName } from '#src/shared-ui/drawer/DrawerRecordName.tsx';
import { LoadFailure } from '#src/shared-ui/loading/LoadFailure.tsx';
import { ReloadFailure } from '#src/shared-ui/loading/ReloadFailure.tsx';
import { useIsMobile } from '#src/shared-ui/viewport/useIsMobile.ts';
import { BalanceCard } from './balances.tsx';
import { AccountDetailsModal, AccountModals, MerchantWalletWelcome } from './accountModals.tsx';
import { useWalletDrawerContext } from './WalletDrawerContext.ts';
import type { useWallets, Wallet } from './wallets.ts';
import { WALLET_ACTIONS } from './walletSections.ts';

/**
 * Positioned so that the mobile close button, which is absolute, is placed in this box's corner.
 */
const cover = css({
  position: 'relative',
  height: '[112px]',
  backgroundSize: 'cover',
  backgroundPosition: 'center',
});
/**
 * The negative margin is half the height, so the picture sits half on the cover. Being positioned,
 * and later in the page than the cover, it is painted over it.
 */
const avatar = css({
  display: 'grid',
  placeItems: 'center',
  width: '[64px]',
  height: '[64px]',
  marginBlockStart: '[-32px]',
  marginInline: 'auto',
  border: '1px solid var(--color-border-neutral)',
  borderRadius: '[16px]',
  background: 'background.base',
  position: 'relative',
});
/**
 * One pixel less than the frame's 16px radius, to fit inside its 1px border.
 */
const picture = { width: 'fullWidth', height: 'fullHeight', borderRadius: '[15px]' } as const;
const panel = css({
  display: 'grid',
  gap: '200',
  padding: '[0 20px 20px]',
  tablet: { paddingInline: '300' },
});
const head = css({ display: 'grid', justifyItems: 'center', textAlign: 'center' });
const nameButton = css({
  display: 'flex',
  alignItems: 'center',
  gap: '50',
  cursor: 'pointer',
  borderRadius: 'm',
  _hover: { color: 'foreground.neutralFaded' },
});
const twoColumns = css({ display: 'grid', gridTemplateColumns: 'repeat(2, minmax(0, 1fr))', gap: '100' });
const buttons = css({ display: 'flex', flexWrap: 'wrap', gap: '100', '& > *': { flexGrow: 1 } });
const CORNER = { position: 'absolute', insetBlockStart: '100', insetInlineEnd: '100' } as const;

/** The background depends on who handles the card payments. */
function WalletCover() {
  const { isPaymentProviderCheckoutCom } = useWalletDrawerContext();
  const { closeDrawer } = use(DrawerContext);
  // In the wide layout the close button is in the header of the section instead.
  const isMobile = useIsMobile();
  const image = GRADIENT_IMAGES.light[isPaymentProviderCheckoutCom ? 'orchidMist' : 'oceanGarden'];
  return (
    <div className={cover} style={{ backgroundImage: `url(${image})` }}>
      {isMobile && <DrawerCloseButton css={CORNER} onAction={closeDrawer} />}
    </div>
  );
}

/** The picture of the location whose wallet it is. */
function WalletAvatar() {
  const { wallets } = useWalletDrawerContext();
  // Several wallets have no one picture, and before loading there is no wallet at all. The hook
  // then gets undefined, as it can't be skipped, and without an image the wallet icon is drawn.
  const { image } = useLocationImage(wallets.length === 1 ? wallets[0]?.locationId : undefined);
  const url = image?.mediumUrl;
  return (
    <div className={avatar}>
      {url ? <Image src={url} alt="" fit="cover" css={picture} /> : <WalletIcon size="l" />}
    </div>
  );
}

/** The person's and the business's other wallets. */
function useOtherWallets(all: readonly Wallet[]) {
  const { merchantId, walletId, wallets } = useWalletDrawerContext();
  const { editBillingInfo } = usePermissions();
  const { redirectToInDrawer } = useDrawerNavigation();
  const account = useSelector(userAccountSelectors.getUserAccount);
  const { ALL, MERCHANT, PERSONAL } = WALLET_WORDS;
  // Personal wallets are left out here and offered below under a word of their own, not by id.
  const ofLocations = all.filter(({ kind }) => kind === 'LOCATION');
  // "All locations" is worth offering from two locations up. In a merchant's drawer `all` was read
  // for that merchant, so the business's locations can't be counted from it; there the permission
  // decides, which gives a way back to them.
  const options = [
    ...(ofLocations.length > 1 || (merchantId && editBillingInfo)
      ? [{ id: ALL, label: __('All locations') }]
      : []),
    ...ofLocations.map(({ id, name }) => ({ id, label: name })),
    ...(account?.merchantProviderId ? [{ id: MERCHANT, label: __('Merchant wallet') }] : []),
    ...(all.some(({ kind }) => kind === 'PERSONAL') ? [{ id: PERSONAL, label: __('Personal wallet') }] : []),
  ];
  // Undefined until the wallets have loaded; the second test below then removes nothing.
  const [open] = wallets;
  // Two tests are needed to leave out the open wallet. A location or "all" matches by `walletId`,
  // but an open personal wallet has its own id there while its option has a word, so the kind in
  // lower case is compared as well. The words must therefore match the kinds' names.
  return options
    .filter(({ id }) => id !== walletId && id !== open?.kind.toLowerCase())
    .map(({ id, label }) => ({ key: id, label, onAction: () => redirectToInDrawer(buildWalletPath(id)) }));
}

/** Pressing the name offers the other wallets. */
function WalletName({ all }: { all: readonly Wallet[] }) {
  const { walletName, accountName } = useWalletDrawerContext();
  // With a single location open and no other wallet this is empty, and the name is drawn as plain
  // text without a menu.
  const others = useOtherWallets(all);
  return (
    <div className={head}>
      {others.length > 0 ? (
        <ActionListDropdown
          placement="bottom"
          actions={others}
          triggerComponent={(ref, props) => (
            <Text as="h2" font="header-m-semibold" overflow="break">
              <ButtonBehaviour {...props} ref={ref} className={nameButton} qaType="switch-wallet">
                {walletName}
                <ChevronDownIcon />
              </ButtonBehaviour>
            </Text>
          )}
        />
      ) : (
        <DrawerRecordName>{walletName}</DrawerRecordName>
      )}
      {accountName && <Text color="neutralFaded">{accountName}</Text>}
      <Button
        variant="tertiary"
        size="s"
        css={{ marginBlockStart: '50' }}
        onAction={() => AccountDetailsModal.navigateTo()}
      >
        {__('Account details')}
      </Button>
    </div>
  );
}

function Balances() {
  // These are sums when several wallets are open, and the wallet's own figures when there is one.
  const { balance, settledBalance, pendingBalance } = useWalletDrawerContext();
  return (
    <div className={css({ display: 'grid', gap: '100' })}>
      <BalanceCard title={__('Balance')} total={balance} qaType="balance" />
      <div className={twoColumns}>
        <BalanceCard secondary title={__('Available')} total={settledBalance} qaType="settled-balance" />
        <BalanceCard secondary title={__('On its way')} total={pendingBalance} qaType="pending-balance" />
      </div>
    </div>
  );
}

function Actions() {
  const wallet = useWalletDrawerContext();
  const { redirectToInDrawer } = useDrawerNavigation();
  // The drawer applies the same `isOffered` test to the word in the address, so a button shown
  // here leads to an action that it will open.
  const offered = WALLET_ACTIONS.filter(({ isOffered }) => isOffered(wallet));
  // The first offered action is the primary button, so the order of `WALLET_ACTIONS` decides which
  // one stands out. Pressing one keeps the wallet in the address and changes the word after it.
  return (
    offered.length > 0 && (
      <div className={buttons}>
        {offered.map(({ word, name, Icon }, index) => (
          <Button
            key={word}
            size="m"
            variant={index ? 'secondary' : 'primary'}
            icon={Icon}
            iconPosition="left"
            qaType={`wallet-${word}`}
            onAction={() => redirectToInDrawer(buildWalletPath(wallet.askedWalletId, word))}
          >
            {name()}
          </Button>
        ))}
      </div>
    )
  );
}

interface WalletPanelProps {
  /**
   * Every wallet that was read, not just the opened ones; empty while loading.
   */
  all: readonly Wallet[];
  /**
   * `wallets` is undefined until loaded, which is how loading is told from having none.
   */
  reading: Pick<ReturnType<typeof useWallets>, 'wallets' | 'error' | 'retry' | 'reload'>;
}

/** Whose wallet it is, what it holds, and what can be done with it. */
export function WalletPanel({ all, reading }: WalletPanelProps) {
  // Loaded wallets come first in the choice below: an error then adds a notice above the balances,
  // with `reload`. Without wallets an error takes their place and offers `retry`, and with neither
  // the skeleton is shown.
  const { wallets, error, retry, reload } = reading;
  const { merchantId } = useWalletDrawerContext();
  // Cover, picture and name are outside that choice, so account details can be opened even when
  // the balance couldn't be loaded. The welcome is mounted just for a drawer that acts for a
  // merchant.
  return (
    <>
      <WalletCover />
      <div className={panel}>
        <WalletAvatar />
        <WalletName all={all} />
        {wallets ? (
          <>
            {Boolean(error) && <ReloadFailure onRetry={reload} />}
            <Balances />
            <Actions />
          </>
        ) : error ? (
          <LoadFailure
            error={error}
            headers={{ failed: __('We couldn’t load the balance') }}
            description=""
            onRetry={retry}
          />
        ) : (
          <div className={css({ display: 'grid', gap: '100' })} aria-busy>
            <Skeleton height={76} />
            <Skeleton height={64} />
          </div>
        )}
      </div>
      <AccountModals />
      {merchantId && <MerchantWalletWelcome />}
    </>
  );
}
