/*
 * Opens the drawer for the wallet named in the address and chooses what it shows. The outer
 * component settles which merchant, if any, the drawer acts for; the next one loads the wallets
 * and sums up the opened ones in a single context value. The panel, sections and actions below
 * read that value. The second word of the address names either a section or an action, and an
 * action is drawn along with the section that was open before it.
 */
import { type ReactNode, use, useMemo, useState } from 'react';
import { useSelector } from 'react-redux';
import { usePermissions } from '#src/accounts/access/PermissionsContext.tsx';
import { paymentsProviderSelectors } from '#src/core/entities/paymentsProviderSelectors.ts';
import { providerSelectors } from '#src/core/entities/providerSelectors.ts';
import { userAccountSelectors } from '#src/core/entities/userAccountSelectors.ts';
import { GONE } from '#src/core/rest/refusalOf.ts';
import { DrawerContext } from '#src/core/routing/DrawerContext.ts';
import { useDrawerNavigation } from '#src/core/routing/useDrawerNavigation.ts';
import { Drawer } from '#src/design-system/drawer/Drawer.tsx';
import { Skeleton } from '#src/design-system/feedback/Skeleton.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { TabRail } from '#src/design-system/tab-rail/TabRail.tsx';
import { addAmounts } from '#src/localisation/money/money.ts';
import { useCapitalEnabled } from '#src/payment-processing/business-loans/capitalSettings.ts';
import { WALLET_WORDS } from '#src/payment-processing/paths.ts';
import { buildWalletPath } from '#src/payment-processing/wallet/paths.ts';
import { __ } from '#src/payment-processing/texts.ts';
import { PAYMENTS_PROVIDER } from '#src/payment-processing/wire.ts';
import { DrawerCloseButton } from '#src/shared-ui/drawer/drawerActions.tsx';
import { DrawerFeedHeader } from '#src/shared-ui/drawer/drawerFeedBlocks.tsx';
import { DrawerWaiting } from '#src/shared-ui/drawer/DrawerWaiting.tsx';
import { DrawerFeedLayout } from '#src/shared-ui/drawer/DrawerFeedLayout.tsx';
import { DrawerLeftSection, DrawerMiddleSection } from '#src/shared-ui/drawer/drawerSections.tsx';
import { useIsMobile } from '#src/shared-ui/viewport/useIsMobile.ts';
import { type OpenedWallet, WalletDrawerContext } from './WalletDrawerContext.ts';
import { WalletCallouts } from './WalletCallouts.tsx';
import { WalletPanel } from './WalletPanel.tsx';
import { openedWallets, useWallets, type Wallet, walletNameOf } from './wallets.ts';
import { WALLET_ACTIONS, WALLET_SECTIONS, type WalletSection } from './walletSections.ts';

const body = css({
  display: 'grid',
  alignContent: 'start',
  gap: '200',
  padding: '[16px 20px 32px]',
  tablet: { padding: '[16px 24px 32px]' },
});

interface Address {
  walletId: string;
  /**
   * May also hold the word of an action.
   */
  section?: string;
}

export default function WalletDrawer({ walletId, section }: Address) {
  const account = useSelector(userAccountSelectors.getUserAccount);
  // The merchant word alone isn't enough: without a `merchantProviderId` on the account this stays
  // undefined, and the wallets are read without a merchant.
  const merchantId =
    walletId === WALLET_WORDS.MERCHANT && account?.merchantProviderId
      ? String(account.merchantProviderId)
      : undefined;
  // The key prevents one account's data from ever appearing under the next.
  return <Account key={`${merchantId}`} walletId={walletId} section={section} merchantId={merchantId} />;
}

