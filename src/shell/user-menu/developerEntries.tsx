/*
 * Provides the developer switches for text direction, colour theme and product tracking. Each hook
 * reads the current state and returns a label with an action that flips it, and the components
 * draw that result for the phone's menu or the avatar's dropdown. None of them keeps state of its
 * own: direction lives in the document's dir attribute, the theme is changed through a window
 * event, and tracking sits in the shared tracking store.
 */
import { useStore } from 'zustand';
import { sendsProductEvents, trackingStore } from '#src/core/analytics/trackingStore.ts';
import { useProductAnalytics } from '#src/core/analytics/useProductAnalytics.ts';
import { THEME_CHANGED_EVENT } from '#src/core/browser/colorTheme.ts';
import { ArrowLeftIcon } from '#src/design-icons/ArrowLeftIcon.tsx';
import { ArrowRightIcon } from '#src/design-icons/ArrowRightIcon.tsx';
import { MoonIcon } from '#src/design-icons/MoonIcon.tsx';
import { SunIcon } from '#src/design-icons/SunIcon.tsx';
import { DropdownItems } from '#src/design-system/dropdown/DropdownItems.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { useClosestAttribute } from '#src/design-system/hooks/useClosestAttribute.ts';
import { Divider } from '#src/design-system/layout/Divider.tsx';
import { Menu } from '#src/design-system/menu/Menu.tsx';
import { Switch } from '#src/design-system/toggles/Switch.tsx';
import { useTheme } from '#src/design-system/tokens/useTheme.ts';
import { __ } from '#src/shell/texts.ts';

export function useDirectionToggle() {
  // Without a dir attribute the direction counts as left to right.
  const isRtl = useClosestAttribute({ attributeName: 'dir', defaultAttributeValue: 'ltr' }).result === 'rtl';
  return {
    label: __('Toggle direction'),
    prefixIcon: isRtl ? ArrowLeftIcon : ArrowRightIcon,
    // Writes to the root element, so the whole page turns. From "rtl" it sets "ltr", and from
    // anything else "rtl".
    onAction: () => document.documentElement.setAttribute('dir', isRtl ? 'ltr' : 'rtl'),
  };
}

export function useThemeToggle() {
  const isLight = useTheme().theme === 'light';
  // The theme to change to, not the present one: "light" gives "dark", and any other value gives
  // "light".
  const detail = isLight ? 'dark' : 'light';
  return {
    label: __('Toggle theme'),
    prefixIcon: isLight ? SunIcon : MoonIcon,
    // Only announces the wish. The change itself is up to whoever listens for this event.
    onAction: () => void window.dispatchEvent(new CustomEvent(THEME_CHANGED_EVENT, { detail })),
  };
}

export function useAmplitudeToggle() {
  // The effective answer computed by the selector, not the raw override.
  const isEnabled = useStore(trackingStore, sendsProductEvents);
  return {
    label: __('Toggle Amplitude Tracking'),
    isEnabled,
    isLoading: !useProductAnalytics().ampli,
    // Sets the override to the opposite of the effective state, whatever the override held before.
    // setState merges, so the consent in the same store stays as it was.
    toggleAmplitude: () => trackingStore.setState({ override: !isEnabled }),
  };
}

/** Either a row of the phone's menu, or the content of an item in the avatar's menu, which runs the action itself. */
function Toggle({
  isMobile,
  ...toggle
}: ReturnType<typeof useDirectionToggle> & { isMobile: boolean; qaType: string }) {
  // The phone's row takes everything, including the action and the qaType. The dropdown content
  // below drops both, because the surrounding Dropdown.Item carries them; running the action here
  // too would toggle twice.
  if (isMobile) return <Menu.Item isNavigable {...toggle} />;
  return <DropdownItems.Inline title={toggle.label} prefixIcon={toggle.prefixIcon} />;
}

/**
 * The qaType reaches the page only on mobile, since the desktop item sets its own.
 */
export const DirectionToggle = ({ isMobile = false }) => (
  <Toggle {...useDirectionToggle()} isMobile={isMobile} qaType="dev-dir-toggle-mobile" />
);

export const ThemeToggle = ({ isMobile = false }) => (
  <Toggle {...useThemeToggle()} isMobile={isMobile} qaType="dev-theme-toggle-mobile" />
);

const block = css({ display: 'grid', gap: '50', flexGrow: 1 });

/**
 * Draws the switch with its own divider, and disables it until the analytics client exists.
 */
export function AmplitudeTrackingToggle() {
  const { label, isEnabled, isLoading, toggleAmplitude } = useAmplitudeToggle();
  return (
    <div className={block}>
      <Divider css={{ marginBlock: '150' }} />
      <Switch
        name="amplitudeEnabled"
        label={label}
        isSelected={isEnabled}
        isDisabled={isLoading}
        onChange={toggleAmplitude}
      />
    </div>
  );
}
