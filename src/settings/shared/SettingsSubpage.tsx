import type { ReactNode } from 'react';
import { Button, type ButtonProps } from '#src/design-system/actions/Button.tsx';
import { Breadcrumbs } from '#src/design-system/breadcrumbs/Breadcrumbs.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import type { SpacingToken } from '#src/design-system/foundations/tokenNames.ts';
import { Flex } from '#src/design-system/layout/Flex.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import { SettingsNavHeader } from '#src/settings/hub/SettingsNavHeader.tsx';
import { SUBPAGE_ACTION_QA_IDS, useSubpageContext } from '#src/settings/hub/SubpageContext.ts';
import { useSettingsHome } from '#src/settings/hub/useSettingsHome.ts';
import { __ } from '#src/settings/texts.ts';
import { HeadButton } from '#src/shared-ui/page/PageFrame.tsx';
import { StickyToolbar } from '#src/shared-ui/settings-blocks/settingsBoxes.tsx';
import { useIsMobile } from '#src/shared-ui/viewport/useIsMobile.ts';

// On a phone "Add" stands beside the title, as in the lists, and the buttons with words under the description.
const head = css({
  display: 'flex',
  flexWrap: 'wrap',
  alignItems: 'center',
  gap: '[4px 8px]',
  '& > :first-child': { flex: '1 1 0', minWidth: '0' },
  '& > :is(button, a):not([data-adds])': { order: 3, marginBlockStart: '100' },
});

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
  const trail = section && !isMobile && (
    <Breadcrumbs>
      <Breadcrumbs.Item text={__('Settings')} linkTo={home} />
      <Breadcrumbs.Item text={section.title} linkTo={section.path} />
      <Breadcrumbs.Item text={title} isSelected />
    </Breadcrumbs>
  );
  return (
    <SubpageContentColumn mobileGap="250" desktopGap="250">
      <div className={head}>
        <SettingsNavHeader breadcrumbs={trail} title={title} suffix={!isMobile && actions} />
        {description && (
          <Text color="neutralFaded" css={{ order: 2, width: 'fullWidth' }}>
            {description}
          </Text>
        )}
        {isMobile && actions}
      </div>
      {children}
    </SubpageContentColumn>
  );
}

SettingsSubpage.AddButton = function AddButton({ children = __('Add'), ...rest }: ButtonProps) {
  return (
    <HeadButton data-adds qaType={SUBPAGE_ACTION_QA_IDS.PRIMARY_ACTION} {...rest}>
      {children}
    </HeadButton>
  );
};

SettingsSubpage.SecondaryButton = function SecondaryButton(props: ButtonProps) {
  return <Button variant="secondary" qaType={SUBPAGE_ACTION_QA_IDS.SECONDARY_ACTION} {...props} />;
};

interface ColumnProps {
  mobileGap?: SpacingToken;
  desktopGap?: SpacingToken;
  children: ReactNode;
}

export const SubpageContentColumn = ({ mobileGap = '0', desktopGap = '200', children }: ColumnProps) => (
  <Flex direction="vertical" gap={{ default: mobileGap, tablet: desktopGap }}>
    {children}
  </Flex>
);

export const SettingsStickyActions = ({ children }: { children: ReactNode }) => (
  <StickyToolbar>
    <Flex justifyContent="flex-end" gap="100">
      {children}
    </Flex>
  </StickyToolbar>
);
