/*
 * Renders the dropdown behind the avatar in the header: personal pages, workspaces, general
 * entries and, if the settings allow it, developer switches. The entries come from
 * useUserMenuEntries and the switches from the developer hooks. Entries with an address navigate
 * through their link, while the others run through one map from item key to action. The avatar
 * shows as pending and the menu counts as not ready until the entries are complete.
 */
import { useSelector } from 'react-redux';
import { userAccountSelectors } from '#src/core/entities/userAccountSelectors.ts';
import { settings } from '#src/core/startup/settings.ts';
import { ActivityIcon } from '#src/design-icons/ActivityIcon.tsx';
import { CheckIcon } from '#src/design-icons/CheckIcon.tsx';
import { getFullName } from '#src/design-system/avatar/personName.ts';
import { Tag } from '#src/design-system/badges/Tag.tsx';
import { Dropdown } from '#src/design-system/dropdown/Dropdown.tsx';
import { DropdownItems } from '#src/design-system/dropdown/DropdownItems.tsx';
import { HeaderAvatar } from '#src/shell/frame/HeaderAvatar.tsx';
import { useOpenAtOnce } from '#src/shell/frame/MenuOnDemand.tsx';
import { __ } from '#src/shell/texts.ts';
import {
  DirectionToggle,
  ThemeToggle,
  useAmplitudeToggle,
  useDirectionToggle,
  useThemeToggle,
} from './developerEntries.tsx';
import { UserMenuExtras } from './UserMenuExtras.tsx';
import { type UserMenuEntry, useUserMenuEntries } from './useUserMenuEntries.ts';

/**
 * The qaType is also the React key, and the dropdown reports that key when an item is chosen, so
 * it must be unique across all sections. The check mark is purely visual, which is why the current
 * workspace gets a spoken label too; for other entries undefined leaves the naming to the text.
 */
const toItem = ({ qaType, label, Icon, linkTo, isCurrent }: UserMenuEntry) => (
  <Dropdown.Item
    key={qaType}
    qaType={qaType}
    textValue={label}
    aria-label={isCurrent ? __('%{workspace}, current workspace', { workspace: label }) : undefined}
    linkTo={linkTo}
  >
    <DropdownItems.Inline
      title={label}
      prefixIcon={Icon}
      suffix={isCurrent && <CheckIcon color="accent" />}
    />
  </Dropdown.Item>
);

/** The menu for the person's own matters, not those of the business. */
export default function UserMenu() {
  // May be undefined before the account has loaded, hence the optional chaining in the title
  // below.
  const account = useSelector(userAccountSelectors.getUserAccountProfile);
  const { personal, workspaces, general, isFetching } = useUserMenuEntries();
  // The three hooks run on every render, even without the developer menu, because hooks can't be
  // called conditionally.
  const direction = useDirectionToggle();
  const theme = useThemeToggle();
  const tracking = useAmplitudeToggle();
  // Looks up what to run for a chosen key. Choosing "theme" runs theme.onAction, and
  // "user-dropdown-navigation-sign-out" runs the sign-out action. The language entry has a link
  // instead, so its value is undefined, and personal and workspace entries have no key here at
  // all. The optional call in onAction does nothing in both cases. The last three keys must match
  // the keys of the developer items below.
  const actions = new Map<string, (() => void) | undefined>([
    ...general.map(({ qaType, onAction }) => [qaType, onAction] as const),
    ['direction', direction.onAction],
    ['theme', theme.onAction],
    ['tracking', tracking.toggleAmplitude],
  ]);

  return (
    <Dropdown
      wrapperRef={useOpenAtOnce({ isReady: !isFetching })}
      placement="bottom end"
      minWidth={280}
      top={(close) => <UserMenuExtras onDrawerOpen={close} />}
      triggerComponent={(ref, props) => <HeaderAvatar ref={ref} isPending={isFetching} {...props} />}
      onAction={(key) => actions.get(String(key))?.()}
    >
      <Dropdown.List title={getFullName(account?.firstName, account?.lastName, account?.email)}>
        {personal.map(toItem)}
      </Dropdown.List>
      {workspaces.length > 0 && (
        <Dropdown.List title={__('Your workspaces')}>{workspaces.map(toItem)}</Dropdown.List>
      )}
      <Dropdown.List aria-label={__('Account')}>{general.map(toItem)}</Dropdown.List>
      {settings.HAS_DEVELOPER_MENU && (
        <Dropdown.List title={__('Developer')}>
          <Dropdown.Item key="direction" qaType="dev-dir-toggle-desktop" textValue={direction.label}>
            <DirectionToggle />
          </Dropdown.Item>
          <Dropdown.Item key="theme" qaType="dev-theme-toggle-desktop" textValue={theme.label}>
            <ThemeToggle />
          </Dropdown.Item>
          <Dropdown.Item key="tracking" textValue={tracking.label} isDisabled={tracking.isLoading}>
            <DropdownItems.Inline
              title={tracking.label}
              prefixIcon={ActivityIcon}
              suffix={<Tag size="s">{tracking.isEnabled ? __('On') : __('Off')}</Tag>}
            />
          </Dropdown.Item>
        </Dropdown.List>
      )}
    </Dropdown>
  );
}
