/*
 * Lets the business add, delete and reorder the profile's pictures, of which the first is the main
 * photo. Each of these changes is a function from the stored list of ids to a new one, and `save`
 * runs it: read the profile, apply the change, write the whole list back, then reload the flow's
 * profile. The tiles are drawn from that reloaded profile, so no copy of the list is kept here.
 * Going on saves nothing more and just requires at least one picture.
 */
import { useState } from 'react';
import { withOutcome } from '#src/core/notices/reportAndToastError.ts';
import { ArrowUpIcon } from '#src/design-icons/ArrowUpIcon.tsx';
import { DotsThreeIcon } from '#src/design-icons/DotsThreeIcon.tsx';
import { TrashIcon } from '#src/design-icons/TrashIcon.tsx';
import { Button } from '#src/design-system/actions/Button.tsx';
import { Tag } from '#src/design-system/badges/Tag.tsx';
import { Callout } from '#src/design-system/callout/Callout.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { askToDeletePicture } from '#src/marketing/portfolio/askToDeletePicture.ts';
import { PictureUploader } from '#src/marketing/portfolio/PictureUploader.tsx';
import { PictureTile, PictureTiles } from '#src/marketing/portfolio/portfolioTiles.tsx';
import { usePictureUpload } from '#src/marketing/portfolio/usePictureUpload.ts';
import { __ } from '#src/marketing/texts.ts';
import { PROFILE_PICTURE_LIMIT } from '#src/marketing/wire.ts';
import { ActionListDropdown } from '#src/shared-ui/actions-menu/ActionListDropdown.tsx';
import { useWizardContext } from '#src/shared-ui/wizard/WizardContext.ts';
import { WizardStepFrame } from '#src/shared-ui/wizard/WizardStepFrame.tsx';
import { readMarketplaceProfile, saveMarketplaceProfile } from './marketplaceProfile.ts';
import { useProfileFlow } from './ProfileFlowContext.ts';

const column = css({ display: 'grid', gridTemplateColumns: 'minmax(0, 1fr)', gap: '200' });

/** The pictures at the top of the page. Every change is saved at once. */
export function ProfileImagesStep() {
  const { profile, reload, isSingle, close } = useProfileFlow();
  const { goToNext } = useWizardContext();
  // Set when somebody tries to go on without a picture, and not reset afterwards. The message also
  // checks that the list is empty, so it goes away by itself after the first upload.
  const [lacksPicture, setLacksPicture] = useState(false);
  // What is on screen now. It serves for counting; changes work on the list that `save` reads.
  const ids = profile.images.map(({ id }) => id);
  /** Pictures that somebody else has added in the meantime stay. */
  async function save(change: (imageIds: readonly string[]) => readonly string[]) {
    // The change is applied to the list just read and not to `ids`, which may be older. The reload
    // has to follow the write, or the tiles would go on showing the previous list.
    const { images } = await readMarketplaceProfile(profile.id);
    await saveMarketplaceProfile(profile.id, { imageIds: change(images.map(({ id }) => id)) });
    await reload();
  }
  // The room shrinks as pictures are added: if the limit were 10, 3 pictures would leave room for
  // 7.
  const upload = usePictureUpload({
    locationId: profile.id,
    room: PROFILE_PICTURE_LIMIT - ids.length,
    // New pictures go to the end, so the main photo changes only if there was none before. Their
    // upload paths are put in the list next to the ids of the stored ones.
    add: (paths) => save((stored) => [...stored, ...paths]),
  });
  // The comparison ranks the chosen id before the others and treats those as equal. Sorting is
  // stable, so they keep their order: choosing c in [a, b, c] gives [c, a, b]. An id that is no
  // longer stored moves nothing. The empty catch keeps a failed save from ending as an unhandled
  // rejection.
  const putFirst = (id: string) =>
    withOutcome(
      save((stored) => stored.toSorted((a, b) => Number(b === id) - Number(a === id))),
      {
        done: __('Profile saved'),
        failed: __('The photos couldn’t be saved. Please try again.'),
      },
    ).catch(() => {});

  function goOn() {
    if (!ids.length) return setLacksPicture(true);
    // A single edit ends here and leads back to the location's page; during setup the wizard moves
    // on to its next step.
    return isSingle ? close() : goToNext();
  }

  return (
    <WizardStepFrame
      title={__('Photos of your salon')}
      subtitle={__('The main photo appears at the top of the page.')}
      goToNextButtonLabel={isSingle ? __('Done') : undefined}
      isPending={upload.isBusy}
      onSubmit={goOn}
    >
      <div className={column}>
        {lacksPicture && !ids.length && (
          <Callout role="alert" variant="error" description={__('Add at least one photo.')} />
        )}
        <PictureUploader upload={upload} />
        {ids.length > 0 && (
          <PictureTiles label={__('Photos')}>
            {profile.images.map(({ id, url }, index) => {
              // The number follows the place and not the picture, so a picture can get another
              // name after a move or a deletion.
              const name = __('Photo %{number}', { number: index + 1 });
              // Passed to askToDeletePicture instead of being run right away. It filters by id, so
              // if the picture has already gone from the stored list, the others stay as they are.
              const remove = () => save((stored) => stored.filter((other) => other !== id));
              return (
                <PictureTile
                  key={id}
                  url={url}
                  name={name}
                  actions={
                    <ActionListDropdown
                      popoverHeader={name}
                      actions={[
                        index > 0 && {
                          label: __('Make this the main photo'),
                          icon: ArrowUpIcon,
                          onAction: () => putFirst(id),
                        },
                        {
                          label: __('Delete'),
                          icon: TrashIcon,
                          isDestructive: true,
                          onAction: () => askToDeletePicture(remove),
                        },
                      ]}
                      triggerComponent={(ref, props) => (
                        <Button ref={ref} {...props} variant="secondary" icon={DotsThreeIcon} isLabelHidden>
                          {__('Actions for %{name}', { name })}
                        </Button>
                      )}
                    />
                  }
                >
                  {index === 0 && <Tag>{__('Main photo')}</Tag>}
                </PictureTile>
              );
            })}
          </PictureTiles>
        )}
      </div>
    </WizardStepFrame>
  );
}
