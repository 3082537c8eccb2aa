/*
 * Draws the two bars that frame a selectable list on phones: a header with the "select all" box,
 * the count and the links, and a footer fixed to the bottom edge with the bulk actions. Neither
 * bar keeps state. They read the selection from rowsConfig and report taps through callbacks, so
 * the owner has to pass a new rowsConfig back before the bars change. The footer hands its reset
 * callback to BulkActions as onDone.
 */
import { cx, recipe } from '#src/design-system/foundations/css.ts';
import { Link } from '#src/design-system/links/Link.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import { Checkbox } from '#src/design-system/toggles/Checkbox.tsx';
import { ModalFullScreen } from '#src/shared-ui/legacy-modal/ModalFullScreen.tsx';
import { __ } from '#src/shared-ui/texts.ts';
import { formatNumber } from '#src/localisation/numbers/formatNumber.ts';
import { BulkActions, type BulkActionsConfig } from './BulkActions.tsx';
import { getSelectedCount, isEverythingSelected, type RowsConfig } from './rowsConfig.ts';
import { SelectedCount } from './SelectedCount.tsx';

interface PartProps {
  bulkActionsConfig: BulkActionsConfig;
  rowsConfig: RowsConfig;
  onResetBulkSelections: () => void;
}

interface HeaderProps extends PartProps {
  noSidePadding?: boolean;
  /**
   * False hides the header with display: none; it stays mounted.
   */
  show?: boolean;
  /**
   * The link also needs a selection or a resetLabelMobile to appear.
   */
  showReset?: boolean;
  onToggleAll: () => void;
  onToggleAllVisible: () => void;
  /** Also selects rows that aren't shown yet. */
  onSelectEverything?: () => void;
}

const header = recipe({
  base: { display: 'flex', alignItems: 'center', gap: '200', paddingBlock: '200', paddingInline: '250' },
  variants: { noSidePadding: { true: { paddingInline: '0' } }, show: { false: { display: 'none' } } },
});

export function MobileBulkActionHeader({
  bulkActionsConfig,
  rowsConfig,
  noSidePadding = false,
  show = true,
  showReset = true,
  onResetBulkSelections,
  onToggleAll,
  onToggleAllVisible,
  onSelectEverything,
}: HeaderProps) {
  const {
    selectAllMode = 'visible',
    totalCount,
    hideSelectAll,
    selectDisplayedLabelMobile,
    resetLabelMobile,
  } = bulkActionsConfig;
  // An "all" selection counts as the total minus its exclusions, so without a totalCount it comes
  // to 0 and the header shows no selection.
  const hasSelection = getSelectedCount(rowsConfig, totalCount) > 0;
  const isForAll = selectAllMode === 'all';
  // allDisplayedSelected can also be true for a list without rows, because every() holds for an
  // empty array; hasSelection keeps the box unticked there.
  const isChecked = hasSelection && (isForAll ? rowsConfig.allSelected : rowsConfig.allDisplayedSelected);

  // With 20 displayed rows ticked out of 50 in "visible" mode, the box is checked but
  // indeterminate, and the link offers all 50, since 20 < 50. Once everything is selected the
  // count is 50, so the link goes away and the box is no longer indeterminate.
  return (
    <div className={header({ noSidePadding, show })}>
      <Checkbox
        name="allDisplayedSelected"
        label={__('Select all')}
        isLabelHidden
        isChecked={isChecked}
        isIndeterminate={isChecked && !isEverythingSelected(rowsConfig)}
        onChange={() => (isForAll ? onToggleAll() : onToggleAllVisible())}
      />
      {hasSelection ? (
        <SelectedCount font="body-s-regular" bulkActionsConfig={bulkActionsConfig} rowsConfig={rowsConfig} />
      ) : (
        <Text font="body-s-regular">{selectDisplayedLabelMobile ?? __('Select all')}</Text>
      )}
      {onSelectEverything &&
        !hideSelectAll &&
        isChecked &&
        !isForAll &&
        getSelectedCount(rowsConfig, totalCount) < (totalCount ?? 0) && (
          <Link
            font="body-s-regular"
            qaType="select-all-items"
            text={__('Select all %{count}', { count: formatNumber(totalCount ?? 0) })}
            onAction={onSelectEverything}
          />
        )}
      {showReset && (hasSelection || resetLabelMobile) && (
        <Link
          font="body-s-regular"
          qaType="reset-bulk-selections"
          css={{ marginInlineStart: 'auto' }}
          text={resetLabelMobile ?? __('Clear selection')}
          onAction={() => onResetBulkSelections()}
        />
      )}
    </div>
  );
}

/**
 * A fixed bar takes no space in the layout, so whoever renders it must leave room below the rows.
 */
const footer = recipe({
  base: { position: 'fixed', zIndex: 10, insetInline: '0', bottom: '0' },
  variants: { withMobileFooter: { true: { bottom: '[calc(64px + var(--env-safe-area-inset-bottom))]' } } },
});

interface FooterProps extends PartProps {
  className?: string;
  /** Placed above the application's bottom bar. */
  withMobileFooter?: boolean;
}

export const MobileBulkActionFooter = ({
  className,
  withMobileFooter,
  onResetBulkSelections,
  ...rest
}: FooterProps) => (
  <ModalFullScreen.ModalFullScreenMobileFooter
    sticky={false}
    className={cx(footer({ withMobileFooter }), className)}
    buttons={
      <BulkActions {...rest} buttonLook={{ size: 'l', isFull: true }} onDone={onResetBulkSelections} />
    }
  />
);
