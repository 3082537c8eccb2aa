/*
 * Gallery entries that put older components next to those of the design system, along with a few
 * shown alone. `Twins` sets a pair in two columns. `Opener` keeps the open state for a dialog and
 * passes it a `close` function, so the dialogs themselves are plain functions of `close` and hold
 * no state here.
 */
import { type ReactNode, useState } from 'react';
import { CalendarIcon } from '#src/design-icons/CalendarIcon.tsx';
import { UserIcon } from '#src/design-icons/UserIcon.tsx';
import { Button } from '#src/design-system/actions/Button.tsx';
import { Grid } from '#src/design-system/layout/Grid.tsx';
import { Modal as Dialog } from '#src/design-system/modal/Modal.tsx';
import { MenuFloatingAction } from '#src/shared-ui/floating-actions/MenuFloatingAction.tsx';
import { LegacyButton } from '#src/shared-ui/legacy-actions/LegacyButton.tsx';
import { LegacyDropdown } from '#src/shared-ui/legacy-actions/LegacyDropdown.tsx';
import { Modal } from '#src/shared-ui/legacy-modal/Modal.tsx';
import { ModalFullScreen } from '#src/shared-ui/legacy-modal/ModalFullScreen.tsx';
import { RatingSummary } from '#src/shared-ui/ratings/RatingSummary.tsx';
import { ScrollableContentView } from '#src/shared-ui/scrolling/ScrollableContentView.tsx';

const nothing = () => {};
/**
 * The same words in all three dialogs, so that a difference on screen comes from the components.
 */
const QUESTION = 'Its past appointments stay as they are.';

/** The older component at the start, the design system's at the end. */
const Twins = ({ older, newer }: { older: ReactNode; newer: ReactNode }) => (
  <Grid columnCount={2} columnGap={32} css={{ maxWidth: '[720px]' }}>
    <div data-qa="older">{older}</div>
    <div data-qa="newer">{newer}</div>
  </Grid>
);

/**
 * The dialog exists only while it is open, so whatever state its components hold starts afresh
 * each time. Each opener has its own state, so two of them side by side work independently.
 */
function Opener({ label, children }: { label: string; children: (close: () => void) => ReactNode }) {
  const [isOpen, setOpen] = useState(false);
  return (
    <>
      <Button variant="secondary" onAction={() => setOpen(true)}>
        {label}
      </Button>
      {isOpen && children(() => setOpen(false))}
    </>
  );
}

/**
 * `Opener` calls this as a function during its own render, and only while open. A hook used
 * directly in here would therefore change the order of hooks in `Opener`, which React doesn't
 * allow; put one in a component instead.
 */
const olderDialog = (close: () => void) => (
  <Modal onClose={close}>
    <Modal.Card>
      <Modal.Header title="Archive service" onClose={close} />
      <Modal.Content>
        <Modal.Section>
          <p>{QUESTION}</p>
          <LegacyDropdown as={<LegacyButton variant="secondary">Options</LegacyButton>}>
            <LegacyDropdown.Item onAction={close}>Duplicate</LegacyDropdown.Item>
          </LegacyDropdown>
        </Modal.Section>
      </Modal.Content>
      <Modal.Footer primaryAction={<LegacyButton onAction={close}>Archive</LegacyButton>} />
    </Modal.Card>
  </Modal>
);

/**
 * Here the title belongs to the dialog itself, while the older modal takes it in its header.
 * `Options` is a plain button, without the menu of the older twin.
 */
const newerDialog = (close: () => void) => (
  <Dialog isOpen compactHeader title="Archive service" onClose={close}>
    <Dialog.Header onClose={close} />
    <Dialog.Body>
      <Dialog.Body.Section>
        <p>{QUESTION}</p>
        <Button variant="secondary">Options</Button>
      </Dialog.Body.Section>
    </Dialog.Body>
    <Dialog.Footer>
      <Dialog.Footer.Content>
        <Button onAction={close}>Archive</Button>
      </Dialog.Footer.Content>
    </Dialog.Footer>
  </Dialog>
);

/**
 * Going back is the same as closing, since there is no earlier step to return to.
 */
const fullScreen = (close: () => void) => (
  <ModalFullScreen onClose={close}>
    <ModalFullScreen.Header title="Archive service" onBack={close} />
    <ModalFullScreen.FullScreenModalContent>{QUESTION}</ModalFullScreen.FullScreenModalContent>
  </ModalFullScreen>
);

/**
 * Each key names an entry and each value is a component without props. In the floating menu, a
 * paragraph of 900 px stands in a box of 120 px, so there is something to scroll.
 */
export default {
  Buttons: () => (
    <Twins
      older={<LegacyButton onAction={nothing}>Save</LegacyButton>}
      newer={<Button onAction={nothing}>Save</Button>}
    />
  ),
  Dialogs: () => (
    <Twins
      older={<Opener label="Older dialog">{olderDialog}</Opener>}
      newer={<Opener label="Newer dialog">{newerDialog}</Opener>}
    />
  ),
  'Full screen': () => <Opener label="Fill the screen">{fullScreen}</Opener>,
  // The average is given and not worked out here, so keep it in step with the counts: one 5 and
  // one 1 make (5 + 1) / 2 = 3, with a total of 2.
  Ratings: () => <RatingSummary ratings={{ total: 2, averageRating: 3, rating5Count: 1, rating1Count: 1 }} />,
  'Floating menu': () => (
    <ScrollableContentView>
      {({ containerRef }) => (
        <div ref={containerRef} data-qa="reading" style={{ height: 120, overflow: 'auto' }}>
          <p style={{ height: 900 }}>
            <a href="#down">Scroll down, and the labels make way.</a>
          </p>
          <MenuFloatingAction
            isDelayed={false}
            position="no-menu"
            actions={[
              {
                label: 'Add',
                menuActions: [
                  { label: 'Appointment', icon: CalendarIcon, onAction: nothing },
                  { label: 'Client', icon: UserIcon, onAction: nothing },
                ],
              },
            ]}
          />
        </div>
      )}
    </ScrollableContentView>
  ),
};