function useOpenedWallet(
  wallets: readonly Wallet[] | undefined,
  { walletId, merchantId }: Pick<Address, 'walletId'> & { merchantId?: string },
): OpenedWallet {
  const provider = useSelector(providerSelectors.getProvider);
  const isCheckout =
    useSelector(paymentsProviderSelectors.getPaymentsProvider) === PAYMENTS_PROVIDER.CHECKOUT;
  const { viewBusinessLoans } = usePermissions();
  const { capitalEnabled } = useCapitalEnabled(!viewBusinessLoans || Boolean(merchantId));
  // Memoised because this object is the context's value: a new one at each render would render all
  // its readers again.
  return useMemo(() => {
    const opened = openedWallets(wallets ?? [], walletId);
    // The second wallet matters only as a sign that there are several. The "all" address with two
    // locations gives "All locations"; with one it gives that location's own id and name. Before
    // loading, the id is the word from the address.
    const [first, second] = opened;
    // The sums are shown in the first wallet's currency, so the opened wallets have to share one.
    const sumOf = (key: 'balance' | 'settledBalance' | 'pendingBalance') =>
      addAmounts(...opened.map((wallet) => wallet[key]));
    return {
      accountName: first ? walletNameOf({ kind: first.kind, name: provider?.name ?? '' }) : '',
      balance: sumOf('balance'),
      settledBalance: sumOf('settledBalance'),
      pendingBalance: sumOf('pendingBalance'),
      currencyCode: first?.currencyCode ?? provider?.currencyCode ?? '',
      walletId: second ? WALLET_WORDS.ALL : (first?.id ?? walletId),
      askedWalletId: walletId,
      walletName: second ? __('All locations') : (first?.name ?? __('Wallet')),
      providerFinanceAccountId: first?.financeAccountId ?? '',
      isPaymentProviderCheckoutCom: isCheckout,
      capitalEnabled,
      merchantId,
      wallets: opened,
    };
  }, [wallets, provider, isCheckout, capitalEnabled, merchantId, walletId]);
}

function Account({ walletId, section, merchantId }: Address & { merchantId?: string }) {
  const { closeDrawer, registerDrawerBackText } = use(DrawerContext);
  // Kept whole because the panel needs the error and both ways of loading again, not just the
  // wallets.
  const reading = useWallets({ merchantId });
  const { wallets } = reading;
  const wallet = useOpenedWallet(wallets, { walletId, merchantId });
  registerDrawerBackText(__('Wallet'));
  // Not found means that wallets have loaded and none matches the address. While they load, or
  // when the list is empty, the drawer opens as usual.
  if (wallets?.length && !wallet.wallets.length)
    return <DrawerWaiting error={GONE} headers={{ gone: __('This wallet couldn’t be found') }} />;
  return (
    <Drawer isOpen layout="menu" aria-label={wallet.walletName} onClose={closeDrawer}>
      <WalletDrawerContext value={wallet}>
        <Sections word={section} wallet={wallet} isKnown={Boolean(wallets ?? reading.error)}>
          <WalletPanel all={wallets ?? []} reading={reading} />
        </Sections>
      </WalletDrawerContext>
    </Drawer>
  );
}

interface SectionsProps {
  /**
   * The address's second word: a section, an action, or nothing.
   */
  word: string | undefined;
  wallet: OpenedWallet;
  /**
   * True once the wallets have loaded or their loading has failed, so a failure doesn't leave the
   * sections waiting.
   */
  isKnown: boolean;
  children: ReactNode;
}

