// What each of the older reports shows. The service sends values; the words for them are here.
import type { ComponentType } from 'react';
import {
  getStorefrontDeliveryTypeLabel,
  type StatusLooks,
  packageStatusLooks,
  storefrontOrderStatusLooks,
  valuableStatusLooks,
} from '#src/catalog/shared/soldStatuses.tsx';
import { type SALE_PAYMENT_STATUSES, STOREFRONT_DELIVERY_TYPES } from '#src/checkout/wire.ts';
import { DATE_RANGE_PRESET } from '#src/core/dates/dateRangePresets.ts';
import { navigateTo } from '#src/core/routing/navigation.ts';
import { moduleRegistry } from '#src/core/registry/moduleRegistry.ts';
import type { ValueOf, TableName } from '#src/core/wire.ts';
import { ONLINE_BOOKING_PATHS } from '#src/marketing/paths.ts';
import {
  AppointmentsListEmptyState,
  type EmptyListProps,
  ListEmptyState,
  PaymentsListEmptyState,
  SalesListEmptyState,
  useNewSaleAction,
} from '#src/reports/shared/listEmptyStates.tsx';
import {
  type FilterOption,
  INCLUDE_EXCLUDE_OPTIONS,
  type SelectFilter,
  statusFilter,
  TRANSACTION_FILTER_LABELS,
  TRANSACTION_TYPE_OPTIONS,
} from '#src/reports/shared/salesListFilters.tsx';
import { __, p__ } from '#src/reports/texts.ts';
import type { LegacyReportType } from '#src/reports/paths.ts';
import type { ReportQuery, ReportRow } from '#src/reports/wire.ts';
import { getStatusLabelTagVariant } from '#src/settings/shared/AppointmentStatusCaption.tsx';
import { type AppointmentStatusLabel, statusLabelName } from '#src/settings/shared/statusLabels.ts';
import type { MenuAction } from '#src/shared-ui/actions-menu/ActionListDropdown.tsx';
import { getReportLink, type Permissions } from './reportCells.tsx';
import * as kinds from './reportColumns.tsx';
import { VoucherServicesModal } from './VoucherServicesModal.ts';

const {
  textColumn,
  referenceColumn,
  clientColumn,
  employeeColumn,
  momentColumn,
  dayColumn,
  moneyColumn,
  statusColumn,
} = kinds;

/**
 * Its texts are already translated. That is why `LEGACY_REPORTS` holds functions: the words are
 * looked up when a report is built, not when this module loads.
 */
export interface ReportDefinition {
  title: string;
  searchHint: string;
  /**
   * Their order is also the order in an exported file, where the first column gives its total up
   * for the word "Total".
   */
  columns: kinds.ReportColumn[];
  /** The filters besides the location, which every report has. */
  selects: SelectFilter[];
  /**
   * If left out, `ReportFilters` has neither a picker nor a chip for the team member.
   */
  hasTeamFilter?: boolean;
  /**
   * Adds the pair `amountFrom` and `amountTo` to the filters.
   */
  hasAmountFilter?: boolean;
  /**
   * Gift cards, vouchers, packages and store orders set none.
   */
  defaults?: Partial<ReportQuery> & { dateShortcut?: string };
  /** By default, shortcuts for the past. */
  dateShortcuts?: readonly string[];
  /** The kinds of record that it is calculated from. */
  changedBy: readonly TableName[];
  /**
   * Asked for each row, since its cells decide what can be opened. The list may be empty.
   */
  actions: (row: ReportRow) => MenuAction[];
  Empty: ComponentType<EmptyListProps>;
}

/**
 * What depends on the person looking and on the business. It is passed in because the definitions
 * are built by plain functions, which can't call hooks.
 */
interface Reader {
  may: Permissions;
  statusLabels: readonly AppointmentStatusLabel[];
}

/** Opens the record of that cell, or one of its views. Empty if the cell leads nowhere. */
function opening({ may }: Reader, { cells }: ReportRow, key: string, label: string, view = ''): MenuAction[] {
  // Covers a missing cell, a missing right and a missing address at once, so callers can list an
  // action without checking the row first.
  if (!getReportLink(cells[key], may)) return [];
  // Puts the view at the end of the path but before a query: with "/refund", "/sale/7?from=list"
  // becomes "/sale/7/refund?from=list", and "/sale/7" becomes "/sale/7/refund". The pattern
  // matches the first question mark, or else the end, and `$&` puts the match back.
  const onAction = () => navigateTo(getReportLink(cells[key], may)!.replace(/\?|$/, `${view}$&`));
  // The view is part of the key, so that several actions on one cell stay apart: "sale" and
  // "sale/refund".
  return [{ key: key + view, label, onAction }];
}

