/*
 * Lets a person choose the square part of a portfolio picture that is shown. The dialog fetches
 * the picture and its saved crop, and takes the picture's size once the browser has loaded it.
 * From then on Cropper sends each move or zoom as a function, which the dialog applies to its
 * current framing. The crop is rounded to whole pixels only when it is saved.
 */
import { useId, useRef, useState } from 'react';
import { useMove } from 'react-aria';
import { __ } from '#src/accounts/texts.ts';
import { mutate } from '#src/accounts/user-account/accountRequests.ts';
import { AccountWaiting } from '#src/accounts/user-account/AccountWaiting.tsx';
import { computeCenteredCrop } from '#src/core/files/crop.ts';
import type { CropBox } from '#src/core/files/loadAndCropImage.ts';
import { useGatewayQuery } from '#src/core/graphql/gatewayHooks.ts';
import { Callout } from '#src/design-system/callout/Callout.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { Flex } from '#src/design-system/layout/Flex.tsx';
import { ConfirmationModal } from '#src/design-system/modal/ConfirmationModal.tsx';
import { Slider } from '#src/design-system/slider/Slider.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import {
  professionalProfilePortfolioImage,
  professionalProfilePortfolioImageCrop,
} from './portfolio.graphql.ts';
import { inWholePixels, MOST_ZOOM, moveCrop, type Size, zoomCrop, zoomOf } from './squareCrop.ts';

/**
 * How far one arrow key press moves the picture, in pixels on the screen.
 */
const PIXELS_A_KEY = 16;

/**
 * Without touchAction none, a finger drag would scroll the page. The picture ignores the pointer
 * so that the button gets the drag, and it has no maximum width because it is wider than the frame
 * when zoomed in.
 */
const frame = css({
  position: 'relative',
  display: 'block',
  width: 'fullWidth',
  aspectRatio: '[1]',
  overflow: 'hidden',
  borderRadius: 'l',
  background: 'background.neutralFaded',
  cursor: 'grab',
  touchAction: 'none',
  '& > img': { position: 'absolute', maxWidth: '[none]', pointerEvents: 'none' },
});

/**
 * Both are in the picture's own pixels, not in those of the screen.
 */
interface Framing {
  crop: CropBox;
  size: Size;
}

interface CropperProps {
  url: string;
  framing: Framing | undefined;
  onLoad: (size: Size) => void;
  onError: () => void;
  /**
   * Takes a function instead of a finished crop, so that several moves between two renders build
   * on each other and none is lost.
   */
  onChange: (change: (framing: Framing) => CropBox) => void;
}

/** The frame stays in place; finger, mouse and arrow keys move the picture behind it. */
function Cropper({ url, framing, onLoad, onError, onChange }: CropperProps) {
  const box = useRef<HTMLButtonElement>(null);
  const hintId = useId();
  const { moveProps } = useMove({
    onMove({ deltaX, deltaY, pointerType }) {
      // Converts a move on the screen into a share of the frame's width. In a frame of 300 pixels
      // showing a crop of 600, a drag of 10 to the right lowers cropX by 20. The keyboard reports
      // steps of 1, so a key press moves the crop by 32.
      const share = (pointerType === 'keyboard' ? PIXELS_A_KEY : 1) / box.current!.clientWidth;
      // The signs are reversed because dragging the picture to the right uncovers what lies
      // further left. The crop is square, so its width serves both directions.
      onChange(({ crop, size }) =>
        moveCrop(crop, size, -deltaX * share * crop.cropWidth, -deltaY * share * crop.cropWidth),
      );
    },
  });
  // Called only when there is a framing, as the check in place comes first.
  const percent = (pixels: number) => `${(pixels / framing!.crop.cropWidth) * 100}%`;
  // Scales the picture until the crop fills the frame. A picture of 900 by 600 with a crop of 300
  // at 150, 150 gets a width of 300% and is shifted by -50% both ways.
  const place = framing && {
    width: percent(framing.size.width),
    left: percent(-framing.crop.cropX),
    top: percent(-framing.crop.cropY),
  };
  return (
    <>
      <button
        type="button"
        {...moveProps}
        ref={box}
        aria-label={__('Move the image')}
        aria-describedby={hintId}
        className={frame}
      >
        <img
          src={url}
          alt=""
          style={place ?? { visibility: 'hidden' }}
          onLoad={({ currentTarget: image }) =>
            onLoad({ width: image.naturalWidth, height: image.naturalHeight })
          }
          onError={onError}
        />
      </button>
      <Text id={hintId} font="body-xs-regular" color="neutralFaded">
        {__('Drag the image, or move it with the arrow keys.')}
      </Text>
      <Slider
        label={__('Zoom')}
        minValue={1}
        maxValue={MOST_ZOOM}
        step={0.1}
        formatOptions={{ style: 'percent' }}
        value={framing ? zoomOf(framing.crop, framing.size) : 1}
        onChange={(zoom: number) => onChange(({ crop, size }) => zoomCrop(crop, size, zoom))}
      />
    </>
  );
}

export function CropDialog({ id, onClose }: { id: string; onClose: () => void }) {
  // Asks the server each time the dialog opens, so that editing starts from the crop saved last
  // and not from a cached one.
  const [{ data, error, fetching }, askAgain] = useGatewayQuery({
    query: professionalProfilePortfolioImage,
    variables: { id },
    requestPolicy: 'network-only',
  });
  // Undefined until the picture has loaded, because its size is needed first. It then starts from
  // the saved crop or, without one, from the largest centred square.
  const [framing, setFraming] = useState<Framing>();
  const [failure, setFailure] = useState<'picture' | 'save'>();

  async function save() {
    // Before the picture has loaded there is nothing to save, so the button does nothing and the
    // dialog stays open.
    if (!framing) return;
    setFailure(undefined);
    // Success closes the dialog. A failure keeps it open with the framing as it was, so that
    // saving can be tried again.
    await mutate(professionalProfilePortfolioImageCrop, { id, crop: inWholePixels(framing.crop) }).then(
      onClose,
      () => setFailure('save'),
    );
  }

  // Clearing the failure also brings back Cropper if there is already data, and its new image
  // element loads the picture again.
  function reload() {
    setFailure(undefined);
    askAgain();
  }

  return (
    <ConfirmationModal
      isOpen
      title={__('Crop image')}
      confirmButtonText={__('Save')}
      onConfirm={save}
      onClose={onClose}
    >
      <Flex
        direction="vertical"
        gap="150"
        css={{ maxWidth: '[340px]', marginInline: 'auto', paddingBlockStart: '50' }}
      >
        {failure === 'save' && (
          <Callout
            role="alert"
            variant="error"
            description={__('The crop couldn’t be saved. Please try again.')}
          />
        )}
        {data && failure !== 'picture' ? (
          <Cropper
            url={data.image.url}
            framing={framing}
            onLoad={(size) =>
              setFraming({ size, crop: data.image.crop ?? computeCenteredCrop(1, size.width, size.height) })
            }
            onError={() => setFailure('picture')}
            onChange={(change) => setFraming((before) => before && { ...before, crop: change(before) })}
          />
        ) : (
          <AccountWaiting
            hasFailed={failure === 'picture' || (Boolean(error) && !fetching)}
            reload={reload}
            height={420}
          />
        )}
      </Flex>
    </ConfirmationModal>
  );
}
