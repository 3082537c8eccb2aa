/*
 * Renders one dropdown for two kinds of entries: the list's own actions and its export formats.
 * Both are turned into items by toItem and identified by their key. A selection comes back as that
 * key, and choose decides whether it starts an export or runs an action. The look of the button
 * depends on whether it sits in a page's header and whether that header is folded.
 */
import type { Ref } from 'react';
import { ChevronDownIcon } from '#src/design-icons/ChevronDownIcon.tsx';
import { ChevronUpIcon } from '#src/design-icons/ChevronUpIcon.tsx';
import { DotsThreeIcon } from '#src/design-icons/DotsThreeIcon.tsx';
import { Button, type ButtonProps } from '#src/design-system/actions/Button.tsx';
import { Dropdown } from '#src/design-system/dropdown/Dropdown.tsx';
import type { DropdownItemProps } from '#src/design-system/dropdown/dropdownCollection.ts';
import { DropdownItems } from '#src/design-system/dropdown/DropdownItems.tsx';
import type { DesignIconComponent } from '#src/design-system/icon/Icon.tsx';
import type { PopoverPlacement } from '#src/design-system/popover/usePopoverPosition.ts';
import { useHeadFold } from '#src/shared-ui/page/HeadRow.tsx';
import { __ } from '#src/shared-ui/texts.ts';
import { EXPORT_FORMAT_OPTIONS, type ExportFormat } from './exportFormats.ts';

interface ListAction extends Pick<DropdownItemProps, 'linkTo' | 'qaType'> {
  /**
   * Identifies the action when it is chosen, so it must differ from the other actions' keys and
   * from the export formats, which are looked up first.
   */
  key: string;
  label: string;
  icon?: DesignIconComponent;
  /**
   * Passed on as the item's color.
   */
  variant?: DropdownItemProps['color'];
  onAction?: () => unknown;
}

interface ExportOptionsDropdownProps {
  actions?: readonly ListAction[];
  exportFormats?: readonly ExportFormat[];
  /** Starts the export, or returns the function that does. The button is busy until the returned promise settles. */
  enqueue?: (format: ExportFormat) => unknown;
  isPending?: boolean;
  /** Shows three dots, for a phone's header. In a page's header, this is automatic. */
  showInHeader?: boolean;
  variant?: ButtonProps['variant'];
  buttonSize?: ButtonProps['size'];
  placement?: PopoverPlacement;
  onOpen?: () => void;
  ref?: Ref<HTMLDivElement>;
}

/**
 * Leaves out the action's onAction on purpose: the dropdown reports the key, and choose runs the
 * handler.
 */
const toItem = ({ key, label, icon, variant, linkTo, qaType }: ListAction) => (
  <Dropdown.Item key={key} textValue={label} color={variant} linkTo={linkTo} qaType={qaType}>
    <DropdownItems.Inline title={label} prefixIcon={icon} />
  </Dropdown.Item>
);

/** A menu with a list's own actions and its export formats. */
export function ExportOptionsDropdown({
  actions = [],
  exportFormats = [],
  enqueue,
  isPending,
  showInHeader,
  variant = showInHeader ? 'tertiary' : 'secondary',
  buttonSize,
  placement = 'bottom end',
  onOpen,
  ref,
}: ExportOptionsDropdownProps) {
  // Undefined outside a page's header; inside one, it tells whether the header is folded. The hook
  // has to run before the early return below, so that the order of hooks stays the same when the
  // entries appear later.
  const isFolded = useHeadFold();
  const isInHead = isFolded !== undefined;
  const hasActions = actions.length > 0;
  if (!hasActions && !exportFormats.length) return null;

  // Looks for a format first, then for an action with that key. If enqueue returns a function,
  // that function is called and its result is returned; otherwise the result of enqueue itself is.
  // Returning it hands a promise to the dropdown, which could not wait for it otherwise.
  function choose(key: unknown) {
    const format = exportFormats.find((value) => value === key);
    if (!format) return actions.find((action) => action.key === key)?.onAction?.();
    const result = enqueue?.(format);
    return typeof result === 'function' ? (result as () => unknown)() : result;
  }
  // In a folded header or with showInHeader, the label is hidden behind three dots, and the button
  // is compact only outside a page's header. In an unfolded header isFolded is false, so without
  // showInHeader the button keeps its label and a chevron that follows the open state.
  const lookOf = (isOpen: boolean): ButtonProps =>
    isFolded || showInHeader
      ? { isCompact: !isInHead, isLabelHidden: true, icon: DotsThreeIcon }
      : { icon: isOpen ? ChevronUpIcon : ChevronDownIcon, iconPosition: 'right' };

  return (
    <Dropdown
      wrapperRef={ref}
      placement={placement}
      onAction={choose}
      triggerComponent={(triggerRef, props, isOpen) => (
        <Button
          {...props}
          {...lookOf(isOpen)}
          ref={triggerRef}
          variant={variant}
          size={buttonSize ?? (isInHead || showInHeader ? 'm' : 'l')}
          qaType="button-open-dropdown"
          isPending={isPending || props.isPending}
          onAction={(event) => {
            // The dropdown's own handler comes with props, and this onAction replaces it, so it
            // has to be called here for the menu to react.
            void props.onAction(event);
            onOpen?.();
          }}
        >
          {hasActions ? __('Options') : __('Export')}
        </Button>
      )}
    >
      {hasActions && <Dropdown.List aria-label={__('Options')}>{actions.map(toItem)}</Dropdown.List>}
      {exportFormats.length > 0 && (
        <Dropdown.List aria-label={__('Export')} title={hasActions ? __('Export') : undefined}>
          {exportFormats.map((key) =>
            toItem({ key, qaType: `export-${key}`, ...EXPORT_FORMAT_OPTIONS[key] }),
          )}
        </Dropdown.List>
      )}
    </Dropdown>
  );
}
