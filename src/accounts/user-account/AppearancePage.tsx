/*
 * Lets a person pick the colour theme for this device. The page keeps no state for it:
 * `useColorTheme` reads the theme from the document, and `setTheme` announces the new one by an
 * event, upon which the hook reads again.
 */
import { ACCOUNT_ROUTES } from '#src/accounts/paths.ts';
import { __ } from '#src/accounts/texts.ts';
import { CutUnknownWords } from '#src/core/routing/CutUnknownWords.tsx';
import { ChoiceListTile } from '#src/design-system/choices/ChoiceListTile.tsx';
import { AccountTitledCard } from './accountCards.tsx';
import { AccountPageLayout, belowAccountSettings } from './AccountPageLayout.tsx';
import { COLOR_THEME_OPTIONS, useColorTheme } from './colorThemes.ts';

export default function AppearancePage() {
  // `theme` is compared with the options' `value`, not their `id`, so the choice labelled "System"
  // is 'auto' here.
  const [theme, setTheme] = useColorTheme();
  return (
    <AccountPageLayout>
      <AccountPageLayout.Header
        {...belowAccountSettings('appearance', __('Appearance'), ACCOUNT_ROUTES.APPEARANCE)}
      />
      <AccountPageLayout.Content>
        <AccountTitledCard title={__('Theme')} subtitle={__('Your choice only applies to this device.')}>
          <ChoiceListTile
            label={__('Theme')}
            isLabelHidden
            choiceType="single"
            columnCount={3}
            options={COLOR_THEME_OPTIONS}
            value={theme}
            onChange={(value) => void setTheme(value)}
          />
        </AccountTitledCard>
      </AccountPageLayout.Content>
      <CutUnknownWords />
    </AccountPageLayout>
  );
}
