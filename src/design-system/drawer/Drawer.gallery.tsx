/*
 * Shows three drawers with sample data, one for each layout: the default "stack", "menu" and
 * "wide". Each example keeps its open state beside the drawer: a button sets it to true, and the
 * drawer's `onClose` sets it to false. The header's close button reaches that same `onClose`
 * through the drawer's context. State for the content, such as the chosen section, is also kept
 * outside the drawer, so it outlasts the removal of the drawer's content.
 */
import { useState } from 'react';
import { CakeBirthdayIcon } from '#src/design-icons/CakeBirthdayIcon.tsx';
import { CalendarIcon } from '#src/design-icons/CalendarIcon.tsx';
import { ChatIcon } from '#src/design-icons/ChatIcon.tsx';
import { ChevronDownIcon } from '#src/design-icons/ChevronDownIcon.tsx';
import { DotsThreeIcon } from '#src/design-icons/DotsThreeIcon.tsx';
import { PhoneIcon } from '#src/design-icons/PhoneIcon.tsx';
import { PlusIcon } from '#src/design-icons/PlusIcon.tsx';
import { ReceiptIcon } from '#src/design-icons/ReceiptIcon.tsx';
import { Button } from '#src/design-system/actions/Button.tsx';
import { Avatar } from '#src/design-system/avatar/Avatar.tsx';
import { Tag } from '#src/design-system/badges/Tag.tsx';
import { Callout } from '#src/design-system/callout/Callout.tsx';
import { useMediaQuery } from '#src/design-system/hooks/useMediaQuery.ts';
import { Flex } from '#src/design-system/layout/Flex.tsx';
import { Modal } from '#src/design-system/modal/Modal.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import { TextPhoneNumber } from '#src/design-system/text/TextPhoneNumber.tsx';
import { Drawer } from './Drawer.tsx';

/**
 * A label and an amount at opposite ends of a line. `isTotal` enlarges both texts and takes the
 * fading off the label. Amounts arrive as finished strings and nothing is added up here; tabular
 * digits have equal widths, so that amounts in successive rows line up.
 */
const Row = ({ label, value, isTotal = false }: { label: string; value: string; isTotal?: boolean }) => (
  <Flex justifyContent="space-between">
    <Text
      font={isTotal ? 'header-xs-semibold' : 'body-s-regular'}
      color={isTotal ? 'neutral' : 'neutralFaded'}
    >
      {label}
    </Text>
    <Text font={isTotal ? 'header-xs-semibold' : 'body-s-regular'} tabularDigits>
      {value}
    </Text>
  </Flex>
);

/**
 * Without a `layout`, the drawer is a "stack" and `isModal` defaults to false. The title's colour
 * is set on the view, not on the header, which reads it from the view's context. The header has
 * three actions beside a large title, the case for which it uses two lines on a phone.
 */
