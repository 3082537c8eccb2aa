import type { MouseEvent, ReactNode } from 'react';
import { css } from '#src/design-system/foundations/css.ts';
import { Flex } from '#src/design-system/layout/Flex.tsx';
import { isPlainClick } from '#src/design-system/links/useLink.ts';
import { ListItem } from '#src/design-system/list/ListItem.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import { __ } from '#src/settings/texts.ts';
import type { MenuAction } from '#src/shared-ui/actions-menu/ActionListDropdown.tsx';
import { ActionsMenu } from '#src/shared-ui/actions-menu/ActionsMenu.tsx';

const list = css({
  border: '1px solid var(--color-border-neutral-faded)',
  borderRadius: 'l',
  overflow: 'clip',
  background: 'background.base',
  '& > li + li': { borderBlockStart: '1px solid var(--color-border-neutral-faded)' },
  // The card cuts off what lies outside a row.
  '& > li > :focus-visible': { outlineOffset: '-2px', boxShadow: 'none' },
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

interface ItemProps {
  title: string;
  description?: ReactNode;
  prefix?: ReactNode;
  /** Shown at the end of the row: a price, a rate or a tag. */
  value?: ReactNode;
  /** Also called when the row is pressed. */
  onEdit?: () => unknown;
  /** For a record with a page of its own: the page's address. */
  linkTo?: string;
  /** Called when the row is pressed. With `linkTo`, it takes the person there. */
  onOpen?: () => unknown;
  onDelete?: () => unknown;
  /** Shown in the menu between those two. */
  actions?: readonly MenuAction[];
}

SettingsList.Item = function Item({
  title,
  description,
  prefix,
  value,
  onEdit,
  linkTo,
  onOpen = linkTo ? undefined : onEdit,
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
      {menu.length > 0 && <ActionsMenu label={title} actions={menu} />}
    </Flex>
  );
  function open(event: MouseEvent) {
    if (linkTo && !isPlainClick(event)) return;
    event.preventDefault();
    void onOpen?.();
  }
  return (
    <ListItem as="li" css={ROW} linkTo={linkTo} onAction={onOpen && open}>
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
