/*
 * Draws a labelled slider with one thumb or a range, controlled by its caller. Field props go
 * through useField, which splits them into what the frame shows and what the inputs need. The
 * scale, value and onChange go to the state hook, and the state then feeds the value text, the
 * fill and every thumb. Sizes and colour travel down as CSS variables set on the track, so the
 * rail, fill and thumbs need no variants of their own.
 */
import { type ReactNode, useRef } from 'react';
import { useSlider } from 'react-aria/useSlider';
import { useSliderState } from 'react-stately/useSliderState';
import { fieldDescriptionId, fieldStatusMessageId } from '#src/design-system/fields/fieldIds.ts';
import { FieldStructure } from '#src/design-system/fields/FieldStructure.tsx';
import { type FieldOptions, useField } from '#src/design-system/fields/useField.ts';
import { css, recipe } from '#src/design-system/foundations/css.ts';
import { kitAttributes } from '#src/design-system/menu/kitAttributes.ts';
import { __ } from '#src/design-system/texts.ts';
import { getNumberFormat } from '#src/localisation/numbers/formatNumber.ts';
import { SliderStepMarks } from './SliderStepMarks.tsx';
import { SliderThumb } from './SliderThumb.tsx';
import {
  getSliderThumbLabel,
  getSliderTrackFillStyle,
  getSliderValueText,
  type SliderScale,
} from './sliderValues.ts';

/**
 * Stands outside the recipe as const, so that the variant names keep their literal types when
 * passed as defaultVariants.
 */
const sliderDefaults = { variant: 'accent', size: 'default' } as const;

/**
 * The inline margin is half a thumb, so a thumb centred on 0% or 100% doesn't stick out of the
 * field. At the default size that is 10px on each side, at the large size 14px. The variables are
 * inherited by SliderThumb, which has no size prop.
 */
const track = recipe({
  base: {
    position: 'relative',
    display: 'grid',
    alignItems: 'center',
    height: '500',
    marginInline: '[calc(var(--slider-thumb) / 2)]',
    cursor: 'pointer',
  },
  variants: {
    variant: { accent: { '--slider-color': '[{colors.background.accent}]' } },
    size: {
      default: {
        '--slider-rail': '4px',
        '--slider-thumb': '20px',
        '--slider-hover-scale': 1.3,
        '--slider-active-scale': 1.6,
      },
      large: {
        '--slider-rail': '8px',
        '--slider-thumb': '28px',
        '--slider-hover-scale': 1.05,
        '--slider-active-scale': 1.1,
      },
    },
    isDisabled: { true: { opacity: 'disabled', cursor: 'default' } },
  },
  defaultVariants: sliderDefaults,
});
/**
 * Must stay positioned: the fill inside is absolute and takes its insets from this box.
 */
const rail = css({
  position: 'relative',
  height: '[var(--slider-rail)]',
  borderRadius: 'rounded',
  background: 'border.neutralFaded',
});
/**
 * Sets only the block insets. The inline ones come from getSliderTrackFillStyle on each render.
 */
const fill = css({
  position: 'absolute',
  insetBlock: '0',
  borderRadius: 'inherit',
  background: '[var(--slider-color)]',
});
const head = css({ display: 'flex', justifyContent: 'space-between', gap: '200' });
/**
 * Digits of equal width keep the text from jittering while the value changes during a drag.
 */
const valueText = css({ color: 'foreground.neutralFaded', fontVariantNumeric: 'tabular-nums' });

interface SliderProps<Value>
  extends Partial<SliderScale>, Omit<FieldOptions, 'fieldSuffix' | 'showCounter' | 'getCounterText'> {
  label: ReactNode;
  /** Two numbers make a range. With `options`, they are indexes in that list. */
  value: Value;
  /**
   * Gets the same shape as value: a number for one thumb, a list for a range.
   */
  onChange: (value: Value) => void;
  /**
   * Applies to the visible text and the thumbs' labels, but not with options, whose own labels are
   * used instead.
   */
  formatOptions?: Intl.NumberFormatOptions;
  /** With `options`, marks are shown by default. */
  showStepMarks?: boolean;
  variant?: 'accent';
  size?: 'default' | 'large';
  name?: string;
  disabled?: boolean;
}

