import { __ } from '#src/accounts/texts.ts';
import { Button } from '#src/design-system/actions/Button.tsx';
import { EmptyState } from '#src/design-system/empty-state/EmptyState.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { troubleIllustration } from '#src/design-system/illustrations/illustrations.ts';
import { Image } from '#src/design-system/image/Image.tsx';
import { ModalFixedStructure } from '#src/design-system/modal/ModalFixedStructure.tsx';
import { IllustrationThumbnail } from '#src/design-system/thumbnail/IllustrationThumbnail.tsx';

interface ProfileErrorStateProps {
  handleTryAgain: () => unknown;
}

export const ProfileErrorState = ({ handleTryAgain }: ProfileErrorStateProps) => (
  <EmptyState
    role="alert"
    header={__('Something went wrong')}
    topSlot={
      <IllustrationThumbnail
        size="2xl"
        noBorder
        illustration={<Image src={troubleIllustration} alt={__('Illustration')} ratio="1x1" />}
      />
    }
    primaryAction={
      <Button variant="secondary" onAction={() => handleTryAgain()}>
        {__('Try again')}
      </Button>
    }
  />
);

export const ProfileErrorModalBody = (props: ProfileErrorStateProps) => (
  <ModalFixedStructure>
    <div className={css({ paddingBlockStart: '[25dvh]' })}>
      <ProfileErrorState {...props} />
    </div>
  </ModalFixedStructure>
);
