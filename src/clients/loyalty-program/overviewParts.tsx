// Shared parts of the loyalty program's three tabs.
import type { ReactNode } from 'react';
import { permittedAction } from '#src/accounts/access/permittedAction.ts';
import { usePermissions } from '#src/accounts/access/PermissionsContext.tsx';
import { LOYALTY_PATHS } from '#src/clients/paths.ts';
import { getRewardTypeIcon } from '#src/clients/rewards/rewardWords.ts';
import { editingOf } from '#src/clients/rewards/RewardWizard.tsx';
import { __ } from '#src/clients/texts.ts';
import { LOYALTY_STATUS } from '#src/clients/wire.ts';
import { withOutcome } from '#src/core/notices/reportAndToastError.ts';
import { ArrowRightIcon } from '#src/design-icons/ArrowRightIcon.tsx';
import { GearIcon } from '#src/design-icons/GearIcon.tsx';
import { PlusIcon } from '#src/design-icons/PlusIcon.tsx';
import { Button, type ButtonProps } from '#src/design-system/actions/Button.tsx';
import { Tag } from '#src/design-system/badges/Tag.tsx';
import { Callout } from '#src/design-system/callout/Callout.tsx';
import { Card } from '#src/design-system/card/Card.tsx';
import { Skeleton } from '#src/design-system/feedback/Skeleton.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { Flex } from '#src/design-system/layout/Flex.tsx';
import { ListItem } from '#src/design-system/list/ListItem.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import { IconThumbnail } from '#src/design-system/thumbnail/IconThumbnail.tsx';
import { ActionsMenu } from '#src/shared-ui/actions-menu/ActionsMenu.tsx';
import type { MenuAction } from '#src/shared-ui/actions-menu/ActionListDropdown.tsx';
import { confirm } from '#src/shared-ui/confirm/confirm.ts';
import { HeadButton } from '#src/shared-ui/page/PageFrame.tsx';
import { CardHead } from '#src/shared-ui/settings-blocks/CardHead.tsx';
import { OnboardingTooltipWrapper } from '#src/shared-ui/tours/OnboardingTooltipWrapper.tsx';

/**
 * The three grids differ only in their gap. minmax(0, 1fr) lets the column become narrower than
 * its content; with a plain 1fr, a long unbroken name could push the page wider than the screen.
 */
const column = css({ display: 'grid', gridTemplateColumns: 'minmax(0, 1fr)', gap: '500' });
const section = css({ display: 'grid', gridTemplateColumns: 'minmax(0, 1fr)', gap: '200' });
const rows = css({ display: 'grid', gridTemplateColumns: 'minmax(0, 1fr)', gap: '100' });

export const Layout = ({ qaType, children }: { qaType?: string; children: ReactNode }) => (
  <div className={column} data-qa={qaType}>
    {children}
  </div>
);
// This name appears in React's developer tools, where “Layout” alone would not tell which part of
// the app it belongs to.
Layout.displayName = 'Loyalty.Overview.Layout';

interface SectionProps {
  title: string;
  description: string;
  children: ReactNode;
}

/**
 * The title is used twice: as the visible heading and as the label that makes the section a named
 * region for screen readers.
 */
export const Section = ({ title, description, children }: SectionProps) => (
  <section className={section} aria-label={title}>
    <div>
      <Text as="h2" font="header-s-semibold">
        {title}
      </Text>
      <Text font="body-s-regular" color="neutralFaded">
        {description}
      </Text>
    </div>
    {children}
  </section>
);
Section.displayName = 'Loyalty.Overview.Section';

/**
 * The div keeps the button at its own width, because a direct child of the grid would be stretched
 * across the column. The props are spread last, so a caller can replace the defaults, such as the
 * size or the icon.
 */
export const AddButton = (props: ButtonProps) => (
  <div>
    <Button variant="secondary" size="m" shape="pill" icon={PlusIcon} iconPosition="left" {...props} />
  </div>
);
AddButton.displayName = 'Loyalty.Overview.AddButton';

/**
 * Renders a real list, so its children should be list items, as ConfigurationItem is.
 */
export const ConfigurationList = ({ label, children }: { label: string; children: ReactNode }) => (
  <ul className={rows} aria-label={label}>
    {children}
  </ul>
);

/**
 * DISABLED and PAUSED look the same but have different causes: the item's own switch, or that of
 * the program part it belongs to. `as const` keeps the variants as literal types, which a plain
 * string type would lose.
 */
const STATUS_TAGS = {
  DISABLED: { text: () => __('Inactive'), variant: 'disabled' },
  PAUSED: { text: () => __('Inactive'), variant: 'disabled' },
  ACTIVE: { text: () => __('Active'), variant: 'positive' },
} as const;

