/*
 * Shows the older header parts, tabs, fields and overlay as small live examples. The examples that
 * react to presses keep their own state, since the parts they show are controlled from outside.
 * The full-screen example puts a whole page together and contains the tabs example, so a change to
 * `Tabs` shows up in both places.
 */
import { useState } from 'react';
import { Temporal } from '#src/core/dates/temporal.ts';
import { Button } from '#src/design-system/actions/Button.tsx';
import { DateBadge } from '#src/shared-ui/legacy-basics/DateBadge.tsx';
import { LEGACY_SVG_IMAGES, LegacyIcon } from '#src/shared-ui/legacy-basics/LegacyIcon.tsx';
import {
  FieldsSection,
  OptionPickerColumn,
  OptionPickerGrid,
} from '#src/shared-ui/legacy-controls/fieldFrames.tsx';
import { LegacyTextField } from '#src/shared-ui/legacy-controls/olderFields.tsx';
import { LegacyLabelledItem } from '#src/shared-ui/legacy-item/LegacyLabelledItem.tsx';
import { Core } from '#src/shared-ui/legacy-layout/Core.tsx';
import { LegacyOverlay } from '#src/shared-ui/legacy-modal/Overlay.tsx';
import { ClickableLogo } from './ClickableLogo.tsx';
import { HeaderButton, HeaderButtonsRow, HeaderCloseButton, ThreeDotsLoader } from './HeaderButtons.tsx';
import { LegacyViewLayout } from './LegacyViewLayout.tsx';
import { NavTabItem, NavTabs } from './NavTabs.tsx';

/**
 * Gives the examples an action to call where a press should have no effect.
 */
const nothing = () => {};

/**
 * The tabs keep no selection themselves: a press calls the tab's `onAction`, which stores the
 * name, and the next render marks the matching tab as active. The name therefore serves as key, as
 * label and as the value compared, and has to be unique.
 */
function Tabs() {
  const [active, setActive] = useState('Services');
  return (
    <NavTabs aria-label="Catalog">
      {['Services', 'Packages', 'Products'].map((name) => (
        <NavTabItem key={name} name={name} active={name === active} onAction={() => setActive(name)} />
      ))}
    </NavTabs>
  );
}

/**
 * The page is mounted while `isOpen` is true and removed on closing, so the tab chosen inside it
 * is "Services" again at the next opening.
 */
function FullScreen() {
  const [isOpen, setIsOpen] = useState(false);
  // Shared by Escape, the bar's close button, Cancel and Save; none of them stores anything here.
  // Cancel sits in an item that `closes`, so on phones the bar's close button takes its place.
  const close = () => setIsOpen(false);
  const { AnimatedWrapper, Header, HeaderActions, HeaderItem, Content, Footer } = LegacyViewLayout;
  return (
    <>
      <Button variant="secondary" onAction={() => setIsOpen(true)}>
        Edit the menu
      </Button>
      {isOpen && (
        <AnimatedWrapper onClose={close}>
          <Header
            fullScreen
            subheader="Clients see it when they book online."
            subheaderCollapsible
            onClose={close}
            primaryAction={
              <HeaderActions>
                <HeaderItem closes>
                  <Button variant="secondary" onAction={close}>
                    Cancel
                  </Button>
                </HeaderItem>
                <HeaderItem>
                  <Button onAction={close}>Save</Button>
                </HeaderItem>
              </HeaderActions>
            }
          >
            Service menu
          </Header>
          <Content>
            <Tabs />
            {Array.from({ length: 20 }, (_, index) => (
              <LegacyLabelledItem
                key={index}
                leftLabel="45 min"
                rightName="£48"
                rightLabel="with tax"
              >{`Service ${index + 1}`}</LegacyLabelledItem>
            ))}
          </Content>
          <Footer animate>20 services</Footer>
        </AnimatedWrapper>
      )}
    </>
  );
}

/**
 * The overlay stays rendered around the picker, and `show` tells it whether to dim. The first
 * button switches the state both ways, while the overlay's own action can only turn it off. The
 * column's `zIndex` depends on the `position` set beside it, since a plain block that isn't
 * positioned ignores it.
 */
function Picker() {
  const [isOpen, setIsOpen] = useState(false);
  return (
    <LegacyOverlay show={isOpen} onAction={() => setIsOpen(false)}>
      <OptionPickerColumn style={{ maxWidth: 300, position: 'relative', zIndex: 100 }}>
        <OptionPickerGrid>
          <Button variant="secondary" onAction={() => setIsOpen(!isOpen)}>
            Dim the page
          </Button>
          <Button variant="secondary">March</Button>
        </OptionPickerGrid>
      </OptionPickerColumn>
    </LegacyOverlay>
  );
}

/**
 * The keys name the examples, and the values are components that need no props. "A tab alone"
 * renders the items outside `NavTabs`, where they show their own button, and so covers the path
 * that `Tabs` doesn't.
 */
export default {
  'Full screen': FullScreen,
  // The `null` between the two buttons shows that the row copes with empty children: they are
  // dropped before the others get their spacing. The icons are listed from the keys of the image
  // table, so a new image appears here without a change.
  Header: () => (
    <Core flex="row" wrap="wrap" alignItems="center" space="24">
      <ClickableLogo onAction={nothing} />
      <HeaderButtonsRow>
        <HeaderButton
          aria-label="Back"
          qaSuffix="back"
          name="icons-partners/chevron-left"
          onAction={nothing}
        />
        {null}
        <HeaderCloseButton onAction={nothing} />
      </HeaderButtonsRow>
      <ThreeDotsLoader color="blue-600" />
      <DateBadge date={Temporal.PlainDate.from('2026-03-05')} />
      {Object.keys(LEGACY_SVG_IMAGES).map((name) => (
        <LegacyIcon key={name} name={`icons-partners/${name}`} />
      ))}
    </Core>
  ),
  Tabs,
  'A tab alone': () => (
    <Core as="ul" flex="row" space="24">
      <NavTabItem name="Services" active onAction={nothing} />
      <NavTabItem name="Products" onAction={nothing} />
    </Core>
  ),
  // Two fields stand side by side in the source so that the section has something to arrange; they
  // keep no value of their own here.
  Fields: () => (
    <FieldsSection>
      <LegacyTextField label="First name" />
      <LegacyTextField label="Last name" />
    </FieldsSection>
  ),
  Picker,
};
