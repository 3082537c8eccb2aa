/*
 * Lets somebody choose the public channels that new team members join by themselves. The search
 * text drives what is read, and the ticks are kept apart from the list as changes by channel id. A
 * row shows its change if there is one and the stored setting otherwise. Saving sends only those
 * changes, so channels that were never touched aren't part of the request.
 */
import { useState } from 'react';
import { __, n__ } from '#src/communication/texts.ts';
import { useNewestRead } from '#src/core/hooks/useNewestRead.ts';
import { withOutcome } from '#src/core/notices/reportAndToastError.ts';
import { Button } from '#src/design-system/actions/Button.tsx';
import { EmptyState } from '#src/design-system/empty-state/EmptyState.tsx';
import { Skeleton } from '#src/design-system/feedback/Skeleton.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { Modal } from '#src/design-system/modal/Modal.tsx';
import { DotCharacter } from '#src/design-system/text/DotCharacter.ts';
import { Text } from '#src/design-system/text/Text.tsx';
import { LoadFailure } from '#src/shared-ui/loading/LoadFailure.tsx';
import { createModalRoute, type RoutedModalProps } from '#src/shared-ui/modal-routes/createModalRoute.tsx';
import { ListSearch } from '#src/shared-ui/pickers/ListSearch.tsx';
import { CheckboxRow } from '#src/shared-ui/select-services/GroupedCheckboxList.tsx';
import { type PublicChannel, readPublicChannels, saveDefaultChannels } from './publicChannels.ts';

const TYPING_PAUSE = 300;
const rows = css({ display: 'grid', gap: '100' });
const about = css({ flexGrow: 1, minWidth: '0' });

const memberCount = ({ memberCount: count }: PublicChannel) =>
  n__('%{count} team member', '%{count} team members', count);

const Waiting = () => (
  <div className={rows} aria-busy>
    {[1, 2, 3, 4, 5].map((row) => (
      <Skeleton key={row} width="100%" height={48} />
    ))}
  </div>
);

function DefaultChannels({ closeModal }: RoutedModalProps) {
  const [search, setSearch] = useState('');
  // Blanks around the text don't count: " hair " reads the same channels as "hair", and blanks
  // alone mean no search.
  const wanted = search.trim();
  const { lastData: channels, error, retry } = useNewestRead(wanted, readPublicChannels, TYPING_PAUSE);
  /** Only the channels that somebody ticked or unticked here. */
  const [ticked, setTicked] = useState<Readonly<Record<string, boolean>>>({});

  async function save() {
    // `ticked` covers channels from earlier searches too, even when they aren't on the screen now.
    // A box that was ticked and unticked again is still sent, with its final value.
    await withOutcome(saveDefaultChannels(ticked), {
      done: __('Default channels updated'),
      failed: __('The default channels couldn’t be changed. Please try again.'),
    });
    // Runs once `withOutcome` has resolved, so the dialog stays open while the request is on its
    // way.
    closeModal();
  }

  // The order matters: an error is shown even if older channels are at hand, and an undefined list
  // means that nothing has been read yet, which is different from an empty one.
  function content() {
    if (error) return <LoadFailure onRetry={retry} />;
    if (!channels) return <Waiting />;
    // An empty list has two meanings. With a search text nothing matched; without one the team has
    // no public channel yet, and the hint says where to create it.
    if (!channels.length)
      return wanted ? (
        <EmptyState about="notFound" isWhole header={__('No channels found')} />
      ) : (
        <EmptyState
          about="messages"
          isWhole
          header={__('No public channels yet')}
          description={__('Create one in Team Connect, then choose it here.')}
        />
      );
    // `??` falls back only when there is no entry, so a default channel that was just unticked has
    // `false` in `ticked` and stays unticked. With `||` its stored `true` would win and the box
    // couldn't be cleared.
    return channels.map((channel) => (
      <CheckboxRow
        key={channel.id}
        label={channel.name}
        isChecked={ticked[channel.id] ?? channel.isDefault}
        onChange={({ target }) => setTicked({ ...ticked, [channel.id]: target.checked })}
      >
        <div className={about}>
          <Text font="body-m-semibold">{channel.name}</Text>
          <Text color="neutralFaded" font="body-s-regular">
            {[memberCount(channel), channel.description].filter(Boolean).join(DotCharacter)}
          </Text>
        </div>
      </CheckboxRow>
    ));
  }

  // The body has a fixed height, so the dialog doesn't jump while the search changes the number of
  // rows. Saving stays disabled as long as there is no list to choose from.
  return (
    <Modal isOpen size="wide" mobileHeight="full" title={__('Default channels')} onClose={closeModal}>
      <Modal.Header description={__('New team members join these channels automatically.')} />
      <Modal.Body css={{ height: '[560px]' }}>
        <Modal.Body.StickySection>
          <ListSearch label={__('Search channels')} value={search} onChange={setSearch} />
        </Modal.Body.StickySection>
        <Modal.Body.Section>{content()}</Modal.Body.Section>
      </Modal.Body>
      <Modal.Footer align="end">
        <Button variant="secondary" onAction={closeModal}>
          {__('Cancel')}
        </Button>
        <Button isDisabled={!channels} onAction={save}>
          {__('Save')}
        </Button>
      </Modal.Footer>
    </Modal>
  );
}

export const DefaultChannelsModal = createModalRoute(DefaultChannels, 'default-channels');
