import type { ReactNode } from 'react';
import { __ } from '#src/accounts/texts.ts';
import { css } from '#src/design-system/foundations/css.ts';
import { LinkButton } from '#src/design-system/links/LinkButton.tsx';
import { Text } from '#src/design-system/text/Text.tsx';

const card = css({
  display: 'flex',
  alignItems: 'center',
  justifyContent: 'space-between',
  gap: '200',
  paddingBlock: '150',
  paddingInline: '200',
  border: '1px solid var(--color-border-neutral-faded)',
  borderRadius: 'l',
  overflowWrap: 'anywhere',
});

interface SummaryCardProps {
  title: string;
  /** The button's accessible name, for people who don't see what is beside it. */
  editLabel: string;
  onEdit: () => void;
  children: ReactNode;
}

/** A summary of values that are already known, instead of their fields. */
export const SummaryCard = ({ title, editLabel, onEdit, children }: SummaryCardProps) => (
  <div className={card}>
    <div>
      <Text font="body-s-semibold">{title}</Text>
      <Text font="body-xs-regular" color="neutralFaded">
        {children}
      </Text>
    </div>
    <LinkButton aria-label={editLabel} css={{ flex: 'none' }} onAction={onEdit}>
      {__('Edit')}
    </LinkButton>
  </div>
);
