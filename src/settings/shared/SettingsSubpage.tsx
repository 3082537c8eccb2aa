/*
 * Builds the frame of a settings page: breadcrumbs, title and action buttons in one header, with
 * the page's blocks in a column below. The section comes from the subpage context and the link
 * back from `useSettingsHome`, so a page hands over only its own title, texts and buttons. The
 * buttons attached to `SettingsSubpage` give a page's actions their shared test ids. The column
 * and the bar for sticky actions can also be used without the frame.
 */
import type { ReactNode } from 'react';
import type { ButtonProps } from '#src/design-system/actions/Button.tsx';
import { Breadcrumbs } from '#src/design-system/breadcrumbs/Breadcrumbs.tsx';
import type { SpacingToken } from '#src/design-system/foundations/tokenNames.ts';
import { Flex } from '#src/design-system/layout/Flex.tsx';
import { SettingsNavHeader } from '#src/settings/hub/SettingsNavHeader.tsx';
import { SUBPAGE_ACTION_QA_IDS, useSubpageContext } from '#src/settings/hub/SubpageContext.ts';
import { useSettingsHome } from '#src/settings/hub/useSettingsHome.ts';
import { __ } from '#src/settings/texts.ts';
import { HeadButton, OrderButton } from '#src/shared-ui/page/PageFrame.tsx';
import { StickyToolbar } from '#src/shared-ui/settings-blocks/settingsBoxes.tsx';
import { useIsMobile } from '#src/shared-ui/viewport/useIsMobile.ts';

interface SettingsSubpageProps {
  title: string;
  description?: ReactNode;
  /** Its buttons; one of them black at most. */
  actions?: ReactNode;
  children: ReactNode;
}

/** A page of a section: the way there, its title and its buttons, then its blocks. */
export function SettingsSubpage({ title, description, actions, children }: SettingsSubpageProps) {
  const { section } = useSubpageContext();
  const home = useSettingsHome();
  const isMobile = useIsMobile();
  // Without a section, or on a phone, this is a falsy value and the header gets no breadcrumbs.
  // The middle step is left out when the page has the same title as its section: "Taxes" in the
  // section "Taxes" gives Settings, Taxes, while "Groups" gives Settings, Taxes, Groups.
  const trail = section && !isMobile && (
    <Breadcrumbs>
      <Breadcrumbs.Item text={__('Settings')} linkTo={home} />
      {section.title !== title && <Breadcrumbs.Item text={section.title} linkTo={section.path} />}
      <Breadcrumbs.Item text={title} isSelected />
    </Breadcrumbs>
  );
  return (
    <SubpageContentColumn mobileGap="250" desktopGap="250">
      <SettingsNavHeader title={title} description={description} breadcrumbs={trail} suffix={actions} />
      {children}
    </SubpageContentColumn>
  );
}

// The default text is looked up on each render, not when the module loads. `rest` comes after
// `qaType`, so a caller can put another id in its place.
SettingsSubpage.AddButton = function AddButton({ children = __('Add'), ...rest }: ButtonProps) {
  return (
    <HeadButton qaType={SUBPAGE_ACTION_QA_IDS.PRIMARY_ACTION} {...rest}>
      {children}
    </HeadButton>
  );
};

/** Where there is little room, its icon replaces the text. */
SettingsSubpage.SecondaryButton = function SecondaryButton(
  props: ButtonProps & Required<Pick<ButtonProps, 'icon'>>,
) {
  return <HeadButton variant="secondary" qaType={SUBPAGE_ACTION_QA_IDS.SECONDARY_ACTION} {...props} />;
};

// Has the same test id as `SecondaryButton`; a page that shows both needs to pass its own `qaType`
// to one of them to tell them apart.
SettingsSubpage.OrderButton = function OrderOfRowsButton(props: ButtonProps) {
  return <OrderButton qaType={SUBPAGE_ACTION_QA_IDS.SECONDARY_ACTION} {...props} />;
};

interface ColumnProps {
  mobileGap?: SpacingToken;
  desktopGap?: SpacingToken;
  children: ReactNode;
}

/**
 * `mobileGap` holds up to the tablet width and `desktopGap` from there on. With the defaults,
 * blocks touch on a phone and stand 200 apart on wider screens; `SettingsSubpage` asks for 250 on
 * both.
 */
export const SubpageContentColumn = ({ mobileGap = '0', desktopGap = '200', children }: ColumnProps) => (
  <Flex direction="vertical" gap={{ default: mobileGap, tablet: desktopGap }}>
    {children}
  </Flex>
);

/**
 * `flex-end` follows the direction of writing, so the buttons move to the left in a right-to-left
 * language.
 */
export const SettingsStickyActions = ({ children }: { children: ReactNode }) => (
  <StickyToolbar>
    <Flex justifyContent="flex-end" gap="100">
      {children}
    </Flex>
  </StickyToolbar>
);