/**
 * A key without an option comes back as it is, so an unknown value still shows something.
 */
const nameIn = (options: FilterOption[]) => (key: string) =>
  options.find((option) => option.key === key)?.name ?? key;

/**
 * Takes the texts as functions, because it runs when the module loads, while the words have to be
 * looked up at each rendering.
 */
const nothingSold = (header: () => string, description: () => string) =>
  function NothingSold(props: EmptyListProps) {
    // `useNewSaleAction` is a hook, so it is called in here, during the rendering, and not in the
    // outer function.
    return (
      <ListEmptyState
        {...props}
        about="prepaid"
        header={header()}
        description={description()}
        action={useNewSaleAction()}
      />
    );
  };
/**
 * Made once, outside the definitions: built anew with each definition, it would be a new component
 * type, and React would remount it.
 */
const NoGiftCards = nothingSold(
  () => __('No gift cards sold yet'),
  () => __('Gift cards your clients buy appear here with their balance.'),
);
const NoVouchers = nothingSold(
  () => __('No vouchers sold yet'),
  () => __('Vouchers your clients buy appear here with their balance.'),
);
const NoPackages = nothingSold(
  () => __('No packages sold yet'),
  () => __('Packages your clients buy appear here, along with what’s left to use.'),
);
/**
 * The link to the store is offered only if the registry has that page.
 */
const NoStoreOrders = (props: EmptyListProps) => (
  <ListEmptyState
    {...props}
    about="products"
    header={__('No store orders yet')}
    description={__('What clients order in your online store appears here.')}
    action={
      moduleRegistry.hasPage(ONLINE_BOOKING_PATHS.STORE) && {
        text: __('Open the online store'),
        linkTo: ONLINE_BOOKING_PATHS.STORE,
      }
    }
  />
);

/**
 * The keys are the values of the service. The first entry of each look is the word, which an
 * exported file gets too; the second sets the tone of the tag.
 */
const saleStatusLooks = (): StatusLooks<ValueOf<typeof SALE_PAYMENT_STATUSES>> => ({
  paid: [p__('sale', 'Completed'), 'positive'],
  part_paid: [p__('sale', 'Part-paid'), 'warning'],
  unpaid: [p__('sale', 'Unpaid'), 'warning'],
  refund: [p__('sale', 'Refunded'), 'danger'],
  exchange: [p__('sale', 'Exchanged'), 'neutral'],
  voided: [p__('sale', 'Voided'), 'danger'],
  processing: [p__('sale', 'Processing'), 'neutral'],
  edited: [p__('sale', 'Edited'), 'neutral'],
});

/**
 * The columns that gift cards and vouchers have in common, spread in at the end of both. Being a
 * function, it translates the labels together with the rest of the definition.
 */
const balanceColumns = () => [
  dayColumn('date', __('Issued'), 'detail'),
  dayColumn('expiry', __('Expiry date')),
  moneyColumn('total', __('Value')),
  kinds.onlyInFile(moneyColumn('redeemed', __('Redeemed'))),
  moneyColumn('remaining', __('Balance'), 'amount'),
];

/**
 * The record type demands an entry for each `LegacyReportType`, so a new type doesn't compile
 * until it is defined here. A column's `key` names the cell that it reads from a row, and a
 * select's `key` the filter value that it sets. Actions find their cell by such a key as well,
 * even if no column shows it.
 */
