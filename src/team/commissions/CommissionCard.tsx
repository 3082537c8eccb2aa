/*
 * Shows one commission as a card with its terms, status tag and a menu of actions. The status,
 * which the caller works out, decides the tag and the actions: an active commission can be ended,
 * while the others can only be deleted, and an ended one can no longer be changed. Viewing,
 * changing and duplicating open the wizard through its address; ending and deleting ask for
 * confirmation first.
 */
import { useBusinessFormats } from '#src/core/dates/useBusinessFormats.ts';
import { withOutcome } from '#src/core/notices/reportAndToastError.ts';
import { ChevronDownIcon } from '#src/design-icons/ChevronDownIcon.tsx';
import { ChevronUpIcon } from '#src/design-icons/ChevronUpIcon.tsx';
import { DotsThreeIcon } from '#src/design-icons/DotsThreeIcon.tsx';
import { Button, type ButtonProps } from '#src/design-system/actions/Button.tsx';
import { Tag } from '#src/design-system/badges/Tag.tsx';
import { Surface } from '#src/design-system/card/Surface.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { useIsAboveBreakpoint } from '#src/design-system/hooks/useIsAboveBreakpoint.ts';
import { Text } from '#src/design-system/text/Text.tsx';
import { confirmDeletion } from '#src/settings/shared/confirmDeletion.ts';
import { ActionListDropdown, type MenuActions } from '#src/shared-ui/actions-menu/ActionListDropdown.tsx';
import { confirm } from '#src/shared-ui/confirm/confirm.ts';
import { __, n__ } from '#src/team/texts.ts';
import type { CommissionCampaign } from './campaignStatus.ts';
import { CAMPAIGN_WIZARD_MODES } from './campaignWizardConfig.ts';
import { openCampaignWizard } from './CampaignWizardRoute.tsx';
import { describeCancellationPassOn, readCancellationPercentages } from './cancellationFees.ts';
import { deactivateCampaign, deleteCampaign } from './commissionCampaigns.ts';
import { describeTerms, describeTiers } from './commissionTerms.ts';

/**
 * "sameDayActive" looks the same as "active" on the card, but a commission that started today is
 * deleted instead of ended.
 */
type CardStatus = 'active' | 'sameDayActive' | 'scheduled' | 'deactivated';

/**
 * A function, so that the texts are translated when the dialog opens and not when the module
 * loads.
 */
const DELETE_COMMISSION_CONFIRMATIONS = () => ({
  scheduled: {
    title: __('Delete scheduled change?'),
    content: __('This will permanently delete the upcoming commission changes. You can’t undo this action.'),
  },
  deactivated: { title: __('Delete this commission?'), content: '' },
  sameDayActive: {
    title: __('Delete this commission?'),
    content: __(
      'This commission started today and can’t be deactivated yet. It will be permanently deleted instead. You can’t undo this action.',
    ),
  },
});

/**
 * allSettled never rejects, so a rejected confirmation doesn't become an unhandled error in the
 * menu, which doesn't need the result.
 */
const confirmDeactivation = (id: string) =>
  Promise.allSettled([
    confirm({
      title: __('End this commission?'),
      content: __(
        'New sales will no longer earn this commission. Commission that’s already been earned won’t change.',
      ),
      ctaLabel: __('End commission'),
      variant: 'destructive',
      // The request starts only once the person confirms, and withOutcome gets the messages for
      // both results.
      onConfirm: () =>
        withOutcome(deactivateCampaign(id), {
          done: __('Commission ended'),
          failed: __('The commission couldn’t be ended. Please try again.'),
        }),
    }),
  ]);

/**
 * The type leaves out "active", so the compiler stops a running commission from being deleted
 * here. Each remaining status has its own texts above.
 */
const confirmCommissionDeletion = (id: string, status: Exclude<CardStatus, 'active'>) =>
  confirmDeletion({
    ...DELETE_COMMISSION_CONFIRMATIONS()[status],
    onDelete: () => deleteCampaign(id),
    done: __('Commission deleted'),
    failed: __('The commission couldn’t be deleted. Please try again.'),
  });

const card = css({ padding: '300' });
/**
 * The text column takes the free space. Without the zero minimum width it couldn't become narrower
 * than its content, and a long title would push the actions out of the card.
 */
const head = css({
  display: 'flex',
  alignItems: 'flex-start',
  gap: '200',
  '& > :first-child': { flex: '1', minWidth: '0' },
});
const titleLine = css({ display: 'flex', flexWrap: 'wrap', alignItems: 'center', gap: '100' });

