/*
 * Shows the upsell banner in its colours and with its kinds of picture, and the beta badges and
 * card frames in a third entry. `Closable` supplies default texts, an action and the state that
 * lets a banner disappear, so each example lists just what differs.
 */
import { type ComponentProps, useState } from 'react';
import { ArrowRightIcon } from '#src/design-icons/ArrowRightIcon.tsx';
import { BankIcon } from '#src/design-icons/BankIcon.tsx';
import { EditIcon } from '#src/design-icons/EditIcon.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import { PureIconButton } from '#src/shared-ui/legacy-basics/PureIconButton.tsx';
import { Core } from '#src/shared-ui/legacy-layout/Core.tsx';
import { LOCK_SCREEN_PICTURE } from '#src/shared-ui/message-preview/MessagePreviewDevice.tsx';
import { BannerUpsell } from './BannerUpsell.tsx';
import { BetaBadge } from './BetaBadge.tsx';
import { InfoCard, PaddedCard } from './cardFrames.tsx';

/**
 * A banner draws its button only when it has an action or a link, so the examples need a function
 * even though pressing does nothing.
 */
const nothing = () => {};

/**
 * The given props are spread last and so win over the defaults. An explicit `onAction={undefined}`
 * counts as given: it removes the default action, and the button with it.
 */
function Closable(props: ComponentProps<typeof BannerUpsell>) {
  const [isShown, setIsShown] = useState(true);
  return (
    isShown && (
      <BannerUpsell
        marginTop="none"
        description="Take deposits and have fewer no-shows."
        buttonText="Learn more"
        onAction={nothing}
        onClose={() => setIsShown(false)}
        {...props}
      />
    )
  );
}

/**
 * Fits as many equal columns as can be at least `least` pixels wide. The inner `min` stops a
 * narrow container from overflowing: `grid(560)` in 400px gives one column of 400px.
 */
const grid = (least: number) => ({
  display: 'grid',
  gap: 16,
  gridTemplateColumns: `repeat(auto-fill, minmax(min(${least}px, 100%), 1fr))`,
});

export default {
  // The banners are made from the option values themselves, so a colour added there appears here
  // without a change. White is the one colour drawn with a border.
  Colours: () => (
    <div style={grid(250)}>
      {Object.values(BannerUpsell.COLOR_VARIANT).map((color) => (
        <Closable key={color} title={color} colorVariant={color} border={color === 'white'} />
      ))}
    </div>
  ),
  // The last example passes an element instead of an image address, and has no button.
  Pictures: () => (
    <div style={grid(560)}>
      <Closable
        title="Single phone"
        imageSrc={LOCK_SCREEN_PICTURE}
        actionStyle="link"
        linkIcon={ArrowRightIcon}
      />
      <Closable
        title="Full height"
        colorVariant="blue"
        imageVariant="full-height"
        imageSrc={LOCK_SCREEN_PICTURE}
        actionColorVariant="dark"
        bannerStyle="compact-desktop"
      />
      <Closable
        title="Bottom image"
        colorVariant="yellow"
        imageVariant="bottom-image"
        imageSrc={LOCK_SCREEN_PICTURE}
        actionStyle="link"
      />
      <Closable
        title="An element, no action"
        colorVariant="grey-light-100"
        imageVariant="coins"
        imageElement={<BankIcon size="6xl" />}
        onAction={undefined}
        bannerStyle="integrated"
      />
    </div>
  ),
  'Badges and cards': () => (
    <PaddedCard>
      <Core flex="column" space="16">
        <Text>
          Receptionist
          <BetaBadge size="xs" /> Loyalty
          <BetaBadge /> Team chat
          <BetaBadge size="large" />
        </Text>
        <InfoCard
          title="Bank account"
          description="Ending 4242"
          prefix={<BankIcon size="l" />}
          suffix={<PureIconButton aria-label="Edit" iconComponent={EditIcon} onAction={nothing} />}
        />
      </Core>
    </PaddedCard>
  ),
};
