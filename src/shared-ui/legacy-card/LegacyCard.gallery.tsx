/*
 * Shows the card family in five samples, one per key of the exported object, with fixed texts and
 * handlers that do nothing. Parts are combined across modules: the older card takes its section
 * from `Card`, and the completed state sits in a card section on top of a background. The nesting
 * also serves as a usage example, since dividers and inherited corners depend on it.
 */
import { GiftIcon } from '#src/design-icons/GiftIcon.tsx';
import { Button } from '#src/design-system/actions/Button.tsx';
import { AccountMergeIcon } from '#src/shared-ui/legacy-basics/illustrationIcons.tsx';
import { LegacyLink } from '#src/shared-ui/legacy-basics/LegacyLink.tsx';
import { Core } from '#src/shared-ui/legacy-layout/Core.tsx';
import { AvatarIcon } from './AvatarIcon.tsx';
import { Background, BackgroundShape } from './Background.tsx';
import { Card } from './Card.tsx';
import { CompletedState } from './CompletedState.tsx';
import { DeprecatedCard } from './DeprecatedCard.tsx';
import { DeprecatedCardHeader } from './DeprecatedCardHeader.tsx';
import { DeprecatedCardLinksFooter } from './DeprecatedCardSection.tsx';
import { ProgressBar } from './ProgressBar.tsx';

/**
 * React reads a bare number here as pixels, so a sample stops growing at 560.
 */
const column = { maxWidth: 560 };
const nothing = () => {};

/**
 * In the first sample, header and section set `divider` and have a sibling after them, so two
 * lines appear; the skeleton comes last and asks for none. The older card gets no padding: its
 * sections bring their own, and its close button gets the extra margin for bare corners.
 */
export default {
  Card: () => (
    <Card style={column}>
      <Card.Header
        title="Opening hours"
        divider
        prefix={<Card.Back onAction={nothing} />}
        suffix={<Card.Close onAction={nothing} />}
      />
      <Card.Section divider>
        <Card.SectionHeader title="Weekdays" caption="Monday to Friday" />
        09:00 to 18:00
      </Card.Section>
      <Card.HeaderSkeleton />
    </Card>
  ),
  'Deprecated card': () => (
    <DeprecatedCard withSections onClose={nothing} style={column}>
      <DeprecatedCardHeader titleSmall aboveCaption="Step 1 of 2" title="Patch test" />
      <Card.DeprecatedCardSection>Ask for a test 48 hours before a colour.</Card.DeprecatedCardSection>
      <DeprecatedCardLinksFooter
        links={<LegacyLink onAction={nothing}>Learn more</LegacyLink>}
        buttons={<Button>Save</Button>}
      />
    </DeprecatedCard>
  ),
  // One percentage lies within the range and one beyond each end, 150 and -20, to show what the
  // bar makes of them.
  Progress: () => (
    <Core flex="column" space="16" style={column}>
      <ProgressBar percentage={40} qaType="at-40" />
      <ProgressBar percentage={150} variant="medium" color="green-500" qaType="at-150" />
      <ProgressBar percentage={-20} variant="tiny" qaType="at--20" />
    </Core>
  ),
  // The padding turns the section into a plain `div` in place of the design system's section. The
  // circle has negative offsets, and the card clips whatever reaches past its edge.
  Completed: () => (
    <Card style={column}>
      <Background
        shapes={
          <BackgroundShape type="circle" color="blue-100" size="160" position={{ left: -60, top: -60 }} />
        }
      >
        <Card.Section padding="32-32-32-32">
          <CompletedState>
            <CompletedState.Icon />
            <CompletedState.Content title="You’re all set" subtitle="Clients can book online now." />
          </CompletedState>
        </Card.Section>
      </Background>
    </Card>
  ),
  Pictures: () => (
    <Core flex="row" wrap="wrap" alignItems="center" space="24">
      <AvatarIcon icon={GiftIcon} />
      <AccountMergeIcon identityProvider="google" />
    </Core>
  ),
};
