/*
 * Holds the tips for booking an appointment and for checking one out, each as an ordered tour in
 * three layouts. findTip picks a tour by task and layout and shows the first entry that applies,
 * so the order decides which tip wins. The last entry must be the success message: findTip cuts it
 * off while the task is open, puts a pointer to the calendar in its place, and returns it alone
 * once the task is done.
 */
import type { ValueOf } from '#src/core/wire.ts';
import { __ } from '#src/engagement/texts.ts';
import type { GuideTooltip } from '#src/shared-ui/onboarding/guideTooltips.ts';

/**
 * Most of these ids are also the anchor names that findTip looks for on the screen. findTip.ts and
 * GuideTour.tsx repeat some as plain strings, so a renamed id has to be changed there too.
 */
export const GUIDE_STEP = {
  SELECT_SLOT_TO_BOOK_APPOINTMENT: 'selectSlotToBookAppointment',
  SELECT_CLIENT: 'selectClient',
  ADD_CLIENT_TO_APPOINTMENT: 'addClientToAppointment',
  SELECT_SERVICE: 'selectService',
  SAVE_APPOINTMENT: 'saveAppointment',
  APPOINTMENT_ADDED: 'appointmentAdded',
  SELECT_APPOINTMENT_TO_CHECKOUT: 'selectAppointmentToCheckout',
  CHECKOUT_APPOINTMENT: 'checkoutAppointment',
  SELECT_TIP: 'selectTip',
  CONTINUE_TO_PAYMENT: 'continueToPayment',
  SELECT_PAYMENT_METHOD: 'selectPaymentMethod',
  COMPLETE_SALE: 'completeSale',
  CHECKOUT_APPOINTMENT_SUCCESS: 'checkoutAppointmentSuccess',
} as const;
type GuideStepId = ValueOf<typeof GUIDE_STEP>;

/**
 * Functions, so that a text is translated when a tour is built and not when the module loads. The
 * Record type makes a step without a title a compile error.
 */
const TITLES: Record<GuideStepId, () => string> = {
  selectSlotToBookAppointment: () => __('Select a slot on the calendar to book an appointment'),
  selectService: () => __('Select a service'),
  addClientToAppointment: () => __('Add a client to this appointment'),
  selectClient: () => __('Select a client'),
  saveAppointment: () => __('Click save to book the appointment'),
  appointmentAdded: () => __('You’re smashing it 🎉 You added an appointment to the calendar'),
  selectAppointmentToCheckout: () => __('Select an appointment you would like to check out'),
  checkoutAppointment: () => __('Check out the appointment'),
  selectTip: () => __('Select a tip'),
  continueToPayment: () => __('Click to continue'),
  selectPaymentMethod: () => __('Select a payment method'),
  completeSale: () => __('Complete the sale'),
  checkoutAppointmentSuccess: () => __('You’re a champion 🎉 You created your first sale'),
};

type Look = Omit<GuideTooltip, 'id' | 'title'>;
const step = (id: GuideStepId, look: Look): GuideTooltip => ({ id, title: TITLES[id](), ...look });

/**
 * fixed(20) gives { fixedOverlayStyle: { bottom: 20 } } and names no placements.
 */
const fixed = (bottom: number): Look => ({ fixedOverlayStyle: { bottom } });
/**
 * Without arguments the placements key is left out altogether instead of being an empty list, so
 * inDrawer() is just { isInsideDrawer: true }.
 */
const inDrawer = (...placements: string[]): Look => ({
  isInsideDrawer: true,
  ...(placements.length > 0 && { placements }),
});
const acrossDrawer: Look = { isInsideDrawer: true, fixedOverlayStyle: { bottom: 20, width: '100%' } };

/** The variants for `useTipPlacement`: beside the controls, below them, or at the bottom of a phone. */
export const GUIDE_TOURS = {
  APPOINTMENT_CREATED: {
    // The only layout with a separate step for adding a client. The service comes before the
    // client here, so selectService wins when both controls are on the screen.
    right: () => [
      step('selectSlotToBookAppointment', fixed(20)),
      step('selectService', inDrawer('left', 'right')),
      step('addClientToAppointment', inDrawer('left', 'right')),
      step('selectClient', inDrawer('left', 'right')),
      step('saveAppointment', inDrawer('top-end')),
      step('appointmentAdded', fixed(20)),
    ],
    // Here the client comes first: with both controls on the screen, selectClient wins over
    // selectService.
    bottom: () => [
      step('selectSlotToBookAppointment', fixed(20)),
      step('selectClient', inDrawer('bottom')),
      step('selectService', inDrawer('bottom')),
      step('saveAppointment', inDrawer('top-end')),
      step('appointmentAdded', { ...fixed(20), isInsideDrawer: true }),
    ],
    // The same order as in the layout above, but the fixed tips sit higher, at 70 instead of 20,
    // and the two selection steps span the full width.
    screen: () => [
      step('selectSlotToBookAppointment', fixed(70)),
      step('selectClient', acrossDrawer),
      step('selectService', acrossDrawer),
      step('saveAppointment', inDrawer('top-end')),
      step('appointmentAdded', { ...fixed(70), isInsideDrawer: true }),
    ],
  },
  APPOINTMENT_CHECKED_OUT: {
    // The three checkout tours share one order of steps and differ only in where the tips sit. In
    // this one, selectTip names no placement.
    right: () => [
      step('selectAppointmentToCheckout', fixed(20)),
      step('checkoutAppointment', inDrawer('top')),
      step('selectTip', inDrawer()),
      step('continueToPayment', inDrawer('top')),
      step('selectPaymentMethod', inDrawer('bottom-start')),
      step('completeSale', inDrawer('top')),
      step('checkoutAppointmentSuccess', fixed(20)),
    ],
    bottom: () => [
      step('selectAppointmentToCheckout', fixed(20)),
      step('checkoutAppointment', inDrawer('top')),
      step('selectTip', inDrawer('bottom')),
      step('continueToPayment', inDrawer('top')),
      step('selectPaymentMethod', inDrawer('bottom')),
      step('completeSale', inDrawer('top')),
      step('checkoutAppointmentSuccess', { ...fixed(20), isInsideDrawer: true }),
    ],
    screen: () => [
      step('selectAppointmentToCheckout', fixed(70)),
      step('checkoutAppointment', inDrawer('top')),
      step('selectTip', inDrawer('bottom')),
      step('continueToPayment', inDrawer('top')),
      step('selectPaymentMethod', inDrawer('bottom-start')),
      step('completeSale', inDrawer('top')),
      step('checkoutAppointmentSuccess', { ...fixed(20), isInsideDrawer: true }),
    ],
  },
} as const;
