/*
 * Defines the list pages of the sales area as thin wrappers around one report component, differing
 * in report type, subtitle and actions. Most pass through a wrapper that supplies the period;
 * store orders skip it and keep their filters in the store instead. Props given to a page are
 * spread last, so they override its defaults on the way down to the report.
 */
import { useEffect, useEffectEvent } from 'react';
import { useSelector } from 'react-redux';
import { usePermissions } from '#src/accounts/access/PermissionsContext.tsx';
import { newSaleUrl } from '#src/checkout/paths.ts';
import { __, html__ } from '#src/checkout/texts.ts';
import { HELP_CENTER_LINKS } from '#src/core/paths/helpLinks.ts';
import { currentHistory } from '#src/core/routing/history.ts';
import { navigateTo } from '#src/core/routing/navigation.ts';
import { store } from '#src/core/store/store.ts';
import { deepEqual } from '#src/core/values/deepEqual.ts';
import { Link } from '#src/design-system/links/Link.tsx';
import type { Renderers } from '#src/localisation/texts/markup.ts';
import { LegacyReport, type LegacyReportProps } from '#src/reports/shared/LegacyReport.tsx';
import { SALES_LIST_PERIOD, SalesListFiltersContext } from '#src/reports/shared/salesListFilters.tsx';
import { LEGACY_REPORT_TYPES as TYPES } from '#src/reports/paths.ts';
import { useAppointmentStatusLabels } from '#src/settings/shared/statusLabels.ts';
import { LastPeriod } from '#src/shared-ui/date-range-filter/LastPeriod.tsx';
import { HeadButton } from '#src/shared-ui/page/PageFrame.tsx';
import { useIsMobile } from '#src/shared-ui/viewport/useIsMobile.ts';
import {
  getPannockBackofficeOrderListFilters,
  getPannockShopDetails,
  readPannockShopList,
  setPannockBackofficeOrderListFilters,
} from '#src/checkout/shared/storeSelectors.ts';

type Given = Partial<LegacyReportProps>;

/**
 * The display flags come before the spread, so a page can still switch each of them off.
 */
const PlainList = (props: LegacyReportProps) => (
  <LegacyReport showTitle hideReportLink hideContentTitle showFiltersAsButtons {...props} />
);

/**
 * The report type doubles as the name given to the period wrapper, so each kind of list passes a
 * different one.
 */
const SalesList = (props: LegacyReportProps) => (
  <LastPeriod name={props.reportType} params={SALES_LIST_PERIOD}>
    <PlainList {...props} />
  </LastPeriod>
);

/** Without a help centre the link's words are left out. */
const helpLink = (address: string | undefined): Renderers => ({
  // The key matches the `<a>` in the translated subtitles. Without an address the renderer returns
  // a falsy value, so the words inside the tag disappear while the sentence before them stays.
  a: (text) => address && <Link text={text} linkTo={address} isExternal />,
});

const openNewSale = () => navigateTo(newSaleUrl());

/**
 * A component of its own, so the viewport hook runs only when the button is rendered, which the
 * transactions page does only for people who may check out sales.
 */
const AddTransactionButton = () => (
  <HeadButton onAction={openNewSale}>{useIsMobile() ? __('Add') : __('Add new')}</HeadButton>
);

/**
 * The permissions hook is called inside the JSX but still on every render. Moving it behind a
 * condition would break the rules of hooks.
 */
export const SalesListPage = (props: Given) => (
  <SalesList
    reportType={TYPES.SALES}
    subtitle={__('View, filter and export your sales history.')}
    actions={
      usePermissions().canCheckoutSales && (
        <HeadButton onAction={openNewSale}>{__('Create new sale')}</HeadButton>
      )
    }
    {...props}
  />
);

export const TransactionsListPage = (props: Given) => (
  <SalesList
    reportType={TYPES.TRANSACTIONS}
    subtitle={__('View, filter and export the transactions and cash movement for the day.')}
    actions={usePermissions().canCheckoutSales && <AddTransactionButton />}
    {...props}
  />
);

/**
 * The list is told to wait while the status labels are loading.
 */
export const AppointmentsListPage = (props: Given) => (
  <SalesList
    reportType={TYPES.APPOINTMENTS}
    subtitle={__('View, filter and export appointments booked by your clients.')}
    isWaiting={useAppointmentStatusLabels({ silent: true }).isLoadingAppointmentStatusLabels}
    {...props}
  />
);

export const GiftCardsListPage = (props: Given) => (
  <SalesList
    reportType={TYPES.GIFT_CARDS}
    subtitle={html__(
      'View, filter and export gift cards purchased by your clients. <a>Learn more</a>',
      null,
      helpLink(HELP_CENTER_LINKS.GIFT_CARDS),
    )}
    {...props}
  />
);

export const VouchersListPage = (props: Given) => (
  <SalesList
    reportType={TYPES.VOUCHERS}
    subtitle={html__(
      'View, filter and export vouchers purchased by your clients. <a>Learn more</a>',
      null,
      helpLink(HELP_CENTER_LINKS.VOUCHERS),
    )}
    {...props}
  />
);

export const PackagesListPage = (props: Given) => (
  <SalesList
    reportType={TYPES.PACKAGES}
    subtitle={__('View, filter and export packages purchased by your clients.')}
    {...props}
  />
);

export function StoreOrdersListPage(props: Given) {
  // Null until a shop is in the store, so the subtitle begins without a name and gains it once the
  // effect's read has filled the store.
  const shop = useSelector(getPannockShopDetails);
  // If this fails, only the store's name is missing from the subtitle. The list shows its own errors.
  useEffect(() => void readPannockShopList().catch(() => {}), []);
  const subtitle = shop
    ? __('View, filter and export orders from your online store, %{name}.', { name: shop.name })
    : __('View, filter and export orders from your online store.');
  return (
    <PlainList reportType={TYPES.STORE_ORDERS} subtitle={subtitle} {...props}>
      <RememberedFilters />
    </PlainList>
  );
}

/** When people return to the orders, the last filters are restored, unless the address contains others. */
function RememberedFilters() {
  // The filters come from context, which is why this component is rendered as a child of the list
  // and draws nothing itself.
  const { filterValues, setFilters } = SalesListFiltersContext.useContext();
  // As an effect event it sees the current filters without becoming a dependency, so restoring
  // happens on mount and not at each filter change.
  const restore = useEffectEvent(() => {
    // The record's id is split off, as it isn't a filter. Without a record the empty id makes the
    // next condition fail, so nothing is restored.
    const { id, ...earlier } = getPannockBackofficeOrderListFilters(store.getState()) ?? { id: '' };
    if (id && !currentHistory().location.search && !deepEqual(earlier, filterValues)) setFilters(earlier);
  });
  // Must stay above the saving effect, since effects run in the order they are written. If
  // 'shipped' was remembered and the list opens unfiltered, this reads 'shipped' first; the next
  // effect then saves the unfiltered values, and the render caused by `setFilters` saves 'shipped'
  // again. In reverse order the remembered filters would be overwritten before being read.
  useEffect(() => restore(), []);
  useEffect(() => {
    setPannockBackofficeOrderListFilters(filterValues);
  }, [filterValues]);
  return null;
}
