import type { ReactNode } from 'react';
import { DotsThreeIcon } from '#src/design-icons/DotsThreeIcon.tsx';
import { Button } from '#src/design-system/actions/Button.tsx';
import { Dropdown } from '#src/design-system/dropdown/Dropdown.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { Flex } from '#src/design-system/layout/Flex.tsx';
import { ListItem } from '#src/design-system/list/ListItem.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import { __ } from './texts.ts';

const list = css({
  border: '1px solid var(--color-border-neutral-faded)',
  borderRadius: 'l',
  overflow: 'clip',
  background: 'background.base',
  '& > li + li': { borderBlockStart: '1px solid var(--color-border-neutral-faded)' },
});
const ROW = {
  minHeight: '800',
  margin: '0',
  paddingBlock: '150',
  paddingInline: '200',
  borderRadius: 'none',
} as const;

/** The records of a page, as rows in one card. */
export function SettingsList({ label, children }: { label: string; children: ReactNode }) {
  return (
    <ul className={list} aria-label={label}>
      {children}
    </ul>
  );
}

export interface RowAction {
  label: string;
  onAction: () => unknown;
  isDestructive?: boolean;
}

interface ItemProps {
  title: string;
  description?: ReactNode;
  prefix?: ReactNode;
  /** At the end: a price, a rate, a tag. */
  value?: ReactNode;
  /** Also what a press on the row does. */
  onEdit?: () => unknown;
  /** For a record with a page of its own: a press on the row leads there. */
  onOpen?: () => unknown;
  onDelete?: () => unknown;
  /** Stand in the menu between those two. */
  actions?: readonly RowAction[];
}

SettingsList.Item = function Item({
  title,
  description,
  prefix,
  value,
  onEdit,
  onOpen = onEdit,
  onDelete,
  actions = [],
}: ItemProps) {
  const menu = [
    ...(onEdit ? [{ label: __('Edit'), onAction: onEdit }] : []),
    ...actions,
    ...(onDelete ? [{ label: __('Delete'), onAction: onDelete, isDestructive: true }] : []),
  ];
  const end = (
    <Flex alignItems="center" gap="150">
      {value && (
        <Text
          as="span"
          font="body-s-medium"
          css={{ fontVariantNumeric: 'tabular-nums', whiteSpace: 'nowrap' }}
        >
          {value}
        </Text>
      )}
      {menu.length > 0 && <RowMenu name={title} actions={menu} />}
    </Flex>
  );
  return (
    <ListItem as="li" css={ROW} onAction={onOpen && (() => void onOpen())}>
      {prefix && <ListItem.Prefix leftSection={prefix} />}
      <ListItem.Content>
        <ListItem.Content.Label as="p" label={title} />
        {description && (
          <ListItem.Content.Description as="p" font="body-xs-regular" description={description} />
        )}
      </ListItem.Content>
      <ListItem.Suffix rightSection={end} />
    </ListItem>
  );
};

export const RowMenu = ({ name, actions }: { name: string; actions: readonly RowAction[] }) => (
  <Dropdown
    popoverHeader={name}
    onAction={(key) => void actions.find(({ label }) => label === key)?.onAction()}
    triggerComponent={(ref, props) => (
      <Button ref={ref} {...props} variant="tertiary" icon={DotsThreeIcon} isLabelHidden>
        {__('Actions for %{name}', { name })}
      </Button>
    )}
  >
    {actions.map(({ label, isDestructive }) => (
      <Dropdown.Item key={label} textValue={label} color={isDestructive ? 'danger' : undefined}>
        {label}
      </Dropdown.Item>
    ))}
  </Dropdown>
);