function AppointmentDrawer() {
  const [isOpen, setOpen] = useState(false);
  // The modal has its own state, apart from the drawer's, and closes itself through the setter it
  // receives. It is a child of the drawer, so it can only be on screen while the drawer renders
  // its content.
  const [isAsking, setIsAsking] = useState(false);
  return (
    <>
      <Button variant="secondary" onAction={() => setOpen(true)}>
        Ethan Cole, 12:30 pm
      </Button>
      <Drawer isOpen={isOpen} onClose={() => setOpen(false)}>
        <Drawer.View.Primary titleBackgroundColor="var(--color-custom-jordy-blue-punch)">
          <Drawer.HeaderFlow
            content={<Drawer.Title.Content title="12:30 pm" description="Thursday 19 March, 45 min" />}
            suffix={
              <>
                <Button
                  variant="tertiaryFilled"
                  size="s"
                  shape="pill"
                  icon={ChevronDownIcon}
                  iconPosition="right"
                >
                  Confirmed
                </Button>
                <Drawer.DesktopAction icon={DotsThreeIcon}>More</Drawer.DesktopAction>
                <Drawer.HeaderFlow.Close />
              </>
            }
          />
          <Drawer.Body isPadded>
            <Flex gap="150" alignItems="center">
              <Avatar firstName="Ethan" lastName="Cole" size="l" />
              <Flex direction="vertical" grow={1}>
                <Text font="body-s-semibold">Ethan Cole</Text>
                <Text font="body-xs-regular" color="neutralFaded">
                  <TextPhoneNumber>07700 900 142</TextPhoneNumber>
                </Text>
              </Flex>
              <Drawer.DesktopAction icon={ChatIcon}>Message</Drawer.DesktopAction>
              <Drawer.DesktopAction icon={PhoneIcon}>Call</Drawer.DesktopAction>
            </Flex>
            <Flex gap="100">
              <Tag variant="accent">New client</Tag>
              <Tag icon={CakeBirthdayIcon}>Birthday on Saturday</Tag>
            </Flex>
            <div>
              <Text as="h3" font="header-xs-semibold" mb="150">
                Services
              </Text>
              <Row label="Cut and finish" value="£58.00" />
              <Row label="Scalp massage" value="£8.00" />
            </div>
            <Callout description="Prefers scissors to clippers. Sensitive skin behind the left ear." />
            <Button
              variant="secondary"
              size="s"
              shape="pill"
              icon={PlusIcon}
              iconPosition="left"
              css={{ alignSelf: 'start' }}
              onAction={() => setIsAsking(true)}
            >
              Add service
            </Button>
          </Drawer.Body>
          <Drawer.Footer>
            <Row label="To pay" value="£51.00" isTotal />
            <Flex gap="100">
              <Button variant="secondary" size="l" css={{ flex: '1' }}>
                Pay now
              </Button>
              <Button size="l" css={{ flex: '1' }}>
                Checkout
              </Button>
            </Flex>
          </Drawer.Footer>
        </Drawer.View.Primary>
        <Modal title="Select a service" isOpen={isAsking} setOpen={setIsAsking}>
          <Modal.Header />
          <Modal.Body>
            <Modal.Body.Section>
              <Text>Cut and finish, 45 min</Text>
            </Modal.Body.Section>
          </Modal.Body>
        </Modal>
      </Drawer>
    </>
  );
}

/**
 * Each entry is spread into a menu item, so its keys must be names of that item's props. `text` is
 * also the React key and the value compared with the chosen section, and must therefore be unique.
 */
const SECTIONS = [
  { text: 'Appointments', icon: CalendarIcon, badgeValue: 31 },
  { text: 'Sales', icon: ReceiptIcon },
  { text: 'Notes', icon: ChatIcon },
];

/**
 * With `titleAnimation="title"`, the small title in the header stays transparent until the view is
 * scrolled, then stands in for the large one. The thirty rows give the view something to scroll;
 * they count down, so index 0 gives number 30 and index 29 gives number 1.
 */
function ClientDrawer() {
  const [isOpen, setOpen] = useState(false);
  // Must start as the `text` of one of the sections, or no item would be selected. Choosing
  // "Sales" selects the second item and changes both titles, the small and the large; the rows
  // stay the same. The choice is still there when the drawer opens again.
  const [section, setSection] = useState('Appointments');
  return (
    <>
      <Button variant="secondary" onAction={() => setOpen(true)}>
        Chloé Dubois
      </Button>
      <Drawer isOpen={isOpen} onClose={() => setOpen(false)} layout="menu" titleAnimation="title">
        <Drawer.View.Secondary backgroundColor="faded">
          <Drawer.Body isPadded>
            <Flex direction="vertical" alignItems="center" gap="150">
              <Avatar firstName="Chloé" lastName="Dubois" size="3xl" />
              <Text font="header-m-semibold">Chloé Dubois</Text>
            </Flex>
            <Drawer.CompactMenu>
              {SECTIONS.map((item) => (
                <Drawer.CompactMenu.Item
                  key={item.text}
                  {...item}
                  isSelected={item.text === section}
                  onAction={() => setSection(item.text)}
                />
              ))}
            </Drawer.CompactMenu>
          </Drawer.Body>
        </Drawer.View.Secondary>
        <Drawer.View.Primary>
          <Drawer.HeaderFlow
            content={<Drawer.HeaderFlow.Title label={section} />}
            suffix={<Drawer.HeaderFlow.Close />}
          />
          <Drawer.Title>
            <Drawer.Title.Content title={section} description="The latest first." />
          </Drawer.Title>
          <Drawer.Body isPadded>
            {Array.from({ length: 30 }, (_, index) => (
              <Row key={index} label={`Full balayage ${30 - index}`} value="£185.00" />
            ))}
          </Drawer.Body>
        </Drawer.View.Primary>
      </Drawer>
    </>
  );
}

