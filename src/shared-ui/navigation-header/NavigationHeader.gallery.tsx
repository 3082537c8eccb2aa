/*
 * Gallery examples of page headers and of the notices above them. The same two notice objects go
 * to both the bar and the phone version, so the looks can be compared. The registry example needs
 * a component registered as `NavigationHeader`, since `RegistryPageHeader` looks it up when
 * rendering.
 */
import { ArrowLeftIcon } from '#src/design-icons/ArrowLeftIcon.tsx';
import { PlusIcon } from '#src/design-icons/PlusIcon.tsx';
import { WarningIcon } from '#src/design-icons/WarningIcon.tsx';
import { SparkleIcon } from '#src/design-icons/SparkleIcon.tsx';
import { Button } from '#src/design-system/actions/Button.tsx';
import { Stack } from '#src/design-system/layout/Stack.tsx';
import { MobileTopAction } from './MobileTopAction.tsx';
import { NavigationHeader } from './NavigationHeader.tsx';
import { NavigationHeaderAction } from './NavigationHeaderAction.tsx';
import { RegistryPageHeader } from './RegistryPageHeader.tsx';

/**
 * Passed as `mobileLeftContent`, so it is visible only in the phone layout.
 */
const back = (
  <Button variant="tertiary" icon={ArrowLeftIcon} isLabelHidden>
    Back
  </Button>
);
/**
 * Sets no variant, so both notice components use their default, `accent`.
 */
const guides = { label: 'Continue setup', icon: SparkleIcon, onAction: () => {} };
/**
 * `as const` keeps `variant` as the literal 'warning'; widened to string, it would not fit the
 * props of the notices.
 */
const billing = {
  label: 'Review billing details',
  icon: WarningIcon,
  variant: 'warning',
  onAction: () => {},
} as const;

export default {
  Page: () => (
    <NavigationHeader title="Clients" mobileLeftContent={back}>
      <Button icon={PlusIcon} iconPosition="left">
        Add client
      </Button>
    </NavigationHeader>
  ),
  'Long title': () => (
    <NavigationHeader title="Sales by service and team member, location and month" mobileLeftContent={back}>
      <Button variant="secondary">Export</Button>
    </NavigationHeader>
  ),
  'As the shell has registered it': () => (
    <RegistryPageHeader title="Suppliers">
      <p>Nobody delivers to you yet.</p>
    </RegistryPageHeader>
  ),
  'Notices in the bar': () => (
    <Stack direction="row" gap="100">
      <NavigationHeaderAction {...guides} />
      <NavigationHeaderAction {...billing} />
    </Stack>
  ),
  'Notices on a phone': () => (
    <div>
      <MobileTopAction {...guides} />
      <MobileTopAction {...billing} />
    </div>
  ),
};
