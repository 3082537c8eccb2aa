/*
 * Collects a card through frames of the payment provider, so that the number, expiry date and
 * security code never reach the page; only the holder's name is an ordinary field. An effect
 * mounts the frames into the grid, and their messages update a state for each field, from which
 * the errors are worked out. The parent calls createToken through the ref, which checks those
 * states and the name before it asks the frames for a token. If mounting fails, an error with a
 * retry replaces the form.
 */
import { type Ref, useEffect, useEffectEvent, useId, useImperativeHandle, useRef, useState } from 'react';
import { useIsAdyenPaymentsProvider } from '#src/core/entities/useIsAdyenPaymentsProvider.ts';
import { reportError } from '#src/core/monitoring/reportError.ts';
import { FieldFrame } from '#src/design-system/fields/FieldFrame.tsx';
import { boxLook } from '#src/design-system/fields/inputLook.ts';
import { TextField } from '#src/design-system/fields/TextField.tsx';
import { css, cx } from '#src/design-system/foundations/css.ts';
import { Image } from '#src/design-system/image/Image.tsx';
import { mountAdyenFields } from '#src/payment-processing/card-fields/adyenFields.ts';
import {
  SECURED_FIELD_BRANDS,
  useCardIllustration,
} from '#src/payment-processing/card-fields/cardIllustrations.ts';
import { mountCheckoutFrames } from '#src/payment-processing/card-fields/checkoutFrames.ts';
import {
  type CardToken,
  type FieldState,
  HOSTED_FIELDS,
  type HostedField,
  type HostedFieldsHandle,
  placeOf,
} from '#src/payment-processing/card-fields/HostedFields.ts';
import { __ } from '#src/payment-processing/texts.ts';
import { LoadFailure } from '#src/shared-ui/loading/LoadFailure.tsx';

export interface CardFieldsHandle {
  /** A new one for every try. Rejects with a `CardEntryError` while something is missing; the fields say what. */
  createToken: () => Promise<CardToken>;
}

export class CardEntryError extends Error {
  override name = 'CardEntryError';
}

/**
 * Partial because a field has no entry until its frame has sent a first change. Readers fall back
 * to UNTOUCHED or treat the field as not valid.
 */
type FieldStates = Partial<Record<HostedField, FieldState>>;
/**
 * Not valid although nothing is wrong yet, so a card can't be sent before each frame has reported
 * a valid entry.
 */
const UNTOUCHED: FieldState = { isFocused: false, isEmpty: true, isValid: false };

/** How long the frames may take to tell what was typed into them. */
const FRAMES_TELL = 300;

/**
 * For fields that have content which isn't valid. Empty fields get the "missing" texts below
 * instead.
 */
const CARD_FRAME_ERRORS: Record<HostedField, () => string> = {
  number: () => __('Invalid credit or debit card number'),
  expiry: () => __('Invalid expiration date'),
  cvv: () => __('Invalid CVV number'),
};

const FIELDS: Record<HostedField, { label: () => string; missing: () => string }> = {
  number: {
    label: () => __('Card number'),
    missing: () => __('Enter the card number'),
  },
  expiry: {
    label: () => __('Expiry date'),
    missing: () => __('Enter the expiry date'),
  },
  cvv: {
    label: () => __('Security code'),
    missing: () => __('Enter the security code'),
  },
};

const grid = css({ display: 'grid', gridTemplateColumns: 'repeat(2, minmax(0, 1fr))', gap: '200' });
const wide = { gridColumn: '1 / -1' } as const;
const focused = css({
  borderColor: '[var(--field-focus)]',
  boxShadow: '[inset 0 0 0 1px var(--field-focus)]',
  outline: '1px solid transparent',
});
// The frame contains only the input. Its text starts at the same place as in our own fields.
const place = css({
  flexGrow: 1,
  height: '[46px]',
  paddingInline: '[var(--field-padding)]',
  // With any other colour scheme than its own, a frame gets a background, which is white in the dark theme.
  colorScheme: 'light',
});
const mark = css({ display: 'flex', alignItems: 'center', paddingInlineEnd: '150' });