export const LEGACY_REPORTS: Record<LegacyReportType, (reader: Reader) => ReportDefinition> = {
  sales_list: (reader) => ({
    title: __('Sales'),
    searchHint: __('Sale, client or item'),
    columns: [
      referenceColumn('sale', __('Sale'), 'title'),
      clientColumn('client', __('Client'), 'detail'),
      statusColumn(saleStatusLooks()),
      momentColumn('date', __('Date'), 'detail'),
      textColumn('location', __('Location')),
      moneyColumn('tips', __('Tips')),
      moneyColumn('total', __('Total'), 'amount'),
    ],
    selects: [statusFilter(saleStatusLooks())],
    hasTeamFilter: true,
    defaults: { dateShortcut: DATE_RANGE_PRESET.MONTH_TO_DATE },
    changedBy: ['sales'],
    // A refund needs both the person's right and a truthy `refundable` cell, which has no column.
    // A voided sale offers no receipt. All three actions use the link of the `sale` cell, so they
    // vanish together if it can't be opened.
    actions: (row) => [
      ...opening(reader, row, 'sale', __('View sale')),
      ...(reader.may.canRefundSales && row.cells.refundable?.value
        ? opening(reader, row, 'sale', __('Refund sale'), '/refund')
        : []),
      ...(row.cells.status?.value === 'voided'
        ? []
        : opening(reader, row, 'sale', __('Email receipt'), '/send-to-email')),
    ],
    Empty: SalesListEmptyState,
  }),

  // The transaction types serve as the filter's options and, through `nameIn`, as the words of the
  // column, so both use the same names.
  payment_transactions: (reader) => ({
    title: __('Transactions'),
    searchHint: __('Sale, client or method'),
    columns: [
      referenceColumn('sale', __('Reference'), 'title'),
      momentColumn('date', __('Date'), 'detail'),
      clientColumn('client', __('Client'), 'detail'),
      kinds.onlyInFile(textColumn('location', __('Location'))),
      employeeColumn('employee', __('Team member')),
      kinds.wordColumn('type', __('Type'), nameIn(TRANSACTION_TYPE_OPTIONS()), 'detail'),
      // As wide as "Mastercard *4242".
      { ...textColumn('method', __('Method'), 'status'), size: 155 },
      moneyColumn('total', __('Amount'), 'amount'),
    ],
    selects: [
      {
        key: 'type',
        label: TRANSACTION_FILTER_LABELS.transactionType(),
        options: TRANSACTION_TYPE_OPTIONS(),
      },
      { key: 'vouchers', label: TRANSACTION_FILTER_LABELS.vouchers(), options: INCLUDE_EXCLUDE_OPTIONS() },
      { key: 'deposits', label: TRANSACTION_FILTER_LABELS.deposits(), options: INCLUDE_EXCLUDE_OPTIONS() },
    ],
    hasTeamFilter: true,
    hasAmountFilter: true,
    // Includes everything, like the payments summary, so that both have the same total.
    defaults: { dateShortcut: DATE_RANGE_PRESET.MONTH_TO_DATE, vouchers: 'include', deposits: 'include' },
    changedBy: ['sales', 'orders', 'deposits'],
    // The `sale` cell of a transaction can point to an appointment instead, so the label follows
    // the target of its interlink.
    actions: (row) =>
      opening(
        reader,
        row,
        'sale',
        row.cells.sale?.interlink?.target === 'APPOINTMENT_DRAWER' ? __('View appointment') : __('View sale'),
      ),
    Empty: PaymentsListEmptyState,
  }),

  appointments_list(reader) {
    // Brings the business's own statuses, by id, into the same form as the fixed looks, a word and
    // a variant, so that the column and the filter can treat them alike. A status without a label
    // here is written into a file as its id.
    const looks: StatusLooks = Object.fromEntries(
      reader.statusLabels.map((label) => [
        label.id,
        [statusLabelName(label), getStatusLabelTagVariant(label)],
      ]),
    );
    // On a phone the client takes the title's place, which the sale's number has in the sales
    // list. The date shortcuts are all presets except the custom one, as appointments can also lie
    // ahead.
    return {
      title: __('Appointments'),
      searchHint: __('Reference, client or service'),
      columns: [
        referenceColumn('appointment', __('Reference')),
        clientColumn('client', __('Client'), 'title'),
        textColumn('service', __('Service'), 'detail'),
        statusColumn(looks, kinds.MOST_FOR_OWN_STATUS),
        momentColumn('date', __('Date'), 'detail'),
        kinds.onlyInFile(kinds.lengthColumn('duration', __('Duration'))),
        employeeColumn('employee', __('Team member')),
        kinds.onlyInFile(textColumn('location', __('Location'))),
        moneyColumn('total', __('Price'), 'amount'),
      ],
      selects: [statusFilter(looks)],
      hasTeamFilter: true,
      defaults: { dateShortcut: DATE_RANGE_PRESET.MONTH_TO_DATE },
      dateShortcuts: Object.values(DATE_RANGE_PRESET).filter((preset) => preset !== DATE_RANGE_PRESET.CUSTOM),
      changedBy: ['bookings'],
      // No column shows the `sale` cell; it is read only for the second action, which is left out
      // if the cell leads nowhere.
      actions: (row) => [
        ...opening(reader, row, 'appointment', __('View appointment')),
        ...opening(reader, row, 'sale', __('View sale')),
      ],
      Empty: AppointmentsListEmptyState,
    };
  },

  // The buyer is on the screen, while the owner goes only into the file.
  gift_cards_list: (reader) => ({
    title: __('Gift cards'),
    searchHint: __('Code, client or sale'),
    columns: [
      textColumn('code', __('Code'), 'title'),
      statusColumn(valuableStatusLooks()),
      clientColumn('client', __('Purchased by'), 'detail'),
      kinds.onlyInFile(textColumn('owner', __('Owner'))),
      referenceColumn('sale', __('Sale')),
      ...balanceColumns(),
    ],
    selects: [statusFilter(valuableStatusLooks())],
    changedBy: ['giftCards', 'sales'],
    // The link of the `code` cell serves two actions, the second with "/activity" added to its
    // path.
    actions: (row) => [
      ...opening(reader, row, 'code', __('View gift card')),
      ...opening(reader, row, 'code', __('View activity'), '/activity'),
      ...opening(reader, row, 'sale', __('View sale')),
    ],
    Empty: NoGiftCards,
  }),

  // Vouchers have no entry in `RECORD_DRAWERS`. Their code leads to `VoucherServicesModal`, from
  // the column as well as from the action.
  vouchers_list: (reader) => ({
    title: __('Vouchers'),
    searchHint: __('Code, client or sale'),
    columns: [
      kinds.voucherCodeColumn('code', __('Code'), 'title'),
      statusColumn(valuableStatusLooks()),
      textColumn('name', __('Voucher')),
      clientColumn('client', __('Purchased by'), 'detail'),
      kinds.onlyInFile(referenceColumn('sale', __('Sale'))),
      ...balanceColumns(),
    ],
    selects: [statusFilter(valuableStatusLooks())],
    changedBy: ['soldVouchers', 'sales'],
    // "View services" isn't made by `opening`, since it leads to a modal and not to the link of a
    // cell.
    actions: (row) => [
      ...opening(reader, row, 'sale', __('View sale')),
      {
        key: 'services',
        label: __('View services'),
        // Needs a `code` cell with a `recordId` in the row. The `!` only tells the type checker
        // so; nothing is checked when it runs.
        onAction: () => VoucherServicesModal.navigateTo([row.cells.code!.recordId!]),
      },
    ],
    Empty: NoVouchers,
  }),

  packages_list(reader) {
    // Read once, so that the column and the filter name the statuses from the same object.
    const looks = packageStatusLooks();
    return {
      title: __('Packages'),
      searchHint: __('Package, client or sale'),
      columns: [
        textColumn('name', __('Package'), 'title'),
        clientColumn('client', __('Client'), 'detail'),
        statusColumn(looks),
        kinds.onlyInFile(referenceColumn('sale', __('Sale'))),
        dayColumn('date', __('Date'), 'detail'),
        dayColumn('expiry', __('Expiry date')),
        kinds.countColumn('uses', __('Times used')),
        moneyColumn('total', __('Price'), 'amount'),
      ],
      selects: [statusFilter(looks)],
      changedBy: ['packageInstances', 'sales'],
      // The package is opened through its `name` cell, as it has no code or number of its own
      // here.
      actions: (row) => [
        ...opening(reader, row, 'name', __('View package')),
        ...opening(reader, row, 'sale', __('View sale')),
      ],
      Empty: NoPackages,
    };
  },

  // The empty key goes through `getStorefrontDeliveryTypeLabel` like the delivery types, so the
  // word for all types comes from there too.
  store_orders_list: (reader) => ({
    title: __('Store orders'),
    searchHint: __('Order, client or product'),
    columns: [
      referenceColumn('order', __('Order'), 'title'),
      clientColumn('client', __('Client'), 'detail'),
      statusColumn(storefrontOrderStatusLooks()),
      kinds.wordColumn('type', __('Type'), getStorefrontDeliveryTypeLabel),
      momentColumn('date', __('Date'), 'detail'),
      textColumn('items', __('Products')),
      moneyColumn('total', __('Total'), 'amount'),
    ],
    selects: [
      statusFilter(storefrontOrderStatusLooks()),
      {
        key: 'type',
        label: __('Type'),
        options: ['', ...STOREFRONT_DELIVERY_TYPES].map((key) => ({
          key,
          name: getStorefrontDeliveryTypeLabel(key),
        })),
      },
    ],
    changedBy: ['storeOrders'],
    // The sale has no column in this report, but its cell still provides the second action.
    actions: (row) => [
      ...opening(reader, row, 'order', __('View order')),
      ...opening(reader, row, 'sale', __('View sale')),
    ],
    Empty: NoStoreOrders,
  }),
};