function Sections({ word, wallet, isKnown, children }: SectionsProps) {
  const { closeDrawer } = use(DrawerContext);
  const { redirectToInDrawer } = useDrawerNavigation();
  const isMobile = useIsMobile();
  const offered = WALLET_SECTIONS.filter(({ isOffered }) => isOffered(wallet));
  // Undefined for an action's word, for no word, and for a section this wallet doesn't offer.
  const named = offered.find((one) => one.word === word);
  // Remembers the last section, so that opening an action doesn't change what lies beneath it.
  // Going from section "a" to action "b" leaves `named` undefined and `lastWord` at "a", and "a"
  // stays on show.
  const [lastWord, setLastWord] = useState(word);
  // Setting state while rendering makes React render again at once, before the children. The
  // comparison is what stops this from looping.
  if (named && named.word !== lastWord) setLastWord(named.word);
  // The remembered section may not be offered by the next wallet, and then the first offered one
  // is shown. This relies on at least one section being offered for any wallet.
  const section = named ?? offered.find((one) => one.word === lastWord) ?? offered[0]!;
  // The wallets decide which sections are offered. A single wallet always has its activity.
  const isCertain = isKnown || (word ? named : wallet.askedWalletId !== WALLET_WORDS.ALL);
  // The heading can be named before it is known whether the section is offered, so here the word
  // is looked up among all sections. Without a match the heading has no title yet.
  const asked = isCertain ? section : WALLET_SECTIONS.find((one) => one.word === word);
  // Held back until `isKnown`, since `isOffered` would otherwise judge the empty values that stand
  // in before loading.
  const action = isKnown
    ? WALLET_ACTIONS.find((one) => one.word === word && one.isOffered(wallet))
    : undefined;
  // Keeps the address's own wallet word, so moving between sections under "all" stays under "all".
  const open = (next: string) => redirectToInDrawer(buildWalletPath(wallet.askedWalletId, next));

  // Shared by both layouts. The view's key joins section and wallet, so changing either starts the
  // view with fresh state, while opening an action leaves the key, and the view's state, as they
  // were.
  const content = (
    <div className={body}>
      <WalletCallouts />
      {isCertain ? (
        <section.View key={`${section.word} ${wallet.askedWalletId}`} />
      ) : (
        <Skeleton height={180} />
      )}
    </div>
  );
  // On mobile, panel, tabs and content share one column without the feed header; the close button
  // is then drawn on the panel's cover.
  return (
    <DrawerFeedLayout>
      {isMobile ? (
        <DrawerMiddleSection maxWidth="none" qaType="wallet">
          {children}
          {isKnown && <SectionTabs offered={offered} section={section} open={open} />}
          {content}
        </DrawerMiddleSection>
      ) : (
        <>
          <DrawerLeftSection maxWidth="320" background="page-faded" qaType="wallet">
            {children}
            {isKnown && <SectionMenu offered={offered} section={section} open={open} />}
          </DrawerLeftSection>
          <DrawerMiddleSection maxWidth="none" qaType="wallet-section">
            <DrawerFeedHeader feedTitle={asked?.name()}>
              <DrawerCloseButton onAction={closeDrawer} />
            </DrawerFeedHeader>
            {content}
          </DrawerMiddleSection>
        </>
      )}
      {action && <action.View />}
    </DrawerFeedLayout>
  );
}

interface NavigationProps {
  offered: readonly WalletSection[];
  section: WalletSection;
  open: (word: string) => void;
}

const menu = css({ padding: '[0 12px 24px]' });

const SectionMenu = ({ offered, section, open }: NavigationProps) => (
  <nav aria-label={__('Sections')} className={menu}>
    <DrawerFeedLayout.Menu>
      {offered.map(({ word, name, Icon }) => (
        <DrawerFeedLayout.MenuItem
          key={word}
          icon={Icon}
          active={word === section.word}
          qaType={`wallet-${word}`}
          onAction={() => open(word)}
        >
          {name()}
        </DrawerFeedLayout.MenuItem>
      ))}
    </DrawerFeedLayout.Menu>
  </nav>
);

/**
 * A single section needs no tabs. Choosing the tab already selected is ignored, so it doesn't
 * navigate.
 */
const SectionTabs = ({ offered, section, open }: NavigationProps) =>
  offered.length > 1 && (
    <TabRail
      aria-label={__('Sections')}
      renderPanel="none"
      padding="responsive"
      overflow="none"
      css={{ background: 'background.page' }}
      selectedKey={section.word}
      onSelectionChange={(key) => key !== section.word && open(String(key))}
    >
      {offered.map(({ word, name }) => (
        <TabRail.Tab key={word} title={name()} qaType={`wallet-${word}`} />
      ))}
    </TabRail>
  );
