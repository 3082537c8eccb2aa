/*
 * Draws the dropdown of the person's avatar, with support and signing out. A choice arrives in
 * `onAction` as the key of the item and is looked up in `ACTIONS`. The component is the default
 * export because the dynamic import that loads it expects one.
 */
import { useSelector } from 'react-redux';
import { signOut } from '#src/accounts/session/session.ts';
import { userAccountSelectors } from '#src/core/entities/userAccountSelectors.ts';
import { supportDrawerUrl } from '#src/core/paths/engagementPaths.ts';
import { navigateTo } from '#src/core/routing/navigation.ts';
import { LifebuoyIcon } from '#src/design-icons/LifebuoyIcon.tsx';
import { SignOutIcon } from '#src/design-icons/SignOutIcon.tsx';
import { Dropdown } from '#src/design-system/dropdown/Dropdown.tsx';
import { DropdownItems } from '#src/design-system/dropdown/DropdownItems.tsx';
import { HeaderAvatar } from './HeaderAvatar.tsx';
import { useOpenAtOnce } from './MenuOnDemand.tsx';
import { __ } from './texts.ts';

/**
 * The keys must equal those of the `Dropdown.Item`s below. As the type accepts any string, a
 * misspelt key isn't reported: the lookup gives undefined and the choice does nothing.
 */
const ACTIONS: Record<string, () => void> = {
  // The address is built when the item is chosen, not when the menu is drawn.
  support: () => navigateTo(supportDrawerUrl()),
  signOut,
};

/** What concerns the person rather than the business. */
export default function UserMenu() {
  const account = useSelector(userAccountSelectors.getUserAccountProfile);
  return (
    <Dropdown
      wrapperRef={useOpenAtOnce()}
      placement="bottom end"
      minWidth={240}
      triggerComponent={(ref, props) => <HeaderAvatar ref={ref} {...props} />}
      onAction={(key) => ACTIONS[key]?.()}
    >
      <Dropdown.List title={account?.email}>
        <Dropdown.Item key="support" textValue={__('Help and support')}>
          <DropdownItems.Inline title={__('Help and support')} prefixIcon={LifebuoyIcon} />
        </Dropdown.Item>
        <Dropdown.Item key="signOut" textValue={__('Sign out')}>
          <DropdownItems.Inline title={__('Sign out')} prefixIcon={SignOutIcon} />
        </Dropdown.Item>
      </Dropdown.List>
    </Dropdown>
  );
}
