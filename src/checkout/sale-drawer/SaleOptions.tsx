/*
 * Fills the options menu in the header of the sale drawer. Each candidate action is listed with
 * its title, icon, what it runs and whether it is offered, and the filter leaves those that fit
 * the sale and the user's permissions. Most of them navigate to a modal that the drawer mounts,
 * while printing, downloading and voiding start directly from here.
 */
import { usePermissions } from '#src/accounts/access/PermissionsContext.tsx';
import { RefundModal, RefundTipModal } from '#src/checkout/refund/RefundModal.tsx';
import { __ } from '#src/checkout/texts.ts';
import { reportAndToastError } from '#src/core/notices/reportAndToastError.ts';
import { ArrowUndoIcon } from '#src/design-icons/ArrowUndoIcon.tsx';
import { DotsThreeIcon } from '#src/design-icons/DotsThreeIcon.tsx';
import { DownloadIcon } from '#src/design-icons/DownloadIcon.tsx';
import { MailIcon } from '#src/design-icons/MailIcon.tsx';
import { PrinterIcon } from '#src/design-icons/PrinterIcon.tsx';
import { ProhibitIcon } from '#src/design-icons/ProhibitIcon.tsx';
import { CoinIcon } from '#src/design-icons/CoinIcon.tsx';
import { UsersIcon } from '#src/design-icons/UsersIcon.tsx';
import { Drawer } from '#src/design-system/drawer/Drawer.tsx';
import { Dropdown } from '#src/design-system/dropdown/Dropdown.tsx';
import { DropdownItems } from '#src/design-system/dropdown/DropdownItems.tsx';
import { EditSaleModal } from './EditSaleModal.tsx';
import { EmailReceiptModal } from './EmailReceiptModal.tsx';
import { useNf525VoidSaleBlock } from './fiscalBlocks.ts';
import { printReceipt, useDownloadSaleReceipt } from './receipts.ts';
import type { DrawerSale } from './useSale.ts';
import { useVoidSale } from './voiding.tsx';

export function SaleOptions({ sale }: { sale: DrawerSale }) {
  const { canRefundSales, canEditSale, deleteInvoices } = usePermissions();
  // Only takes the void option away; the other entries don't depend on it.
  const isVoidBlocked = useNf525VoidSaleBlock(sale.locationId, sale.invoiceDate);
  const voidSale = useVoidSale(sale);
  const downloadReceipt = useDownloadSaleReceipt(sale.id);
  // The menu doesn't wait for what an option returns, so a failure has to be caught here.
  // Otherwise it would become an unhandled rejection and the user would see no message.
  const download = () =>
    downloadReceipt().catch((error) =>
      reportAndToastError(error, __('The receipt couldn’t be downloaded. Please try again.')),
    );

  // The title identifies an option: it is the item's key, and the menu finds the action by it.
  // Titles therefore have to differ among the options on offer, in each language, or the first
  // match would run for both. The order here is the order in the menu.
  const options = [
    {
      title: __('Refund sale'),
      Icon: ArrowUndoIcon,
      // The drawer mounts this modal only with `canRefundSales`, so the condition below has to
      // include the same permission. Otherwise the option would lead nowhere.
      run: () => RefundModal.navigateTo(),
      isOffered: canRefundSales && sale.isRefundable,
    },
    {
      title: __('Refund tip'),
      Icon: CoinIcon,
      // Goes by its own flag, so a sale can offer a tip refund without offering a sale refund.
      run: () => RefundTipModal.navigateTo(),
      isOffered: canRefundSales && sale.hasRefundableTips,
    },
    {
      title: __('Edit team members'),
      Icon: UsersIcon,
      // Tied to `canEditSale` in the same way, as the drawer leaves out the edit modal without it.
      run: () => EditSaleModal.navigateTo(),
      isOffered: canEditSale && !sale.voided,
    },
    {
      title: __('Email receipt'),
      Icon: MailIcon,
      run: () => EmailReceiptModal.navigateTo(),
      isOffered: !sale.voided,
    },
    { title: __('Print'), Icon: PrinterIcon, run: () => printReceipt(sale.id), isOffered: true },
    { title: __('Download PDF'), Icon: DownloadIcon, run: download, isOffered: true },
    {
      title: sale.originalSaleId ? __('Void refund') : __('Void sale'),
      Icon: ProhibitIcon,
      run: voidSale,
      isOffered: deleteInvoices && !sale.voided && !isVoidBlocked,
    },
  ].filter(({ isOffered }) => isOffered);

  // `run` is looked up in the filtered list, so an option that has just stopped being offered
  // finds no match and does nothing.
  return (
    <Dropdown
      placement="bottom end"
      popoverHeader={__('Options')}
      onAction={(chosen) => options.find(({ title }) => title === chosen)?.run()}
      triggerComponent={(ref, props) => (
        <Drawer.DesktopAction ref={ref} {...props} icon={DotsThreeIcon}>
          {__('Options')}
        </Drawer.DesktopAction>
      )}
    >
      {options.map(({ title, Icon }) => (
        <Dropdown.Item key={title} textValue={title}>
          <DropdownItems.Inline title={title} prefix={<Icon />} />
        </Dropdown.Item>
      ))}
    </Dropdown>
  );
}