/** Where only one view fits, the cart waits off screen. */
function CartSwitch({ isCart, children }: { isCart: boolean; children: string }) {
  // Reads the context of the surrounding drawer, so this has to be a component rendered inside it;
  // `SaleDrawer` itself is outside that provider. The button among the items passes true and the
  // one in the cart passes false.
  const { setOffscreen } = Drawer.useDrawer();
  // At 1024px the button is there, at 1025px it's gone. The limit has to agree with the width from
  // which the layout fits both views.
  const isWide = useMediaQuery('(min-width: 1025px)');
  return (
    !isWide && (
      <Button variant="secondary" onAction={() => setOffscreen(!isCart)}>
        {children}
      </Button>
    )
  );
}

/**
 * The "wide" layout makes the drawer modal by default. Its cart is the secondary view, 400 wide,
 * and gets the client picker through `subdrawers`, apart from its own body and footer.
 */
function SaleDrawer() {
  const [isOpen, setOpen] = useState(false);
  // Opens the subdrawer only. The close button in there gets its own `onAction`, which replaces
  // the default one that calls the `onClose` from the context, so the sale stays open when the
  // picker closes.
  const [isChoosing, setIsChoosing] = useState(false);
  return (
    <>
      <Button variant="secondary" onAction={() => setOpen(true)}>
        New sale
      </Button>
      <Drawer isOpen={isOpen} onClose={() => setOpen(false)} layout="wide">
        <Drawer.View.Primary>
          <Drawer.HeaderFlow
            content={<Drawer.HeaderFlow.Title label="Cart" />}
            suffix={<Drawer.HeaderFlow.Close />}
          />
          <Drawer.Body isPadded>
            <Text font="header-l-semibold">Add to cart</Text>
            <CartSwitch isCart={false}>Show cart</CartSwitch>
          </Drawer.Body>
        </Drawer.View.Primary>
        <Drawer.View.Secondary
          width={400}
          backgroundColor="faded"
          subdrawers={
            <Drawer.Subdrawer isOpen={isChoosing} onClose={() => setIsChoosing(false)}>
              <Drawer.HeaderFlow
                content={<Drawer.HeaderFlow.Title label="Select a client" />}
                suffix={<Drawer.HeaderFlow.Close onAction={() => setIsChoosing(false)} />}
              />
              <Drawer.Body isPadded>
                <Text>Nadia Rahman</Text>
              </Drawer.Body>
            </Drawer.Subdrawer>
          }
        >
          <Drawer.Body isPadded>
            <Button variant="secondary" onAction={() => setIsChoosing(true)}>
              Add client
            </Button>
            <CartSwitch isCart>Back to items</CartSwitch>
          </Drawer.Body>
          <Drawer.Footer>
            <Row label="To pay" value="£119.50" isTotal />
            <Button size="l">Continue to tips</Button>
          </Drawer.Footer>
        </Drawer.View.Secondary>
      </Drawer>
    </>
  );
}

export default { Appointment: AppointmentDrawer, Client: ClientDrawer, Sale: SaleDrawer };