export function Slider<Value extends number | number[]>({
  value,
  onChange,
  options,
  minValue = 0,
  maxValue = 100,
  step = 1,
  formatOptions,
  showStepMarks = options !== undefined,
  variant,
  size,
  disabled: isDisabled,
  ...rest
}: SliderProps<Value>) {
  // Shared by the track element, useSlider and each thumb. The hooks measure this element to turn
  // pointer movement into values, so it has to be the one whose width stands for the whole scale.
  const trackRef = useRef<HTMLDivElement>(null);
  const { frame, control } = useField(rest);
  const { id, label, isLabelHidden, isRequired, showRequiredHint, error, success, description } = frame;
  const { qaType, css: look, className, unsafeClassName, style, unsafeStyle } = frame;
  // With options, the caller's minValue, maxValue and step are ignored. Three options give a scale
  // from 0 to 2 in steps of 1, so each value is a valid index.
  const scale = options
    ? { minValue: 0, maxValue: options.length - 1, step: 1 }
    : { minValue, maxValue, step };
  // One object for both hooks, so that the state and the behaviour can't disagree about the scale
  // or about being disabled.
  const slider = { ...scale, value, onChange, isDisabled, label };
  // The state needs a formatter even if the caller wants no special format, hence the empty
  // object. With the percent style, 0.1 reads as 10%.
  const state = useSliderState({ ...slider, numberFormatter: getNumberFormat(formatOptions ?? {}) });
  const { groupProps, labelProps, trackProps } = useSlider(slider, state, trackRef);
  // Taken from the state, which holds a list even for a single number, so value needs no check of
  // its type.
  const isRange = state.values.length > 1;

  // Hiding the label also hides the value text beside it; the thumbs still carry theirs for screen
  // readers. Thumbs can use their index as key because their order is fixed.
  return (
    <FieldStructure
      qaType={qaType}
      className={className}
      unsafeClassName={unsafeClassName}
      style={style}
      unsafeStyle={unsafeStyle}
      css={look}
      {...kitAttributes(groupProps)}
    >
      {error && <FieldStructure.ErrorAnchor />}
      <div className={head}>
        <FieldStructure.Label
          id={labelProps.id}
          onClick={labelProps.onClick}
          isLabelHidden={isLabelHidden}
          isRequired={isRequired}
          showRequiredHint={showRequiredHint}
        >
          <FieldStructure.Label.Text>{label}</FieldStructure.Label.Text>
        </FieldStructure.Label>
        {!isLabelHidden && <span className={valueText}>{getSliderValueText(state, isRange, options)}</span>}
      </div>
      <div {...trackProps} ref={trackRef} className={track({ variant, size, isDisabled })}>
        <div className={rail}>
          <div className={fill} style={getSliderTrackFillStyle(state)} />
          {showStepMarks && <SliderStepMarks {...scale} options={options} />}
        </div>
        {state.values.map((_, index) => (
          <SliderThumb
            key={index}
            index={index}
            state={state}
            trackRef={trackRef}
            name={control.name}
            isInvalid={control.isError}
            valueText={getSliderThumbLabel(state, index, options)}
            aria-label={isRange ? [__('From'), __('To')][index] : undefined}
            aria-describedby={control['aria-describedby']}
          />
        ))}
      </div>
      <FieldStructure.StatusMessage id={fieldStatusMessageId(id)} error={error} success={success} />
      <FieldStructure.Description id={fieldDescriptionId(id)} text={description} />
    </FieldStructure>
  );
}
Slider.displayName = 'Quorvel.DesignSystem.Slider';