/**
 * From the laptop breakpoint up, the button shows its label and an arrow for the open state; below
 * that, only three dots. The aria-label includes the title, so that a screen reader can tell the
 * buttons of several cards apart.
 */
function CardActions({ title, actions }: { title: string; actions: MenuActions }) {
  const isWide = useIsAboveBreakpoint('laptop');
  const lookOf = (isOpen: boolean): ButtonProps =>
    isWide
      ? { variant: 'secondary', icon: isOpen ? ChevronUpIcon : ChevronDownIcon, iconPosition: 'right' }
      : { variant: 'tertiary', icon: DotsThreeIcon, isLabelHidden: true };
  return (
    <ActionListDropdown
      actions={actions}
      popoverHeader={title}
      triggerComponent={(ref, props, isOpen) => (
        <Button
          ref={ref}
          {...props}
          {...lookOf(isOpen)}
          size="m"
          aria-label={__('Actions for %{name}', { name: title })}
        >
          {__('Actions')}
        </Button>
      )}
    />
  );
}

/**
 * The texts are functions for the same reason as above: they are translated on rendering. "as
 * const" keeps the variants as exact values, which the tag's type can check.
 */
const TAGS = {
  active: { variant: 'positive', text: () => __('Active') },
  sameDayActive: { variant: 'positive', text: () => __('Active') },
  scheduled: { variant: 'info', text: () => __('Scheduled') },
  deactivated: { variant: 'disabled', text: () => __('Ended') },
} as const;

/** One commission: what it pays, when it applies, and its actions. */
export function CommissionCard({ campaign, status }: { campaign: CommissionCampaign; status: CardStatus }) {
  const { money, day } = useBusinessFormats();
  const { id, validFrom, validTo, tieredCommission, salesPeriod, items } = campaign;
  // A commission limited to certain weekdays or locations is a bonus. One filter is enough: two
  // weekdays and no location give 2, which is more than 0.
  const isBonus = campaign.weekdayFilter.length + campaign.locationFilter.length > 0;
  const title = describeTerms(campaign, money);
  // Cancellation entries are stored among the items but aren't custom rates, so they don't count:
  // three items with one of them in that group give 2. The last line describes them instead.
  const own = items.filter(({ group }) => group !== 'CANCELLATION').length;
  // Each entry is either a text or a falsy value, which is skipped on rendering. The text is also
  // the React key, so the lines of one card must differ.
  const lines = [
    validTo
      ? __('From %{start} to %{end}', { start: day(validFrom), end: day(validTo) })
      : __('From %{start}', { start: day(validFrom) }),
    tieredCommission && describeTiers(tieredCommission, salesPeriod),
    isBonus && campaign.name,
    own > 0 && n__('%{count} item with a custom rate', '%{count} items with custom rates', own),
    // Only the main commission passes on fees.
    !isBonus && describeCancellationPassOn(readCancellationPercentages(items)),
  ];
  // Returns a handler instead of opening the wizard at once. The id goes along in each mode,
  // because a duplicate also needs its original.
  const open = (mode: Parameters<typeof openCampaignWizard>[0]) => () => openCampaignWizard(mode, id);
  return (
    <Surface className={card} qaType="commission-card">
      <div className={head}>
        <div>
          <div className={titleLine}>
            <Text as="h3" font="body-m-semibold">
              {title}
            </Text>
            <Tag variant={TAGS[status].variant}>{TAGS[status].text()}</Tag>
          </div>
          {lines.map(
            (line) =>
              line && (
                <Text key={line} font="body-s-regular" color="neutralFaded">
                  {line}
                </Text>
              ),
          )}
        </div>
        <CardActions
          title={title}
          actions={[
            { label: __('View'), onAction: open(CAMPAIGN_WIZARD_MODES.VIEW) },
            status !== 'deactivated' && { label: __('Change'), onAction: open(CAMPAIGN_WIZARD_MODES.EDIT) },
            { label: __('Duplicate'), onAction: open(CAMPAIGN_WIZARD_MODES.DUPLICATE) },
            status === 'active'
              ? { label: __('End commission'), isDestructive: true, onAction: () => confirmDeactivation(id) }
              : {
                  label: __('Delete'),
                  isDestructive: true,
                  // The check for "active" above narrows the status to the ones that can be
                  // deleted.
                  onAction: () => confirmCommissionDeletion(id, status),
                },
          ]}
        />
      </div>
    </Surface>
  );
}