/** A card, typed into the payment provider's own frames. The page gets a token for it and never the number. */
export function CardFields({ ref }: { ref: Ref<CardFieldsHandle> }) {
  const { isAdyenPaymentsProvider } = useIsAdyenPaymentsProvider();
  // The grid element that holds the places for the frames. The mounting code and focus both look
  // up a field's place inside it.
  const root = useRef<HTMLDivElement>(null);
  const hosted = useRef<HostedFieldsHandle>(null);
  // The same data as the state below, but readable at once. createToken waits in the middle of its
  // run, and the states of the render it started in would be out of date by then.
  const newestStates = useRef<FieldStates>({});
  const [states, setStates] = useState<FieldStates>({});
  const [holder, setHolder] = useState('');
  const [brand, setBrand] = useState<string>();
  // Turned on by the first call of createToken and not turned off again. From then on empty fields
  // show errors too.
  const [isTried, setTried] = useState(false);
  const [failure, setFailure] = useState<unknown>();

  // An effect event reads the current provider and labels without being a dependency, so the
  // effect below doesn't tear down the frames, and what was typed into them, on each render.
  const mount = useEffectEvent(() =>
    (isAdyenPaymentsProvider ? mountAdyenFields : mountCheckoutFrames)({
      root: root.current!,
      labels: { number: FIELDS.number.label(), expiry: FIELDS.expiry.label(), cvv: FIELDS.cvv.label() },
      onBrand: setBrand,
      onChange(field, change) {
        const all = newestStates.current;
        // A change may hold only some of the properties. For a field without an entry, a change of
        // isFocused to true gives focused, empty and not valid; a later change of isEmpty to false
        // keeps the focus. Building on the ref rather than on the rendered states keeps messages
        // that arrive between two renders.
        newestStates.current = { ...all, [field]: { ...UNTOUCHED, ...all[field], ...change } };
        setStates(newestStates.current);
      },
    }),
  );
  useEffect(() => {
    // While a failure is shown the grid isn't rendered, so there is nothing to mount into.
    // Retrying clears the failure, which renders the grid and runs this effect again.
    if (failure) return;
    const mounting = mount();
    mounting.then(
      (fields) => (hosted.current = fields),
      (error: unknown) => {
        reportError(error, {}, { area: 'card-fields' });
        setFailure(error);
      },
    );
    // The frames may still be loading when this runs. Destroying them through the promise also
    // takes down those that arrive later. The empty handler is for a failed mount, which has been
    // reported above and would otherwise surface as an unhandled rejection.
    return () => {
      hosted.current = null;
      mounting.then(
        (fields) => fields.destroy(),
        () => {},
      );
    };
  }, [failure]);

  const focus = (field: HostedField) => placeOf(root.current!, field).querySelector('iframe')?.focus();
  useImperativeHandle(ref, () => ({
    async createToken() {
      // A function, because it must look twice: before the wait and again after it. It returns the
      // first field in the order of HOSTED_FIELDS that isn't valid.
      const findWrong = () => HOSTED_FIELDS.find((field) => !newestStates.current[field]?.isValid);
      // On a busy machine the Enter after the last field arrives before the frames' messages about the digits.
      if (findWrong()) await new Promise((done) => setTimeout(done, FRAMES_TELL));
      setTried(true);
      const wrong = findWrong();
      // Frames that aren't mounted yet also count as incomplete. The focus goes to the first wrong
      // frame; if only the name is missing, it stays where it is and the name field shows its
      // error. A name of nothing but spaces is missing too.
      if (!hosted.current || wrong || !holder.trim()) {
        if (wrong && hosted.current) focus(wrong);
        throw new CardEntryError('The card is not complete.');
      }
      return hosted.current.createToken(holder.trim());
    },
  }));

  // An invalid entry gets its message once the focus has left the field, so nobody is corrected
  // while still typing. An empty field stays quiet until the first try.
  function errorOf(field: HostedField) {
    const { isFocused, isEmpty, isValid } = states[field] ?? UNTOUCHED;
    if (isValid) return undefined;
    if (isEmpty) return isTried ? FIELDS[field].missing() : undefined;
    // After a failed try, the message stays even in the focused field until the entry is right.
    return isFocused && !isTried ? undefined : CARD_FRAME_ERRORS[field]();
  }
  if (failure)
    return (
      <LoadFailure
        error={failure}
        headers={{ failed: __('You can’t add a card at the moment') }}
        onRetry={() => setFailure(undefined)}
      />
    );
  return (
    <div ref={root} className={grid}>
      {HOSTED_FIELDS.map((field) => (
        <HostedFieldBox
          key={field}
          field={field}
          error={errorOf(field)}
          isFocused={Boolean(states[field]?.isFocused)}
          onLabelClick={() => focus(field)}
          brand={brand}
        />
      ))}
      <TextField
        label={__('Name on card')}
        autoComplete="cc-name"
        value={holder}
        error={isTried && !holder.trim() && __('Enter the name on the card')}
        onChange={({ target }) => setHolder(target.value)}
        css={wide}
      />
    </div>
  );
}

interface BoxProps {
  field: HostedField;
  error: string | undefined;
  isFocused: boolean;
  onLabelClick: () => void;
  brand: string | undefined;
}

/**
 * Draws the label, border and error around one frame. The browser can't focus an input inside a
 * frame through a label, so the parent handles the click, and the focus ring follows the state
 * that the frame reports.
 */
function HostedFieldBox({ field, error, isFocused, onLabelClick, brand }: BoxProps) {
  const id = useId();
  return (
    <FieldFrame
      id={id}
      qaType={field}
      label={FIELDS[field].label()}
      error={error}
      onLabelClick={onLabelClick}
      css={field === 'number' ? wide : undefined}
    >
      <div className={cx(boxLook({ isError: Boolean(error) }), isFocused && focused)}>
        <div data-field={field} className={place} />
        {field === 'number' && <BrandMark brand={brand} />}
      </div>
    </FieldFrame>
  );
}

function BrandMark({ brand }: { brand: string | undefined }) {
  // The frames report the brand by their own code, which is translated here before the picture is
  // looked up. The mark is drawn even while no brand is known.
  const picture = useCardIllustration(SECURED_FIELD_BRANDS[brand ?? '']);
  return (
    <div className={mark}>
      <Image {...picture} fit="contain" css={{ width: '350', height: '350' }} />
    </div>
  );
}
