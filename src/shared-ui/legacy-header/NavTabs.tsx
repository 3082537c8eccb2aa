/*
 * Turns a list of tab descriptions into the design system's tab rail. The rail never renders the
 * children: it reads their props and builds its own tabs from them, so wrapping an item in another
 * component hides its props. The selection is controlled, and a change is passed to the chosen
 * tab's `onAction`, after which the caller has to mark that tab as active.
 */
import { Children, isValidElement, type ReactNode } from 'react';
import { cx } from '#src/design-system/foundations/css.ts';
import { TabRail } from '#src/design-system/tab-rail/TabRail.tsx';
import { TabStructure } from '#src/design-system/tab-rail/TabStructure.tsx';
import { classOf } from '#src/shared-ui/legacy-layout/classTable.ts';
import { LegacyClickableBox } from '#src/shared-ui/legacy-layout/LegacyBox.tsx';

interface NavTabItemProps {
  name: string;
  active?: boolean;
  buttonClassName?: string;
  onAction?: () => unknown;
  isDisabled?: boolean;
}

const current = classOf({ color: 'foreground.neutral', fontWeight: 600 });

/** Inside `NavTabs` it only describes a tab, which the rail renders. In any other list it renders itself. */
export const NavTabItem = ({ name, active, buttonClassName, ...rest }: NavTabItemProps) => (
  <TabStructure.Item qaType="navtabs-item">
    <LegacyClickableBox
      as="button"
      {...rest}
      aria-current={active || undefined}
      className={cx(active && current, buttonClassName)}
    >
      {name}
    </LegacyClickableBox>
  </TabStructure.Item>
);

export function NavTabs({
  children,
  ...rest
}: {
  'aria-label'?: string;
  className?: string;
  qaType?: string;
  children: ReactNode;
}) {
  // Children that aren't elements, such as text or null, are left out.
  const tabs = Children.toArray(children).flatMap((child) =>
    isValidElement<NavTabItemProps>(child) ? [child.props] : [],
  );
  // The first active tab wins, and without one the first tab is selected. With no tabs at all this
  // is undefined, hence the `?.` below.
  const active = tabs.find((tab) => tab.active) ?? tabs[0];
  return (
    <TabRail
      renderPanel="none"
      selectedKey={active?.name}
      onSelectionChange={(name) => void tabs.find((tab) => tab.name === name)?.onAction?.()}
      {...rest}
    >
      {tabs.map(({ name, buttonClassName, isDisabled }) => (
        <TabRail.Tab key={name} qaType="navtabs-item" textValue={name} isDisabled={isDisabled}>
          <span className={buttonClassName}>{name}</span>
        </TabRail.Tab>
      ))}
    </TabRail>
  );
}
NavTabs.Item = NavTabItem;
