import type { ReactNode } from 'react';
import { __ } from '#src/accounts/access/texts.ts';
import { DotsThreeIcon } from '#src/design-icons/DotsThreeIcon.tsx';
import { Button } from '#src/design-system/actions/Button.tsx';
import { Dropdown } from '#src/design-system/dropdown/Dropdown.tsx';
import { DropdownItems } from '#src/design-system/dropdown/DropdownItems.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import type { DesignIconComponent } from '#src/design-system/icon/Icon.tsx';
import { Text } from '#src/design-system/text/Text.tsx';

const list = css({ '& > li + li': { borderBlockStart: '1px solid var(--color-border-neutral-faded)' } });
const row = css({ display: 'flex', flexWrap: 'wrap', alignItems: 'center', gap: '200', paddingBlock: '200' });
const words = css({ flex: '1 1 120px', minWidth: '0' });

export const AccountRows = ({ children }: { children: ReactNode }) => <ul className={list}>{children}</ul>;

interface AccountRowProps {
  picture: ReactNode;
  title: string;
  lines?: readonly string[];
  qaType?: string;
  /** What can be done with it. */
  children?: ReactNode;
}

export const AccountRow = ({ picture, title, lines = [], qaType, children }: AccountRowProps) => (
  <li className={row} data-qa={qaType}>
    {picture}
    <div className={words}>
      <Text font="body-s-semibold" overflow="break">
        {title}
      </Text>
      {lines.map((line) => (
        <Text key={line} font="body-xs-regular" color="neutralFaded">
          {line}
        </Text>
      ))}
    </div>
    {children}
  </li>
);

export interface RowAction {
  key: string;
  label: string;
  icon: DesignIconComponent;
  isDestructive?: boolean;
}

interface AccountRowMenuProps<Action extends RowAction> {
  name: string;
  actions: readonly Action[];
  onAction: (key: Action['key']) => unknown;
}

export const AccountRowMenu = <Action extends RowAction>({
  name,
  actions,
  onAction,
}: AccountRowMenuProps<Action>) => (
  <Dropdown
    popoverHeader={name}
    placement="bottom end"
    onAction={(key) => onAction(String(key))}
    triggerComponent={(ref, props) => (
      <Button ref={ref} {...props} variant="tertiary" icon={DotsThreeIcon} isLabelHidden>
        {__('Actions for %{name}', { name })}
      </Button>
    )}
  >
    {actions.map(({ key, label, icon, isDestructive }) => (
      <Dropdown.Item key={key} textValue={label} color={isDestructive ? 'danger' : undefined}>
        <DropdownItems.Inline title={label} prefixIcon={icon} />
      </Dropdown.Item>
    ))}
  </Dropdown>
);
