/*
 * Renders a dropdown for the number of results per page inside a labelled group. The current size
 * comes from the caller, and a choice is only reported through `onPageSizeChange`, so the button
 * shows the new size once the caller passes it back.
 */
import { ChevronDownIcon } from '#src/design-icons/ChevronDownIcon.tsx';
import { ChevronUpIcon } from '#src/design-icons/ChevronUpIcon.tsx';
import { Button } from '#src/design-system/actions/Button.tsx';
import { getQaId } from '#src/design-system/conventions/getHtmlProps.ts';
import { Dropdown } from '#src/design-system/dropdown/Dropdown.tsx';
import { DropdownItems } from '#src/design-system/dropdown/DropdownItems.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { formatNumber } from '#src/localisation/numbers/formatNumber.ts';
import { usePaginationTexts } from './usePaginationTexts.ts';

export const PAGE_SIZE_OPTIONS = [25, 50, 100, 250, 500, 1000];

const look = css({
  display: 'flex',
  alignItems: 'center',
  gap: '75',
  textStyle: 'body.s.regular',
  color: 'foreground.neutralFaded',
  whiteSpace: 'nowrap',
});

export interface PageSizeOptions {
  pageSizes?: number[];
  onPageSizeChange: (size: number) => unknown;
}

export function PageSizeSelect({
  pageSizes = PAGE_SIZE_OPTIONS,
  onPageSizeChange,
  size,
  isWide,
  qaType,
}: PageSizeOptions & { size: number; isWide: boolean; qaType?: string }) {
  const { ariaLabel, text, textCompact } = usePaginationTexts().pageSizeSelect;
  // Keys are plain digits, apart from the formatted numbers on display, so that `Number(key)` can
  // read them back: 1000 becomes "1000" and then 1000 again. A size that isn't in `pageSizes`
  // still shows on the button, but no item matches it.
  const menu = (
    <Dropdown
      aria-label={ariaLabel.dropdown}
      qaType={getQaId(`${qaType}-dropdown`, qaType)}
      minWidth={120}
      selectionMode="single"
      selectedKeys={[String(size)]}
      onAction={(key) => onPageSizeChange(Number(key))}
      triggerComponent={(ref, props, isOpen) => (
        <Button
          ref={ref}
          {...props}
          variant="secondary"
          shape="pill"
          qaType={getQaId(`${qaType}-button-dropdown`, qaType)}
          suffix={<Button.IconAffix icon={isOpen ? ChevronUpIcon : ChevronDownIcon} />}
        >
          {formatNumber(size)}
        </Button>
      )}
    >
      {pageSizes.map((choice) => (
        <Dropdown.Item key={String(choice)} textValue={String(choice)}>
          <DropdownItems.Inline title={formatNumber(choice)} />
        </Dropdown.Item>
      ))}
    </Dropdown>
  );
  // The texts are functions that take the menu and return the content around it, so the wording
  // decides where the menu stands. Narrow windows use the compact one.
  return (
    <fieldset
      aria-label={ariaLabel.container}
      className={look}
      data-qa={getQaId(`${qaType}-dropdown-wrapper`, qaType)}
    >
      {(isWide ? text : textCompact)(menu)}
    </fieldset>
  );
}
