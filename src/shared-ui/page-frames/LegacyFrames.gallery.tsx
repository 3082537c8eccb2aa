/*
 * Examples of the page frames for the gallery, each one a function under its title. They combine
 * the frames with cards and headers as a page would, with fixed sample data and actions that do
 * nothing.
 */
import { Button } from '#src/design-system/actions/Button.tsx';
import { LegacyLink } from '#src/shared-ui/legacy-basics/LegacyLink.tsx';
import { Card } from '#src/shared-ui/legacy-card/Card.tsx';
import { Core } from '#src/shared-ui/legacy-layout/Core.tsx';
import { ViewHeader } from '#src/shared-ui/view-header/ViewHeader.tsx';
import { AnimatedComponent } from './AnimatedComponent.tsx';
import { ImageOverlay, LoadingProgressBackground } from './ImageOverlay.tsx';
import { LocationPreview } from './LocationPreview.tsx';
import { ProductPlaceholder } from './ProductPlaceholder.tsx';
import { RatioBox } from './RatioBox.tsx';
import { SplitViewUnequal } from './SplitViewUnequal.tsx';
import { ViewContentWrapper } from './ViewContentWrapper.tsx';

/**
 * The panes exist only as properties of `SplitViewUnequal`; taking them out here shortens the JSX,
 * and `FormSection` stays reachable through the left pane.
 */
const { SplitViewContentLeft, SplitViewContentRight } = SplitViewUnequal;

/**
 * A plain element rather than a component, created once when the module loads, so it can't depend
 * on props or hooks. The last breadcrumb has no `linkTo`, because it stands for the current page.
 */
const header = (
  <ViewHeader padding="0-0-24-0">
    <ViewHeader.Content>
      <ViewHeader.Breadcrumbs
        padding="0-0-16-0"
        breadcrumbs={[{ name: 'Gallery', linkTo: '/dev/gallery' }, { name: 'Locations' }]}
      />
      <ViewHeader.TitleText>Locations</ViewHeader.TitleText>
      <ViewHeader.Description>Where clients find you</ViewHeader.Description>
    </ViewHeader.Content>
    <ViewHeader.Suffix>
      <Button>Add</Button>
    </ViewHeader.Suffix>
  </ViewHeader>
);

/**
 * The zero padding replaces the wrapper's default of 24 on each side, so that the example starts
 * at the edge of its surroundings.
 */
export default {
  'Head and content': () => (
    <ViewContentWrapper padding="0-0-0-0">
      <ViewContentWrapper.Column>
        {header}
        <LocationPreview
          isCard
          shadow={false}
          name="Marylebone"
          address="12 Chiltern Street, London"
          link={<LegacyLink onAction={() => {}}>Edit</LegacyLink>}
        />
      </ViewContentWrapper.Column>
    </ViewContentWrapper>
  ),
  'Split view': () => (
    <Card>
      <SplitViewUnequal>
        <SplitViewContentLeft width="30-percent" withBorder>
          <SplitViewContentLeft.FormSection>Form</SplitViewContentLeft.FormSection>
        </SplitViewContentLeft>
        <SplitViewContentRight background="grey-light-100">
          <Card.Section padding="24-24-24-24">Summary</Card.Section>
        </SplitViewContentRight>
      </SplitViewUnequal>
    </Card>
  ),
  // `RatioBox` takes its height from the available width, so the card's width of 128 also decides
  // how high the picture is. It is the positioned ancestor that the overlay covers, and `loading`
  // keeps that overlay visible without hovering. `AnimatedComponent` is enabled from the start, so
  // its default shake plays on mounting. A progress of 40 fills the left 40% of the last card, or
  // the right 40% in right-to-left text.
  Pictures: () => (
    <Core flex="row" wrap="wrap" alignItems="flex-start" space="16">
      <AnimatedComponent enabled>
        <ProductPlaceholder size={60} />
      </AnimatedComponent>
      <Card style={{ width: 128 }}>
        <RatioBox ratio={1}>
          <ProductPlaceholder size="100%" variant="border-left" />
          <ImageOverlay loading loadingContent="Uploading" />
        </RatioBox>
      </Card>
      <Card>
        <LoadingProgressBackground progress={40}>
          <Card.Section>price-list.pdf</Card.Section>
        </LoadingProgressBackground>
      </Card>
    </Core>
  ),
};