/** If a part of the program is switched off, its items count as off too. */
export function getConfigurationStatusTag({
  isDisabled,
  isProgramDisabled,
}: {
  isDisabled: boolean;
  isProgramDisabled: boolean;
}) {
  // The item's own state is checked first. An item that is off gives DISABLED whatever the program
  // does; one that is on gives PAUSED while the program part is off, and ACTIVE otherwise.
  if (isDisabled) return STATUS_TAGS.DISABLED;
  return isProgramDisabled ? STATUS_TAGS.PAUSED : STATUS_TAGS.ACTIVE;
}

interface ConfigurationItemProps {
  picture: ReactNode;
  title: string;
  description?: ReactNode;
  status?: ReturnType<typeof getConfigurationStatusTag>;
  actions: readonly MenuAction[];
  /**
   * Without it, the row can't be pressed and only the menu is left.
   */
  onAction?: () => unknown;
  qaType?: string;
}

/** Something that is set up. A press on the row opens it. */
export function ConfigurationItem({
  picture,
  title,
  description,
  status,
  actions,
  onAction,
  qaType,
}: ConfigurationItemProps) {
  // ListItem gets a handler only if there is an action; an unconditional wrapper would give it a
  // function even for rows that do nothing. An empty list of actions leaves out the menu, and the
  // menu takes the row's title as its label, so each one can be told apart.
  return (
    <ListItem as="li" variant="low" qaType={qaType} onAction={onAction && (() => void onAction())}>
      <ListItem.Prefix leftSection={picture} />
      <ListItem.Content>
        <ListItem.Content.Label as="p" label={title} />
        {description && <ListItem.Content.Description as="p" description={description} />}
      </ListItem.Content>
      <ListItem.Suffix
        leftSection={status && <Tag variant={status.variant}>{status.text()}</Tag>}
        rightSection={actions.length > 0 && <ActionsMenu label={title} actions={actions} />}
      />
    </ListItem>
  );
}
ConfigurationItem.displayName = 'Loyalty.Overview.ConfigurationItem';

/**
 * The type is a plain string, so rewards of kinds that the wizard doesn't know are accepted too.
 */
interface RewardConfigurationItemProps {
  reward: { type: string; name: string };
  /** The id in the address when it is edited. */
  editedId: string;
  description?: ReactNode;
  /**
   * Only passed on to editingOf, together with the type and the id.
   */
  purpose?: string;
  /** The second action, beside "Edit". */
  action: MenuAction;
}

export function RewardConfigurationItem({
  reward: { type, name },
  editedId,
  description,
  purpose,
  action,
}: RewardConfigurationItemProps) {
  const mayManage = useMayManage();
  // A reward of a kind that this version can't edit can still be removed.
  const open = editingOf(type, editedId, purpose);
  // If there is nothing to open, `edit` stays empty as well. The row then can't be pressed, and
  // its menu holds only `action`; otherwise “Edit” comes first and `action` second.
  const edit = open && permittedAction(mayManage, open);
  return (
    <ConfigurationItem
      picture={<IconThumbnail size="l" variant="green" icon={getRewardTypeIcon(type)} />}
      title={name}
      description={description}
      onAction={edit}
      actions={[...(edit ? [{ label: __('Edit'), onAction: edit }] : []), action]}
    />
  );
}

/**
 * The one permission that the program's controls ask for. It reads a context through a hook, so it
 * must be called at the top level of a component. Components above can use it although it is
 * defined here, because they run only after the module has loaded.
 */
export const useMayManage = () => usePermissions().manageLoyaltySettings;

interface OverviewCardProps {
  title: string;
  description: string;
  /**
   * Undefined counts as switched off.
   */
  status: string | undefined;
  /** The message after it has been switched on. */
  onMeans?: string;
  /** Explains what happens when it is switched off. */
  offMeans: string;
  /**
   * Gets true to switch on and false to switch off. The promise should settle only when the change
   * is done, because its outcome decides which message is shown.
   */
  onSwitch: (isOn: boolean) => Promise<unknown>;
  /**
   * Without it, the card has no “Settings” button.
   */
  onSettings?: () => void;
  /** The step of a tour that explains the switch. */
  tourStepId?: string;
  children?: ReactNode;
}

/**
 * Anything other than ACTIVATING and ACTIVE, including an undefined status, reads “Inactive”.
 */
