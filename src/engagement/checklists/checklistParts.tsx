/*
 * Supplies the building blocks of the onboarding drawers: a titled section, a list of tasks with
 * their state, a card for trying something, and a row with an external link. They hold no state
 * and fetch nothing; callers pass in finished texts, nodes and links. Navigation from a card
 * happens in its press handler.
 */
import type { ReactNode } from 'react';
import { AccountRow, AccountRows } from '#src/accounts/user-account/AccountRows.tsx';
import { navigateTo } from '#src/core/routing/navigation.ts';
import { CheckCircleFilledIcon } from '#src/design-icons/CheckCircleFilledIcon.tsx';
import { Button } from '#src/design-system/actions/Button.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import type { DesignIconComponent } from '#src/design-system/icon/Icon.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import { __, p__ } from '#src/engagement/texts.ts';
import { RowLink } from '#src/shared-ui/navigation/RowLink.tsx';

const section = css({ display: 'grid', gap: '100' });
const card = css({
  display: 'flex',
  flexWrap: 'wrap',
  alignItems: 'center',
  gap: '200',
  padding: '200',
  border: '1px solid var(--color-border-neutral-faded)',
  borderRadius: 'l',
});
/**
 * A dashed ring that stands where a finished task has its filled check icon.
 */
const openMark = css({
  width: '[20px]',
  height: '[20px]',
  margin: '[2px]',
  borderRadius: '[50%]',
  border: '[2px dashed var(--color-border-neutral)]',
});

interface ChecklistSectionProps {
  title?: string;
  description?: string;
  children: ReactNode;
}

/**
 * The description is rendered inside the title's block, so a section without a title doesn't show
 * its description either.
 */
export const ChecklistSection = ({ title, description, children }: ChecklistSectionProps) => (
  <section className={section}>
    {title && (
      <div>
        <Text as="h2" font="header-xs-semibold">
          {title}
        </Text>
        {description && <Text color="neutralFaded">{description}</Text>}
      </div>
    )}
    {children}
  </section>
);

interface ChecklistItem {
  label: string;
  isCompleted: boolean;
  /** The button or link that leads to the task. */
  action?: ReactNode;
}

/**
 * Rows are keyed by their label, so two tasks in one list must not share a text. A completed task
 * drops its action even if the caller passed one, which lets callers build the action without
 * looking at the state.
 */
export const ChecklistItemsList = ({ items }: { items: readonly ChecklistItem[] }) => (
  <AccountRows>
    {items.map(({ label, isCompleted, action }) => (
      <AccountRow
        key={label}
        picture={
          isCompleted ? <CheckCircleFilledIcon size="l" color="positive" /> : <span className={openMark} />
        }
        title={label}
        lines={[isCompleted ? p__('step', 'Done') : __('To do')]}
      >
        {!isCompleted && action}
      </AccountRow>
    ))}
  </AccountRows>
);

interface ChecklistTryCardProps {
  id: string;
  icon: DesignIconComponent;
  label: string;
  /** Calculated when the link is pressed. */
  linkTo: () => string;
}

/**
 * The link is worked out inside the handler and not during rendering, because it may contain the
 * current time. The visible text is the same on every card, so the accessible name adds the label
 * to tell the buttons apart.
 */
export const ChecklistTryCard = ({ id, icon: ItsIcon, label, linkTo }: ChecklistTryCardProps) => (
  <div id={id} className={card}>
    <ItsIcon size="xl" color="accent" />
    <Text css={{ flex: '1 1 160px', minWidth: '0' }}>{label}</Text>
    <Button
      variant="secondary"
      shape="pill"
      aria-label={__('Try now: %{name}', { name: label })}
      onAction={() => navigateTo(linkTo())}
    >
      {__('Try now')}
    </Button>
  </div>
);

interface ChecklistLinkRowProps {
  icon: DesignIconComponent;
  label: string;
  link: string;
}

/**
 * The row is marked as external here, so it suits links that leave the application.
 */
export const ChecklistLinkRow = ({ icon, label, link }: ChecklistLinkRowProps) => (
  <RowLink icon={icon} label={label} linkTo={link} isExternal />
);
