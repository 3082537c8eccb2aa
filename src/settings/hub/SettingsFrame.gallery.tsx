/*
 * Shows the parts of the settings in the developers' gallery, each under the name by which it is
 * exported. Most examples run on fixed data, such as made-up pages for the home and a save that
 * fails by design. `Answers` differs: it calls the real hooks and the store, so what it shows
 * depends on the state of the running app.
 */
import { useState } from 'react';
import { useSelector } from 'react-redux';
import { ALL_PERMISSION_KEYS, toPermissionMap } from '#src/accounts/access/permissionMap.ts';
import { Flex } from '#src/design-system/layout/Flex.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import { Switch } from '#src/design-system/toggles/Switch.tsx';
import { renderMarkup } from '#src/localisation/texts/markup.ts';
import { useHasDealAgreements } from '#src/settings/receipts/useHasDealAgreements.ts';
import { SETTINGS_RICH_TEXT_TAGS } from '#src/settings/shared/richTextTags.tsx';
import { SettingsCard, SettingsEmptyStateCard, SettingsRow } from '#src/settings/shared/SettingsCard.tsx';
import {
  SETTINGS_SECTION_TITLES,
  type SettingsSection,
  settingsSectionPath,
} from '#src/settings/shared/settingsPages.ts';
import { SettingsPageSkeleton } from '#src/settings/shared/SettingsPageSkeleton.tsx';
import { SettingsSubpage } from '#src/settings/shared/SettingsSubpage.tsx';
import { OptimisticValue } from '#src/settings/shared/useOptimisticValue.ts';
import { useTaxRateListLoader } from '#src/settings/taxes/useTaxRateListLoader.ts';
import { upsellableServiceSelectors } from '#src/settings/upsellable-services/upsellableServiceSelectors.ts';
import { entriesElsewhere, sectionEntries } from './homeEntries.ts';
import { SettingsHomeEntrySkeleton, SettingsHomeSection } from './homeParts.tsx';
import { SettingsDetailsGrid } from './SettingsDetailsGrid.tsx';
import { SettingsHomeView } from './SettingsHomeView.tsx';
import { useCameFromSettings } from './useCameFromSettings.ts';

/**
 * One made-up page per section. `sectionEntries` leaves out a section without pages, so this is
 * what makes them all appear on the full home.
 */
const PAGE_IN_EACH_SECTION = (Object.keys(SETTINGS_SECTION_TITLES) as SettingsSection[]).map((section) => ({
  section,
  path: `${settingsSectionPath(section)}/general`,
  // A function, like a real page's name, because `sectionEntries` calls it when it builds the
  // links.
  name: () => 'General',
  view: () => null,
  permissions: ['business_settings'] as const,
}));

/**
 * Lets one see how `OptimisticValue` deals with a rejected save. The outcomes below the switch
 * tell what really happened to each change, whatever the switch shows.
 */
function FailingSwitch() {
  const [outcomes, setOutcomes] = useState<string[]>([]);
  // The initialiser runs once per mount, so `save` stays the same function and `changes` keeps
  // counting across renders. Declared in the component's body, the counter would start again at 0
  // on each render and every save would fail.
  const [save] = useState(() => {
    let changes = 0;
    return async () => {
      // Without the wait, the optimistic value would hardly be visible before the outcome arrives.
      await new Promise((resolve) => setTimeout(resolve, 300));
      // The first change makes the counter 1, and 1 % 2 is 1, so it fails. The second makes it 2
      // and is saved, the third fails again.
      const fails = ++changes % 2 === 1;
      // Noted before the throw, which ends the function. The updater form keeps earlier outcomes,
      // since this closure never sees newer state.
      setOutcomes((earlier) => [...earlier, fails ? 'failed' : 'saved']);
      if (fails) throw new Error('Every other change fails.');
    };
  });
  return (
    <Flex direction="vertical" gap="150">
      <SettingsRow>
        <OptimisticValue initialValue={false} action={save}>
          {(isOn, setOn) => (
            <Switch
              label="Send reminders"
              description="Every other change fails."
              css={{ flexGrow: 1 }}
              isSelected={isOn}
              onChange={({ target }) => void setOn(target.checked)}
            />
          )}
        </OptimisticValue>
      </SettingsRow>
      <Text as="output">{outcomes.join(', ')}</Text>
    </Flex>
  );
}

/** To copy from. */
const WholePage = () => (
  <SettingsSubpage
    title="Rooms"
    description="Where appointments take place"
    actions={<SettingsSubpage.AddButton />}
  >
    <SettingsCard title="Booking" description="How rooms are given to appointments">
      <Switch label="Choose a free room" description="Each appointment gets the first one that suits it." />
    </SettingsCard>
    <SettingsEmptyStateCard
      about="places"
      header="No rooms yet"
      description="Add the first one."
      action={{ text: 'Add' }}
    />
  </SettingsSubpage>
);

/** What the hooks for a page of settings answer here and now. */
function Answers() {
  const taxRates = useTaxRateListLoader();
  const upsold = useSelector(upsellableServiceSelectors.getCustomizedUpsellableServiceList);
  // The hooks inside the literal run unconditionally and in the same order on each render, as
  // React requires.
  const answers = {
    'Has agreements about deals': useHasDealAgreements(),
    'Came from the settings': useCameFromSettings().strict,
    'Tax rates are on their way': taxRates.loading,
    'Services suggested by choice': upsold.length,
  };
  // The template turns each answer into text. A bare `false` or `0` would count as empty in the
  // grid and show "Add", whereas "false" and "0" are shown as they are.
  return (
    <SettingsDetailsGrid
      editLink="/dev/gallery/settings-frame"
      details={Object.entries(answers).map(([title, answer]) => ({
        title,
        name: title,
        description: `${answer}`,
      }))}
    />
  );
}

/**
 * The full home holds all permissions and takes the entries from other areas unfiltered, so it
 * shows cards that a given user may not get on the real one.
 */
export default {
  'Whole page': WholePage,
  'Full home': () => (
    <SettingsHomeView
      entries={[
        ...sectionEntries(PAGE_IN_EACH_SECTION, toPermissionMap(ALL_PERMISSION_KEYS)),
        ...entriesElsewhere(),
      ]}
    />
  ),
  'Failing switch': FailingSwitch,
  'What a page can ask': Answers,
  // Covers both states of a detail: the phone has a value, and the website has none and so shows
  // "Add", leading to `?field=website`.
  Details: () => (
    <SettingsCard
      title="Contact"
      description={renderMarkup(
        'What <strong>clients</strong> see. <a href="/setup">More settings</a>',
        null,
        SETTINGS_RICH_TEXT_TAGS,
      )}
    >
      <SettingsDetailsGrid
        editLink="/dev/gallery/settings-frame"
        details={[
          { title: 'Phone', description: '020 7946 0321', name: 'phone' },
          { title: 'Website', name: 'website' },
        ]}
      />
    </SettingsCard>
  ),
  // Puts the skeleton of a whole page above that of a home section, to compare both at the current
  // screen width.
  Loading: () => (
    <Flex direction="vertical" gap="400">
      <SettingsPageSkeleton.Page />
      <SettingsHomeSection anchor="loading" title="Marketing">
        <SettingsHomeEntrySkeleton />
        <SettingsHomeEntrySkeleton />
      </SettingsHomeSection>
    </Flex>
  ),
};