function PartStatus({ status }: { status: string | undefined }) {
  if (status === LOYALTY_STATUS.ACTIVATING) return <Tag variant="info">{__('Enabling…')}</Tag>;
  return status === LOYALTY_STATUS.ACTIVE ? (
    <Tag variant="positive">{__('Active')}</Tag>
  ) : (
    <Tag variant="disabled">{__('Inactive')}</Tag>
  );
}

/** A part of the program, with its switch. */
export function OverviewCard({
  title,
  description,
  status,
  onMeans = __('%{part} enabled', { part: title }),
  offMeans,
  onSwitch,
  onSettings,
  tourStepId = '',
  children,
}: OverviewCardProps) {
  // The default for `onMeans` is built from `title`, which works only because `title` comes before
  // it in the destructured props.
  const mayManage = useMayManage();
  // ACTIVATING counts as on, so during that time the button offers “Disable” and not a second
  // “Enable”. The tag tells the two states apart.
  const isOn = status === LOYALTY_STATUS.ACTIVE || status === LOYALTY_STATUS.ACTIVATING;
  const failed = __('We couldn’t save the change. Please try again.');
  // Switching on asks no question and starts at once. withOutcome already has the text for a
  // failure, so the empty catch only stops the rejection from surfacing as an unhandled one.
  const switchOn = () => withOutcome(onSwitch(true), { done: onMeans, failed }).catch(() => {});
  // Switching off asks first, with `offMeans` as the explanation, and onSwitch(false) isn't called
  // until the question is confirmed.
  const switchOff = () =>
    void confirm({
      title: __('Disable “%{name}”?', { name: title }),
      content: offMeans,
      ctaLabel: __('Disable'),
      // Returns the promise to the dialog instead of dropping it, so the dialog can follow the
      // request.
      onConfirm: () =>
        withOutcome(onSwitch(false), { done: __('%{part} disabled', { part: title }), failed }),
    }).catch(() => {});
  // `isOn` decides the button's look, its text, its handler and whether the tour step is passed
  // on, so these always agree. Both the switch and the settings button need the permission to
  // manage the program.
  return (
    <Card>
      <Flex direction="vertical" gap="200" padding="250">
        <CardHead
          title={
            <Flex as="span" alignItems="center" gap="100">
              {title}
              <PartStatus status={status} />
            </Flex>
          }
          description={description}
          action={
            onSettings && (
              <HeadButton
                variant="secondary"
                icon={GearIcon}
                onAction={permittedAction(mayManage, onSettings)}
              >
                {__('Settings')}
              </HeadButton>
            )
          }
        />
        {children}
        <Flex>
          <OnboardingTooltipWrapper stepId={isOn ? '' : tourStepId}>
            <Button
              variant={isOn ? 'secondary' : 'primary'}
              onAction={permittedAction(mayManage, isOn ? switchOff : switchOn)}
            >
              {isOn ? __('Disable') : __('Enable')}
            </Button>
          </OnboardingTooltipWrapper>
        </Flex>
      </Flex>
    </Card>
  );
}
OverviewCard.displayName = 'Loyalty.Overview.OverviewCard';

/**
 * This callout only leads to the settings page; the choice of sale items isn't made on the tab.
 */
export const LoyaltySaleItemsCallout = () => (
  <Callout
    variant="neutral"
    hasIcon={false}
    description={__('Choose which sale items count towards points and tier progress')}
  >
    <Button
      variant="tertiary"
      isCompact
      icon={ArrowRightIcon}
      iconPosition="right"
      linkTo={LOYALTY_PATHS.SETTINGS}
    >
      {__('Go to settings')}
    </Button>
  </Callout>
);

/**
 * Stands for a section's title and description; min(360px, 100%) keeps the second bar inside
 * narrow screens. OverviewSkeleton draws it once for each entry of rowCounts: the default [4, 1]
 * gives two sections with four rows and one row, and [3] gives a single section with three.
 */
const HeaderSkeleton = () => (
  <div>
    <Skeleton width={180} height={24} />
    <Skeleton width="min(360px, 100%)" />
  </div>
);

/** The shape of a tab while it loads. */
export const OverviewSkeleton = ({ top = 175, rowCounts = [4, 1] }) => (
  <div className={column} aria-busy data-qa="loyalty-overview-skeleton">
    <Skeleton height={top} css={{ borderRadius: 'l' }} />
    {rowCounts.map((count, index) => (
      <div key={index} className={section}>
        <HeaderSkeleton />
        {Array.from({ length: count }, (_, row) => (
          <Skeleton key={row} height={88} css={{ borderRadius: 'l' }} />
        ))}
      </div>
    ))}
    <Skeleton width={138} height={36} css={{ borderRadius: 'rounded' }} />
  </div>
);
OverviewSkeleton.displayName = 'Loyalty.Overview.Skeleton';
